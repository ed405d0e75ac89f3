/*
 * Checks the rules of a run by sending single requests to a practice server and comparing the
 * replies, and the account behind them, with fixed expectations. Text orders passed to given()
 * first bring account, run and room into a known state, and some tests then edit the model
 * directly. A request sent through ask() or send() empties the burst first, so got() and all()
 * read what that request brought.
 */
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Login.h"
#include "app/Network/messages/RunEvents.h"
#include "practice/Goods.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Modes.h"
#include "practice/run/wire/Records.h"
#include "tests/practice/ServerTest.h"

using namespace app;
using namespace practice::run;
using testing::Contains;
using testing::ElementsAre;
using testing::Field;
using testing::Not;

class RunRulesTest : public ServerTest {
 protected:
  RoleBasicInfo& purse() { return player.account().role.basicInfo; }

  template <class Reply, class Request>
  Reply ask(const Request& request) {
    player.send(request);
    return player.got<Reply>();
  }

  // Brings the hero out of a room without playing it: the monsters are removed, the whole door
  // cell is replaced by a bare door, and the door is dug before it is used. A puzzle stays
  // unsolved. Afterwards the burst is that of LeaveRoom, so callers can read the settlement from
  // it.
  void passDoor() {
    player.room().monsters.clear();
    player.room().at(kDoorGrid) = {.element = ElementId::Door};
    player.send(DigCell{kDoorGrid});
    player.send(LeaveRoom{kDoorGrid});
  }

  BarePlayer player{server, "linhai"};
};

TEST_F(RunRulesTest, AStartIsRefusedWithItsReason) {
  using enum EnterNewMapResult;
  const auto start = [&](int map, RunMode mode) { return ask<EnterMapReply>(EnterMap{map, mode}).result; };
  EXPECT_EQ(start(13, RunMode::Gate), Refused) << "not reached yet";
  EXPECT_EQ(start(101, RunMode::Gate), Refused) << "another mode's map";
  EXPECT_EQ(start(10, RunMode::Tower), Refused) << "no checkpoint";
  player.account().map.shendianGateInfo.gateRecode = 0;
  EXPECT_EQ(start(201, RunMode::Temple), NoStamina);
  purse().curTiliNum = 0;
  EXPECT_EQ(start(9, RunMode::Gate), NoStamina);
  purse().curTiliNum = 1;
  // The account holds 38 stacks, so a bag of 38 is full and one of 39 has the free place that a
  // start needs. The refusal must not take the last point of stamina, or the next start would
  // fail.
  player.account().warehouse.bagSize = 38;
  EXPECT_EQ(start(9, RunMode::Gate), WarehouseFull);
  player.account().warehouse.bagSize = 39;
  EXPECT_EQ(start(9, RunMode::Gate), Success);
  EXPECT_EQ(purse().curTiliNum, 0);
  EXPECT_EQ(start(9, RunMode::Gate), Success) << "a second tap gets the run that is paid for";
  player.send(EnterRoom{1});
  EXPECT_EQ(start(9, RunMode::Gate), Refused) << "the run is under way";
}

TEST_F(RunRulesTest, ASeedGivesTheSameRun) {
  // Orders do not empty the burst, so later calls find older room results there too, and back()
  // takes the newest.
  const auto roomOf = [&](const char* order) {
    given({order});
    EnterRoomResult room = player.all<EnterRoomResult>().back();
    room.curRoomID = 0;  // unique among all runs
    return Codec<EnterRoomResult>::write(room);
  };
  EXPECT_EQ(roomOf("run 12 7"), roomOf("run 12 7"));
  EXPECT_NE(roomOf("run 12 7"), roomOf("run 12 8"));
}

TEST_F(RunRulesTest, TheLastDoorWinsTheGateAndOpensTheNext) {
  given({"progress 9", "run 9 1 5"});
  passDoor();
  EXPECT_EQ(player.got<MazeProgress>().mazeRecode, 10);
  EXPECT_EQ(player.got<LeaveMazeResult>().CountInfo.getRoleExpNum, 110);
  EXPECT_TRUE(player.all<RoleLevelChanged>().empty()) << "the settlement adds the experience itself";
  EXPECT_EQ(purse().curExp, 420);
  EXPECT_EQ(purse().bs, 0);
}

