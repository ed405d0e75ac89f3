#include "app/Network/messages/Guardians.h"
#include "practice/Server.h"
#include "tests/Main/HubTest.h"

using namespace app;

namespace {

/// What dialogs show when the answer to an earlier request comes while they are open.
class LateDisplayTest : public HubTest {
 protected:
  LateDisplayTest() {
    usePracticeServer();
    order("progress 12");
  }
};

struct LateCase {
  std::string_view name;
  std::vector<std::string> orders;
  HubPlace asks;
  std::vector<std::string_view> request;  ///< the taps on this place, of which the last one asks
  HubPlace shows;
  std::vector<std::string_view> taps;  ///< to what the answer changes
};

// The player asks for something, does not wait and opens a dialog that shows what the answer changes. It
// reads the same as when it is opened anew.
TEST_F(LateDisplayTest, ADialogFollowsAnswersToEarlierRequests) {
  const std::vector<std::string> spares{"piece 21142 12", "piece 21331 12"};
  const LateCase kCases[] = {
      {"the warehouse after equipping",
       spares,
       HubPlace::HeroSheet,
       {"chuanzhuang"},
       HubPlace::Warehouse,
       {}},
      {"merging after equipping",
       spares,
       HubPlace::HeroSheet,
       {"chuanzhuang"},
       HubPlace::HeroSheet,
       {"hechang"}},
      {"a hall hero after the defence",
       {},
       HubPlace::HallRoster,
       {"yuanlaohui2UI/fangshou", "roster/8"},
       HubPlace::HallRoster,
       {"yuanlao/8"}},
  };
  for (const LateCase& row : kCases) {
    SCOPED_TRACE(row.name);
    for (const auto& line : row.orders) order(line);
    open(row.asks);
    LateReplies late;
    play(row.request);
    wait(LateReplies::kPastTheShield);
    goOnTo(row.shows);
    play(row.taps);
    const std::string before = driver.list();
    answer(late);
    const std::string shown = driver.list();
    EXPECT_NE(shown, before) << "the answer changes nothing here";
    goOnTo(row.shows);
    play(row.taps);
    EXPECT_EQ(shown, driver.list());
  }
}

// The player has no token to refresh the spouses and too few gems. He is led to the mall, finds a token in
// its free gift and comes back.
TEST_F(LateDisplayTest, ATokenFromTheMallsFreeGiftCountsForTheSpouses) {
  order("gems -99999");
  order("item 80 -999");
  order("suitors 6");
  arrive();
  wait(1.5);
  play({"xuanpeiouUI/shuaxin", "goumai1"});
  tap("r1");
  dismiss();
  play({"shangcheng2/fanhui", "tishi4UI/guanbi"});
  EXPECT_EQ(textOf("suipianshu_0"), "1/1");
}

// The player looks at something, and the answer to an earlier request changes it. A tap would order what is
// no longer offered.
TEST_F(LateDisplayTest, ADescriptionClosesOnceItIsOutdated) {
  const struct {
    std::string_view name;
    std::vector<std::string> orders;
    HubPlace place;
    std::vector<std::string_view> request, look;
    std::string_view description;
  } kCases[] = {
      {"a good that is sold",
       {"gems 5000"},
       HubPlace::GemShop,
       {"neirong/1", "goumai"},
       {"neirong/1"},
       "goumai"},
      {"the pieces for a slot that is filled",
       {},
       HubPlace::HallRoster,
       {"yuanlao/8", "chuanzhuang"},
       {"yuanlaohui3UI/yifu"},
       "wuzhuangbei"},
      {"a comparison with a sword that is replaced",
       {"piece 21142 12"},
       HubPlace::HeroSheet,
       {"chuanzhuang"},
       {"zhuangbeidiban_rongqi/1"},
       "zhuangbeiUI/diban2"},
  };
  for (const auto& row : kCases) {
    SCOPED_TRACE(row.name);
    for (const auto& line : row.orders) order(line);
    open(row.place);
    LateReplies late;
    play(row.request);
    wait(LateReplies::kPastTheShield);
    play(row.look);
    EXPECT_TRUE(sees(row.description));
    answer(late);
    EXPECT_FALSE(sees(row.description));
  }
}

// ---- The hall

// The player dismisses a hero, and marks another one as guardian while the server settles that.
TEST_F(LateDisplayTest, TheGuardianPickerKeepsItsMarkDuringADismissal) {
  open(HubPlace::HallRoster);
  play({"yuanlao/1", "kaichu"});
  LateReplies late;
  tap("queding");
  wait(LateReplies::kPastTheShield);
  goOnTo(HubPlace::FamilyHall);
  play({"shouhu", "juese3", "genghuan", "yuanlao/2"});
  answer(late);
  play({"puxieUI/fanhui", "yuanlaohui2UI/fanhui"});
  EXPECT_EQ(sent<SetGuardian>().size(), 1u);
}

// The player dresses one hero of the hall and looks at a piece of another.
TEST_F(LateDisplayTest, ATooltipStaysWhenAnotherHeroIsDressed) {
  open(HubPlace::HallRoster);
  play({"yuanlao/8"});
  LateReplies late;
  tap("chuanzhuang");
  wait(LateReplies::kPastTheShield);
  play({"fanhui", "yuanlao/1", "xiezi"});
  answer(late);
  EXPECT_TRUE(sees("xiexia"));
}

// The player taps "enter the hall" twice.
TEST_F(LateDisplayTest, AFullHallIsToldOnce) {
  order("fullhall");
  order("suitors 6");
  arrive();
  wait(0.6);
  tap("biaobai");
  waitFor("jinru");
  wait(0.3);
  const int before = openDialogs();
  LateReplies late;
  play({"jinru", "jinru"});
  answer(late);
  EXPECT_EQ(openDialogs(), before + 1);
}

// ---- The arena

// The player takes all heroes out of his defence and goes back.
TEST_F(LateDisplayTest, TheLadderShowsThePowerOfTheNewDefence) {
  order("score 1300");
  open(HubPlace::Arena);
  play({"fangshou", "yuanlaohui8UI/xia", "yuanlaohui8UI/fanhui"});
  EXPECT_EQ(textOf("zhandouli_11"), "0");
}

// The player turns to the second page of the ladder, looks at his defence and comes back. While the ladder
// is asked for again, he looks at the rewards.
TEST_F(LateDisplayTest, TheLadderStaysWhileItIsAskedForAgain) {
  order("score 1300");
  open(HubPlace::Arena);
  play({"rongyaoUI/you", "fangshou"});
  LateReplies late;
  play({"yuanlaohui8UI/fanhui", "rongyaoUI/jiangli"});
  EXPECT_TRUE(sees("pvpjiangliUI"));
  play({"pvpjiangliUI/guanbi"});
  answer(late);
  EXPECT_EQ(textOf("rongyaoUI/yema"), "2/2");
}

class LateArenaTest : public LateDisplayTest {
 protected:
  void prepareFight() {
    order("arena 1");
    open(HubPlace::Arena);
    play({"tiaozhan", "tiaozhan4"});
  }
};

// The player starts a fight, sees nothing happen and taps "remove all".
TEST_F(LateArenaTest, AFightShowsTheHeroesWhoFought) {
  prepareFight();
  const std::string power = textOf("yuanlaohui8UI/s1_0");
  LateReplies late;
  tap("kaishi");
  tap("xia");
  wait(1);
  late.arrive();
  waitFor("log");
  EXPECT_EQ(textOf("s1"), power);
}

// The player starts a fight with his last free try and goes back. The next one costs a ticket.
TEST_F(LateArenaTest, OnlyAFreeFightIsCalledFree) {
  prepareFight();
  LateReplies late;
  tap("kaishi");
  wait(1);
  tap("yuanlaohui8UI/fanhui");
  answer(late);
  EXPECT_EQ(textOf("shuliang3"), "X 1");
}

// The player chooses an opponent, does not wait and buys a ticket.
TEST_F(LateArenaTest, ALineupDoesNotCoverAPurchase) {
  open(HubPlace::Arena);
  play({"tiaozhan"});
  LateReplies late;
  tap("tiaozhan4");
  wait(LateReplies::kPastTheShield);
  play({"jia"});
  answer(late);
  EXPECT_TRUE(sees("goumai1"));
  EXPECT_FALSE(sees("yuanlaohui8UI"));
}

}  // namespace
