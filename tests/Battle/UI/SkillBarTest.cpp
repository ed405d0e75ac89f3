/*
 * Covers the life of a skill card on the bar: dealing it, aiming it, sending it, cooling it down,
 * pricing it and showing it when it is new. Pressing a card marks the cells it may hit, and a tap
 * on a valid cell sends a HeroAction and holds the input in "battle" until the exchange is over.
 * Cards live in two places, the hero's own list and the player's bar, and deal() keeps both in
 * step. Tests that begin with startWith() supply server replies by hand, while those built on
 * playRun() get theirs without such calls.
 */
#include "app/Battle/UI/SkillBar.h"

#include "app/Battle/Hero/HeroTurn.h"
#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Terrain/TargetMarks.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/SkGrid.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/widgets/Image.h"
#include "tests/Battle/RunTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

enum Skill {
  // Takes frozen monsters only, which are those with buff 202.
  IceBreaker = 138,
  Strike = 301,  ///< one monster, 1 energy
  Fireball = 309,
  Ward = 311,       ///< the hero
  Judgement = 339,  ///< all monsters, 3 energy
  // Costs 3 energy less the value of run counter 5, but not less than 0.
  Momentum = 346,
  // Costs whatever energy is left, which the card shows as X. With no energy at all it is refused.
  AllIn = 347,
  Mastery = 350,  ///< passive
  Mine = 352,     ///< a free cell
  // While a monster is frozen it is cast by a tap on the whole screen, and its target is the
  // hero's cell.
  Balance = 354,
  Shadow = 355,   ///< the hero or a monster
  Bandage = 371,  ///< breaks
};

class SkillBarTest : public RunTest {
 protected:
  /// A room with a monster on cell 12, three energy, and these cards from place 1 on.
  void startWith(const std::vector<int>& skills, RoomSketch room = {". . . . .  . . . . .  . . m2 . ."}) {
    // Energy and cards are set before startRun(), so that the new run begins with them. Tests that
    // need other values change them after this call, which would overwrite them.
    energy() = 3;
    deal(skills);
    startRun(room);
  }
  /// 0 leaves a place empty.
  static SkillBarChanged deal(const std::vector<int>& skills) {
    // Writes the same card records into the hero's list and into the bar, as a card that is
    // missing from the list stays empty on the bar. Places count from 1 and double as the onlyID,
    // so {Strike, 0, Fireball} yields cards at places 1 and 3.
    auto& cards = herodatamgr.currentHero()->base->zhuanJingInfo;
    cards.clear();
    SkillBarChanged bar;
    for (int place = 1; place <= std::ssize(skills); ++place) {
      if (skills[place - 1] == 0) continue;
      cards.push_back(std::make_shared<SkillCardInfo>(SkillCardInfo{
          .skillID = skills[place - 1], .skillLev = 1, .skillPos = place, .onlyID = uint32_t(place)}));
      bar.skillCDs[place] = cards.back();
    }
    // The data changes at once. The bar on screen learns of it when a test also passes the
    // returned message to server().
    playerdata.apply(bar);
    return bar;
  }
  void cool(int place, int rounds) {
    // Works on a copy, because the hero's list and the bar share one record per card. Changing
    // that record in place would alter the cooldown before the message arrives. The place must
    // hold a card.
    auto changed = std::make_shared<SkillCardInfo>(*card(place).sInfo());
    changed->cdTime = rounds;
    server(HeroCardEntriesChanged{hero().base->onlyID, {changed}});
  }
  static int& energy() { return playerdata.countInfo.roomCountInfo.energyNum; }
  // The place must exist on the bar, as the result is dereferenced unchecked.
  SkGrid& card(int place) { return *run().skillBar->cell(place); }
  std::vector<int> marks() { return run().targetMarks->selectCells(); }
};

}  // namespace

TEST_F(SkillBarTest, EachAimSendsItsTargetWithThePlaceOfTheCard) {
  // The tapped cell is the target, except for Judgement, which hits all monsters and sends 0
  // although cell 3 was tapped.
  const struct {
    int skill, tapped, target;
  } kCases[] = {
      {Strike, 12, 12}, {Ward, 27, 27}, {Judgement, 3, 0}, {Mine, 4, 4}, {Shadow, 27, 27}, {Shadow, 12, 12},
  };
  for (const auto& [skill, tapped, target] : kCases) {
    SCOPED_TRACE(skill);
    // Place 1 is left empty, so the 2 expected below can only be the card's place. An index
    // counted from zero or the skill's id would show up as a different number.
    startWith({0, skill});
    tap("card2");
    EXPECT_TRUE(sees("jinengmiaoshu"));
    tapCell(tapped);
    EXPECT_EQ(lastSent<HeroAction>().targetGrid, target);
    EXPECT_EQ(lastSent<HeroAction>().skill, 2);
    EXPECT_EQ(input(), "battle");
    EXPECT_THAT(marks(), IsEmpty());
    EXPECT_FALSE(sees("jinengmiaoshu") || sees("quanpingjineng") || card(2).selected());
  }
}