TEST_F(RunRulesTest, TheCampHasARecordOnlyForTheLessonsThatAreOpen) {
  EXPECT_EQ(server.accounts.find("xinren")->map.tiaozhanGateInfo.trianGateInfos.size(), 1u);
  given({"progress 4", "run 4 1 4"});
  passDoor();
  EXPECT_THAT(player.got<TrainRecordChanged>().tiaozhanGateInfo.trianGateInfos,
              ElementsAre(Field(&TrainGateEntry::atrrID, 1), Field(&TrainGateEntry::atrrID, 0)));
}

TEST_F(RunRulesTest, TheCardOfALessonPushesNoOtherOutOfTheDeck) {
  given({"run 2 1"});
  player.account().role.yindaoFlags.clear();
  HeroInfo& hero = *player.account().hero();
  // Lies in slot 1, which the lesson's card 301 is about to claim. The list and this variable
  // share the card, so its move to slot 2 shows up here.
  const auto bought = makeCard(326, 1, 1);
  hero.zhuanJingInfo = {bought};
  given({"room 43"});
  EXPECT_EQ(cardInSlot(hero, 1)->skillID, 301);
  EXPECT_EQ(bought->skillPos, 2);
}

TEST_F(RunRulesTest, TheWallOverABossDoorCannotBeDug) {
  given({"run 9 1", "room 305"});
  player.room().at(kDoorGrid).lit = true;
  EXPECT_NE(ask<DigResult>(DigCell{kDoorGrid}).result, 0);
  EXPECT_NE(player.room().at(kDoorGrid).wall, WallId::None);
  EXPECT_EQ(ask<DigResult>(DigCell{5}).result, 0);
}

TEST_F(RunRulesTest, ADoubleTapDoesNotSkipARoom) {
  given({"run 9 1", "room 141"});
  player.send(EnterRoom{1});
  EXPECT_TRUE(player.burst.empty());
  player.send(DigCell{kDoorGrid});
  EXPECT_EQ(ask<EnterRoomResult>(EnterRoom{1}).result, EnterRoomOutcome::Entered);
  // Repeats the tap that has just moved the hero on. Neither this nor leaving by the new room's
  // door, which has not been dug, may change the layer.
  player.send(EnterRoom{1});
  player.send(LeaveRoom{kDoorGrid});
  EXPECT_EQ(player.run().layer, 1);
}

TEST_F(RunRulesTest, ALoginFindsTheRoomAsItWasLeft) {
  given({"floor", "monster 4 12 90", "wall 1 20", "element 501 8"});
  // Slot 99 is the plain blow, which needs no card. It brings the monster below 90, so a login
  // that rebuilt the room from its beginning would be noticed.
  player.send(HeroAction{12, 99});
  player.send(EnterGame{});
  const CurrentMap map = player.got<CurrentMap>();
  EXPECT_EQ(map.mapID, 4);
  EXPECT_EQ(map.mapGrids.at(20).coverLay, 1);
  EXPECT_EQ(map.mapGrids.at(8).goodsLay, 501);
  EXPECT_LT(map.monsters.at(0)->curHP, 90);
  EXPECT_EQ(map.monsters.at(0)->mSkills.at(0).skillID, 706);
  EXPECT_EQ(player.got<CurrentRunBars>().roomMapInfos.at(0).roomOnlyID, map.curRoomID);
}

