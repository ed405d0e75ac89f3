/*
 * Plays the hub against a practice server whose replies can be held back, to pin down what happens
 * when the player taps on, leaves or reopens a page before an answer has come. The usual course is
 * to tap up to a request, keep its reply waiting, do something else meanwhile, and then let the
 * reply in and check the screen, the sent messages or playerdata. The payment tests run that
 * course over a table, where a reopened dialog must neither send the request again nor miss its
 * outcome.
 */
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Dlgs/Succession/SpouseMatingDlg.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/Guardians.h"
#include "app/Network/messages/Idle.h"
#include "app/Network/messages/SideModes.h"
#include "tests/Main/HubTest.h"
#include "tests/support/Holdings.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Taps = std::vector<std::string_view>;

/// The hub with all its features open, and replies that come only after the touches are back.
class SlowHubTest : public HubTest {
 protected:
  // Member initialisers run before this body, so enterRun has already been swapped for the counter
  // when the first order goes out.
  SlowHubTest() {
    usePracticeServer();
    order("progress 12");
  }
  // The counting lambda captures this, so it must not stay in enterRun once the fixture has gone.
  ~SlowHubTest() override { enterRun = realEnterRun_; }

  void play(const Taps& taps) {
    for (const auto widget : taps) tapAndWait(widget);
  }
  /// The last of the taps sends a request, whose reply waits for `answer`.
  void playUnanswered(const Taps& taps) {
    // The hold starts only after the earlier taps, so their replies come as usual and just the
    // last request stays open. The list must not be empty, because its last element is split off
    // here.
    play({taps.begin(), taps.end() - 1});
    late_.emplace();
    tap(taps.back());
    // Waiting past the shield gives the touches back, so that the next taps reach the page
    // although the reply is still missing.
    wait(LateReplies::kPastTheShield);
  }
  void answer() {
    // Ending the hold lets the waiting reply in, and the short wait gives the hub time to act on
    // it. A test that never calls this drops the hold with the fixture.
    late_.reset();
    wait(0.3);
  }
  // The suitors are ordered before the hub is entered again, so that this arrival already finds
  // them.
  void court() {
    order("suitors 6");
    arrive();
    wait(0.6);
  }

  // Counts the calls of enterRun, which starts no run while this fixture lives.
  int entered = 0;

 private:
  std::function<void()> realEnterRun_ = std::exchange(enterRun, [this] { ++entered; });
  std::optional<LateReplies> late_;
};

// One row of the payment table. The last tap of `pay` must be the one that sends `request`, since
// its reply is the one held back and it is also the tap that gets repeated.
struct Payment {
  std::string_view name;
  int request;
  std::string order;
  HubPlace place;
  Taps pay;
  Taps reopen;                     ///< after which the last tap of `pay` is tried again
  std::string_view widget, shows;  ///< once the reply has come
};

class SlowPaymentTest : public SlowHubTest, public testing::WithParamInterface<Payment> {};

TEST_P(SlowPaymentTest, IsNotRepeatedAfterAReopeningWhichThenShowsItsOutcome) {
  const Payment& payment = GetParam();
  order(payment.order);
  open(payment.place);
  playUnanswered(payment.pay);
  play(payment.reopen);
  // The dialog has been built anew since the first payment, so what blocks this tap must be
  // remembered outside it. The count below covers both taps and must still be one.
  tapAnyway(payment.pay.back());
  EXPECT_EQ(std::ranges::count(sentIds(), payment.request), 1);
  answer();
  EXPECT_EQ(textOf(payment.widget), payment.shows);
  // The client's holdings must match the server's, which shows that the late reply was booked and
  // booked just once.
  expectSameHoldings(session.server());
}

// clang-format off
INSTANTIATE_TEST_SUITE_P(Hub, SlowPaymentTest, testing::Values(
    Payment{"QuickIdle", UseQuickIdle::id, "gems 500", HubPlace::AdventureTab,
            {"kuaisu", "kuaisuguajiUI/lingqu"}, {"likai", "kuaisu"}, "cishu", "3"},
    Payment{"Stamina", BuyStamina::id, "stamina -1000", HubPlace::AdventureTab,
            {"jia_1", "baoshi2_0"}, {"jia_1"}, "tilitxt", "20"},
    Payment{"Sweep", SweepGate::id, "stamina -68", HubPlace::AdventureTab,
            {"saodang1", "saodangUI/likai"}, {"saodangUI/guanbi", "saodang1"}, "tilitxt", "5"},
    Payment{"Formation", LevelUpFormation::id, "item 1403 50", HubPlace::HallRoster,
            {"yuanlaohui2UI/fangshou", "xuanz", "xuankuang3", "jiesuo"}, {"fanhui", "fanhui", "xuanz", "xuankuang3"},
            "dengji_3", "1"},
    Payment{"GuardianLevel", LevelUpGuardianSlot::id, "guardian 2 1 99", HubPlace::FamilyHall,
            {"shouhu", "juese1", "shengji"}, {"fanhui", "juese1"}, "shouhubiangengUI/dengji", "2"},
    Payment{"StarStone", DrawStarStone::id, "item 7 2", HubPlace::FamilyHall,
            {"shouhu", "xianji"}, {"fanhui", "shouhu"}, "shuliang_0", "25"}),
    [](const auto& payment) { return std::string(payment.param.name); });
