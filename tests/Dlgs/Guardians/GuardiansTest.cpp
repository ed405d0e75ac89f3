/*
 * Walks the guardian slots through the hall, the slot dialogs and the hero picker, tapping widgets
 * by name and then checking shown texts, sent requests and slot values. Some tests let the
 * practice server answer. Others feed replies by hand with server(), so that a refusal or a late
 * answer arrives at an exact moment. The fixture passes the tutorial up front, and the tutorial
 * test has to clear the flags again.
 */
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guardians/FamilyGuardDatail.h"
#include "app/Dlgs/Guardians/FamilyGuardDlg.h"
#include "app/Dlgs/Guardians/FamilyHallDlg.h"
#include "app/Dlgs/Guardians/GuardianSlot.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "tests/support/GameTest.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

namespace {

class GuardiansTest : public GameTest {
 protected:
  GuardiansTest() { passTutorial(); }

  template <class Dlg, class... Args>
  void open(Args... args) {
    // A test may open the same dialog again. An older one left beneath would have widgets of the
    // same names.
    stage.scene().removeChildren();
    openAndWait<Dlg>(args...);
  }
};

TEST_F(GuardiansTest, AptitudeRoundsDownAndIdleBonusUp) {
  HallHero& hero = *herodatamgr.getVahallaHeroData(80031);
  hero.attr8 = {.maxHP = 1200, .attack = 9, .refun = 10};
  hero.addAttr8 = {.maxHP = 39};
  // The same hero guards every slot at level 1, so the results differ only by the slot's own rule.
  for (auto& [slot, guard] : playerdata.familyGuards) guard = {.lev = 1, .vahallaID = hero.onlyID};
  // Base and added hit points count together: 1200 + 39 = 1239, of which 10 % is 123.9, cut to
  // 123.
  EXPECT_EQ(GuardianSlot(1).aptitude(), 123);  // 10 %
  EXPECT_EQ(GuardianSlot(7).idleBonus(), 9);   // 10 / 3 + 5
  // An attack of 9 divides evenly, 9 / 3 + 5 = 8, so there is nothing to round up.
  EXPECT_EQ(GuardianSlot(8).idleBonus(), 8);

  // The slots still name the hero's ID, but nobody in the hall has it any more; the bonuses must
  // fall to 0.
  herodatamgr.vahallaHeros.clear();
  EXPECT_EQ(GuardianSlot(1).activeBonus(), 0);
  EXPECT_EQ(GuardianSlot(7).idleBonus(), 0);
}

TEST_F(GuardiansTest, ANewGuardianShowsInAllThreeDialogs) {
  usePracticeServer();
  open<FamilyHallDlg>();
  EXPECT_EQ(textOf("zhiTxt_4"), "0");
  tapAndWait("shouhu");
  tapAndWait("juese1");
  tapAndWait("xuanze");
  // The tap only marks the card. The choice goes out when the picker closes, which is why the next
  // tap waits.
  tap("yuanlao/1");
  tapAndWait("fanhui");
  EXPECT_EQ(textOf("mingzitxt"), "林听风");
  EXPECT_EQ(textOf("shuzhi3"), "3");

  tapAndWait("shengji");
  EXPECT_EQ(textOf("dengji"), "2");
  EXPECT_EQ(textOf("suipianTxt"), "4/8");
  tap("fanhui");
  // This zhiTxt_4 belongs to the list of slots; after the next "fanhui" the same name finds the
  // hall's number, which began at 0.
  EXPECT_EQ(textOf("zhiTxt_4"), "+2");
  EXPECT_FALSE(sees("tishi_1"));
  EXPECT_FALSE(sees("juese8/1")) << "he has left the slot that he guarded";
  tap("fanhui");
  EXPECT_EQ(textOf("ziTxt_4"), "+4");
  EXPECT_EQ(textOf("zhiTxt_4"), "2");
}

TEST_F(GuardiansTest, ThePickerSendsOnlyAChange) {
  open<FamilyGuardDatail>(3);
  tapAndWait("genghuan");
  tap("fanhui");
  EXPECT_TRUE(sentIds().empty());
  tapAndWait("genghuan");
  tap("yuanlao/1");
  // The first card was already marked, so the tap took the mark away and closing sends 0, for
  // nobody.
  tap("fanhui");
  EXPECT_EQ(lastSent<SetGuardian>().slot, 3);
  EXPECT_EQ(lastSent<SetGuardian>().vahallaID, 0u);
}

TEST_F(GuardiansTest, ALevelNeedsPiecesGoldAndRoomToRise) {
  const struct {
    std::string_view slot;
    int gold;
    size_t requests;
  } kCases[] = {{"1 5", 200, 1}, {"1 4", 200, 0}, {"1 5", 199, 0}, {"99 999", 999999, 0}};
  for (const auto& state : kCases) {
    order(concat("guardian 2 ", state.slot));
    playerdata.roleInfo.basicInfo.money = state.gold;
    open<FamilyGuardDatail>(2);
    forgetHistory();
    tap("shengji");
    // A failed reply must not lead to a second request: in the first row the count stays 1 after
    // the next tap.
    server(LevelUpGuardianSlotResult{1});
    tap("shengji");
    EXPECT_EQ(sent<LevelUpGuardianSlot>().size(), state.requests) << state.slot;
  }
  EXPECT_FALSE(sees("xiayiji") || sees("suipianTxt") || sees("jiaqian"));

  order("guardian 2 1 4");
  open<FamilyGuardDatail>(2);
  // The dialog opened with 4 pieces, one too few, and the fifth comes while it is open. The draw's
  // reply has to make it count again, or the tap would send nothing.
  order("guardian 2 1 5");
  server(DrawStarStoneResult{0, {{2, 1}}});
  tap("shengji");
  EXPECT_EQ(sent<LevelUpGuardianSlot>().size(), 1) << "a draw that was answered late";
}

TEST_F(GuardiansTest, TheDrawButtonComesBackAfterEveryReply) {
  open<FamilyGuardDlg>();
  // A refusal, a success without entries, a zero amount and unusual keys: the button must recover
  // from each of them.
  const DrawStarStoneResult kReplies[] = {{1, {}}, {0, {}}, {0, {{2, 0}, {77, 1}}}, {0, {{1, 2}, {9, 1}}}};
  for (size_t draws = 1; const auto& reply : kReplies) {
    tap("xianji");
    tapAnyway("xianji");
    EXPECT_EQ(sent<DrawStarStone>().size(), draws++);
    server(reply);
    wait(2);
  }
  tap("xianji");
  EXPECT_EQ(sent<DrawStarStone>().size(), 5u);
}

TEST_F(GuardiansTest, TheLastStoneIsSpentAndNoMore) {
  usePracticeServer();
  // Orders the difference, so exactly one stone is left: with 30 held it orders -29.
  order(concat("item 7 ", 1 - bagdata.getItemNum(ItemId::StarStone)));
  open<FamilyGuardDlg>();
  tap("xianji");
  wait(2);
  EXPECT_EQ(textOf("shuliang_0"), "0");
  tap("xianji");
  EXPECT_EQ(sent<DrawStarStone>().size(), 1u);
}

TEST_F(GuardiansTest, TheTutorialLeadsToFilledSlotsButNotInARun) {
  usePracticeServer();
  playerdata.roleInfo.yindaoFlags.assign(100, 0);
  open<FamilyHallDlg>(FamilyHallDlg::Mode::Run);
  EXPECT_FALSE(sees("shouhu") || tutorial::isPlaying());

  open<FamilyHallDlg>();
  for (const auto box : {"queding", "guanbi"}) {
    waitFor(box);
    wait(0.5);
    tap(box);
    waitFor("zhiyinXiangying");
    tapAndWait("zhiyinXiangying");
  }
  EXPECT_TRUE(tutorial::isDone(35) && tutorial::isDone(36));
  EXPECT_TRUE(sees("juese1/1"));
}

}  // namespace