TEST_F(RunRulesTest, NothingIsSettledAfterTheFatalBlowAndOneReviveIsAllowed) {
  // Leaves the hero with 1 hit point and no shield before two monsters, then digs a wall, which
  // ends the turn and lets them strike.
  const auto die = [&] {
    given({"floor", "monster 4 7", "monster 4 8", "wall 1 20", "hp 1", "shield 0"});
    player.send(DigCell{20});
  };
  die();
  // The monster on 7 deals the fatal blow, so the one on 8 is missing from the order of action, no
  // next intents are sent, and the start of the phase stays the last message.
  EXPECT_THAT(player.got<ActingMonsters>().monGrids, ElementsAre(7));
  EXPECT_TRUE(player.all<MonsterNextIntent>().empty());
  EXPECT_EQ(player.ids().back(), int(MonsterPhaseStart::id));
  EXPECT_EQ(ask<HeroSpellResult>(HeroAction{7, 99}).result, ActionOutcome::HeroDead);

  EXPECT_EQ(ask<ReviveHeroResult>(ReviveHero{ReviveKind::WithItem}).result, ReviveOutcome::Revived);
  EXPECT_EQ(player.got<MonsterNextIntent>().mGrid, 7);
  EXPECT_EQ(owned(player.account(), practice::item(9)), 1);
  EXPECT_EQ(ask<LeaveMazeResult>(LeaveMaze{}).result, LeaveMazeOutcome::MonstersPresent)
      << "no flight from monsters";

  // A second death in the same run. The revive with an item has used up the free one too, and a
  // dead hero may leave although monsters are present.
  die();
  EXPECT_EQ(ask<ReviveHeroResult>(ReviveHero{ReviveKind::ForFree}).result, ReviveOutcome::RevivedBefore);
  EXPECT_EQ(ask<LeaveMazeResult>(LeaveMaze{}).isNormalBack, 1);
  EXPECT_EQ(player.got<TombstonePlace>().maplayer, 0) << "the client's reminder counts layers from 0";
  given({"run 4 1"});
  EXPECT_EQ(std::ranges::count(player.room().cells, ElementId::Tombstone, &RoomCell::element), 1);
}

TEST_F(RunRulesTest, TheTrainingHeroAndTheTempleDeckAreOnlyLent) {
  // Noted beforehand, because both modes replace what the account shows during a run and must give
  // it back on leaving.
  const uint32_t own = player.hero().onlyID;
  const size_t cards = player.hero().zhuanJingInfo.size();
  EXPECT_EQ(ask<EnterMapReply>(EnterMap{3, RunMode::Training}).curLayerIndex, -1);
  EXPECT_EQ(player.got<HeroList>().heros.begin()->second->isTrainHero, 1);
  player.send(EnterRoom{1});
  player.send(LeaveMaze{0});
  EXPECT_TRUE(player.all<TrainRecordChanged>().empty()) << "the client cannot declare a victory";
  EXPECT_EQ(player.hero().onlyID, own);

  EXPECT_EQ(ask<EnterMapReply>(EnterMap{201, RunMode::Temple}).skillShortcutBars.size(), 7u);
  EXPECT_EQ(purse().bs, 0) << "the temple shows no offers";
  player.send(LeaveMaze{});
  EXPECT_EQ(player.hero().zhuanJingInfo.size(), cards);
}

TEST_F(RunRulesTest, TheTowerGoesOnIntoItsNextGateAndKeepsCheckpoints) {
  EXPECT_EQ(ask<EnterMapReply>(EnterMap{5, RunMode::Tower}).curLayerIndex, 5);
  for (int floor = 6; floor <= 10; ++floor) {
    player.send(EnterRoom{1});
    // The helper that passes the door solves no puzzle, so a puzzle room gets the row of room 101,
    // with which the door can be passed.
    if (player.room().puzzle) player.room().row = server.sheets.find<MazeMapRow>(101);
    passDoor();
  }
  // The burst of the tenth floor's door tells it all: checkpoints 5 and 10 are kept, the record
  // points to gate 302, and the layer starts again at 0.
  const PataGateInfo tower = player.got<TowerRecordChanged>().pataGateInfo;
  EXPECT_EQ(tower.curGate, 302);
  EXPECT_THAT(tower.capterRewards, ElementsAre(5, 10));
  EXPECT_EQ(player.got<LeaveRoomResult>().curLayerIndex, 0);
}

TEST_F(RunRulesTest, ARunFromALowerCheckpointKeepsTheTowersRecord) {
  // The record holds 17 floors, but this run starts at checkpoint 5 and clears floor 6, which must
  // neither push a record nor lower the 17.
  given({"tower 17"});
  player.send(EnterMap{5, RunMode::Tower});
  player.send(EnterRoom{1});
  player.room().row = server.sheets.find<MazeMapRow>(101);
  passDoor();
  EXPECT_TRUE(player.all<TowerRecordChanged>().empty());
  EXPECT_EQ(clearedFloors(player.account().map.pataGateInfo, server.sheets), 17);
}

