// How fast the largest messages of the first loading are decoded, beside protobuf with the same content.
#include <benchmark/benchmark.h>

#include <boost/pfr.hpp>

#include "app/Network/messages/Items.h"
#include "app/Network/messages/Run.h"
#include "codec.pb.h"

using namespace app;

namespace {

constexpr int kItems = 2000;

/// Half of it equipment with its attributes, half of it stacks.
WarehouseRecord fullWarehouse() {
  WarehouseRecord record{.bagSize = kItems, .bagIsFull = 1};
  for (int place = 1; place <= kItems; ++place) {
    // The ids start above 2^31, so they fit only unsigned. Stack sizes run from 1 to 99: place 98
    // gives 99, place 99 gives 1 again.
    ItemInfo item{
        .onlyID = 3'000'000'000u + unsigned(place), .itemID = 1000 + place, .itemNum = place % 99 + 1};
    // Even places turn into equipment, 1000 of the 2000: a single piece with two base entries and
    // four quality entries, 200 to 203 with values 30, 42, 54 and 66.
    if (place % 2 == 0) {
      item.itemNum = 1;
      item.equipLevel = place % 15;
      item.curExp = place * 7 % 5000;
      for (int entry = 0; entry < 2; ++entry) item.equipBaseEntrys.push_back({100 + entry, 250 + place});
      for (int entry = 0; entry < 4; ++entry)
        item.equipPinzhiEntrys.push_back({200 + entry, 30 + entry * 12});
    }
    record.itemProps.set(place, std::make_shared<ItemInfo>(std::move(item)));
  }
  return record;
}

/// A room in the middle of a long run.
CurrentMap busyRoom() {
  CurrentMap map{.mapID = 42, .curRoomID = 70'001, .curRoomTypeID = 311, .curPos = 27, .toMapID = 43};
  map.width = 5;
  map.height = 6;
  for (int cell = 0; cell < 30; ++cell) {
    // Cell 5 becomes {12, 1004, 2010}: 5 % 3 is not 0, so 1003 + 5 % 4, and 5 % 5 is 0, so 2010.
    // Cells 0, 5 up to 25 also get an element, and cells 2, 7 up to 27 a monster, six of each.
    map.mapGrids.push_back({12, cell % 3 ? 1003 + cell % 4 : 0, cell % 5 ? 0 : 2010});
    if (cell % 5 == 0) map.elements.set(cell, {.nCount = 1, .elemParams = {cell, 3, 200}});
    if (cell % 5 != 2) continue;
    MonsterInfo monster{
        .gridNO = cell, .monsterID = 5000 + cell, .monsterLv = 38, .curHP = 1800, .curArmor = 120};
    monster.mSkills = {{601, 2}, {644, 0}, {699, 1}};
    monster.mBuffs = {{31, 3, -1}, {57, 1, 15}};
    map.monsters.push_back(std::make_shared<MonsterInfo>(monster));
    map.monsterTipGrids.set(cell, 1);
  }
  map.TipGrids = {20, 21, 22, 25, 26, 27};
  for (int gate = 1; gate <= 42; ++gate) map.capterRewards.set(gate, gate % 2);
  map.CountInfo = {.openGridNum = 310, .totalGrade = 120, .beginLayer = 1, .getMoneyNum = 56'000};
  map.CountInfo.roomCountInfo = {.critNum = 3, .dodgeNum = 2, .energyNum = 5, .attackNum = 14};
  for (int kind = 1; kind <= 20; ++kind) map.CountInfo.advCountInfo.set(kind, kind * 3);
  for (int kill = 0; kill < 120; ++kill)
    map.CountInfo.killMonsterInfos.push_back({uint16_t(5000 + kill), 38});
  // The counter is unsigned because the sum passes the range of int, and braces refuse a narrowing
  // conversion.
  for (unsigned item = 0; item < 40; ++item) map.CountInfo.getItemInfo.push_back({3'000'000'000u + item, 1});
  map.tiaozhanGateInfo.trianGateInfos.assign(6, {1, 1});
  for (int card = 0; card < 9; ++card)
    map.shendianGateInfo.shendianSkill.push_back(
        std::make_shared<SkillCardInfo>(SkillCardInfo{.skillID = 300 + card, .skillLev = 1}));
  map.pataGateInfo = {.curGate = 60, .gateRecode = 59, .capterRewards = {10, 20, 30, 40, 50}};
  return map;
}

/// Copies a record into its protobuf twin, whose members have the same order.
class Twin {
 public:
  // Walks the members in the order of their declaration and pairs the first with field number 1,
  // the second with 2 and so on. A member without a field of its number is skipped but still
  // counted, so a gap in the twin does not shift those after it. Nested records come back here
  // through `copy`.
  template <class Record>
  static void fill(google::protobuf::Message& twin, const Record& record) {
    int number = 0;
    boost::pfr::for_each_field(record, [&](const auto& member) {
      if (const auto* field = twin.GetDescriptor()->FindFieldByNumber(++number))
        Twin{twin, *field}.copy(member);
    });
  }

 private:
  Twin(google::protobuf::Message& twin, const google::protobuf::FieldDescriptor& field)
      : twin_(twin), field_(&field) {}

  // Reflection insists on the exact type of a field: an int member needs an int32 field in the
  // twin. List elements arrive here one by one and are appended.
  void copy(int value) {
    field_->is_repeated() ? set().AddInt32(&twin_, field_, value) : set().SetInt32(&twin_, field_, value);
  }
  // Sets a single value, so the field must not be repeated.
  void copy(uint32_t value) { set().SetUInt32(&twin_, field_, value); }
  // Protobuf has no 16-bit integers. Without this overload the template for records would be the
  // better match and would take the number apart as a struct.
  void copy(uint16_t value) { copy(uint32_t(value)); }
  // Members of this type do not go into the twin, though each still uses up its number in `fill`.
  template <class T>
  void copy(const Local<T>&) {}
  template <class Record>
  void copy(const Record& record) {
    fill(field_->is_repeated() ? *set().AddMessage(&twin_, field_) : *set().MutableMessage(&twin_, field_),
         record);
  }
  // The pointer must not be null; a shared record is written out in full wherever it is referred
  // to.
  template <class Record>
  void copy(const std::shared_ptr<Record>& record) {
    copy(*record);
  }
  // Each call for an item appends to the same repeated field, so the order is kept and an empty
  // list leaves the field empty.
  template <class T>
  void copy(const std::vector<T>& list) {
    for (const T& item : list) copy(item);
  }
  // Reflection shows a map field as a repeated message of entries with a key and a value. Each
  // entry gets a short-lived `Twin` for either half, so values may be numbers or whole records.
  template <class T>
  void copy(const OrderedMap<int, T>& map) {
    for (const auto& [key, value] : map) {
      auto& entry = *set().AddMessage(&twin_, field_);
      Twin{entry, *entry.GetDescriptor()->map_key()}.copy(key);
      Twin{entry, *entry.GetDescriptor()->map_value()}.copy(value);
    }
  }

  const google::protobuf::Reflection& set() const { return *twin_.GetReflection(); }

  google::protobuf::Message& twin_;
  const google::protobuf::FieldDescriptor* field_;
};

// Building and encoding come before the loop and are not timed. The decoded message dies within
// its iteration, so freeing it is part of the time.
template <auto make>
void ours(benchmark::State& state) {
  const auto message = make();
  using Message = std::remove_const_t<decltype(message)>;
  const std::string bytes = Codec<Message>::write(message);
  for (auto _ : state) benchmark::DoNotOptimize(Codec<Message>::read(bytes));
  // Each format is counted with its own bytes, so the throughputs compare only together with
  // "size"; the time per iteration compares directly.
  state.SetBytesProcessed(int64_t(state.iterations() * bytes.size()));
  state.counters["size"] = double(bytes.size());
}

template <auto make, class Message>
std::string protobufBytes() {
  Message message;
  Twin::fill(message, make());
  return message.SerializeAsString();
}

template <auto make, class Message>
void protobuf(benchmark::State& state) {
  const std::string bytes = protobufBytes<make, Message>();
  for (auto _ : state) {
    // A new message for each round: a reused one would keep its memory from the last parse and
    // look faster. Its destruction is timed as well, as in `ours`.
    Message message;
    benchmark::DoNotOptimize(message.ParseFromString(bytes));
  }
  state.SetBytesProcessed(int64_t(state.iterations() * bytes.size()));
  state.counters["size"] = double(bytes.size());
}

/// Protobuf at its fastest: all records lie in one arena and can only go away together.
template <auto make, class Message>
void protobufArena(benchmark::State& state) {
  const std::string bytes = protobufBytes<make, Message>();
  for (auto _ : state) {
    // Setting up the arena and releasing it at the end of the round belong to the measured time.
    google::protobuf::Arena arena;
    auto* message = google::protobuf::Arena::CreateMessage<Message>(&arena);
    benchmark::DoNotOptimize(message->ParseFromString(bytes));
  }
  state.SetBytesProcessed(int64_t(state.iterations() * bytes.size()));
  state.counters["size"] = double(bytes.size());
}

}  // namespace

// The part before the slash names the content, so a benchmark filter such as "current map/" runs
// all three decoders on the same message.
BENCHMARK(ours<fullWarehouse>)->Name("warehouse/ours");
BENCHMARK(protobuf<fullWarehouse, rival::WarehouseRecord>)->Name("warehouse/protobuf");
BENCHMARK(protobufArena<fullWarehouse, rival::WarehouseRecord>)->Name("warehouse/protobuf in an arena");
BENCHMARK(ours<busyRoom>)->Name("current map/ours");
BENCHMARK(protobuf<busyRoom, rival::CurrentMap>)->Name("current map/protobuf");
BENCHMARK(protobufArena<busyRoom, rival::CurrentMap>)->Name("current map/protobuf in an arena");
BENCHMARK_MAIN();
