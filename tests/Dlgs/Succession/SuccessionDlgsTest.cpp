/*
 * Plays through the dialogs of courting, the offer of a place in the hall and the choice of an
 * heir, by tapping widgets by name and checking what is shown and sent. Some tests let the
 * practice server answer; the others play the server themselves and so decide when a reply arrives
 * and what it says. State is mostly set with order() ahead of arrive(), because arriving opens the
 * dialog that fits it. HeirCardsTest builds on the same hub but first replaces the parent's cards,
 * from which the children's are drawn.
 */
#include <gmock/gmock.h>

#include <set>

#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Hall/NewVahallaHuishouDlg.h"
#include "app/Dlgs/Succession/ChildrenDisplayDlg.h"
#include "app/Network/messages/Cards.h"
#include "app/Network/messages/Items.h"
#include "practice/Server.h"
#include "practice/run/rules/Cards.h"
#include "tests/Main/HubTest.h"
#include "tests/support/LateReplies.h"

using namespace app;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class SuccessionDlgsTest : public HubTest {
 protected:
  /// Arrives at the hub while a spouse is to be chosen, and waits for the reveal.
  void court(int candidates = 6) {
    order(concat("suitors ", candidates));
    arrive();
    // Taps are ignored while the reveal runs, so without this wait the first tap of a test would
    // be lost.
    wait(0.6);
  }
  // Needs no tap on a candidate, since slot 1 is selected once the reveal is over. The confession
  // is answered by the practice server, which therefore has to be in use first.
  void reachOffer() {
    usePracticeServer();
    court();
    tap("biaobai");
    waitFor("jinru");
    wait(0.3);
  }
  bool isSelected(int slot) { return sees(concat("touxiang", slot, "/xuankuang")); }
  std::string nameIn(std::string_view holder) { return textOf(concat(holder, "/mingzitxt")); }
};

TEST_F(SuccessionDlgsTest, NothingCanBeDoneDuringAReveal) {
  court();
  tap("zhaohuan");
  answer(RefreshSpouses{}, {0});
  // Drops the requests sent so far, so that the check for an empty list below sees only those
  // caused by the taps during the reveal.
  forgetHistory();
  EXPECT_FALSE(sees("zhaohuan3")) << "its slot has gone";
  wait(0.1);
  // After 0.1 seconds the first candidate is shown and the sixth is not, which proves that the
  // taps below fall inside the reveal.
  EXPECT_TRUE(sees("touxiang1/mingzitxt"));
  EXPECT_FALSE(sees("touxiang6/mingzitxt"));
  for (const auto widget : {"touxiang1", "zhaohuan", "biaobai", "shuaxin"}) tap(widget);
  EXPECT_FALSE(sees("zhaohuan3"));
  EXPECT_THAT(sentIds(), IsEmpty());
  wait(0.4);
  EXPECT_TRUE(isSelected(1));
}

TEST_F(SuccessionDlgsTest, RepliesActOnWhatWasSentNotOnWhatIsSelectedNow) {
  court();
  tap("touxiang3");
  tap("zhaohuan");
  tap("mianfei1");
  EXPECT_EQ(lastSent<SummonSpouse>().slot, 3);
  // From here taps get through again although the summon is still unanswered, so the selection can
  // move from slot 3 to slot 5 before the reply.
  wait(LateReplies::kPastTheShield);
  tap("touxiang5");
  SpouseRecord summoned{playerdata.spouseInfos, 1};
  // Slots count from 1 and the record from 0, so index 2 is slot 3, for which the summon was sent.
  summoned.spouseInfos[2] =
      std::make_shared<SpouseInfo>(SpouseInfo{.onlyID = 7, .heroName = "新人", .armID = 99});
  server(summoned);
  server(SummonSpouseResult{0});
  EXPECT_EQ(nameIn("touxiang3"), "新人");
  // The reply brings the selection back to the slot that was summoned for.
  EXPECT_TRUE(isSelected(3) && !isSelected(5));

  tap("biaobai");
  EXPECT_EQ(lastSent<ConfessToSpouse>().onlyID, 7u);
  wait(LateReplies::kPastTheShield);
  tap("touxiang1");
  tap("biaobai");
  order("children");
  server(ConfessToSpouseResult{0});
  // With a heroID of -1 there is no offer to accept or decline: the choice of a child follows
  // directly.
  server(HallOffer{std::make_shared<HallHero>(HallHero{.heroID = -1})});
  waitFor("xuanze");
  EXPECT_EQ(nameIn("touxiang1"), "林远山");
  // The other parent is the spouse with onlyID 7, to whom the confession went, although slot 1 was
  // selected when the reply came.
  EXPECT_EQ(nameIn("touxiang2"), "新人");
}

