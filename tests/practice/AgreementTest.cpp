/*
 * Plays battle exchanges through the real client and the practice server, then compares the
 * client's run with the server's account. Tests set a scene with orders or by writing into the
 * server's record, act by tap or message, and call agrees, which lets both sides settle before it
 * compares them. A check of agreement alone would pass if an action were lost, so several tests
 * also look for a trace of the action on the server.
 */
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroData.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"
#include "practice/Hero.h"
#include "practice/Server.h"
#include "practice/run/Run.h"
#include "practice/run/rules/Cards.h"
#include "tests/Battle/RunTest.h"
#include "tools/player/Comparison.h"

using namespace app;
namespace served = practice::run;

/// The client replays what the practice server has settled, and must end up with the same room.
class AgreementTest : public RunTest {
 protected:
  AgreementTest() : RunTest({.account = "baihe", .orders = {"tutorials"}, .scene = SceneKind::Battle}) {
    // He outlasts every monster, and needs some rounds for each.
    auto& inherited = account().hero()->jichengAttrs.jichengAttrs;
    inherited[eEffect_Attribute::EFFECT_ATTRIBUTE_HP] += 5000;
    // Takes away all attack above 8: if stats() gives 30, the inherited value drops by 22.
    inherited[eEffect_Attribute::EFFECT_ATTRIBUTE_ALL_ATTACK] -= stats().attack - 8;
    for (XuemaiInfo& bloodline : account().bloodlines.allXuemais) bloodline.lev = 3;
    playRun({"heroexp 0", "floor"});  // the first order sends his changed record
  }

  // This is the server's own record. Writing to it sends nothing, so the client learns of a change
  // only through a later order or tell.
  practice::Account& account() { return *session.server().playing()->account; }
  // Needs a run with a room in it. It is looked up again on each call, because orders such as
  // "floor" and "room" set up another one.
  served::Room& room() { return account().own<served::Run>().room.value(); }
  practice::HeroStats stats() { return statsOf(*account().hero(), account(), session.server().sheets); }

  // The orders go out in sequence and share a single wait after the last one.
  void given(std::initializer_list<std::string> orders) {
    for (const std::string& line : orders) order(line);
    wait(1.5);
  }

  /// Lets an exchange play to its end. False, and a failure, when the two sides then differ.
  bool agrees() {
    wait(0.2);
    // The client shows a result later than the server settles it, so comparing before it is at
    // rest would report differences that are only unfinished replay.
    waitForIdle();
    driver.waitFor([&] { return driver.isAtRest(); });
    const auto found = player::differences(run(), account());
    EXPECT_THAT(found, testing::IsEmpty());
    return found.empty();
  }

  /// Attacks until nothing is in sight.
  bool fightItOut(int rounds) {
    for (; rounds > 0 && !room().visibleMonsters().empty(); --rounds) {
      const served::Monster& foe = *room().visibleMonsters().back();
      // Read before the attack, which may remove the monster that foe refers to.
      const bool isChest = foe.state == served::MonsterState::Chest;
      const int before = account().own<served::Run>().gauges().attackNum;
      attack(foe.grid);
      if (!agrees()) return false;
      // A tap that did nothing leaves both sides equal and passes agrees, so the server's attack
      // count must have grown. Chests are exempt from this.
      EXPECT_TRUE(isChest || account().own<served::Run>().gauges().attackNum > before) << "the tap was lost";
    }
    return true;
  }
};

