/*
 * Checks how messages become bytes and back, first for whole messages and then for cut or lying
 * ones. Codec writes and reads the members in order, and a reader that runs out of bytes must
 * still return a usable object: missing results are marked absent, nested records exist, and no
 * announced length is trusted beyond the bytes that came.
 */
#include "platform/net/CodecImpl.h"

#include <gtest/gtest.h>

#include "app/Network/messages/Hero.h"
#include "app/Network/messages/Items.h"
#include "app/Network/messages/Monster.h"
#include "app/Network/messages/Workshop.h"

using namespace app;

namespace {

// Wild is not 1, so the test would notice if the position travelled instead of the value.
enum class Mood { Calm, Wild = 7 };

struct Inner {
  int number = 0;
  std::string text;
  bool operator==(const Inner&) const = default;
};

/// A member for each form that a message can have.
struct EveryKind {
  bool truth = false;
  int8_t tiny = 0;
  uint8_t byte = 0;
  int16_t small = 0;
  uint16_t word = 0;
  int number = 0;
  uint32_t uniqueId = 0;
  int64_t money = 0;
  float real = 0;
  double longReal = 0;
  Mood mood{};
  std::string text;
  Inner record;
  std::shared_ptr<Inner> shared;
  std::vector<uint16_t> numbers;
  std::vector<Inner> records;
  OrderedMap<std::string, std::shared_ptr<Inner>> byName;
  OrderedMap<int, int64_t> counters;
  Local<int> mine;
};

// Holds nothing but a list, so that the first four bytes of a message are its count.
struct ManyRecords {
  std::vector<Inner> records;
};

}  // namespace

