/*
 * Plays whole runs with a bot that chooses its moves by seeded dice, and uses the server's own
 * model as the measure of what the server sends. finishRun() repeats move() until the run is over
 * or a check fails; a move ends in ask(), which sends a request and compares the burst with the
 * model. The bot also collects the monsters, rooms, aims and skills it meets. These sets outlive a
 * run, so a test can play many and then demand that nothing was left out.
 */
#include <cstdlib>
#include <set>

#include "app/Common/Config/HubTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/TaskTypes.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/RunEvents.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Cards.h"
#include "tests/practice/ServerTest.h"

using namespace practice::run;
using namespace app;

namespace {

/// Plays a run to its end with the moves that the client would allow, and checks each burst against the
/// model.
class Bot : public BarePlayer {
 public:
  using BarePlayer::BarePlayer;

  /// Whether the run was won.
  bool finishRun(uint32_t seed) {
    dice_ = Dice(seed);
    for (int moves = 0; run().isOn() && !testing::Test::HasFailure(); ++moves) {
      // A weak hero and a monster that heals itself can hold each other off for ever.
      if (moves % 300 == 299)
        hero().jichengAttrs.jichengAttrs[eEffect_Attribute::EFFECT_ATTRIBUTE_ALL_ATTACK] += 30;
      // By then the attack has been raised ten times, by 300 in all. The failure also ends the
      // loop, whose condition looks for one.
      if (moves > 3000) ADD_FAILURE() << "stuck in room " << run().stop().roomID;
      move();
    }
    return !all<LeaveMazeResult>().empty() && got<LeaveMazeResult>().isNormalBack == 0;
  }

  std::set<int> monsters, roomKinds, aims, skillKinds;

 private:
  // Takes the first step that fits, in a fixed order: an open offer of cards, a room to enter, a
  // dead hero, visible monsters, untried objects, the way out. A door is thus tried after the
  // visible monsters are gone, and digging is left for when no door is lit or it is still locked.
  void move() {
    if (!run().offers.skills.empty()) return ask(TakeCard{1, uint32_t(run().offers.skills[0])});
    if (!run().room) return ask(EnterRoom{1});
    // exchange() stores the new room's ID and returns the old one. The tried cells are mere
    // numbers and would wrongly rule out objects of the next room.
    if (std::exchange(roomOnlyID_, run().roomOnlyID) != run().roomOnlyID) tried_.clear();
    roomKinds.insert(int(room().kind()));
    if (hero().curHP <= 0) {
      ask(ReviveHero{ReviveKind::ForFree});
      if (hero().curHP <= 0) ask(LeaveMaze{});
      return;
    }
    if (const Monsters foes = room().visibleMonsters(); !foes.empty()) return fight(foes);
    if (useSomething()) return;
    if (run().mode == RunMode::Training && room().cleared) return ask(LeaveMaze{});
    const Grids doors =
        gridsWhere([&](int grid) { return room().at(grid).lit && isDoor(room().objectAt(grid)); });
    if (doors.empty() || isDoorLocked(room())) return dig();
    ask(DigCell{doors[0]});
    room().isPassage() ? ask(EnterRoom{1}) : ask(LeaveRoom{doors[0]});
  }

  void fight(const Monsters& foes) {
    for (const Monster* foe : foes) {
      EXPECT_TRUE(room().at(foe->grid).lit) << "monster " << foe->id() << " is out of reach";
      skillKinds.insert(player.sheets().find<SkillRow>(foe->intent)->type2);
    }
    const int foe = std::ranges::min(foes, {}, &Monster::hp)->grid;
    if (dice_.chance(10) && !diggable().empty()) return dig();
    for (int slot = 1; slot <= kDeckSlots; ++slot) {
      const auto card = cardInSlot(hero(), slot);
      if (!card || card->cdTime > 0) continue;
      const int aim = player.sheets().find<SkillRow>(card->skillID)->aim;
      ask(HeroAction{aim == 8 || aim == 26 ? dice_.roll(0, kGridCount - 1) : foe, slot});
      // A refused card did not use up the move, so the next slot gets its chance; when no card
      // works, the plain blow below does.
      if (!all<HeroSpellResult>().empty() && got<HeroSpellResult>().result != ActionOutcome::Done) continue;
      aims.insert(aim);
      return;
    }
    ask(HeroAction{foe, 99});
  }

  Grids diggable() {
    return gridsWhere([&](int grid) {
      const RoomCell& cell = room().at(grid);
      return cell.lit && cell.wall != WallId::None && cell.wall != WallId::Hole && !room().isGuarded(grid) &&
             !kindOf(room()).hasSolidWalls;
    });
  }

  /// Where nothing is left to dig, a puzzle keeps the door shut.
  void dig() {
    if (const Grids walls = diggable(); !walls.empty()) return ask(DigCell{dice_.pick(walls)});
    // Sends nothing, but lets the next move use the same objects again. Such a move still counts
    // towards the limit of 3000.
    tried_.clear();
  }

