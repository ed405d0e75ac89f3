/*
 * Plays through the list of professions, the detail with its star-up, and the skill and talent
 * views. With usePracticeServer a request is answered by a server that keeps its own books;
 * without it a request stays open until the test passes a reply to server, which lets taps fall in
 * between. The text commands given to order set up stars, shards and gold before a dialog is
 * opened. Most tests use the shipped sheets, while ProfessionSheetsTest loads its own small ones,
 * in which prices and skill levels can be told apart.
 */
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UnlockTianfuMgr.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Professions/ArmDetain.h"
#include "app/Dlgs/Professions/ArmInfo1Dlg.h"
#include "app/Dlgs/Professions/ArmListDlg.h"
#include "app/Dlgs/Professions/ProfessionSkills.h"
#include "app/Dlgs/Professions/StarUp.h"
#include "app/Dlgs/Professions/TianfuUnit2.h"
#include "app/Network/Client.h"
#include "tests/support/GameTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

class ProfessionsTest : public GameTest {
 protected:
  explicit ProfessionsTest(const SessionSetup& setup = {}) : GameTest(setup) {
    // Marks the tutorial as done, so that it does not take the taps of the other tests. The
    // tutorial test sets the flag back to 0 before it opens the list.
    playerdata.setYindaoFlag(kStarUpTutorial, 1);
  }

  void openList() { openAndWait<ArmListDlg>(); }
  void openDetail(int position) {
    openList();
    tapAndWait(concat("liebiao/", position));
  }
  // The command adds to the gold that is held, so the difference is sent: with 150 held,
  // setGold(200) orders 50 more, and a lower target orders a negative amount.
  void setGold(int64_t gold) { order(concat("gold ", gold - playerdata.roleInfo.basicInfo.money)); }

  /// The gains that rise in the next seconds, in their order.
  std::vector<std::string> risingGains() {
    std::vector<std::string> gains;
    // The condition is never met on purpose, so the wait lasts its full time and works as a
    // sampler. A text is stored only when it differs from the last one stored, as one gain is seen
    // in many frames.
    driver.waitFor(
        [&] {
          if (sees("shuzhi") && (gains.empty() || gains.back() != textOf("shuzhi")))
            gains.push_back(textOf("shuzhi"));
          return false;
        },
        6);
    return gains;
  }
};

/// The star table has prices for the stars 1, 4 and 50 only; the warrior's skills open at 1, 5 and 5.
class ProfessionSheetsTest : public ProfessionsTest {
 protected:
  ProfessionSheetsTest() : ProfessionsTest({.sheets = "tests/Dlgs/Professions/"}) {}
};

}  // namespace

TEST_F(ProfessionsTest, ALockedProfessionIsUnlockedForExactlyItsPrice) {
  usePracticeServer();
  // The numbers are the profession, its stars and its shards. Ten shards and 200 gold are exactly
  // the price, so both counters must read 0 afterwards, against the next price of 20 and 400.
  order("profession 1 0 10");
  setGold(200);
  openDetail(1);
  EXPECT_TRUE(sees("zhanshi_2") && sees("liebiao/1/suo2"));
  tap("jiesuo");  // asks nothing, although a skill opens with the first star
  waitFor("zhanshi_1");
  EXPECT_EQ(textOf("suipianTxt"), "0/20");
  EXPECT_EQ(textOf("jinbiTxt"), "0/400");
  EXPECT_THAT(risingGains(), testing::ElementsAre("生命资质+2", "攻击资质+1", "魔力资质+1", "回盾资质+0.2",
                                                  "护盾资质+1", "反击资质+0.5"));
  // Nothing is left to pay with, so this tap must send no second request; the one counted is the
  // unlocking.
  tap("jinjie");
  EXPECT_EQ(sent<StarUpProfession>().size(), 1u);

  tap("fanhui");
  EXPECT_EQ(textOf("liebiao/1/dengji"), "1");
  EXPECT_FALSE(sees("liebiao/1/suo2") || sees("liebiao/1/xuankuang"));
}

TEST_F(ProfessionsTest, AStarThatOpensASkillIsConfirmedFirst) {
  usePracticeServer();
  // The third star opens a skill, so the tap on jinjie first asks. Cancelling must send nothing,
  // and only confirming buys the star.
  order("profession 1 2 20");
  openDetail(1);
  tap("jinjie");
  tap("quxiao");
  EXPECT_THAT(sent<StarUpProfession>(), IsEmpty());

  tap("jinjie");
  tap("queding");
  wait(0.1);
  tap("biaoqian2");
  EXPECT_EQ(textOf("ziTxt_1"), "+8");
  EXPECT_EQ(textOf("p1"), "37%");
  EXPECT_FALSE(sees("kapai/2/suo1"));
  EXPECT_EQ(textOf("kapai/3/kaifang1"), "6级解锁");
}