TEST_F(AgreementTest, OnTheHerosNumbers) {
  const auto agreesAfter = [&](const std::string& change) {
    SCOPED_TRACE(change);
    order(change);
    const HeroData& shown = hero();
    // FieldsAre matches by position, so these getters must follow the order of the fields in
    // HeroStats, one for each field.
    EXPECT_THAT(stats(), testing::FieldsAre(shown.getMaxHp(), shown.getMaxHudunNum(), shown.getAddHudun(),
                                            shown.getToatl_att(), shown.getToatl_yuansuHurt(),
                                            shown.getToatl_fanjiHurt(), shown.get_crit(), shown.get_dodge(),
                                            shown.getMaxNengLiang()));
    for (int type = 1; type <= 9; ++type)
      EXPECT_EQ(stats().attack + practice::damageBonus(*account().hero(), type, config),
                shown.getHurtValByType(type));
  };
  HeroInfo& held = *account().hero();
  // These cards and the talents below are written on the server only; the "heroexp 500" order
  // comes first among the checks so that the client has them too.
  for (const int skill : {37, 41, 42, 45, 47, 49, 52, 56, 57, 350, 355, 362, 366, 367, 374, 380, 555})
    held.zhuanJingInfo.push_back(served::makeCard(skill, 1, kProfessionSlot));
  held.jichengAttrs.tianfuIDs = {1, 4, 6, 7, 8, 9, 10, 11};
  session.server().playing()->tell(account().bloodlines);
  // Both sides have to start without buffs, so the server's list is emptied and the client is sent
  // an empty one.
  account().heroes.heroBuffs.clear();
  session.server().playing()->tell(HeroBuffList{});
  agreesAfter("heroexp 500");
  // Nothing is reset between the changes, so each is checked on top of the ones before it.
  for (const int buff : {201, 203, 257, 313, 317, 405, 406, 407}) agreesAfter(concat("buff ", buff));
  for (const EquipmentRow& row : config.rows<EquipmentRow>())
    if (row.quality == 5 && row.cengji1 == 2) agreesAfter(concat("wear ", int(row.ID)));
}

TEST_F(AgreementTest, AfterEveryRoundAgainstEveryMonster) {
  for (const MonsterRow& row : config.rows<MonsterRow>()) {
    SCOPED_TRACE(concat("monster ", int(row.ID)));
    given({"floor", "wall 1 5", "wall 1 9", "wall 1 20", "element 12 24", "buff 313", "monster 1 3",
           concat("monster ", int(row.ID), " 12 60")});
    // The result can be ignored: a difference is already recorded as a failure, and the next
    // monster starts on a new floor.
    fightItOut(12);
  }
}

TEST_F(AgreementTest, AfterEveryBossAndItsCourt) {
  for (const int lair : {301, 302, 303, 304}) {
    SCOPED_TRACE(concat("room ", lair));
    given({concat("room ", lair)});
    // Fewer hit points let the fight end within the 40 rounds below. The room must have a monster
    // on grid 12.
    room().monsterAt(12)->hp = 70;
    given({"shield 0"});
    for (int rounds = 40; rounds > 0 && room().monsterAt(12); --rounds) {
      attack(12);
      if (!agrees()) break;
    }
  }
}

TEST_F(AgreementTest, AfterEveryCard) {
  for (const SkillRow& row : config.rows<SkillRow>()) {
    if (row.type != 1 || (row.type1 != 2 && row.type1 != 3)) continue;
    SCOPED_TRACE(concat("card ", int(row.id)));
    // The whole scene is laid out again for each card, so that what one card leaves behind does
    // not reach the next.
    given({"floor", "monster 4 12 200", "monster 10 13 1", "monster 2 7 200", "monster 1 16", "wall 1 16",
           "wall 1 21", "mbuff 12 202", "shield 1", "hp 900", concat("card ", int(row.id))});
    // The target has to suit the card's aim: aim 26 goes to grid 21, which a wall order above
    // names, and an aim not listed goes to 12.
    const int target = row.aim == 8 || row.aim == 15 ? 17
                       : row.aim == 26               ? 21
                       : row.aim == 3                ? kHeroGrid
                                                     : 12;
    cast(1, target);
    if (!agrees()) continue;
    if (sees("xuanka")) tap("queding");  // the choice of a card to make ready
    // A refused card would leave both sides equal, so the cooldown on the server is the proof that
    // it was cast.
    EXPECT_GT(served::cardInSlot(*account().hero(), 1)->cdTime, 0) << "it was not cast";
    // One more round brings out differences in effects that outlast the cast.
    fightItOut(1);
  }
}