TEST(Codec, CarriesEveryKindOfMember) {
  EveryKind sent{.truth = true, .tiny = -5, .byte = 250, .small = -30000, .word = 60000};
  sent.number = -7;
  sent.uniqueId = 4'000'000'000u;
  sent.money = -5'000'000'000;
  sent.real = 0.25f;
  sent.longReal = -1.5;
  sent.mood = Mood::Wild;
  sent.text = "林海";
  sent.record = {3, "three"};
  sent.shared = std::make_shared<Inner>(Inner{4, "four"});
  sent.numbers = {1, 2, 65535};
  sent.records = {{5, "five"}, {6, ""}};
  sent.byName.set("b", std::make_shared<Inner>(Inner{8, "eight"}));
  // A null record must not break the writer. "b" goes in before "a", so that sorting the keys
  // would be noticed.
  sent.byName.set("a", nullptr);
  sent.counters = {{9, 90}, {-1, 10}};
  sent.mine = 11;

  const std::string bytes = Codec<EveryKind>::write(sent);
  // Bytes behind the last member are ignored.
  const EveryKind got = Codec<EveryKind>::read(bytes + "left over");

  EXPECT_TRUE(got.truth);
  EXPECT_EQ(got.tiny, -5);
  EXPECT_EQ(got.byte, 250);
  EXPECT_EQ(got.small, -30000);
  EXPECT_EQ(got.word, 60000);
  EXPECT_EQ(got.number, -7);
  EXPECT_EQ(got.uniqueId, 4'000'000'000u);
  EXPECT_EQ(got.money, -5'000'000'000);
  EXPECT_EQ(got.real, 0.25f);
  EXPECT_EQ(got.longReal, -1.5);
  EXPECT_EQ(got.mood, Mood::Wild);
  EXPECT_EQ(got.text, "林海");
  EXPECT_EQ(got.record, sent.record);
  EXPECT_EQ(*got.shared, *sent.shared);
  EXPECT_EQ(got.numbers, sent.numbers);
  EXPECT_EQ(got.records, sent.records);
  ASSERT_EQ(got.byName.size(), 2u);
  EXPECT_EQ(got.byName.begin()->first, "b") << "maps keep the order of arrival";
  EXPECT_EQ(got.byName.get("b")->text, "eight");
  EXPECT_EQ(*got.byName.get("a"), Inner{}) << "a missing record arrives as an empty one";
  EXPECT_EQ(got.counters, sent.counters);
  EXPECT_EQ(got.mine, 0) << "what the owner keeps beside the message does not travel";
}

TEST(Codec, HasTheLayoutThatTheServerSpeaks) {
  struct Case {
    std::string got, wanted;
  };
  using namespace std::string_literals;
  // Numbers are little-endian, and lists and maps begin with a count of four bytes: {7, 8} becomes
  // 2, 7, 8 in twelve bytes.
  const Case cases[] = {
      {Codec<MarkItemSeen>::write({.onlyID = 0x01020304}), "\x04\x03\x02\x01"s},
      {Codec<SellItems>::write({.onlyIDs = {7, 8}}), "\2\0\0\0\7\0\0\0\x08\0\0\0"s},
      {Codec<MonsterNotes>::write({.monsterNotes = {{5, 1}}}), "\1\0\0\0\5\0\0\0\1\0\0\0"s},
  };
  for (const auto& [got, wanted] : cases) EXPECT_EQ(got, wanted);
  // Four bytes for the number, four for the length and three for each of the two characters make
  // 14.
  EXPECT_EQ(Codec<Inner>::write({0, "你好"}).size(), 4u + 4 + 6) << "texts count bytes, not characters";
}

TEST(Codec, AnAbsentResultIsNoSuccess) {
  const std::string whole = Codec<MergeEquipResult>::write({.result = MergeOutcome::Done});
  EXPECT_EQ(Codec<MergeEquipResult>::read(whole).result, MergeOutcome::Done);
  // Lengths 0 to 3 all cut into the four bytes of the result. It must read as kAbsent, since a
  // zero could pass for a real outcome, and the nested record must exist for callers that use it
  // unchecked.
  for (size_t length = 0; length < 4; ++length) {
    const auto cut = Codec<MergeEquipResult>::read(std::string_view(whole).substr(0, length));
    EXPECT_EQ(int(cut.result), kAbsent);
    EXPECT_NE(cut.finaEquipInfo, nullptr);
  }
}

TEST(Codec, SurvivesCutMessages) {
  auto item =
      std::make_shared<ItemInfo>(ItemInfo{.onlyID = 1, .itemID = 2, .equipBaseEntrys = {{1, 2}, {3, 4}}});
  const std::string whole =
      Codec<WarehouseRecord>::write({.bagSize = 9, .itemProps = {{1, item}, {2, item}}});
  for (size_t length = 0; length < whole.size(); ++length) {
    // A buffer of its own, so that the sanitizer sees a read past the end.
    const std::vector<char> cut(whole.begin(), whole.begin() + ptrdiff_t(length));
    const auto got = Codec<WarehouseRecord>::read({cut.data(), cut.size()});
    EXPECT_LE(got.itemProps.size(), 2u);
    // Wherever the cut falls, an entry that is in the map has a record behind it.
    for (const auto& [place, item] : got.itemProps) EXPECT_NE(item, nullptr);
  }
}

TEST(Codec, AKeyCutShortIsNoKey) {
  const std::string whole = Codec<MonsterNotes>::write({.monsterNotes = {{0, 1}, {7, 1}}});
  // The whole is 20 bytes: a count and two pairs of 8. Of the remaining 14, two belong to the
  // second key. Read as 0, that key could overwrite the real entry 0, so it is left out.
  const auto got = Codec<MonsterNotes>::read(std::string_view(whole).substr(0, whole.size() - 6));
  EXPECT_EQ(got.monsterNotes, (OrderedMap<int, int>{{0, 1}}));
}

TEST(Codec, CompletesRecordsThatTheListPromised) {
  const std::string whole =
      Codec<BuffsAdded>::write({.targetGrid = 4, .buffs = {{1, 2, 3}, {4, 5, 6}, {7, 8, 9}}});
  // The cut leaves the first record whole and takes the other two. The list keeps its promised
  // size of three, and the missing ones hold default values.
  const auto got = Codec<BuffsAdded>::read(std::string_view(whole).substr(0, whole.size() - 24));
  ASSERT_EQ(got.buffs.size(), 3u);
  EXPECT_EQ(got.buffs[0].effectVal, 3);
  EXPECT_EQ(got.buffs[1].buffId, 0);
}

TEST(Codec, BelievesNoLengthBeyondTheMessage) {
  using namespace std::string_literals;
  // The last count is 0x65, or 101 records in 100 bytes. Even one more than the bytes that follow
  // is too many, and the list stays empty.
  const std::string lies[] = {"\xff\xff\xff\xff"s, "\xff\xff\xff\x7f"s + std::string(100, '\1'),
                              "\x65\0\0\0"s + std::string(100, '\1')};
  for (const std::string& lie : lies) {
    EXPECT_TRUE(Codec<ManyRecords>::read(lie).records.empty());
  }

  // The count 0x100000 equals the number of bytes that follow, so it passes that comparison. But
  // the first record already claims an impossible text length, so the reader must stop early
  // instead of filling up a million records.
  const std::string bait = "\0\0\x10\0"s + std::string(1 << 20, '\xff');
  EXPECT_LE(Codec<ManyRecords>::read(bait).records.size(), 64u) << "a million records for one that came";
}