  bool useSomething() {
    if (!room().sequence.empty() && room().objectAt(kCentreGrid) == 600) {
      ask(PressLamp{dice_.chance(90) ? room().sequence[0] : kNoGrid});
      return true;
    }
    const Grids objects = gridsWhere([&](int grid) {
      const int id = room().objectAt(grid);
      return room().at(grid).lit && id != 0 && !isDoor(id) && !tried_.contains(grid);
    });
    if (objects.empty()) return false;
    const int grid = dice_.pick(objects);
    tried_.insert(grid);
    use(grid, player.sheets().find<MazeElementRow>(room().objectAt(grid))->sorttype);
    return true;
  }

  void use(int grid, int sort) {
    if (sort == 600) return ask(StartLampRiddle{grid});
    if (sort == 344) return ask(SpinWheel{grid});
    // The place follows from the cell: goods on cell 10 are place 1.
    if (sort == 701) return ask(BuyMazeGoods{grid - 9, grid});
    if (sort == 352) return ask(MakeOffering{0, dice_.pick({0, 207, 257})});
    if (sort == 753) return ask(ProbeWall{dice_.roll(0, kGridCount - 1)});
    if (sort == 754) return ask(ChooseEncounter{grid, GuestChoice{dice_.roll(1, 2)}});
    if (sort == 756 || sort == 765) return ask(FeedCreature{0, grid});
    if (sort > 8000) return ask(TriggerTrap{grid});
    if (room().objectAt(grid) == 400) return ask(AnswerQuestion{0, dice_.roll(0, 1)});
    if (sort != 748) return ask(DigCell{grid});
    // Objects of this sort get both kinds of request, fitting or not. ask() demands an answer to
    // each, so even the unfitting ones may not be met with silence.
    ask(PickOffer{1});
    for (int place = 1; place <= 4; ++place) ask(TurnPairCard{place});
  }

  template <class Request>
  void ask(const Request& request) {
    // The values noted here are brought up to date with the pushes and then compared with the
    // model. If hp was 50 and the burst tells 40 and then 30, the hero must have 30; a change
    // without a push shows as a difference. Entering a room is exempt, as the noted monsters
    // belong to the room before.
    std::map<int, int> monsterHp;
    if (run().room)
      for (const auto& monster : room().monsters) monsterHp[monster->grid] = monster->hp;
    int hp = hero().curHP, shield = hero().huDun;
    int64_t gold = account().role.basicInfo.money;
    send(request);
    ASSERT_FALSE(burst.empty()) << "no answer to " << Request::id;
    if (!run().room || Request::id == EnterRoom::id) return;

    for (const auto& push : all<HeroHpHeld>()) hp = push.curHP;
    for (const auto& push : all<HeroShieldHeld>()) shield = push.curHudun;
    for (const auto& push : all<GoldAndCrystalsChanged>()) gold = push.money;
    EXPECT_EQ(hp, hero().curHP) << "after " << Request::id;
    EXPECT_EQ(shield, hero().huDun) << "after " << Request::id;
    // The account may hold less than was told but not more: 80 against a told 100 passes, 120
    // fails.
    EXPECT_GE(gold, account().role.basicInfo.money) << "only a theft goes without a push";
    for (const auto& push : all<MonsterHpChanged>()) EXPECT_TRUE(monsterHp.contains(push.monsterGrid));
    for (const auto& push : all<BuffsAdded>())
      EXPECT_TRUE(push.targetGrid == -1 || monsterHp.contains(push.targetGrid));
    for (const auto& order : all<ActingMonsters>())
      for (const int grid : order.monGrids) EXPECT_TRUE(monsterHp.contains(grid));
    EXPECT_LE(all<RoomCounters>().size(), 1u);
    // The condition becomes 0 or 1: no such message while monsters remain, and at most one when
    // none do.
    EXPECT_LE(all<RoomCleared>().size(), size_t(room().monsters.empty()));
    expectSoundBoard();
  }

  void expectSoundBoard() {
    for (const auto& monster : room().monsters) {
      const RoomCell& cell = room().at(monster->grid);
      monsters.insert(monster->id());
      EXPECT_GT(monster->hp, 0);
      EXPECT_EQ(room().monsterAt(monster->grid), monster.get()) << "two monsters on a cell";
      if (room().kind() == RoomDetailType::Room_DuiPengSJ)
        continue;  // a lost game of slabs leaves its monsters hidden
      EXPECT_EQ(monster->isVisible(), cell.wall == WallId::None && cell.element == 0)
          << "monster " << monster->id();
    }
  }