TEST_F(SuccessionDlgsTest, ASummonIsFreeOrPaidAndARefreshCostsAnItem) {
  usePracticeServer();
  court();
  // Adding the negative of what is held brings the stock to exactly zero, so the refresh is
  // refused.
  order(concat("item ", ItemId::Refresh, " ", -bagdata.getItemNum(ItemId::Refresh)));
  tapAndWait("shuaxin");
  tap("tishi4UI/guanbi");  // the refusal has opened the quick purchase
  order(concat("item ", ItemId::Refresh, " 3"));
  tap("shuaxin");
  wait(0.6);
  // The text is the number held and the price: three items less the one just spent leave 2, and a
  // refresh costs 1.
  EXPECT_EQ(textOf("suipianshu_0"), "2/1");

  for (const auto& [button, quality] : {std::pair{"mianfei1", 3}, std::pair{"zhaohuan2", 4}}) {
    tap("zhaohuan");
    tap(button);
    wait(0.1);
    EXPECT_TRUE(sees(concat("touxiang1/kuang1_", quality))) << button;
  }
  tap("zhaohuan");
  // The free summon was used up in the loop, so its button has given way to another text.
  EXPECT_TRUE(sees("tequanmiaoshu1") && !sees("mianfei1"));
  EXPECT_EQ(textOf("xiaohao2"), "0/1");
  tap("zhaohuan2");
  // Both requests come from the loop. With "0/1" in stock the last tap sends nothing.
  EXPECT_EQ(sent<SummonSpouse>().size(), 2u);
}

TEST_F(SuccessionDlgsTest, APurchaseMayBeAnsweredInTheFrameInWhichTheSummonsClose) {
  court();
  bagdata.items.clear();
  tap("zhaohuan");
  tap("zhaohuan2");
  waitFor("goumai1");
  tap("goumai1");
  ask(RefreshSpouses{});
  // The two responses follow each other without a wait, so the purchase is answered before the
  // dialogs have had a frame in which to react to the refresh.
  command.response(RefreshSpousesResult{0});
  command.response(QuickBuyItemResult{0});
  wait(0.1);
  EXPECT_FALSE(sees("goumai1"));
}

TEST_F(SuccessionDlgsTest, WithoutCandidatesTheHeroAdopts) {
  usePracticeServer();
  court(0);
  // With no one to confess to, this button leads to the same offer that reachOffer() gets by a
  // confession.
  tap("jieshu");
  waitFor("jinru");
  wait(0.3);
  tap("jinru");
  waitFor("yingxiongming");
  tap("jinruyuanlaohui");
  waitFor("shuliang1");
  EXPECT_EQ(nameIn("touxiang3"), "林远山");
}

TEST_F(SuccessionDlgsTest, AFullHallLeavesTheOfferOpenAndALeavingHeroBecomesALegend) {
  order("fullhall");
  reachOffer();
  tap("jinru");
  waitFor("quxiao");
  tap("quxiao");

  // This tap works only if cancelling has returned to the offer, which is what shows that the
  // offer stayed open.
  tap("likai");
  waitFor("puxieUI");
  const std::string before = textOf("z1");
  waitFor("continue");
  wait(1.5);
  EXPECT_NE(textOf("z1"), before);
  tapBeside();
  tap("fanhui");
  waitFor("xuanze");
  EXPECT_EQ(nameIn("touxiang1"), "林远山");
}

TEST_F(SuccessionDlgsTest, AHeroWithoutAProfessionCannotEnterTheHall) {
  court();
  tap("biaobai");
  server(ConfessToSpouseResult{0});
  server(HallOffer{std::make_shared<HallHero>(HallHero{.heroID = 1, .heroArm = -1})});
  wait(0.3);
  EXPECT_EQ(textOf("s3"), "0张");
  tap("jinru");
  EXPECT_EQ(shownTip(), "没有选择职业的勇者无法进入元老会");
  // The refusal is made on the client: the tip appears and no answer goes to the server.
  EXPECT_THAT(sent<AnswerHallOffer>(), IsEmpty());

  server(AnswerHallOfferResult{HallOfferOutcome::TooFewHeroes});
  tap("queding2");
  server(AnswerHallOfferResult{HallOfferOutcome{9}});
  EXPECT_EQ(openDialogs(), 0);
}

TEST_F(SuccessionDlgsTest, TheRewardOfADismissalWaitsForALateReply) {
  openDlg<NewVahallaHuishouDlg>(Shade::None, HallHero{.heroID = 1});
  // However long the dialog runs, it must not offer to continue before the result is in, as the
  // reward is known only from that.
  wait(10);
  EXPECT_FALSE(sees("continue"));
  server(SettleHallDismissalResult{{-1, 4, 1}, {1, 2}});
  waitFor("continue");
  EXPECT_THAT(driver.texts(), HasSubstr("战士"));
  EXPECT_THAT(sentIds(), ElementsAre(SettleHallDismissal::id));
}