TEST_F(AgreementTest, WhileRoomsAreDugOut) {
  // RUNS sets how many seeds are played. Text that is not a number counts as 0, and then no room
  // is dug out.
  const int seeds = std::getenv("RUNS") ? std::atoi(std::getenv("RUNS")) : 3;
  for (int seed = 1; seed <= seeds; ++seed) {
    SCOPED_TRACE(concat("run 11 ", seed));
    given({concat("run 11 ", seed), seed % 2 ? "room 101" : "room 104"});
    // The moves are drawn from the run's own seed, so a failing seed can be played again with the
    // same choices.
    served::Dice dice(seed);
    for (int moves = 0; moves < 40; ++moves) {
      // Cells worth touching are lit and hold either an unguarded wall other than a hole, or an
      // object that is neither a door nor in 810 to 816. Object 812 is passed over, 817 is not.
      const served::Grids cells = served::gridsWhere([&](int grid) {
        const served::RoomCell& cell = room().at(grid);
        const int object = room().objectAt(grid);
        const bool isWall = cell.wall != 0 && cell.wall != WallId::Hole && !room().isGuarded(grid);
        return cell.lit && (isWall || (object != 0 && !isDoor(object) && (object < 810 || object > 816)));
      });
      // The dice are rolled only when there are both cells and monsters. With neither, fightItOut
      // returns true at once and the move is merely used up.
      if (cells.empty() || (!room().visibleMonsters().empty() && dice.chance(60))) {
        if (!fightItOut(1)) break;
        continue;
      }
      const int grid = dice.pick(cells);
      // The board is written out before the move, so a failure shows what the cell was chosen
      // from.
      SCOPED_TRACE(concat("cell ", grid, " of\n", board()));
      if (room().objectAt(grid) > 8000) {
        client.sendMsg(TriggerTrap{grid});
        wait(3);
      } else {
        tapCell(grid);
      }
      if (!agrees()) break;
      wait(2.5);
    }
  }
}

/// The puzzles that change the board, with each burst spread over many frames.
class PuzzleAgreementTest : public AgreementTest {
 protected:
  void enter(int roomID) { given({"spread 1", concat("room ", roomID)}); }

  // Sends the request directly, without a tap on the screen, and gives the replay a fixed time.
  template <class Request>
  void send(const Request& request, double seconds) {
    client.sendMsg(request);
    wait(seconds);
  }

  void turnSlabs(int passes) {
    constexpr int kSlab = 752;
    room().puzzle->isOpened = 1;
    given({"shield 5"});
    for (; passes > 0; --passes)
      for (const int grid : room().gridsOf(kSlab)) {
        // The grids were listed when the pass began, and an earlier tap or fight may have changed
        // this one since.
        if (room().objectAt(grid) == kSlab) tapCell(grid);
        wait(2.5);
        fightItOut(60);
      }
  }

  void expectCleared() {
    fightItOut(60);
    agrees();
    EXPECT_TRUE(room().cleared);
  }
};

TEST_F(PuzzleAgreementTest, Lamps) {
  enter(106);
  // The loop relies on the server shortening the sequence after each press. Three lamps wait 0.2,
  // 0.2 and then 6 seconds, the long wait being for the last one.
  send(StartLampRiddle{12}, 6);
  while (!room().sequence.empty()) send(PressLamp{room().sequence[0]}, room().sequence.size() > 1 ? 0.2 : 6);
  expectCleared();

  enter(117);
  send(StartLampRiddle{12}, 6);
  // Pressing the second lamp first breaks the order; the room must still end up cleared once the
  // fighting is over.
  send(PressLamp{room().sequence[1]}, 1);
  expectCleared();
}

TEST_F(PuzzleAgreementTest, Slabs) {
  enter(111);
  turnSlabs(12);
  expectCleared();

  enter(112);
  // Only agreement is asked for here, not a cleared room.
  turnSlabs(3);
  agrees();
}

TEST_F(PuzzleAgreementTest, OrderedKill) {
  enter(105);
  driver.tap("queding");
  wait(1);
  expectCleared();
}

TEST_F(PuzzleAgreementTest, Probe) {
  enter(115);
  send(ProbeWall{room().monsters[0]->grid}, 3);
  agrees();
  EXPECT_EQ(room().puzzle->nCount, 1);
}