TEST_F(ProfessionsTest, ASecondTapBeforeTheReplyBuysNoSecondStar) {
  order("profession 1 3 100");
  openDetail(1);
  tap("jinjie");
  // Waits until the input shield is gone, so that the second tap reaches the dialog. The dialog
  // itself must then hold it back while the request is open, and a refusal must free the button
  // again.
  wait(LateReplies::kPastTheShield);
  tap("jinjie");
  EXPECT_EQ(sent<StarUpProfession>().size(), 1u);
  server(StarUpProfessionResult{StarUpOutcome::LacksGold});
  tap("jinjie");
  EXPECT_EQ(sent<StarUpProfession>().size(), 2u);
}

TEST_F(ProfessionsTest, TheShippedSheetsGiveBothRulesOfCostTheSamePrices) {
  for (const ArmRow& profession : config.rows<ArmRow>()) {
    for (const ArmLiveupRow& star : config.rows<ArmLiveupRow>()) {
      // A star without a shard price has nothing to compare.
      if (!star.suipian.present()) continue;
      SCOPED_TRACE(concat("profession ", int(profession.ID), ", star ", int(star.ID)));
      // A star row belongs to the stars already held, so row 0 prices the first star, which is
      // place 1 in the profession's own lists, and later rows match place 2.
      const int place = star.ID == 0 ? 1 : 2;
      EXPECT_EQ(int(profession.needPieces.nth(place)), int(star.suipian));
      EXPECT_EQ(int(profession.needMoneys.nth(place)), int(star.jinbi));
    }
  }
}

TEST_F(ProfessionsTest, TheLastStarEndsTheOfferButStillShowsItsGains) {
  usePracticeServer();
  // The one star bought here leads from 20 to 21, where the offer ends. The gains must still rise
  // although the widgets of the offer are gone.
  order("profession 1 20 500");
  openDetail(1);
  tap("jinjie");
  waitFor("maji");
  for (const auto gone : {"shengji", "jinjie", "jiesuo", "suipian", "jinbi"})
    EXPECT_FALSE(sees(gone)) << gone;
  EXPECT_EQ(risingGains().size(), 6u);

  // Sent directly, as the button is no longer there; the server must leave the stars at 21.
  ask(StarUpProfession{1});
  wait(0.1);
  EXPECT_EQ(armdatamgr.getArmByID(1)->base->armStar, 21);
}

TEST_F(ProfessionsTest, OnlyTheProfessionThatWasSentCelebrates) {
  order("profession 1 3 100");
  openDetail(1);
  // The step to the next profession comes before the reply, just after it, or two seconds later
  // while gains may still be rising. In each case the other profession must show none of them.
  for (const double stepAfterReply : {-1.0, 0.1, 2.0}) {
    SCOPED_TRACE(stepAfterReply);
    tap("jinjie");
    if (stepAfterReply < 0) {
      wait(LateReplies::kPastTheShield);
      tap("qiehuan2");
    }
    server(StarUpProfessionResult{StarUpOutcome::Done});
    if (stepAfterReply > 0) {
      wait(stepAfterReply);
      tap("qiehuan2");
    }
    EXPECT_THAT(risingGains(), IsEmpty());
    // Goes back to the first profession, which the next round buys for again.
    tap("qiehuan1");
  }
}

TEST_F(ProfessionsTest, TheServersRefusalIsToldOnceWithOrWithoutTheDetail) {
  usePracticeServer();
  order("profession 1 3 19");
  openDetail(1);
  forgetHistory();
  // Asking directly goes round the dialog's own check, so the refusal comes from the server. With
  // 19 shards one is lacking, then 399 gold is one short, and at 20 and 400 the star is granted.
  ask(StarUpProfession{1});
  wait(0.1);
  EXPECT_EQ(shownTip(), "碎片不足");
  EXPECT_EQ(timesPlayed(SoundId::Tip), 1);

  tap("fanhui");
  order("profession 1 3 20");
  setGold(399);
  ask(StarUpProfession{1});
  wait(0.1);
  EXPECT_EQ(shownTip(), "金币不足");

  setGold(400);
  ask(StarUpProfession{1});
  wait(0.1);
  EXPECT_EQ(textOf("liebiao/1/dengji"), "4");
}

TEST_F(ProfessionsTest, NeitherTapsNorArrowsLeadBeyondTheSixthProfession) {
  openDetail(7);
  // The tap on the seventh cell makes its sound, but only the list stays open.
  EXPECT_EQ(openDialogs(), 1);
  EXPECT_EQ(timesPlayed(SoundId::TapCell), 1);

  tapAndWait("liebiao/5");
  tap("biaoqian2");
  // The first arrow leads from the fifth to the sixth profession, and the second must change
  // nothing, neither the profession nor the chosen tab.
  tap("qiehuan2");
  tap("qiehuan2");
  EXPECT_EQ(textOf("zhiyeming"), "修士");
  EXPECT_TRUE(sees("kazu"));
}

TEST_F(ProfessionsTest, TheTutorialLeadsFromTheListToAStarUp) {
  playerdata.setYindaoFlag(kStarUpTutorial, 0);
  openList();
  tap("guanbi");
  tap("zhiyinXiangying");
  wait(0.5);
  EXPECT_FALSE(tutorial::isDone(kStarUpTutorial));
  // The first tap on the pointer only leads on from the list. This one ends the tutorial and sends
  // the request for profession 1, even though the star cannot be paid for.
  tap("zhiyinXiangying");  // the button below is grey
  EXPECT_TRUE(tutorial::isDone(kStarUpTutorial));
  EXPECT_EQ(lastSent<StarUpProfession>().armID, 1);
}

