/*
 * Pushes server messages into the global account data and compares, as text, what each one
 * changed. A table pairs the name of a field with a function that renders its present value; a
 * snapshot of the table is taken before a push, and the entries that differ afterwards are joined
 * into one string in table order. Within a test the pushes build on each other, so an expectation
 * depends on the messages sent above it. A field has to be in the table for a change to it to show
 * up at all.
 */
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Data/UserDefault.h"
#include "app/Network/messages/Fight.h"
#include "tests/Data/DataTest.h"
#include "tests/Data/Snapshot.h"
#include "tools/OwnFolder.h"

using namespace app;

namespace {

// The text member is a plain function pointer, so the lambdas in the table capture nothing and
// read the global data anew at each call. That is what lets one table serve for both the state
// before and the state after.
struct Field {
  std::string_view name;
  std::string (*text)();
};
// clang-format off
#define FIELD(owner, path) {#path, [] { return RecordText::of(owner.path); }}
// The name is made from the path alone, without its owner: MONEY(bs) is reported as "bs". Two
// owners with a field of the same name could not be told apart in the expected strings.
#define ROLE(path) FIELD(playerdata.roleInfo, path)
#define MONEY(path) FIELD(playerdata.roleInfo.basicInfo, path)
#define RUN(path) FIELD(playerdata.pveMapInfo, path)
#define PLAYER(path) FIELD(playerdata, path)
// clang-format on

/// A hero list by the records of its heroes.
std::string heroes(const HeroDataMgr::Heros& list) {
  // Compares the base records, not the hero objects around them, so a change shows only if it
  // reaches the record.
  std::vector<std::shared_ptr<HeroInfo>> records;
  for (const auto& hero : list) records.push_back(hero->base);
  return RecordText::of(records);
}

// Keeps the order of getAllArms(), so professions that change places count as a change too.
std::string professions() {
  std::vector<std::shared_ptr<ArmInfo>> records;
  for (const auto& arm : armdatamgr.getAllArms()) records.push_back(arm->base);
  return RecordText::of(records);
}

/// Everything that the data hold of an account.
// clang-format off
const Field kFields[] = {
    ROLE(roleID), ROLE(nickName), ROLE(timeStamp), ROLE(huizhangID), ROLE(heroDai), ROLE(nextAddTiliTime),
    ROLE(payFlags), ROLE(bootInfo), ROLE(yindaoFlags),
    MONEY(level), MONEY(curExp), MONEY(charmNum), MONEY(curTiliNum), MONEY(curSdNum), MONEY(curBuyTiliNum),
    MONEY(money), MONEY(tmpMoney), MONEY(bs), MONEY(yb), MONEY(deadedNum), MONEY(presentCardNum), MONEY(lastbs),
    PLAYER(isLiveup), PLAYER(loginTime),

    RUN(mapID), RUN(curRoomID), RUN(curRoomTypeID), RUN(curLayer), RUN(curPos), RUN(width), RUN(height),
    RUN(mapGrids), RUN(elements), RUN(monsters), RUN(tip), RUN(monsterFlag), RUN(roomMapInfos),
    RUN(roomTypePoints), RUN(finishedRoomTypes), RUN(skillBar), RUN(itemShortBars), RUN(skillIds),
    RUN(skillIdsPoll), RUN(skillIdsLastPoll), RUN(skillResult), RUN(skillPoolCount), RUN(skillLastPoolCount),
    RUN(bag), RUN(heiShopItems), RUN(passedFloor), RUN(toMapID), RUN(capterRewards),
    PLAYER(countInfo), PLAYER(selMapId), PLAYER(mapMode), PLAYER(deadedMapID), PLAYER(deadedMapLayer),
    PLAYER(tiaozhanGateInfo), PLAYER(shendianGateInfo), PLAYER(pataGateInfo), PLAYER(vahallaGateInfo),

    PLAYER(taskInfos), PLAYER(getAwardFlags), PLAYER(weekGrade), PLAYER(lilianInfo), PLAYER(yongzheInfo),
    PLAYER(jiazuInfo), PLAYER(achievementInfos),
    PLAYER(spouseInfos), PLAYER(isMatinged), PLAYER(getLevelAwardFlags), PLAYER(unlockFunctionFlags),
    PLAYER(familyCountInfos), PLAYER(familyHeros), PLAYER(feiwuInfos), PLAYER(familyGuards), PLAYER(allXuemais),
    PLAYER(allZhenxings), PLAYER(deadedHeroInfos), PLAYER(usePresentHeroInfos), PLAYER(usePresentCardInfos),
    PLAYER(shopInfos), PLAYER(leftFlushNum), PLAYER(shopID), PLAYER(getSignAwardFlags), PLAYER(hasGetToday),
    PLAYER(getGiftFlags), PLAYER(chouBoxNum), PLAYER(monthCardGetDays), PLAYER(gaojiCardGetDays),
    PLAYER(getAwardNumMonth), PLAYER(getAwardNumGaoji), PLAYER(guajibeginTime), PLAYER(guajicurCapter),
    PLAYER(quikyLeftNum), PLAYER(quikyGetOrFlushFlag), PLAYER(mailList), PLAYER(monsterNotes),
    {"chatMsgCache", [] { return std::to_string(playerdata.chatMsgCache.size()); }},

    {"heros", [] { return heroes(herodatamgr.heros); }},
    {"unSelectHeros", [] { return heroes(herodatamgr.unSelectHeros); }},
    FIELD(herodatamgr, HeroBuffs), FIELD(herodatamgr, vahallaHeros), FIELD(herodatamgr, vahallaInfo),
    FIELD(herodatamgr, vahallaGroup), FIELD(herodatamgr, vahallaOwnGroup), FIELD(herodatamgr, qList),
    FIELD(herodatamgr, addFirstAttri),
    {"arms", [] { return professions(); }}, FIELD(armdatamgr, hun), FIELD(armdatamgr, armEquips),
    FIELD(bagdata, items), FIELD(bagdata, bagSize), FIELD(bagdata, bagIsFull),
};
// clang-format on

using Snapshot = std::vector<std::string>;

// Entry i belongs to kFields[i]. changesSince() relies on this, so both have to walk the same
// table in the same order.
Snapshot snapshot() {
  Snapshot texts;
  for (const Field& field : kFields) texts.push_back(field.text());
  return texts;
}

/// "money 5, lastbs 3": the fields that are not as they were, with what they hold now.
std::string changesSince(const Snapshot& before) {
  std::string changes;
  // Renders each field again and lists it only if the text differs from the one at the same index.
  // The old value is not shown, so an expected string holds just the new state.
  for (size_t i = 0; i < std::size(kFields); ++i) {
    const std::string now = kFields[i].text();
    if (now == before[i]) continue;
    changes += (changes.empty() ? "" : ", ") + std::string(kFields[i].name) + " " + now;
  }
  return changes;
}

}  // namespace