// clang-format on

TEST_F(SlowHubTest, AReopenedDialogPresentsWhatTheOneBeforeHasClaimed) {
  for (const auto line : {"privilege 8", "achievement 2 400"}) order(line);
  const struct {
    HubPlace place;
    // An empty `reopen` means that the place is opened again through open() instead of by taps.
    Taps claim, reopen;
    std::string_view popUp;
  } kClaims[] = {
      {HubPlace::AdventureTab, {"kuaisu", "kuaisuguajiUI/lingqu"}, {"likai", "kuaisu"}, kRewardGrid},
      {HubPlace::AdventureTab,
       {"saodang1", "saodangUI/likai"},
       {"saodangUI/guanbi", "saodang1"},
       kRewardGrid},
      {HubPlace::HeroFund, {"linqu"}, {}, kRewardGrid},
      {HubPlace::TrialTrack, {"yijian"}, {}, kRewardGrid},
      {HubPlace::Achievements, {"Panel_2/1/lingqu"}, {}, kSingleReward},
  };
  for (const auto& [place, claim, reopen, popUp] : kClaims) {
    SCOPED_TRACE(claim.back());
    open(place);
    playUnanswered(claim);
    // The new dialog stands before the reply arrives, so the reward has to appear although the
    // dialog that asked for it is gone.
    reopen.empty() ? open(place) : play(reopen);
    answer();
    EXPECT_TRUE(sees(popUp));
  }
}

TEST_F(SlowHubTest, ARunIsEnteredThoughItsStartScreenHasGone) {
  open(HubPlace::AdventureTab);
  playUnanswered({"kaishimaox"});
  // Leaves the page while the entry is still pending; the late reply must enter the run all the
  // same, and exactly once.
  tap("lingdi");
  answer();
  EXPECT_EQ(entered, 1);
}

TEST_F(SlowHubTest, ALessonIsEnteredThoughTheCampWasClosedAtOnce) {
  open(HubPlace::TrainingCamp);
  // The request goes out with the first of the two taps, so the hold has to begin before both.
  // playUnanswered would hold back only what the last tap asks for.
  LateReplies late;
  play({"kuang/4/kaishi", "fanhui"});
  late.arrive();
  EXPECT_EQ(entered, 1);
}

TEST_F(SlowHubTest, AChestsGemsArriveWithoutItsPage) {
  order("chest 11");
  open(HubPlace::AdventureTab);
  playUnanswered({"biaoji1"});
  tap("lingdi");
  answer();
  expectSameHoldings(session.server());
  // The gem text on the hub must follow the late reply too, not just the stored number.
  EXPECT_EQ(textOf("gemTxt_0"), playerdata.getGoldString());
}

TEST_F(SlowHubTest, AChestOpensOnThePageThatWasBuiltMeanwhile) {
  order("chest 11");
  open(HubPlace::AdventureTab);
  playUnanswered({"biaoji1"});
  // Leaves the page, returns and taps the same chest on the new page. With the tap after the
  // answer that makes three taps, for which a single ClaimChest may be sent.
  play({"lingdi", "maoxian", "biaoji1"});
  server(ClaimChestResult{0, 2, 99});  // another chest's reply, come twice
  answer();
  wait(4);
  tap("biaoji1");
  EXPECT_TRUE(sees("xuanzhong1"));
  EXPECT_EQ(sent<ClaimChest>().size(), 1u);
  expectSameHoldings(session.server());
}

TEST_F(SlowHubTest, TheHeirWaitsForTheOfferOfTheHall) {
  court();
  tap("biaobai");
  // Holding back starts only once AskHallOffer is out, so the replies before it are not delayed by
  // this test.
  ASSERT_TRUE(driver.waitFor([this] { return !sent<AskHallOffer>().empty(); }));
  LateReplies late;
  wait(LateReplies::kPastTheShield);
  hub->open(HubPlace::HeroSheet);
  // While the offer is pending, even a direct request to open another place must leave the hub
  // without a dialog.
  EXPECT_EQ(openDialogs(), 0);
  play({"dazao", "kuang/4/kaishi"});
  EXPECT_THAT(sent<EnterMap>(), IsEmpty()) << "a run would take the offer away, too";
  late.arrive();
  wait(0.3);
  play({"jinru", "jinruyuanlaohui"});
  EXPECT_TRUE(sees("xuanze"));
}