TEST_F(RunRulesTest, AFloorOfTheTowerPaysOnlyTheFirstTime) {
  const auto goldOfNextFloor = [&] {
    player.send(EnterRoom{1});
    player.room().row = server.sheets.find<MazeMapRow>(101);
    const int64_t before = purse().money;
    passDoor();
    return purse().money - before;
  };
  // With 6 floors cleared, a start at checkpoint 5 first repeats floor 6, which pays 0, and then
  // reaches floor 7, which is new and pays 110.
  given({"tower 6"});
  player.send(EnterMap{5, RunMode::Tower});
  EXPECT_EQ(goldOfNextFloor(), 0);
  EXPECT_EQ(goldOfNextFloor(), 110);
}

TEST_F(RunRulesTest, ARecordMarksTheHiddenMonstersOrTheWayOfACharge) {
  constexpr int kCharge = 726;
  given({"floor", "monster 4 11 30", "wall 1 11", "monster 102 18 900"});
  const auto marked = [&] { return roomRecord(player.run(), server.sheets).monsterTipGrids; };
  EXPECT_TRUE(marked().contains(11));
  player.room().monsterAt(18)->intent = kCharge;
  // While a charge is intended, the field carries its way, here cell 7, in place of the hidden
  // monsters.
  player.room().marks = {{7, 1}};
  EXPECT_FALSE(marked().contains(11)) << "the client would break that wall";
  EXPECT_TRUE(marked().contains(7));
}

TEST_F(RunRulesTest, AnEmptyChestOpensEmptyAgain) {
  given({"room 114"});
  player.room().puzzle->isOpened = 1;
  player.room().sequence = {10};
  player.send(DigCell{10});
  EXPECT_EQ(player.got<BoxOpened>().addBs, 0);
}

TEST_F(RunRulesTest, GoldThatACardFindsInAWallIsAnnounced) {
  given({"floor", "wall 1 11"});
  player.hero().zhuanJingInfo = {makeCard(213, 3, 1)};
  player.send(HeroAction{11, 1});
  EXPECT_EQ(player.got<SingleValueChanged>().pram, 11);
}

TEST_F(RunRulesTest, CardsCostCrystalsAndThreeOfAKindMerge) {
  given({"depart 4 1"});
  // Two cards of level 1 and two of level 2, one of them in slot 4. Taking another 309 makes three
  // of level 1, which merge into a third of level 2, and those three merge into one of level 3.
  // The result must sit in slot 4, not drop out of the deck.
  player.hero().zhuanJingInfo = {makeCard(309, 1), makeCard(309, 1), makeCard(309, 2, 4), makeCard(309, 2)};
  player.run().offers.skills = {302, 309};
  // Place 1 holds 302, so a request that names 309 there does not match the offer.
  EXPECT_EQ(ask<TakeCardResult>(TakeCard{1, 309}).result, TakeOutcome::Gone);
  EXPECT_EQ(ask<TakeCardResult>(TakeCard{2, 309}).result, TakeOutcome::MergedToLevel3);
  EXPECT_EQ(player.hero().zhuanJingInfo.size(), 1u);
  EXPECT_EQ(player.got<SkillBarChanged>().skillCDs.get(4)->skillLev, 3);

  const int next = player.got<CardOffers>().skillIds.at(0);
  player.send(TakeCard{1, uint32_t(next)});
  EXPECT_EQ(purse().bs, 0);
  EXPECT_TRUE(player.got<CardOffers>().skillIds.empty()) << "else the pack could not be left";
}

TEST_F(RunRulesTest, APaidNewDealOfARewardBringsOtherCards) {
  given({"item 80 20", "floor", "element 814 12"});
  player.send(DigCell{12});
  player.run().offers.skills.resize(6);  // of the seven of its kind, so that a deal often repeats
  for (int refresh = 0; refresh < 20; ++refresh) {
    // Copied before the request replaces the offer. The comparison ignores order, so the same six
    // cards in another order still count as a repeat.
    const std::vector<int> old = player.run().offers.skills;
    ASSERT_EQ(ask<RefreshOfferResult>(RefreshOffer{OfferOf::Reward}).result, RefreshOutcome::Done);
    EXPECT_THAT(player.run().offers.skills, Not(testing::UnorderedElementsAreArray(old)));
  }
}