// Offers a test two ways to push: changes() for one message whose effect is to be read, and tell()
// for many whose effects are judged later by snapshot.
class PushesTest : public DataTest {
 protected:
  template <class Message>
  static std::string changes(const Message& push) {
    // Taken immediately before the push, so the effects of earlier messages stay out of the
    // result. A message that writes the value already held yields nothing for that field.
    const Snapshot before = snapshot();
    server(push);
    return changesSince(before);
  }

  /// Every message that the data listen to, in which no field has its first value.
  static void hearEverything() {
    // These records are handed to their owners directly, while those further down go through
    // server() and so through the registered listeners.
    playerdata.apply(filled<CurrentMap>());
    playerdata.apply(filled<CurrentRunBars>());
    playerdata.apply(filled<MonsterNotes>());
    playerdata.updateRoleInfo(filled<RoleRecord>());
    armdatamgr.apply(filled<ProfessionList>());
    bagdata.apply(filled<WarehouseRecord>());
    auto map = filled<EnterMapReply>();
    // The reply is taken over only on success, and the filled value need not be that one. With a
    // refusal the run fields of the reply would stay as they were.
    map.result = EnterNewMapResult::Success;
    server(map);
    tell<CardOffers, RunPackRecord, BlackMarketList, TombstonePlace, TaskRecord, AchievementList,
         SpouseRecord, FamilyRoad, OwnFamily, GuardiansAndHallAttrs, BloodlineList, FormationList,
         FallenHeroes, UsedHeroRewards, UsedCardRewards, ShopRecord, GiftAndSignInRecord, IdleRecord,
         MailList, ChatMessage, HeroList, QuestionList, HallRecord, HeroBasicAttrsChanged,
         GoldAndCrystalsChanged>();
    server(RoleLevelChanged{1, 2, 3, 4, 5, 6});
    playerdata.pveMapInfo.passedFloor = 1;  // only a door of the tower sets it
  }
  // The comma fold sends one filled message of each type, in the order in which the types are
  // listed.
  template <class... Messages>
  static void tell() {
    (server(filled<Messages>()), ...);
  }
};