TEST_F(SlowHubTest, ASummonedSpouseIsSeenBeforeAnythingReplacesHer) {
  court();
  playUnanswered({"zhaohuan", "mianfei1"});
  // Clears the record of sent messages, so that the check below sees only what the four taps send.
  // Each of them would replace or use up the candidates, and none may send anything before the
  // summoned one is shown.
  forgetHistory();
  for (const auto widget : {"shuaxin", "biaobai", "zhaohuan", "zhaohuan2"}) tapAnyway(widget);
  EXPECT_THAT(sentIds(), IsEmpty());
  answer();
  EXPECT_TRUE(sees("touxiang1/kuang1_3"));
}

TEST_F(SlowHubTest, NobodyIsSummonedOrChosenFromCandidatesThatARefreshReplaces) {
  court();
  playUnanswered({"shuaxin"});
  forgetHistory();
  for (const auto widget : {"shuaxin", "biaobai", "zhaohuan", "mianfei1"}) tapAnyway(widget);
  EXPECT_THAT(sentIds(), IsEmpty());
}

TEST_F(SlowHubTest, ADismissalIsSettledWithoutTheRoster) {
  open(HubPlace::HallRoster);
  // The name is read now, because the farewell has to show it after the roster has closed.
  const std::string name = textOf("yuanlao/1/mingzitxt");
  playUnanswered({"yuanlao/1", "kaichu", "queding"});
  play({"fanhui", "fanhui"});
  // A tombstone comes in the same message with the same outcome and differs only by isHasMubei, so
  // the outcome alone must not settle the pending dismissal.
  server(DismissalOrTombstone{.result = DismissalOutcome::Done, .isHasMubei = 1});
  EXPECT_THAT(sent<SettleHallDismissal>(), IsEmpty()) << "that was a tombstone";
  answer();
  EXPECT_EQ(textOf("puxieUI/mingzitxt"), name);
  server(DismissalOrTombstone{.result = DismissalOutcome::Done});
  // Two Done replies have come without a tombstone, the held one and this one, yet only one
  // settlement is sent: a reply that nobody waits for settles nothing.
  EXPECT_EQ(sent<SettleHallDismissal>().size(), 1u);
}

TEST_F(SlowHubTest, ADismissalLeavesTheDetailOfAnotherHeroOpen) {
  open(HubPlace::HallRoster);
  const std::string name = textOf("yuanlao/1/mingzitxt");
  playUnanswered({"yuanlao/1", "kaichu", "queding"});
  // Opens the second hero and confirms his dismissal while the first is still pending. The answer
  // must name the first hero and leave the second one's detail in place.
  play({"fanhui", "yuanlao/2", "kaichu", "queding"});
  answer();
  EXPECT_EQ(textOf("puxieUI/mingzitxt"), name);
  EXPECT_EQ(textOf("cishu"), "7/20");
  // No hero is chosen again here, so this works only if the second detail is still open beneath
  // the farewell. Three confirmations lead to two settlements, because the one made during the
  // wait did not count.
  play({"fanhui", "kaichu", "queding"});
  EXPECT_EQ(sent<SettleHallDismissal>().size(), 2u);
}