TEST_F(SkillBarTest, BalanceIsCastOnTheWholeScreenWhileAMonsterIsFrozen) {
  const auto freeze = [](EnterRoomResult& room) { room.monsters[0]->mBuffs = {{202, 2, 1}}; };
  startWith({Balance}, {.cells = "m2 . . . .", .edit = freeze});
  tap("card1");
  tap("quanpingjineng");
  EXPECT_EQ(lastSent<HeroAction>().targetGrid, kHeroGrid);
}

TEST_F(SkillBarTest, TheIceBreakerIsNotCastAtAMonsterThatThawedWhileItWasAimed) {
  const auto freeze = [](EnterRoomResult& room) {
    for (const auto& monster : room.monsters) monster->mBuffs = {{202, 2, 1}};
  };
  startWith({IceBreaker}, {.cells = "m2 m2 . . .", .edit = freeze});
  tap("card1");
  // The buff is taken straight from the data, without a message, so the aim made a moment ago may
  // be out of date. The target has to be checked again at the tap, which drops the choice and
  // sends nothing. The monster on cell 1 is still frozen and can be hit.
  playerdata.pveMapInfo.monsters[0]->mBuffs.clear();
  tapCell(0);
  EXPECT_THAT(sent<HeroAction>(), IsEmpty());
  EXPECT_EQ(input(), "idle");
  cast(1, 1);
  EXPECT_EQ(lastSent<HeroAction>().targetGrid, 1);
}

TEST_F(SkillBarTest, AMonsterThatSinksDownIsNoTarget) {
  startWith({Strike}, {"m2 m2 . . ."});
  // The monster still stands on cell 0 while its death plays, so the marks must go by its state
  // and not by its presence.
  monster(0).combat().playActionDead();
  tap("card1");
  EXPECT_THAT(marks(), ElementsAre(1));
}

TEST_F(SkillBarTest, TheNormalAttackNeedsAMonsterAndWaitsForItsReply) {
  // A room without monsters. The attack must end in a bubble and leave neither a choice nor a
  // description open.
  startWith({}, {});
  tap("attackButton");
  EXPECT_EQ(bubble(), "没有目标");
  EXPECT_EQ(input(), "idle");
  EXPECT_FALSE(sees("pugongxuanz") || sees("jinengmiaoshu"));

  startWith({Strike});
  tap("attackButton");
  tapCell(12);
  // The normal attack travels as skill 99, outside the places of the cards. No reply is given
  // here, so the input stays in "battle" and the card pressed next is turned away.
  EXPECT_EQ(lastSent<HeroAction>().skill, 99);
  tap("card1");
  EXPECT_EQ(bubble(), "战斗中");
  EXPECT_EQ(input(), "battle");
}

TEST_F(SkillBarTest, TheMarksOfWeakMonstersFollowTheChosenCardAndReturnAfterIt) {
  constexpr auto kHpBar = "monsterUI_0/xue";  // hidden behind the mark
  playRun({"floor", "card 311 1", "monster 19 12 300", "energy 3", "hp 83"});
  wait(1);
  EXPECT_FALSE(sees(kHpBar));
  // Choosing a card takes the mark off the weak monster, which uncovers its health bar. The mark
  // must return both after a cast and after a choice that a second press gives up.
  run().skillBar->pressCard(1);
  EXPECT_TRUE(sees(kHpBar));
  tapCell(kHeroGrid);
  waitForIdle();
  EXPECT_FALSE(sees(kHpBar));
  run().skillBar->pressCard(1);
  run().skillBar->pressCard(1);
  EXPECT_FALSE(sees(kHpBar));
}

TEST_F(SkillBarTest, ARefusedCardSaysWhyAndFreesTheInput) {
  // The cases cover a card that still cools, a broken one with the cooldown value 99, 2 energy for
  // a cost of 3, an AllIn with nothing to spend, a cell without a monster, and a passive card that
  // has no valid target.
  const struct {
    int skill, cooldown, energy, tapped;
    const char* tip;
  } kCases[] = {
      {Strike, 1, 3, 12, "技能冷却中"},        {Bandage, 99, 3, 27, "技能卡已破碎"},
      {Judgement, 0, 2, 12, "没有足够的能量"}, {AllIn, 0, 0, 12, "没有足够的能量"},
      {Strike, 0, 3, 11, "请选择正确的目标"},  {Mastery, 0, 3, 12, "请选择正确的目标"},
  };
  for (const auto& refusal : kCases) {
    SCOPED_TRACE(refusal.skill);
    startWith({refusal.skill});
    // Cooldown and energy come after startWith(), since the card must exist to be copied and
    // startWith() resets the energy to 3.
    cool(1, refusal.cooldown);
    energy() = refusal.energy;
    cast(1, refusal.tapped);
    EXPECT_EQ(bubble(), refusal.tip);
    EXPECT_EQ(input(), "idle");
    EXPECT_THAT(sent<HeroAction>(), IsEmpty());
  }
}