TEST_F(PushesTest, Role) {
  EXPECT_EQ(changes(RoleLevelChanged{5, 120, 1, 40, 2, 3}),
            "level 5, curExp 120, charmNum 1, curTiliNum 40, curSdNum 2, curBuyTiliNum 3, isLiveup 1");
  // The level is 5 before and after, so isLiveup falls back to 0. It compares the level in the
  // message with the one held, which is why the step down to 4 in the next push sets it again.
  EXPECT_EQ(changes(RoleLevelChanged{5, 130, 1, 40, 2, 3}), "curExp 130, isLiveup 0");
  EXPECT_EQ(changes(RoleLevelChanged{4, 130, 1, 40, 2, 3}), "level 4, isLiveup 1")
      << "any other level counts";

  // Five thousand million does not fit into 32 bits, so the amount would come out wrong if it were
  // narrowed anywhere on its way.
  EXPECT_EQ(changes(GoldAndCrystalsChanged{10, 5'000'000'000, 1}), "money 5000000000, tmpMoney 1, bs 10");
  // lastbs takes the bs held before the push. On the first push that was 0, which is no change and
  // is not listed; now it becomes 10, and with the next push 15.
  EXPECT_EQ(changes(GoldAndCrystalsChanged{15, 5'000'000'000, 1}), "bs 15, lastbs 10");
  EXPECT_EQ(changes(GoldAndCrystalsChanged{18, 5'000'000'000, 1}), "bs 18, lastbs 15");
  EXPECT_EQ(changes(GemsChanged{6'000'000'000}), "yb 6000000000");
  EXPECT_EQ(changes(CampfireCounters{2, 3}), "deadedNum 2, presentCardNum 3");
  EXPECT_EQ(changes(GenerationChanged{4}), "heroDai 4");
  EXPECT_EQ(changes(NextStaminaRefill{18}), "nextAddTiliTime 18");
  EXPECT_EQ(changes(PrivilegesChanged{{1, 0, {{1, 2}}}}), "payFlags {1, 0, [{1, 2}]}");
  // The result carries an outcome but no flags. The data set the second number of payFlags
  // themselves, and only when the gift was really claimed.
  EXPECT_EQ(changes(ClaimFirstTopUpGiftResult{GiftOutcome::NoRoom}), "") << "no room";
  EXPECT_EQ(changes(ClaimFirstTopUpGiftResult{GiftOutcome::Claimed}), "payFlags {1, 1, [{1, 2}]}");
}

TEST_F(PushesTest, RunFromItsStartToItsTombstone) {
  // The index of a layer counts from 0 and curLayer from 1, so index 0 is reported as layer 1. The
  // same step is made for LayerEntered and LeaveRoomResult below.
  EnterMapReply enter{.mapID = 3, .curRoomID = 30, .curLayerIndex = 0, .curPos = 27, .width = 5, .height = 6};
  // The slot is written into the card: the key 2 comes back as the last number of its record,
  // though it is not set here.
  enter.skillShortcutBars.set(2, std::make_shared<SkillCardInfo>(SkillCardInfo{.skillID = 201}));
  // The refused reply is sent first, with all its fields filled, to show that none of them is
  // taken over. The same message then succeeds, and also sets selMapId and mapMode.
  enter.result = EnterNewMapResult::NoStamina;
  EXPECT_EQ(changes(enter), "");
  enter.result = EnterNewMapResult::Success;
  EXPECT_EQ(changes(enter),
            "mapID 3, curRoomID 30, curLayer 1, curPos 27, width 5, height 6, "
            "skillBar {2: {201, 0, 0, 0, 0, 0, 0, 2}}, selMapId 3, mapMode 3");

  EXPECT_EQ(changes(LayerEntered{31, 1, 26, {4}, {5}, {{31, 900}, {32, 901}}}),
            "curRoomID 31, curLayer 2, curPos 26, roomMapInfos [{31, 900, 0, {}}, {32, 901, 0, {}}], "
            "roomTypePoints [5], finishedRoomTypes [4]");
  // Gives the second number of the entry for room 31 in roomMapInfos, not the room's own number.
  // It cannot come from curRoomTypeID, which the push above left unchanged.
  EXPECT_EQ(playerdata.getCurRoomID(), 900);

  EnterRoomResult room{.curRoomID = 32, .curRoomTypeID = 901, .curPos = 25, .mapGrids = {{1, 2, 3}}};
  room.monsters = {std::make_shared<MonsterInfo>(MonsterInfo{.gridNO = 8})};
  room.TipGrids = {25};
  // These two lists equal what LayerEntered has already stored, so they are missing from the
  // expected changes although the message carries them.
  room.finishedRoomTypes = {4};
  room.roomTypePoints = {5};
  room.result = EnterRoomOutcome::Refused;
  EXPECT_EQ(changes(room), "");
  room.result = EnterRoomOutcome::Entered;
  EXPECT_EQ(changes(room),
            "curRoomID 32, curRoomTypeID 901, curPos 25, mapGrids [{1, 2, 3}], "
            "monsters [{8, 0, 0, 0, 0, 0, 0, [], []}], tip [25], "
            "roomMapInfos [{31, 900, 0, {}}, {32, 901, 1, {}}]")
      << "the room is explored now";
  // Index 2 becomes layer 3, and kNoGrid is rendered as -1. The map stays the same here, while a
  // door of the tower can also lead to another gate.
  EXPECT_EQ(changes(LeaveRoomResult{kNoGrid, 2}), "curLayer 3, curPos -1");

  EXPECT_EQ(changes(MonsterStateSet{9, 1}), "") << "nobody stands there";
  // The monster is found by its grid, 8, and only its state is written; the rest of the record
  // stays.
  EXPECT_EQ(changes(MonsterStateSet{8, 1}), "monsters [{8, 0, 0, 0, 0, 1, 0, [], []}]");
  // The result is left at its first value, which does not count as success. Only 0 lets the
  // monsters in, and they are then appended behind those already there.
  MonstersAdded added{.addMonsters = {std::make_shared<MonsterInfo>(MonsterInfo{.gridNO = 2})}};
  EXPECT_EQ(changes(added), "");
  added.result = 0;
  EXPECT_EQ(changes(added), "monsters [{8, 0, 0, 0, 0, 1, 0, [], []}, {2, 0, 0, 0, 0, 0, 0, [], []}]");
  EXPECT_EQ(changes(MonsterMarks{{{4, 1}}}), "monsterFlag {4: 1}");

  // The bar is replaced as a whole: slot 2 from the start of the run is gone, and the new card is
  // given its slot, 1, as its last number.
  EXPECT_EQ(changes(SkillBarChanged{{{1, std::make_shared<SkillCardInfo>()}}}),
            "skillBar {1: {0, 0, 0, 0, 0, 0, 0, 1}}")
      << "no old card stays in its place";
  // skillPoolCount and skillLastPoolCount are not among the changes, so this message leaves them
  // alone. CurrentRunBars, in the test of the login, does add them up.
  EXPECT_EQ(changes(CardOffers{1, {350}, {{350, 2}}, {{351, 1}}}),
            "skillIds [350], skillIdsPoll [{350, 2}], skillIdsLastPoll [{351, 1}], skillResult 1")
      << "the card screens count for themselves";
  EXPECT_EQ(changes(RunStatistics{{.openGridNum = 6}}),
            "countInfo {6, 0, 0, 0, 0, {0, 0, 0, 0, 0, 0, 0, 0, 0, 0}, {}, [], []}");
  // The narrower messages write into the statistics in place. The 6 from RunStatistics stays, the
  // energy goes into the inner record, and RunCounter then adds key 335 to the map.
  EXPECT_EQ(changes(EnergyChanged{4}),
            "countInfo {6, 0, 0, 0, 0, {0, 0, 0, 0, 0, 0, 4, 0, 0, 0}, {}, [], []}");
  EXPECT_EQ(changes(RunCounter{335, 1}),
            "countInfo {6, 0, 0, 0, 0, {0, 0, 0, 0, 0, 0, 4, 0, 0, 0}, {335: 1}, [], []}");
  EXPECT_EQ(changes(TombstonePlace{3, 2}), "deadedMapID 3, deadedMapLayer 2");
}

TEST_F(PushesTest, ANewGateOpensAtItsFirstFloor) {
  const OwnFolder own;
  // The global userdefault is renewed here and again at the end, so that the layer saved in this
  // test does not stay in the object for the next one.
  userdefault = UserDefault();
  playerdata.pveMapInfo.toMapID = 5;
  userdefault.saveCurLayer(3);
  // Gate 5 is the one already held, so only the rewards change and the saved layer 3 stays. Gate 6
  // is new: the rewards are the same as before, but the saved layer goes back to 0.
  EXPECT_EQ(changes(MazeProgress{5, {{5, 0}}}), "capterRewards {5: 0}");
  EXPECT_EQ(userdefault.getCurLayer(), 3);
  EXPECT_EQ(changes(MazeProgress{6, {{5, 0}}}), "toMapID 6");
  EXPECT_EQ(userdefault.getCurLayer(), 0);
  userdefault = UserDefault();
}

TEST_F(PushesTest, RunPack) {
  const auto item = [](int id, int num) {
    return std::make_shared<ItemInfo>(ItemInfo{.itemID = id, .itemNum = num});
  };
  server(RunPackRecord{{{3, item(1, 1)}, {4, item(2, 1)}}});
  // Grid 3 is both in the list to clear and in the list to set. In the reverse order the new item
  // would be cleared again and the pack would be empty, not of size 1.
  server(RunPackGridsChanged{{3, 4}, {{3, item(5, 2)}}});
  EXPECT_EQ(playerdata.pveMapInfo.bag.size(), 1u);
  EXPECT_EQ(playerdata.pveMapInfo.bag.get(3)->itemID, 5) << "taken away first, then set";

  int potion = 0, material = 0;
  // The ids are looked up in the real tables, so the test does not depend on particular items; the
  // last row of each type wins.
  for (const ItemRow& row : config.rows<ItemRow>()) {
    if (row.type == 17) potion = row.itemID;
    if (row.type == 4) material = row.itemID;
  }
  // The stacks on grids 1 and 6 hold the same item and are added up, 2 + 3 = 5. The item of type 4
  // is left out of the usable ones.
  server(RunPackRecord{{{1, item(potion, 2)}, {2, item(material, 9)}, {6, item(potion, 3)}}});
  EXPECT_EQ(RecordText::of(playerdata.getAllUseItems()), "[{" + std::to_string(potion) + ", 5}]");
}

TEST_F(PushesTest, SideModes) {
  EXPECT_EQ(changes(TrainRecordChanged{{{{1, 0}}, {301}}}), "tiaozhanGateInfo {[{1, 0}], [301]}");
  EXPECT_EQ(changes(TempleRecordChanged{{3, {}}}), "shendianGateInfo {3, []}");
  EXPECT_EQ(changes(TowerRecordChanged{{12, 11, {1}}}), "pataGateInfo {12, 11, [1], 1}");
  EXPECT_EQ(changes(ArenaTriesChanged{{0, 5}}), "vahallaGateInfo {0, 5}");
  // Result 0 means success. Only the first number is marked, and the 5 tries from the push before
  // stay.
  EXPECT_EQ(changes(ClaimRankRewardResult{0}), "vahallaGateInfo {1, 5}");
}

TEST_F(PushesTest, ADoorOfTheTowerLeadsUpAndRemembersTheFloorOfANewRecord) {
  constexpr int kGate = 301;
  // The floors of the gate that is being left. They give the expected passedFloor even when the
  // door leads into the next gate.
  const Wholes floors = config.find<MapRow>(kGate)->cengIDs;
  // Index 0 means that the door led into the next gate, so mapID goes from 301 to 302; a higher
  // index stays in 301. passedFloor is filled only if the tower record names the same gate and
  // index as the door. For index 5 it is floor 5 of the list, and for the change of gate the one
  // at floors.size().
  const struct {
    std::optional<PataGateInfo> record;
    int layerIndex, gate, passedFloor;
  } cases[] = {
      {{}, 3, kGate, 0},
      {{}, 0, kGate + 1, 0},
      {{{kGate, 5}}, 5, kGate, floors.nth(5)},
      {{{kGate + 1, 0}}, 0, kGate + 1, floors.nth(floors.size())},
  };
  for (const auto& [record, layerIndex, gate, passedFloor] : cases) {
    // A fresh run for each case, so that a passedFloor from the case before cannot pass for a
    // result of this one.
    playerdata.pveMapInfo = {.mapID = kGate, .curLayer = 1, .curPos = 27};
    // A record stays in playerdata for the following cases, since only pveMapInfo is renewed. The
    // cases without a record therefore have to come first in the table.
    if (record) server(TowerRecordChanged{*record});
    server(LeaveRoomResult{kNoGrid, layerIndex});
    const PveMapInfo& run = playerdata.pveMapInfo;
    EXPECT_EQ(std::tuple(run.mapID, run.curLayer, run.curPos, run.passedFloor),
              std::tuple(gate, layerIndex + 1, kNoGrid, passedFloor));
  }
}

TEST_F(PushesTest, TasksAndAchievements) {
  // The message carries the last two records in the order jiazuInfo, yongzheInfo, but the report
  // follows the table, which has them the other way round. Hence 2 and 3 appear swapped in the
  // text.
  EXPECT_EQ(changes(TaskRecord{{{1, {1, 0, 0}}, {2, {2, 0, 0}}}, {0, 1}, 30, {1, {}}, {2, {}}, {3, {}}}),
            "taskInfos {1: {1, 0, 0}, 2: {2, 0, 0}}, getAwardFlags [0, 1], weekGrade 30, lilianInfo {1, {}}, "
            "yongzheInfo {3, {}}, jiazuInfo {2, {}}");
  // Updating and adding merge by key, so task 1 is untouched by both. Of the ids to be removed
  // below, 9 is unknown and is passed over without disturbing 1 and 3.
  EXPECT_EQ(changes(TasksUpdated{{{2, {2, 5, 0}}}}), "taskInfos {1: {1, 0, 0}, 2: {2, 5, 0}}");
  EXPECT_EQ(changes(TasksAdded{{{3, {3, 1, 0}}}}), "taskInfos {1: {1, 0, 0}, 2: {2, 5, 0}, 3: {3, 1, 0}}");
  EXPECT_EQ(changes(TasksRemoved{{1, 9, 3}}), "taskInfos {2: {2, 5, 0}}");
  EXPECT_EQ(changes(TaskPointsChanged{{1, 1}, 40, {4, {}}, {5, {}}, {6, {}}}),
            "getAwardFlags [1, 1], weekGrade 40, lilianInfo {4, {}}, yongzheInfo {6, {}}, jiazuInfo {5, {}}");
  // The key takes the place of the record's first number: 8 with {0, 1, 2} becomes {8, 1, 2}.
  EXPECT_EQ(changes(AchievementList{{{8, {0, 1, 2}}}}), "achievementInfos [{8, 1, 2}]");
}

TEST_F(PushesTest, Family) {
  EXPECT_EQ(changes(FamilyRoad{{{1, 2}}, {1}}), "getLevelAwardFlags {1: 2}, unlockFunctionFlags [1]");
  EXPECT_EQ(changes(OwnFamily{{3, 4}, {}}), "familyCountInfos [3, 4]");
  EXPECT_EQ(changes(GuardiansAndHallAttrs{{{1, {2, 3}}}, {{4, {5, 6, 7}}}}),
            "feiwuInfos {1: {2, 3}}, familyGuards {4: {5, 6, 7}}");
  EXPECT_EQ(changes(BloodlineList{{{1, 0, 5}, {2, 1, 0}}}), "allXuemais [{1, 0, 5}, {2, 1, 0}]");
  // The entry is found by its first number and replaced where it stands. Number 3 is not in the
  // list and is not appended; the formations below behave alike.
  EXPECT_EQ(changes(BloodlineChanged{{1, 1, 0}}), "allXuemais [{1, 1, 0}, {2, 1, 0}]");
  EXPECT_EQ(changes(BloodlineChanged{{3, 1, 0}}), "");
  EXPECT_EQ(changes(FormationList{{{1, 1}}}), "allZhenxings [{1, 1}]");
  EXPECT_EQ(changes(FormationChanged{{1, 2}}), "allZhenxings [{1, 2}]");
  EXPECT_EQ(changes(FormationChanged{{2, 2}}), "");
  SpouseRecord spouses{{std::make_shared<SpouseInfo>(SpouseInfo{.onlyID = 5})}, 1};
  EXPECT_EQ(changes(spouses), "spouseInfos [{5, 0, , 0, 0, 0, [], 0, 0, []}], isMatinged 1");
}

TEST_F(PushesTest, Hub) {
  EXPECT_EQ(changes(ShopRecord{{}, 3, 2}), "leftFlushNum 3, shopID 2");
  EXPECT_EQ(changes(GiftAndSignInRecord{{1, 0}, 1, {0, 1, 0}, 5, 4, 12, 2, 3}),
            "getSignAwardFlags [1, 0], hasGetToday 1, getGiftFlags [0, 1, 0], chouBoxNum 5, "
            "monthCardGetDays 4, "
            "gaojiCardGetDays 12, getAwardNumMonth 2, getAwardNumGaoji 3");
  EXPECT_EQ(changes(IdleRecord{1000, 2, 3, 1}),
            "guajibeginTime 1000, guajicurCapter 2, quikyLeftNum 3, quikyGetOrFlushFlag 1");
  EXPECT_EQ(changes(MailList{{std::make_shared<MailInfo>(MailInfo{.mailID = 4})}}),
            "mailList [{4, , , , 0, 0, 0, []}]");
  // The mail in the reply has a name and one mark, the one in the list has neither. After the
  // claim the name is still empty and two marks are set, so the listed mail is marked and not
  // exchanged for the one in the reply.
  const auto claimed = std::make_shared<MailInfo>(MailInfo{.mailID = 4, .mailName = "kept", .isLingqu = 1});
  EXPECT_EQ(changes(ClaimMailResult{GiftOutcome::NoRoom, claimed}), "") << "no room";
  EXPECT_EQ(changes(ClaimMailResult{GiftOutcome::Claimed, claimed}), "mailList [{4, , , , 0, 1, 1, []}]");
  // Both mails have the id 0, so the result also shows that claiming all goes through the whole
  // list and does not stop at the first match.
  server(MailList{{std::make_shared<MailInfo>(), std::make_shared<MailInfo>()}});
  EXPECT_EQ(changes(ClaimAllMailsResult{GiftOutcome::Claimed}),
            "mailList [{0, , , , 0, 1, 1, []}, {0, , , , 0, 1, 1, []}]");
}

TEST_F(PushesTest, Heroes) {
  HeroList list;
  // The first on the wire is the current hero, whatever his id.
  list.heros = {{9, std::make_shared<HeroInfo>(HeroInfo{.onlyID = 9, .liliang = 10})},
                {4, std::make_shared<HeroInfo>(HeroInfo{.onlyID = 4})}};
  list.heroBuffs = {{5, 1, 2}, {6, 1, 2}, {5, 3, 4}};
  server(list);
  // Both references are bound once and read after several pushes, so those pushes have to write
  // into the existing records. After HeroRecordChanged the hero is asked for anew, as his record
  // may be another object by then.
  const HeroInfo& current = *herodatamgr.currentHero()->base;
  const HeroInfo& second = *herodatamgr.getHeroData(4)->base;
  ASSERT_EQ(current.onlyID, 9u);

  // addFirstAttri holds the gain, not the new value: strength goes from 10 to 12, which gives 2,
  // and the other three start at 0.
  server(HeroBasicAttrsChanged{9, 12, 1, 2, 3});
  EXPECT_THAT(herodatamgr.addFirstAttri, testing::ElementsAre(2, 1, 2, 3));
  EXPECT_EQ(current.liliang, 12);
  server(HeroHpAndArmorSet{4, 20, 5});
  EXPECT_EQ(second.curHP, 20);
  EXPECT_EQ(second.huDun, 5);
  server(HeroExpChanged{4, 7, 2});
  EXPECT_EQ(second.curExp, 7);
  EXPECT_EQ(second.curLevel, 2);
  // This message names no hero and goes to the current one; the second keeps his 20.
  server(HeroHpSet{33});
  EXPECT_EQ(current.curHP, 33);
  EXPECT_EQ(second.curHP, 20);

  // One id, two contents: only the form that names a hero is for the data.
  EXPECT_EQ(changes(InheritedAttrsChanged{.attrID = eEffect_Attribute::EFFECT_ATTRIBUTE_HP, .addVal = 3}),
            "");
  server(InheritedAttrsChanged{.heroID = 9, .jichengAttrs = {{}, {2}}});
  EXPECT_THAT(current.jichengAttrs.tianfuIDs, testing::ElementsAre(2));

  // The new record has no onlyID of its own. The 4 beside it decides whose record it is, and the
  // hero is still found under 4 afterwards.
  server(HeroRecordChanged{4, std::make_shared<HeroInfo>(HeroInfo{.heroName = "new"})});
  EXPECT_EQ(herodatamgr.getHeroData(4)->base->heroName, "new");
  EXPECT_EQ(changes(HeroHpAndArmorSet{77, 1, 1}), "") << "a hero that nobody knows";

  // Two buffs have the id 5 and it is given three times. Both go, the surplus id does no harm, and
  // buff 6 stays.
  herodatamgr.removeBuffs({5, 5, 5});
  EXPECT_EQ(RecordText::of(herodatamgr.HeroBuffs), "[{6, 1, 2}]");
  EXPECT_EQ(changes(HeroBuffList{{{7, 1, 1}}}), "HeroBuffs [{7, 1, 1}]");
}

TEST_F(PushesTest, HallOfHeroes) {
  HallRecord hall{{.score = 8}, {{1, 50}}, {{2, 50}}, {std::make_shared<HallHero>(HallHero{.onlyID = 50})}};
  server(hall);
  // Only the standing and the two lineups change. vahallaHeros is not listed, so the heroes of the
  // hall stay for the pushes below.
  EXPECT_EQ(changes(LineupsChanged{{.score = 9}, {{1, 0}}, {{2, 0}}}),
            "vahallaInfo {, 0, 0, 9, 0, 0}, vahallaGroup {1: 0}, vahallaOwnGroup {2: 0}");
  // Hero 51 is not in the hall and is not added; hero 50 is there and takes the new record.
  EXPECT_EQ(changes(HallHeroChanged{std::make_shared<HallHero>(HallHero{.onlyID = 51})}), "");
  server(HallHeroChanged{std::make_shared<HallHero>(HallHero{.onlyID = 50, .zhanli = 99})});
  EXPECT_EQ(herodatamgr.getVahallaHeroData(50)->zhanli, 99);
}

TEST_F(PushesTest, Professions) {
  ProfessionList list;
  // Set in falling order on purpose of the check below, where getAllArms() gives them by rising
  // id.
  for (int id : {12, 5, 1}) list.arms.set(id, std::make_shared<ArmInfo>(ArmInfo{.armID = id, .armStar = 1}));
  armdatamgr.apply(list);
  server(ProfessionChanged{std::make_shared<ArmInfo>(ArmInfo{.armID = 5, .armStar = 2})});
  // Profession 6 is not in the list, so the change is dropped and 6 is missing from the text
  // below.
  server(ProfessionChanged{std::make_shared<ArmInfo>(ArmInfo{.armID = 6, .armStar = 2})});
  std::string stars;
  for (const auto& arm : armdatamgr.getAllArms())
    stars += std::to_string(arm->base->armID) + ":" + std::to_string(arm->base->armStar) + " ";
  EXPECT_EQ(stars, "1:1 5:2 12:1 ");
  EXPECT_EQ(armdatamgr.getUnlockArms(1).size(), 2u) << "the witch is a woman";
}

TEST_F(PushesTest, Warehouse) {
  const auto item = [](uint32_t onlyID) { return std::make_shared<ItemInfo>(ItemInfo{.onlyID = onlyID}); };
  bagdata.apply(WarehouseRecord{60, 0, {{1, item(1)}, {2, item(2)}}});
  // With isAllUpdate 1 the items sent are merged into the warehouse, so an empty list changes
  // nothing and a later item on grid 2 leaves grid 1 alone. With 0 the list replaces everything,
  // and an empty one clears the warehouse.
  EXPECT_EQ(changes(WarehouseChanged{.isAllUpdate = 1, .bagIsFull = 1}), "bagIsFull 1");
  server(WarehouseChanged{1, {{2, item(7)}}, 1});
  EXPECT_EQ(bagdata.items.at(1)->onlyID, 1u);
  EXPECT_EQ(bagdata.items.at(2)->onlyID, 7u);
  EXPECT_EQ(changes(WarehouseChanged{.isAllUpdate = 0, .bagIsFull = 1}), "items {}");
}

TEST_F(PushesTest, TheBarsOfARunAtTheLogin) {
  CurrentRunBars bars;
  bars.curLayerIndex = 0;
  // The counts are sums over the second numbers: 2 + 3 = 5 for the present pool and 4 for the last
  // one.
  bars.skillIdsPoll = {{350, 2}, {351, 3}};
  bars.skillIdsLastPoll = {{352, 4}};
  playerdata.apply(bars);
  EXPECT_EQ(playerdata.pveMapInfo.curLayer, 1);
  EXPECT_EQ(playerdata.pveMapInfo.skillPoolCount, 5);
  EXPECT_EQ(playerdata.pveMapInfo.skillLastPoolCount, 4);
}

TEST_F(PushesTest, TheSecondAccountSeesNothingOfTheFirst) {
  // The state before any push is the measure for the state after clearing. A field newly added to
  // the table must also be filled in hearEverything(), or the loop below fails for it.
  const Snapshot nobody = snapshot();
  hearEverything();
  const Snapshot first = snapshot();
  for (size_t i = 0; i < first.size(); ++i)
    EXPECT_NE(first[i], nobody[i]) << kFields[i].name << " was never filled, so nothing is proved about it";
  clearAccountData();
  EXPECT_EQ(changesSince(nobody), "");

  server(GemsChanged{5});
  EXPECT_EQ(changesSince(nobody), "yb 5") << "the data still listen";
}

TEST_F(PushesTest, ScreensHearAPushAfterTheData) {
  int64_t seen = 0;
  const auto screen =
      command.add<GemsChanged>([&](const GemsChanged&) { seen = playerdata.roleInfo.basicInfo.yb; });
  // The screen is already registered when the data register again. If the order of registration
  // alone decided, the screen would be called first and would read the old yb, not 8.
  initData();  // once more, as after another login
  server(GemsChanged{8});
  EXPECT_EQ(seen, 8);
}