  Dice dice_;
  uint32_t roomOnlyID_ = 0;
  std::set<int> tried_;  ///< objects of this room
};

class SeededRunsTest : public ServerTest {
 protected:
  /// How many of so many runs through a gate a copy of the new account wins.
  int winsOfNewFamilies(int gate, int runs) {
    int wins = 0;
    for (int seed = 1; seed <= runs; ++seed) {
      // A name for each gate and seed gives every run its own account, so nothing won in one helps
      // the next.
      Bot bot(server, concat("family ", gate, " ", seed));
      given({"found", concat("depart ", gate, " ", seed)});
      wins += bot.finishRun(seed);
    }
    return wins;
  }
};

/// RUNS=3000 plays more.
TEST_F(SeededRunsTest, EveryRunComesToAnEndAndTogetherTheyMeetEveryKind) {
  // With 22 gates, 110 runs bring each up five times, less the seeds 50 and 100, which go to
  // single rooms. Far fewer runs could miss kinds that are demanded at the end.
  const int runs = std::getenv("RUNS") ? std::atoi(std::getenv("RUNS")) : 110;
  Bot bot(server, "baihe");
  for (XuemaiInfo& bloodline : bot.account().bloodlines.allXuemais) bloodline.lev = 3;
  const HeroInfo fresh = bot.hero();
  const auto warehouse = bot.account().warehouse.itemProps;
  constexpr int kGates[] = {1,  2,  3,  1001, 101, 201, 301, 6,  8,  9,  10,
                            11, 12, 13, 14,   15,  16,  17,  18, 19, 20, 25};
  for (int seed = 1; seed <= runs && !HasFailure(); ++seed) {
    const int gate = kGates[seed % std::size(kGates)];
    SCOPED_TRACE(concat("run ", gate, " ", seed));
    bot.hero() = fresh;
    bot.hero().zhuanJingInfo.clear();
    // A tough but weak hero lets the monsters show all their skills.
    auto& inherited = bot.hero().jichengAttrs.jichengAttrs;
    // The remainders 0, 1 and 2 add 0, 400 and 800 hit points; with 2 the attack also falls by 30.
    inherited[eEffect_Attribute::EFFECT_ATTRIBUTE_HP] += seed % 3 * 400;
    inherited[eEffect_Attribute::EFFECT_ATTRIBUTE_ALL_ATTACK] -= seed % 3 == 2 ? 30 : 0;
    bot.account().warehouse.itemProps = warehouse;
    // Seed 50 gives room 202, seed 100 gives 203, and seed 300 comes round to 201.
    given({seed % 50 == 0 ? concat("room ", 201 + seed / 50 % 6) : concat("depart ", gate, " ", seed)});
    bot.finishRun(seed);
  }
  // Few monsters live to show their last skill, so each that was met comes again with more hit points.
  for (const int monster : std::set(bot.monsters)) {
    // The loop walks a copy, because the bot goes on adding to its own set while it plays.
    SCOPED_TRACE(concat("monster ", monster));
    bot.hero() = fresh;
    bot.hero().zhuanJingInfo.clear();
    bot.hero().jichengAttrs.jichengAttrs[eEffect_Attribute::EFFECT_ATTRIBUTE_HP] += 2000;
    bot.account().warehouse.itemProps = warehouse;
    given({"depart 4 1", "floor", concat("monster ", monster, " 12 1000")});
    bot.finishRun(monster);
  }
  // A failure cuts the play short, and kinds missing for that reason would only bury it.
  if (HasFailure()) return;
  for (const MazeMapRow& row : server.sheets.rows<MazeMapRow>())
    EXPECT_THAT(bot.roomKinds, testing::Contains(int(row.leixing1)));
  for (const SkillRow& row : server.sheets.rows<SkillRow>()) {
    if (row.type == 1 && row.type1 == 2) EXPECT_THAT(bot.aims, testing::Contains(int(row.aim)));
    if (row.type == 1 && row.type2.present() && row.type1 == 4)
      EXPECT_THAT(bot.skillKinds, testing::Contains(int(row.type2)));
  }
}

TEST_F(SeededRunsTest, RunsOfOneDayFinishEveryTaskOfTheDailyChallenge) {
  Bot bot(server, "yunqi");
  const HeroInfo fresh = bot.hero();
  for (int seed = 1; seed <= 20; ++seed) {
    // The hero is restored but the account's tasks are not, so progress adds up over the twenty
    // runs. The exact comparison below also demands that counting stops at the goal.
    bot.hero() = fresh;
    given({concat("depart ", kDailyChallengeMapId, " ", seed)});
    bot.finishRun(seed);
  }
  for (const TaskRow& row : server.sheets.rows<TaskRow>())
    if (row.type == TaskType::DailyRealm)
      EXPECT_EQ(bot.account().tasks.tasklist[row.taskID].targeteCurNum, int(row.shuliang)) << row.introduce;
}

TEST_F(SeededRunsTest, TheFirstGatesAreFairAndTheLastIsHard) {
  EXPECT_EQ(winsOfNewFamilies(STUDY_GATE_ID, 20), 20);
  EXPECT_EQ(winsOfNewFamilies(1, 20), 20);
  EXPECT_GE(winsOfNewFamilies(3, 20), 16);
  EXPECT_EQ(winsOfNewFamilies(25, 20), 0);
}

}  // namespace