TEST_F(SlowHubTest, ADismissalIsSettledInARunToo) {
  open(HubPlace::HallRoster);
  playUnanswered({"yuanlao/1", "kaichu", "queding"});
  // The hub's scene is gone when the answer comes, so the settlement cannot depend on it, and no
  // farewell may open over the new scene.
  stage.replaceScene<Scene>();
  answer();
  EXPECT_EQ(sent<SettleHallDismissal>().size(), 1u);
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(SlowHubTest, TheRetiringHeroLeavesOnlyAfterADismissalThatMadeRoomIsSettled) {
  order("fullhall");
  court();
  tapAndWait("biaobai");
  playUnanswered({"jinru", "queding", "yuanlao/1", "kaichu", "queding"});
  forgetHistory();
  // The last of these taps would send the retiring hero away, but the dismissal is still open. The
  // settlement must therefore be the only message since the history was cleared.
  play({"fanhui", "fanhui", "likai"});
  answer();
  EXPECT_THAT(sentIds(), ElementsAre(SettleHallDismissal::id));
}

TEST_F(SlowHubTest, TheRosterFollowsEquipmentThatCameAfterTheDetailHadClosed) {
  open(HubPlace::HallRoster);
  const std::string bare = textOf("yuanlao/8/zhanli3");
  playUnanswered({"yuanlao/8", "chuanzhuang"});
  tap("fanhui");
  answer();
  EXPECT_NE(textOf("yuanlao/8/zhanli3"), bare);
}

TEST_F(SlowHubTest, TheFamilyGetsTheNameAndTheBadgeThatWereSent) {
  // The first row leaves the page during the wait. The second sends badge 6 and then picks badge
  // 2, so the reply must store 6, what was sent, and not what is selected by then.
  for (const auto& [name, badge, meanwhile] :
       {std::tuple{"青石", 5, Taps{"fanhui"}},
        std::tuple{"白河", 6, Taps{"ziliao/huizhang/1", "huizhangList/2"}}}) {
    open(HubPlace::FamilyPage);
    play({"biaoqian2", "ziliao/huizhang/1", concat("huizhangList/", badge), "bianji"});
    type("ziliao/mingzi", name);
    playUnanswered({"quedin"});
    play(meanwhile);
    answer();
    EXPECT_EQ(playerdata.roleInfo.nickName, name);
    EXPECT_EQ(playerdata.roleInfo.huizhangID, badge);
    EXPECT_THAT(driver.texts(), testing::HasSubstr(name));
  }
  // Saves once more without a new choice: the pick of badge 2 made during the wait must not slip
  // into this request.
  play({"bianji", "quedin"});
  EXPECT_EQ(lastSent<SaveFamilyName>().huizhangID, 6);
}

TEST_F(SlowHubTest, ThePickerDoesNotSendTheOldGuardianBack) {
  open(HubPlace::FamilyHall);
  // Closing the picker is what sends the choice. The picker opened next still knows the guardian
  // from before the reply, and closing it must not send that one.
  playUnanswered({"shouhu", "juese3", "genghuan", "yuanlao/2", "fanhui"});
  tapAndWait("genghuan");
  answer();
  tapAndWait("fanhui");
  EXPECT_EQ(sent<SetGuardian>().size(), 1u);
}

TEST_F(SlowHubTest, TheFightWaitsForTheChosenFormation) {
  open(HubPlace::Arena);
  playUnanswered({"tiaozhan", "tiaozhan1", "xuanz", "xuankuang1", "xuanze"});
  // A fight started now could use the formation from before the choice, so the tap must send
  // nothing until the reply is in.
  play({"fanhui", "kaishi"});
  EXPECT_THAT(sent<StartArenaFight>(), IsEmpty());
  answer();
  tap("kaishi");
  EXPECT_EQ(lastSent<StartArenaFight>().zhenXingID, 1);
}

TEST_F(SlowHubTest, AFightThatWasLeftIsNeitherPaidAgainNorShownAgainstTheNextOpponent) {
  open(HubPlace::Arena);
  playUnanswered({"tiaozhan", "tiaozhan1", "kaishi"});
  play({"fanhui", "tiaozhan2"});
  server(OpponentLineup{});
  // Tries to start against the second opponent while the first fight is unanswered. No second
  // request may go out, and the late reply must leave BattlePVP at 0 rather than start the fight
  // that was left.
  play({"kaishi"});
  answer();
  EXPECT_EQ(sent<StartArenaFight>().size(), 1u);
  EXPECT_EQ(playerdata.BattlePVP, 0);
}

TEST_F(SlowHubTest, AnEditOfTheAttackDoesNotShowInTheDefence) {
  open(HubPlace::Arena);
  playUnanswered({"tiaozhan", "tiaozhan1", "xia"});
  play({"fanhui", "guanbi", "fangshou"});
  answer();
  EXPECT_NE(textOf("shuju1"), "");
}

TEST_F(SlowHubTest, ABadgeFollowsAClaimWhoseDialogHasClosed) {
  open(HubPlace::Mail);
  playUnanswered({"linqu"});
  tap("fanhui");
  EXPECT_TRUE(isLit("tishi34"));
  answer();
  EXPECT_FALSE(isLit("tishi34"));
}

TEST_F(SlowHubTest, ALadderClosedEarlyDoesNotLeadTheNextArrivalToTheArena) {
  // A set BattlePVP makes the arrival open the ladder. Closing it early must use that up, or the
  // next arrival, in court(), would show the arena instead of the suitors.
  playerdata.BattlePVP = 1;
  LateReplies late;
  arrive();
  tap("fanhui");
  late.arrive();
  court();
  EXPECT_TRUE(holds<SpouseMatingDlg>());
}

TEST_F(SlowHubTest, AfterAFightOneListOfOpponentsOpens) {
  // The player either waits or opens the list himself before the reply comes. Both ways end with
  // two dialogs, so the reply must not add a second list.
  for (const Taps& early : {Taps{}, Taps{"tiaozhan"}}) {
    playerdata.BattlePVP = 1;
    LateReplies late;
    arrive();
    play(early);
    wait(1);
    late.arrive();
    EXPECT_EQ(openDialogs(), 2);
  }
}

}  // namespace