TEST_F(SkillBarTest, ANewChoiceReplacesThePendingOne) {
  startWith({Ward, Fireball});
  tap("card1");
  // Ward marks the hero's cell 27. The press on Fireball must clear that mark, not add to it, so
  // cell 12 stands alone afterwards.
  EXPECT_THAT(marks(), ElementsAre(27));
  tap("card2");
  EXPECT_THAT(marks(), ElementsAre(12));
  EXPECT_FALSE(card(1).selected());
  EXPECT_EQ(textOf("mingzi01"), "火球");
  EXPECT_TRUE(sees("ranshao"));
  EXPECT_EQ(run().signals->hint(), RoomHint::AimAtMonster);
}

TEST_F(SkillBarTest, EveryWayToCancelLeavesNothingPending) {
  // The four ways are a second press, a tap on the description, a rebuild of the bar, and a server
  // message that takes the card away. The last one gets half a second to take effect.
  const std::function<void()> kWays[] = {
      [this] { tap("card1"); },
      [this] { tap("jinengmiaoshu"); },
      [this] { run().skillBar->initOperateBox(); },
      [this] {
        server(deal({}));
        wait(0.5);
      },
  };
  for (const auto& cancel : kWays) {
    startWith({Strike});
    tap("card1");
    cancel();
    EXPECT_EQ(input(), "idle");
    EXPECT_EQ(run().targeting->selectUnit(), nullptr);
    EXPECT_EQ(run().signals->hint(), std::nullopt);
    EXPECT_THAT(marks(), IsEmpty());
    EXPECT_FALSE(sees("jinengmiaoshu"));
  }
}

TEST_F(SkillBarTest, GivingUpAChoiceByItsDescriptionSounds) {
  constexpr int kGiveUpSound = 127;
  startWith({Strike});
  tap("card1");
  tap("jinengmiaoshu");
  EXPECT_EQ(timesPlayed(kGiveUpSound), 1);
}

TEST_F(SkillBarTest, ARebuildDuringAnExchangeKeepsTheInputBlocked) {
  startWith({Strike});
  cast(1, 12);
  // The same call drops a choice that is still being aimed. Here the action has been sent already,
  // so the rebuild must leave the block in place until the reply.
  run().skillBar->initOperateBox();
  EXPECT_EQ(input(), "battle");
}

TEST_F(SkillBarTest, CostsFollowEnergyCountersAndBuffs) {
  startWith({AllIn, Momentum, Judgement});
  const auto costs = [this] {
    return std::vector{card(1).getXiaohapSp(), card(2).getXiaohapSp(), card(3).getXiaohapSp()};
  };
  // With 2 energy AllIn costs 2. Counter 5 at 2 brings Momentum from 3 to 1, and at 7 it stops at
  // 0 instead of going to -4. Counter 335 at 1 makes Judgement free, and buff 264 makes all three
  // cards free.
  energy() = 2;
  EXPECT_THAT(costs(), ElementsAre(2, 3, 3));
  EXPECT_EQ(textOf("card1/shuzhi"), "X");
  server(RunCounter{5, 2});
  EXPECT_EQ(textOf("card2/shuzhi"), "1");
  server(RunCounter{5, 7});
  EXPECT_THAT(costs(), ElementsAre(2, 0, 3));
  server(RunCounter{335, 1});
  EXPECT_EQ(textOf("card3/shuzhi"), "0");
  server(RunCounter{335, 0});
  herodatamgr.addABuff({264, 1, 1});
  EXPECT_THAT(costs(), ElementsAre(0, 0, 0));
  // The buff was added to the data alone, so the prices are right at once, but the label on the
  // card needs this step to be drawn again.
  run().heroTurn->heroStepSpellToOwner({});
  EXPECT_EQ(textOf("card3/shuzhi"), "0");
}

TEST_F(SkillBarTest, ACardIsReadyHalfASecondAfterItsCooldownUnlessItCoolsAgain) {
  startWith({Strike});
  cool(1, 2);
  EXPECT_EQ(textOf("card1/huiheshuzi"), "冷却中");
  // The end of a cooldown shows half a second late. The new cooldown arrives within that time and
  // must cancel the pending change, or the card would look ready while it cools. The second end is
  // left alone, so the label is still there after 0.4 seconds and gone after 0.6.
  cool(1, 0);
  cool(1, 2);
  wait(0.6);
  EXPECT_TRUE(sees("card1/huiheshuzi"));
  cool(1, 0);
  wait(0.4);
  EXPECT_TRUE(sees("card1/huiheshuzi"));
  wait(0.2);
  EXPECT_FALSE(sees("card1/huiheshuzi"));
}

