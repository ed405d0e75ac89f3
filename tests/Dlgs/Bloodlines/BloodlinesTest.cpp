/*
 * Drives the bloodline library and its detail dialog by widget name, and checks both the texts
 * shown and the messages sent. Some tests let the practice server answer; the others hand over
 * each reply with server(), so a request can stay open while a second tap is tried.
 */
#include "app/Dlgs/Bloodlines/XuemaiKuDlg.h"
#include "tests/support/GameTest.h"
#include "tests/support/LateReplies.h"

using namespace app;

namespace {

class BloodlinesTest : public GameTest {
 protected:
  void openLibrary() { openAndWait<XuemaiKuDlg>(); }
  void openDetail(int slot) {
    openLibrary();
    tapAndWait(concat("z", slot));
  }
};

}  // namespace

TEST_F(BloodlinesTest, ADrawCostsAStoneAndShowsItsFragmentsAfterTheEffect) {
  usePracticeServer();
  order("bloodline 1 0 5");
  openLibrary();
  const int stones = std::stoi(textOf("shuliang"));
  tap("jinjie_0");
  wait(0.1);
  EXPECT_EQ(textOf("shuliang"), std::to_string(stones - 1));
  // The stone is already paid, but the fragments still show the old 5; the new count comes with
  // the effect, once z1/tishi is visible.
  EXPECT_EQ(textOf("z1/dengji"), "5/10");
  waitFor("z1/tishi");
  EXPECT_EQ(textOf("z1/dengji"), "10/10");

  // With 3 stones at first, left runs 2, 1, 0: two more paid draws, then one tap without a stone,
  // which brings the tip.
  for (int left = stones - 1; left >= 0; --left) {
    EXPECT_EQ(shownTip(), "");
    tap("jinjie_0");
    wait(0.1);
  }
  EXPECT_EQ(shownTip(), "家族徽章不足!");
}

TEST_F(BloodlinesTest, DrawsDoNotOverlapAndAnyReplyFreesTheButton) {
  openLibrary();
  for (const DrawBloodlineResult reply : {DrawBloodlineResult{7}, {0, 999}, {0, 1}}) {
    // Lets the count below cover this pass alone; a reply that left the button blocked would make
    // the next pass send 0.
    forgetHistory();
    tap("jinjie_0");
    wait(LateReplies::kPastTheShield);
    tap("jinjie_0");
    EXPECT_EQ(sent<DrawBloodline>().size(), 1u);
    server(reply);
  }
}

TEST_F(BloodlinesTest, UnlockingRedrawsTheDetailAndTheLibrary) {
  usePracticeServer();
  order("bloodline 5 0 12");
  const int64_t goldBefore = gold();
  openDetail(5);
  EXPECT_EQ(textOf("miaoshu2"), "挖开墙壁时，有20%的机会积累一次连击");
  tap("jiesuo");
  waitFor("shengji");
  EXPECT_FALSE(sees("jiesuoqian"));
  EXPECT_EQ(textOf("xiayiji_2"), "25%");
  // 12 fragments less the 10 spent on unlocking leave 2, and the next level asks for 20.
  EXPECT_EQ(textOf("suipianTxt"), "2/20");
  EXPECT_EQ(gold(), goldBefore - 500);
  EXPECT_EQ(textOf("z5/dengji2"), "1/10");
  EXPECT_FALSE(sees("z5/suo") || sees("z5/xuankuang"));
}

TEST_F(BloodlinesTest, ARefusedLevelChangesNothing) {
  order("bloodline 1 1 20");
  openDetail(1);
  tap("shengji");
  server(LevelUpBloodlineResult{1});
  tap("shengji");
  EXPECT_EQ(sent<LevelUpBloodline>().size(), 1u);
}

TEST_F(BloodlinesTest, TheTopLevelOffersNothing) {
  order("bloodline 1 10 500");
  openDetail(1);
  EXPECT_EQ(textOf("z1/dengji"), "");
  for (const auto gone : {"z1/tishi", "xiayiji", "suipianTxt", "jinbiTxt"}) EXPECT_FALSE(sees(gone)) << gone;
  tap("shengji");
  EXPECT_TRUE(sent<LevelUpBloodline>().empty());
}