TEST_F(RunRulesTest, ASetOfCardsIsABuffThatOnlyTheDeckEnds) {
  constexpr int kFightingSet = 501;  // 5 with three cards, 10 with six
  const auto bonus = [&] { return amountOf(player.account().heroes.heroBuffs, kFightingSet); };
  given({"floor", "monster 4 12 5000"});
  player.hero().zhuanJingInfo.clear();
  for (int place = 1; const int card : {301, 302, 305, 307, 308, 346})
    given({concat("card ", card, " ", place++)});
  EXPECT_EQ(bonus(), 10);

  for (int round = 1; round <= 3; ++round) player.send(HeroAction{12, 99});
  EXPECT_EQ(bonus(), 10) << "it does not age";
  EXPECT_THAT(buffsThat(false, player.account().heroes.heroBuffs, server.sheets), Not(Contains(kFightingSet)))
      << "what a monster may steal";
  // Equipping the card that already sits in slot 1 takes it out. Five are left, fewer than six but
  // at least three, hence 5.
  player.send(EquipCard{1, cardInSlot(player.hero(), 1)->onlyID});
  EXPECT_EQ(bonus(), 5);
}

TEST_F(RunRulesTest, ACardIsRefusedWithItsReason) {
  given({"floor", "monster 4 12 500", "card 301 1", "card 321 2", "card 350 3"});
  using enum ActionOutcome;
  const auto refusal = [&](int target, int slot) {
    return ask<HeroSpellResult>(HeroAction{target, slot}).result;
  };
  EXPECT_EQ(refusal(13, 1), NoMonster);
  EXPECT_EQ(refusal(-7, 2), IllegalCell);
  EXPECT_EQ(refusal(12, 3), NoSuchSkill) << "a passive card";
  player.send(HeroAction{12, 1});
  EXPECT_TRUE(player.all<ActingMonsters>().empty()) << "a card keeps the turn";
  EXPECT_EQ(refusal(12, 1), CoolingDown);
  // Slot 2 has had no successful use, so it is not cooling down and the missing energy is what
  // refuses it.
  given({"energy 0"});
  EXPECT_EQ(refusal(12, 2), LacksEnergy);
}

TEST_F(RunRulesTest, LootWaitsForRoomInTheWarehouseAndIsTakenOnce) {
  given({"floor", "element 805 8"});
  const auto& stacks = player.account().warehouse.itemProps;
  // As many places as stacks: the warehouse is full, and the drop has to wait on its cell.
  player.account().warehouse.bagSize = int(stacks.size());
  EXPECT_EQ(ask<LootDrop>(DigCell{8}).isPacketFull, 1);
  EXPECT_EQ(stacks.size(), 38u);
  player.send(TakeDropAfterClearing{8});
  player.send(TakeDropAfterClearing{8});
  EXPECT_EQ(stacks.size(), 39u);
}

TEST_F(RunRulesTest, FoundEquipmentCanBePutOn) {
  given({"floor"});
  for (const ArmRow& profession : server.sheets.rows<ArmRow>()) {
    // Loot has to suit the profession, so it is set before the find. Several finds for each make
    // it less likely that a lucky fit hides a wrong one.
    player.hero().heroArm = profession.ID;
    for (int find = 0; find < 5; ++find) {
      player.account().warehouse.itemProps.clear();
      given({"element 805 8"});
      const uint32_t piece = ask<LootDrop>(DigCell{8}).items.at(0)->onlyID;
      EXPECT_EQ(ask<EquipItemResult>(EquipItem{.onlyID = piece}).result, EquipOutcome::Done)
          << profession.name;
    }
  }
}

TEST_F(RunRulesTest, NothingIsGivenTwice) {
  given({"room 123", "element 767 12"});
  EXPECT_EQ(ask<FeedCreatureResult>(FeedCreature{8, 12}).result, 0);
  EXPECT_EQ(ask<FeedCreatureResult>(FeedCreature{8, 12}).result, 1);
  given({"room 132"});
  EXPECT_EQ(ask<PickOfferResult>(PickOffer{1}).result, PickOutcome::Taken);
  EXPECT_EQ(ask<PickOfferResult>(PickOffer{2}).result, PickOutcome::Refused);
  given({"room 110"});
  player.send(DigCell{7});
  player.send(DigCell{7});
  EXPECT_TRUE(player.all<LootDrop>().empty());
}

