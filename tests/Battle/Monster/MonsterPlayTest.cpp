/*
 * Fights each monster in the sheet against the practice server and checks that the client's own
 * play of a round agrees with the server's record. Each monster gets a fresh floor with walls on
 * both sides of the hero. After a round the state is written down as text, the server sends the
 * room again, and the text of the rebuilt room must be the same.
 */
#include "app/Battle/Monster/MonsterTurn.h"
#include "app/Common/Config/HeroTables.h"
#include "tests/Battle/Monster/MonsterTest.h"

using namespace app;

namespace {

class MonsterPlayTest : public MonsterTest {
 protected:
  /// The board, and each monster with its hit points, intent and buffs.
  std::string state() {
    std::string text = board();
    for (const Monster* monster : run().team->monsters()) {
      const MonsterInfo& info = monster->getMonsterInfo();
      text += concat(info.gridNO, ": hp ", info.curHP, ", state ", info.curState, ", intent ",
                     monster->turn().curAcSk_Id());
      for (const tagBuff& buff : info.mBuffs) text += concat(", buff ", buff.buffId, "=", buff.effectVal);
      text += "\n";
    }
    return text;
  }
};

}  // namespace

TEST_F(MonsterPlayTest, EveryMonsterFightsAsThePracticeServerHasIt) {
  constexpr int kRounds = 6;
  playRun({"floor"});
  for (const MonsterRow& row : config.rows<MonsterRow>()) {
    SCOPED_TRACE(concat("monster ", int(row.ID)));
    for (const std::string& line : {std::string("floor"), std::string("wall 1 7"), std::string("wall 1 0"),
                                    concat("monster ", int(row.ID), " 12 70")})
      order(line);
    // The loop ends early once the last monster is gone, because `front()` below needs at least
    // one.
    for (int round = 0; round < kRounds && !run().team->IsEmptyBattleMonster(); ++round) {
      order("hp 999");
      order("shield 999");
      attack(run().team->getMonsters().front()->grid());
      waitForIdle();
      wait(4);
      // This has to be taken before the room is sent again, since that replaces the monsters it
      // reads.
      const std::string shown = state();
      order("element 0 27");  // sends the room anew
      ASSERT_EQ(shown, state()) << "round " << round;
    }
  }
}
