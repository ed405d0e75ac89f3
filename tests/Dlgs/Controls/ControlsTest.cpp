/*
 * Tries the small controls that dialogs share, from badges, tabs and pager to the cost panel and
 * the motions, on a bare panel. A test adds widgets under the names a control looks for, wires or
 * calls the control, and then works it with taps and waits. What runs over time is followed
 * through the returned Task or by looking shortly before and after its end.
 */
#include <numeric>

#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/AnnouncementLine.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Controls/CardBack.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/FlyingIcon.h"
#include "app/Dlgs/Controls/LevelUpPanel.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Network/messages/Chat.h"
#include "platform/widgets/Button.h"
#include "tests/support/GameTest.h"

using namespace app;
using testing::ElementsAre;

namespace {

class ControlsTest : public GameTest {
 protected:
  /// Widgets with these names, one above the other.
  template <class Kind>
  void addWidgets(std::initializer_list<const char*> names) {
    // The new widget is already counted when its position is worked out, so the first lies at 80
    // and the next at 160. Later calls continue the column and cover nothing.
    for (const char* name : names)
      view.add<Kind>().setName(name).setSize({200, 60}).setPosition({300, 80.0 * view.children().size()});
  }

  Panel& view = stage.scene().add<Panel>(stage.size());
};

}  // namespace

TEST_F(ControlsTest, ABadgeThatIsOnIsNotRestarted) {
  EXPECT_TRUE(showBadge(view, true));
  wait(3);
  // The result tells whether this call put the badge up. It is false here, and there is still one
  // child.
  EXPECT_FALSE(showBadge(view, true));
  EXPECT_EQ(view.children().size(), 1u);
  showBadge(view, false);
  EXPECT_TRUE(view.children().empty());
  EXPECT_TRUE(showBadge(view, true));
}

TEST_F(ControlsTest, TabsShowOnePanelAndTellOnlyOfChanges) {
  addWidgets<Button>({"tab1", "tab2", "tab3"});
  addWidgets<Panel>({"own", "shared"});
  std::vector<int> selected;
  Tabs tabs;
  // tab2 and tab3 share a panel, so it must be visible if either of them is selected.
  tabs.wire(view, {{"tab1", "own"}, {"tab2", "shared"}, {"tab3", "shared"}},
            [&](int tab) { selected.push_back(tab); });
  tabs.select(1);
  tabs.select(1);
  EXPECT_FALSE(sees("shared"));
  tap("tab2");
  EXPECT_TRUE(sees("shared") && !sees("own"));
  EXPECT_EQ(view.button("tab2").look(), Button::Look::Highlighted);
  // The selected tab is disabled until another one takes its place.
  EXPECT_TRUE(view.button("tab1").enabled() && !view.button("tab2").enabled());

  tabs.allowIf([](int tab) { return tab != 3; });
  tap("tab3");
  tabs.reselect(2);
  // The first select gives 1 and its repetition nothing, the tap on tab2 gives 2, the refused tab3
  // nothing, and reselect reports 2 although it is already selected.
  EXPECT_THAT(selected, ElementsAre(1, 2, 2));
}

TEST_F(ControlsTest, APagerStaysInsideAListThatShrinks) {
  addWidgets<Button>({"zuo", "you"});
  addWidgets<Text>({"yema"});
  std::vector<int> entries(11), shown;
  std::iota(entries.begin(), entries.end(), 1);
  Pager pager;
  const auto fill = [&] {
    shown.clear();
    for (const int entry : pager.pageOf(entries)) shown.push_back(entry);
  };
  pager.wire(view, {.perPage = 5, .text = "yema"}, fill);
  // Pages count from 1: 11 entries at 5 a page make 3 pages, the last with a single entry.
  pager.setPage(2);
  fill();
  EXPECT_EQ(textOf("yema"), "2/3");
  tap("you");
  EXPECT_THAT(shown, ElementsAre(11));
  EXPECT_TRUE(sees("zuo") && !sees("you"));

  // Ten entries fill only 2 pages, so the pager, still on page 3, must fall back to page 2 and
  // show 6 to 10.
  entries.pop_back();
  fill();
  EXPECT_THAT(shown, ElementsAre(6, 7, 8, 9, 10));
  pager.setLocked(true);
  EXPECT_FALSE(sees("zuo"));
  pager.setLocked(false);
  EXPECT_TRUE(sees("zuo"));

  entries.clear();
  fill();
  EXPECT_EQ(textOf("yema"), "0/0");
  EXPECT_FALSE(sees("zuo") || sees("you"));
}