TEST_F(RunRulesTest, PickedFragmentsThatSufficeBecomeALevelOfTheirBloodline) {
  given({"room 133"});
  // Level 0 and 8 fragments for all. The offered one ends at level 1 with 1 fragment, so a level
  // costs 7 more than the pick adds; the others keep their 8.
  for (XuemaiInfo& bloodline : player.account().bloodlines.allXuemais) bloodline = {bloodline.id, 0, 8};
  const int offered = player.room().puzzle->elemParams.front();
  EXPECT_EQ(ask<PickOfferResult>(PickOffer{1}).result, PickOutcome::Taken);
  for (const XuemaiInfo& bloodline : player.account().bloodlines.allXuemais) {
    EXPECT_EQ(bloodline.lev, bloodline.id == offered ? 1 : 0);
    EXPECT_EQ(bloodline.pieceNum, bloodline.id == offered ? 1 : 8);
  }
}

TEST_F(RunRulesTest, AChosenBlessingIsPaidOnce) {
  given({"floor", "element 354 8"});
  // Read ahead of all three requests, which together cost 120: needing several of them does not
  // raise the price.
  const int64_t before = purse().money;
  EXPECT_EQ(ask<MakeOfferingResult>(MakeOffering{1, 0}).result, OfferingOutcome::ToBeChosen);
  EXPECT_EQ(ask<MakeOfferingResult>(MakeOffering{0, 52}).result, OfferingOutcome::Refused)
      << "not one of the seven";
  EXPECT_EQ(ask<MakeOfferingResult>(MakeOffering{0, 209}).result, OfferingOutcome::Granted);
  EXPECT_EQ(purse().money, before - 120) << "the price is the shrine's, not the request's";
}

TEST_F(RunRulesTest, AGoAtTheLampsThatALoginCutsShortCostsNothing) {
  given({"room 106", "gold 900"});
  player.send(StartLampRiddle{12});
  player.send(PressLamp{kHeroGrid});
  const int64_t before = purse().money;
  player.send(StartLampRiddle{12});
  EXPECT_LT(purse().money, before);
  // The login ends the second go, gives its gold back and leaves the count at 1, for the go before
  // it.
  player.send(EnterGame{});
  EXPECT_EQ(purse().money, before);
  EXPECT_EQ(player.got<CurrentMap>().elements.get(1).nCount, 1) << "and the next one has the same price";
}

TEST_F(RunRulesTest, ACampHasOneParcelAndALoginOpensItUntilTheHeroActs) {
  size_t parcels = 0;
  // Not every camp need have a parcel, so twenty are tried, and the total at the end proves that
  // at least one was met.
  for (int camp = 0; camp < 20; ++camp) {
    given({"room 109"});
    player.send(AskFallenHeroes{});
    const size_t found = player.all<DriftingParcel>().size();
    parcels += found;
    player.send(EnterGame{});
    EXPECT_EQ(player.all<DriftingParcel>().size(), found);
    // After this act neither a login nor a new question brings the parcel back.
    player.send(DigCell{kHeroGrid});
    player.send(EnterGame{});
    EXPECT_TRUE(player.all<DriftingParcel>().empty());
    player.send(AskFallenHeroes{});
    EXPECT_TRUE(player.all<DriftingParcel>().empty());
  }
  EXPECT_GT(parcels, 0u);
}

TEST_F(RunRulesTest, AProbesLootFollowsItsReply) {
  given({"room 115", "monster 1 17", "wall 1 17"});
  player.send(ProbeWall{17});
  const std::vector<int> ids = player.ids();
  EXPECT_THAT(std::vector(ids.end() - 2, ids.end()),
              ElementsAre(int(ProbeWallResult::id), int(LootDrop::id)));
}

TEST_F(RunRulesTest, EquipmentChangesPlacesWithWhatIsWorn) {
  const auto stack = player.account().warehouse.itemProps.get(1);
  const uint32_t old = player.hero().equips.at(0)->onlyID;
  EXPECT_EQ(ask<EquipItemResult>(EquipItem{player.account().warehouse.itemProps.get(2)->onlyID, 2}).result,
            EquipOutcome::WrongProfession);
  EXPECT_EQ(ask<EquipItemResult>(EquipItem{stack->onlyID, 2}).result, EquipOutcome::Done);
  // The new piece is last in the list with level 4, the old one is now a stack that kept its level
  // 3, and the new one's stack is gone: pieces move and are not copied.
  EXPECT_EQ(player.hero().equips.back()->level, 4);
  EXPECT_EQ(findStack(player.account(), old)->equipLevel, 3);
  EXPECT_FALSE(findStack(player.account(), stack->onlyID));
}
