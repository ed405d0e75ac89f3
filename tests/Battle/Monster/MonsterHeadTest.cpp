/*
 * Checks what is shown over a monster, such as its marks, intents and hit points, and how its
 * model and state follow the record. Each test starts a small room, triggers one change on the
 * monster, its head or the team, and looks for named nodes on screen. Several tests build the room
 * from an edited record, because that state must count from the start.
 */
#include "app/Battle/Monster/MonsterHead.h"

#include "app/Battle/Monster/Fighter.h"
#include "app/Battle/Monster/IntentBubble.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/PlayerData.h"
#include "tests/Battle/Monster/MonsterTest.h"

using namespace app;

namespace {

using MonsterHeadTest = MonsterTest;

}  // namespace

TEST_F(MonsterHeadTest, LookingAtOneOfAKindClearsTheMarkOfAllAndTellsTheServerOnce) {
  // The note is reset before the run starts, so that both monsters of kind 1 appear with their
  // mark.
  playerdata.monsterNotes.set(1, 0);
  startRun({"m1 m1 . . ."});
  EXPECT_TRUE(sees("monsterUI_0/tishi"));
  monster(0).head().setNewTishi();
  EXPECT_FALSE(sees("monsterUI_0/tishi"));
  monster(1).head().setNewTishi();
  EXPECT_EQ(sent<MarkMonsterSeen>().size(), 1u);
  EXPECT_EQ(lastSent<MarkMonsterSeen>().ID2, 1);
}

TEST_F(MonsterHeadTest, WeaknessMarkFollowsTheChosenSkill) {
  startRun({"m1 . . . ."});
  // The xue node gives way while the skill hits a weakness. The second pass shows that a skill
  // without an advantage brings it back.
  for (const auto [damageType, weak] : {std::pair{4, true}, {5, false}}) {
    SkillRow skill;
    skill.shanghaileixing = damageType;
    run().team->checkAllMonsterKeZhiBySkill(&skill);
    EXPECT_EQ(sees("monsterUI_0/xue"), !weak);
  }
}

TEST_F(MonsterHeadTest, OnlyACountdownShowsASecondIntent) {
  // After 17 the 8 is shown with the same suffix 3. After 1, which is no countdown, the 8 is
  // ignored, and the unknown 99 adds no icon in either place.
  const struct {
    std::vector<int> intents;
    std::vector<std::string> icons;
  } kCases[] = {
      {{17, 8}, {"daojishi3", "gongji3"}}, {{15, 99}, {"daojishi1"}}, {{1, 8}, {"gongji"}}, {{99}, {}}};
  startRun({"m1 . . . ."});
  IntentBubble& bubble = monster(0).head().bubble();
  for (const auto& [intents, icons] : kCases) {
    // The same bubble is reused, so each update also has to clear the icons of the one before.
    bubble.updateCur_yituEffect(intents);
    std::vector<std::string> shown;
    for (const Node* icon : bubble.children())
      if (!icon->name().empty()) shown.push_back(icon->name());
    EXPECT_EQ(shown, icons);
  }
}

TEST_F(MonsterHeadTest, DisguisedChestShowsNothingUntilItIsTouched) {
  startRun(
      {.cells = "m7 # . . .", .edit = [](auto& room) { room.monsters[0]->curState = MonsterState::Chest; }});
  EXPECT_FALSE(sees("monsterUI_0/hptxt"));
  EXPECT_EQ(monster(0).model().animation(), "weijingxing");
  // A disguised monster must not lock walls, as that would give it away.
  EXPECT_EQ(lockedWalls(), Grids{});

  // A blow without damage is enough to count as a touch.
  monster(0).combat().fighter({heroHits(0, 0), {}});
  EXPECT_EQ(lockedWalls(), Grids{1});
  EXPECT_TRUE(sees("monsterUI_0/hptxt"));
  EXPECT_TRUE(monster(0).IsTouch());
}

TEST_F(MonsterHeadTest, ARecordTellsWhatAMonsterHasDevoured) {
  startRun({.cells = "m1 . . . .", .edit = [](auto& room) { room.monsters[0]->eatItemId = 72; }});
  EXPECT_TRUE(sees("monsterUI_0/tunshi"));
}

TEST_F(MonsterHeadTest, AHiddenBodyStaysHiddenInAnotherModel) {
  constexpr int kGhostModel = 59;
  startRun({"m1 . . . ."});
  Model& model = monster(0).model();
  // The argument means visible: false hides the body and true shows it. The hidden state has to
  // carry over to the parts of the new model.
  model.setArmatureHid(false);
  model.changeModle(kGhostModel);
  EXPECT_FALSE(sees("model/body"));
  model.setArmatureHid(true);
  EXPECT_TRUE(sees("model/body"));
}

TEST_F(MonsterHeadTest, APushedDeathChangesNeitherTheRecordNorThePendingState) {
  startRun({"#m1 . . . ."});
  server(MonsterPendingState{0, MonsterState::Ghost});
  EXPECT_FALSE(monster(0).curDead());
  // The death is pushed while Ghost is pending. The monster counts as dead, but Ghost remains the
  // state that the record takes when the monster is shown.
  server(MonsterPendingState{0, MonsterState::Dead});
  monster(0).monsterShow(true);
  EXPECT_TRUE(monster(0).curDead() && monster(0).canAct());
  EXPECT_EQ(monster(0).getMonsterInfo().curState, MonsterState::Ghost);
}

TEST_F(MonsterHeadTest, RecordsWithoutRowOrCellAreSkippedAndNoRecordGetsTwoMonsters) {
  startRun({"m1 . . . ."});
  EXPECT_FALSE(run().team->addMonster(monsterRecord(30, 1)));
  EXPECT_FALSE(
      run().team->addMonster(std::make_shared<MonsterInfo>(MonsterInfo{.gridNO = 3, .monsterID = 9999})));
  const Monster* first = &monster(0);
  // The cell already has its monster, so the call returns that one instead of making another.
  EXPECT_EQ(run().team->addMonster(playerdata.pveMapInfo.monsters[0]), first);
}