TEST_F(ControlsTest, TheLevelUpPanelOffersTheNextStepIfBothCostsAreMet) {
  addWidgets<Button>({"jiesuo", "shengji"});
  addWidgets<Text>({"dengji", "xiayiji_2", "suipianTxt", "jinbiTxt"});
  addWidgets<Panel>({"xiayiji", "suipian", "jinbi"});
  // Costs are indexed by the present level: level 0 needs 10 pieces and 100 gold, level 1 needs 20
  // and 1500. At levelmax, 2, there is no entry left to read, so neither next step nor costs are
  // shown.
  const struct {
    CellText name2 = "more |";
    Numbers links{5, 8};
    Wholes cailiaos{10, 20}, jinbis{100, 1500};
    Whole levelmax{2}, shifou{1};
  } row;
  const struct {
    int level, pieces, gold;
    const char* button;
    bool affordable, next, costs;
  } cases[] = {
      {0, 10, 100, "jiesuo", true, false, true},
      {0, 9, 100, "jiesuo", false, false, true},
      {2, 99, 9999, "shengji", false, false, false},
      {1, 20, 1499, "shengji", false, true, true},
  };
  for (const auto& it : cases) {
    SCOPED_TRACE(&it - cases);
    playerdata.roleInfo.basicInfo.money = it.gold;
    EXPECT_EQ(showLevelUp(view, LevelTrack(row), it.level, it.pieces), it.affordable);
    EXPECT_TRUE(sees(it.button) && sees("jiesuo") != sees("shengji"));
    EXPECT_EQ(view.button(it.button).enabled(), it.affordable);
    EXPECT_EQ(sees("xiayiji"), it.next);
    EXPECT_EQ(sees("jinbi"), it.costs);
  }
  // These read the last case. Level 1 leads to links[1], 8, which takes the place of the bar in
  // name2.
  EXPECT_EQ(textOf("xiayiji_2"), "8%");
  // Amounts are cut, not rounded: 1499 shows as 1.49K, so it cannot look like the 1.5K that is
  // needed.
  EXPECT_EQ(textOf("jinbiTxt"), "1.49K/1.5K");
  EXPECT_EQ(view.text("jinbiTxt").style().color, kCostShort);
  EXPECT_EQ(view.text("suipianTxt").style().color, kCostOnPaper);
}

TEST_F(ControlsTest, ABackdropClosesOnlyOnceItAsksForATap) {
  // A Handle, since the backdrop removes itself and is asked afterwards whether it still exists.
  Handle<Layout> backdrop = view.add<Layout>("ui/heidi.json");
  int taps = 0;
  // Too early to count. Of the three taps only the second does, as the third finds the backdrop
  // gone.
  driver.tap(stage.center());
  tapToContinue(*backdrop, [&] { ++taps; });
  EXPECT_TRUE(sees("continue"));
  driver.tap(stage.center());
  driver.tap(stage.center());
  EXPECT_FALSE(backdrop);
  EXPECT_EQ(taps, 1);
}

TEST_F(ControlsTest, MotionsEndOnTimeAndLeaveNothing) {
  const struct {
    std::function<Task()> start;
    double seconds;
  } motions[] = {
      {[&] { return popUp(view, makeGainLabel("+1"), {}, kNumberPop); }, 0.8},
      {[&] { return popUp(view, makeGainLabel("+1"), {}, kGainPop); }, 1.3},
      {[&] { return driftUp(view, "+1", {}); }, 1.5},
      {[&] { return flyIcon(view, 334, {}, {200, 200}); }, 0.8},
  };
  for (const auto& motion : motions) {
    const Task task = motion.start();
    // Looks 0.05 seconds before and after the end: a motion of 0.8 must still run at 0.75 and be
    // over at 0.85.
    wait(motion.seconds - 0.05);
    EXPECT_TRUE(task.active());
    wait(0.1);
    EXPECT_TRUE(task.whole() && view.children().empty());
  }
}

TEST_F(ControlsTest, ADealTurnsItsCardsInOrderAndSurvivesALostPlace) {
  for (const auto pile : {std::optional<Vec2>(), std::optional(Vec2{10, 10})}) {
    std::vector<int> turned;
    Deal deal{.showFace = [&](int card) { turned.push_back(card); }, .pile = pile};
    for (int card = 0; card < 4; ++card) deal.places.emplace_back(view.add<Node>());
    const Task dealing = dealCards(view, deal);
    wait(0.15);
    // Removed while the deal is under way. Its card is skipped and the others keep their numbers,
    // so 3 is still reported as 3.
    deal.places[1].remove();
    EXPECT_TRUE(driver.waitFor([&] { return dealing.whole(); }));
    EXPECT_THAT(turned, ElementsAre(0, 2, 3));
    EXPECT_TRUE(deal.places[3]->children().empty()) << "no back stays";
  }
}

TEST_F(ControlsTest, ANewAnnouncementIsNotErasedByTheOneBefore) {
  addWidgets<Text>({"liaotian"});
  Text& line = view.text("liaotian");
  view.add<AnnouncementLine>(line);
  server(Announcement{"first"});
  wait(8);
  server(Announcement{"second"});
  EXPECT_DOUBLE_EQ(line.screenBox().origin.x, 725);
  // The first text is now 16 seconds old and its own end has passed, while the second, 8 seconds
  // old, must still stand. At 11 seconds it is gone.
  wait(8);
  EXPECT_EQ(line.get(), "second");
  wait(3);
  EXPECT_EQ(line.get(), "");
}