TEST_F(SkillBarTest, ANewCardShowsWhenItsFlightHasLanded) {
  startWith({Strike, Ward});
  SkillBarChanged bar = deal({Strike, 0, Fireball});
  // One more entry, at place 12, refers to the card of place 1. It must not keep the other places
  // from being updated.
  bar.skillCDs[12] = card(1).sInfo();
  server(bar);
  wait(0.5);
  // The removed card is gone and the new one is still held back, because it waits for its flight
  // to land.
  EXPECT_FALSE(sees("card2") || sees("card3"));
  run().flights->flyCard(make<Image>(), {}, "火球");
  wait(0.9);
  EXPECT_TRUE(sees("card1") && sees("card3"));
}

TEST_F(SkillBarTest, ACardThatWasTakenOutAndPutBackJustBeforeARoomShowsInIt) {
  startWith({Strike, Ward});
  server(deal({Strike}));
  // Taking the card out and putting it back happen faster than the bar can show either. Entering a
  // room must settle it as visible and not leave it waiting.
  server(deal({Strike, Ward}));
  wait(0.2);
  enterRoom({});
  wait(1);
  EXPECT_TRUE(sees("card2"));
}

TEST_F(SkillBarTest, ACardThatReplacesAnotherInOneExchangeTakesItsPlace) {
  playRun({"floor", "card 301 1", "element 758 12"});
  const auto shown = [this] { return card(1).GetSkillID(); };
  const auto held = [] { return playerdata.pveMapInfo.skillBar.get(1)->skillID; };
  wait(1);
  tapCell(12);  // a smith, who changes a card for another
  tap("geika");
  wait(1);
  tap("kabao/ZD_pingji");
  wait(1);
  tap("xuanze");
  wait(2);
  // The first check proves that the exchange took place. Without it, a bar that still shows Strike
  // would pass the comparison below.
  EXPECT_NE(held(), Strike);
  EXPECT_EQ(shown(), held());
}

TEST_F(SkillBarTest, MostEnergyFollowsAPassiveCardFromAParcel) {
  constexpr int kMoreEnergy = 366;
  startWith({Strike});
  server(deal({Strike, kMoreEnergy}));
  // The passive card is on the bar before the parcel's answer, and the upper limit must then
  // follow it from 3 to 4 while the energy itself stays at 3.
  answer(TakeParcelCard{}, {});
  wait(1);
  EXPECT_EQ(textOf("nengliangshu"), "3/4");
}

TEST_F(SkillBarTest, AGuestsCardShowsAlsoWhenAnotherDialogReplacesItsView) {
  startWith({Strike});
  server(deal({Strike, Fireball}));
  server(
      EncounterResult{.result = EncounterOutcome::Done, .getType = EncounterGain::Card, .getNum = Fireball});
  wait(1);
  // The card is held back while the guest's view presents it. Opening the pack replaces that view,
  // so the view's own ending cannot be what reveals the card.
  EXPECT_FALSE(sees("card2"));
  run().dialogs->openPack();
  wait(0.1);
  EXPECT_TRUE(sees("card2"));
}

TEST_F(SkillBarTest, AParcelsCardShowsAlsoWhenTheParcelIsClosedBeforeTheReply) {
  playRun({"floor"});
  order("parcel");
  wait(0.5);
  // The new card goes to the first place after those in use, so the number is taken before the
  // parcel adds one.
  const int free = int(playerdata.pveMapInfo.skillBar.size()) + 1;
  // From here on replies are held back until arrive(), so the parcel can be closed between the
  // choice and its answer.
  LateReplies late;
  tap("piaoliubaoguoUI/ka4");
  tap("quedin");
  wait(LateReplies::kPastTheShield);
  tap("piaoliubaoguoUI/fanhui");
  late.arrive();
  wait(1);
  EXPECT_TRUE(sees(concat("card", free)));
}

TEST_F(SkillBarTest, ACardThatTheHeroLacksStaysEmptyAndInert) {
  deal({Strike});
  // The bar still names the card while the hero's list no longer has it. A press and both updates
  // must cope with the failed lookup and leave the input idle.
  herodatamgr.currentHero()->base->zhuanJingInfo.clear();
  startRun({"m2 . . . ."});
  run().skillBar->pressCard(1);
  run().skillBar->update_skcolor();
  run().skillBar->update_skshow();
  EXPECT_EQ(input(), "idle");
}