TEST_F(ProfessionsTest, TheHerosViewListsLockedSkillsAndTheOtherViewDoesNot) {
  openAndWait<ArmInfo1Dlg>();
  EXPECT_EQ(textOf("ziTxt_3"), "+1.4");
  EXPECT_EQ(textOf("kaifang1"), "6级解锁");
  tap("fanhui");

  // Without a hero the dialog has nothing to show and must not stay open, whereas ArmDetain is
  // given the profession's number and needs no hero.
  herodatamgr.heros.clear();
  openDlg<ArmInfo1Dlg>(Shade::None);
  EXPECT_EQ(openDialogs(), 0);
  openDlg<ArmDetain>(Shade::None, 1);
  EXPECT_THAT(textOf("Panel/2/miaoshu"), Not(IsEmpty()));
  EXPECT_THAT(driver.texts(), Not(HasSubstr("级解锁")));
}

TEST_F(ProfessionsTest, ATalentNodeOpensWithItsPrerequisite) {
  constexpr int kFirst = 555, kSecond = 570;
  constexpr auto kLarge = TianfuUnit2::Size::Large;
  int locksUpdated = 0;
  const auto tree = std::make_shared<TalentTree>([](TianfuUnit2&) {}, [&] { ++locksUpdated; });
  TianfuUnit2& node = showCell<TianfuUnit2>(kLarge, kSecond, tree);
  // The line between the two nodes has to be registered before ResetLock, which makes it visible
  // once the prerequisite is unlocked.
  tree->lines["12"] = stage.scene().add<Node>().setVisible(false);
  EXPECT_TRUE(sees("suo"));

  unlockTianfuMgr.tianfus[kFirst] = std::make_shared<TianfuData>(kFirst);
  node.ResetLock();
  // The lock is gone, but the talent is not taken yet, so it cannot be put to use until it has its
  // own entry in tianfus.
  EXPECT_FALSE(sees("suo") || node.isTakeSkill(kLarge));
  EXPECT_TRUE(tree->lines["12"]->visible());

  unlockTianfuMgr.tianfus[kSecond] = std::make_shared<TianfuData>(kSecond);
  node.updateTianfu();
  EXPECT_EQ(locksUpdated, 1);
  EXPECT_TRUE(node.isTakeSkill(kLarge));
  EXPECT_FALSE(node.isTakeSkill(TianfuUnit2::Size::Small));
  // A talent that already sits in a slot must not be offered for one again.
  unlockTianfuMgr.unlocktianfuLans[1] = kSecond;
  EXPECT_FALSE(node.isTakeSkill(kLarge));
}

TEST_F(ProfessionSheetsTest, SkillsRiseWithTheStarsUpToTheirTop) {
  const struct {
    int stars;
    std::vector<int> levels;  ///< 0: locked
    std::optional<int> next;
  } cases[] = {{0, {0, 0, 0}, 301}, {2, {2, 0, 0}, {}}, {4, {3, 0, 0}, 321}, {5, {3, 1, 1}, {}}};
  for (const auto& [stars, expected, next] : cases) {
    const ArmInfo warrior{.armID = 1, .armStar = stars};
    std::vector<int> levels;
    for (const ProfessionSkill& skill : skillsOf(warrior))
      levels.push_back(skill.isLock ? 0 : skill.skillLev);
    EXPECT_EQ(levels, expected) << stars;
    EXPECT_EQ(skillOfNextStar(warrior), next) << stars;
  }
}

TEST_F(ProfessionSheetsTest, TheDetailShowsThePriceOfTheStarAndTheConfirmationThatOfTheProfession) {
  order("profession 1 4 30");
  openDetail(1);
  // In these sheets the two tables disagree: the star's row asks for 30 shards and the
  // profession's own list for 20. The same purchase therefore reads 30/30 in the detail and 30/20
  // in the confirmation.
  EXPECT_EQ(textOf("suipianTxt"), "30/30");
  tap("jinjie");
  EXPECT_EQ(textOf("zhiyetianfushengjiUI/suipianTxt"), "30/20");
}

TEST_F(ProfessionSheetsTest, AStarWithoutAPriceCannotBeAfforded) {
  // With 999 shards each, only profession 2 may be marked, as star 1 has a price. Stars 2 and 21
  // have none, and at 50 stars there is no mark although that row has a price.
  for (const auto line :
       {"profession 1 2 999", "profession 2 1 999", "profession 3 50 999", "profession 4 21 999"})
    order(line);
  openDetail(1);
  EXPECT_FALSE(sees("liebiao/1/effect34"));
  EXPECT_TRUE(sees("liebiao/2/effect34"));
  EXPECT_FALSE(sees("liebiao/3/effect34") || sees("liebiao/4/effect34"));
  tap("jinjie");
  EXPECT_THAT(sent<StarUpProfession>(), IsEmpty());
}