TEST_F(SuccessionDlgsTest, EachChildShowsItsOwnCardsAndTheSelectedOneGoesOn) {
  usePracticeServer();
  order("children");
  // A copy of the list, because choosing an heir empties unSelectHeros while the id of the third
  // child is still needed for the comparison.
  const auto children = herodatamgr.unSelectHeros;
  children[0]->base->jichengSkill = {301, 307};
  children[2]->base->jichengSkill = {301, 307, 318, 321, 555};
  arrive();
  wait(0.3);
  tap("kabutton");
  // Two cards take the middle places, 2 and 3, and leave the outer ones empty.
  EXPECT_TRUE(!sees("ka1") && sees("ka2") && sees("ka3") && !sees("ka4"));
  tap("zisi6");
  tap("ka4");
  EXPECT_TRUE(sees("ka4/xuankuang"));
  wait(0.5);
  tapBeside();
  EXPECT_FALSE(sees("ka4/xuankuang"));

  tap("xuanze");
  wait(0.1);
  EXPECT_EQ(herodatamgr.currentHero()->getId(), children[2]->getId());
  EXPECT_THAT(herodatamgr.unSelectHeros, IsEmpty());
  openDlg<ChildrenDisplayDlg>(Shade::None, nullptr, nullptr);
  EXPECT_EQ(openDialogs(), 0) << "nobody is left to choose";
}

class HeirCardsTest : public HubTest {
 protected:
  /// Shows the cards of the last of three children.
  void showCards(const std::vector<int>& cardsOfParent = {301, 302, 305, 307, 318, 321}) {
    usePracticeServer();
    // A reference into the practice server's own account, so the parent's cards change in place.
    // This has to happen before the children are ordered.
    auto& cards = session.server().playing()->account->hero()->zhuanJingInfo;
    cards.clear();
    for (const int skillID : cardsOfParent) cards.push_back(practice::run::makeCard(skillID));
    order("children");
    arrive();
    wait(0.3);
    tap("zisi6");
    tap("kabutton");
    forgetHistory();
  }
  // Skips places that show no card, so the result may be shorter than four and its index is not
  // the place.
  std::vector<std::string> shownCards() {
    std::vector<std::string> names;
    for (int place = 1; place <= 4; ++place)
      if (const auto name = concat("ka", place, "/mingtxt"); sees(name)) names.push_back(textOf(name));
    return names;
  }
  // Leaves out the order, so that cards which merely change places do not count as new ones.
  std::set<std::string> shownSet() {
    const auto names = shownCards();
    return {names.begin(), names.end()};
  }
  static std::vector<std::string> namesOf(const std::vector<int>& skillIDs) {
    std::vector<std::string> names;
    for (const int skillID : skillIDs) names.emplace_back(config.find<SkillRow>(skillID)->name);
    return names;
  }
  // Child 0 belongs to the widget zisi4 and child 2 to zisi6.
  static auto cardsOf(size_t child) { return namesOf(herodatamgr.unSelectHeros[child]->base->jichengSkill); }
  static int held() { return int(bagdata.getItemNum(ItemId::Refresh)); }
};

TEST_F(HeirCardsTest, EachRefreshCostsAnItemAndMoreCanBeBought) {
  showCards();
  // Starts with the cards shown before any refresh. One refresh may happen to draw the same set
  // again, so the test asks only that more than one set turns up over all of them.
  std::set<std::set<std::string>> seen{shownSet()};
  // Spends the whole stock: with 3 items held, left runs through 2, 1 and 0.
  for (int left = held() - 1; left >= 0; --left) {
    tapAndWait("shuaxin");
    EXPECT_EQ(textOf("cishu"), concat(left, "/1"));
    EXPECT_EQ(shownCards(), cardsOf(2));
    seen.insert(shownSet());
  }
  EXPECT_GT(seen.size(), 1u);
  EXPECT_THAT(lastSent<RefreshOffer>(), FieldsAre(OfferOf::Heir, herodatamgr.unSelectHeros[2]->getId()));

  // Nothing is left, so this tap opens the purchase instead of refreshing.
  tapAndWait("shuaxin");
  tapAndWait("goumai2");
  EXPECT_EQ(textOf("cishu"), "10/1");
  tapAndWait("shuaxin");
  const auto kept = shownCards();
  tap("xuanze");
  wait(0.1);
  // The 10 items after the purchase less one refresh; choosing the heir costs none.
  EXPECT_EQ(held(), 9);
  EXPECT_EQ(namesOf(herodatamgr.currentHero()->base->jichengSkill), kept);
}

TEST_F(HeirCardsTest, NothingIsPaidWhenTheParentHasNoOtherCards) {
  showCards({301});
  const int before = held();
  tapAndWait("shuaxin");
  EXPECT_EQ(held(), before);
}

TEST_F(HeirCardsTest, ALateRefreshIsPaidOnceAndStaysWithItsChild) {
  showCards();
  const int before = held();
  const auto oldCards = shownCards();
  LateReplies late;
  tap("shuaxin");
  EXPECT_EQ(timesPlayed(SoundId::Back), 1);
  wait(LateReplies::kPastTheShield);
  // The first refresh is still unanswered, so this tap must not cost a second item.
  tap("shuaxin");
  tap("zisi4");
  late.arrive();
  wait(0.3);
  EXPECT_EQ(textOf("cishu"), concat(before - 1, "/1"));
  // The reply arrives while the first child is shown and must not put the third child's new cards
  // on it.
  EXPECT_EQ(shownCards(), cardsOf(0));
  tap("zisi6");
  EXPECT_EQ(shownCards(), cardsOf(2));
  EXPECT_NE(shownCards(), oldCards);
}

}  // namespace
