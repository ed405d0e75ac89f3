/*
 * Brings the shared controls together on one layout and keeps them working, so that tabs, pages
 * and motions can be tried out. The page's constructor finds the widgets by their names in the
 * layout, wires the tabs and the pager, and fills in the costs and level panels once. After that
 * the pager refills the list through a callback, and a timer repeats the motions. An announcement
 * is sent in as a message once the page exists. A second screen plays a skippable effect by
 * itself.
 */
#include <ranges>

#include "app/Base/BaseLayer.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Dlgs/Controls/AnnouncementLine.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Controls/FlyingIcon.h"
#include "app/Dlgs/Controls/LevelUpPanel.h"
#include "app/Dlgs/Controls/Pager.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Dlgs/Controls/SkippableEffects.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Controls/TapToContinue.h"
#include "app/Network/messages/Chat.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Styles.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

constexpr int kGemImage = 334;
constexpr int kForgingEffect = dbEID::ID_280;

/// All controls on one working page.
class ControlsPage : public BaseLayer {
 public:
  ControlsPage() : view_(add<Layout>("controlsUI.json")) {
    view_.center();
    add<AnnouncementLine>(view_.text("liaotian"));
    tabs_.wire(view_, {{"biaoqian1", "ye1"}, {"biaoqian2", "ye2"}, {"biaoqian3", "ye3"}});
    tabs_.select(1);
    showBadge(view_.widget("tishi2"), true);
    showBadge(view_.widget("tishi3"), true, {.small = true});
    // The pager must be wired before the list is filled, since `pageOf` depends on its page size.
    // The callback may hold `this` because the pager is a member and goes with the page.
    pager_.wire(view_, {.perPage = 5, .text = "yema"}, [this] { fillList(); });
    pager_.setPage(2);
    fillList();
    showCosts();
    showLevels();
    showContinueMark(view_.widget("continue"));
    every(1.5, [this] { showMotions(); });
  }

 private:
  void fillList() {
    ListView& list = view_.list("liebiao");
    // Without this the cells of the page shown before would stay in the list.
    list.clear();
    // The end is left out, so these are 1 to 12: at 5 to a page, two full pages and a last one
    // with 2.
    const auto numbers = std::views::iota(1, 13);
    for (const int number : pager_.pageOf(numbers)) list.addCell<Text>(concat(number), textStyle("heading"));
  }

  void showCosts() {
    showCost(view_.text("huafei1"), 3, 3, kCostOnDark);
    showItemCost(view_.text("huafei2"), ItemId::Refresh, 99, kCostOnDark);
    showGoldCost(view_.text("huafei3"), 1250, kCostOnDark);
    colorCost(view_.text("huafei4").set(50), 20, 50, kCostOnDark);
  }

  void showLevels() {
    // Row 1 has to be in the table, because the result of `find` is used without a test.
    const LevelTrack track(*config.find<XueMaiCTRow>(1));
    const struct {
      int level, pieces;
    } states[] = {{0, 99}, {1, 0}, {track.top, 99}};
    // `number` picks the panel for each state: level 0 goes to "shengji1", level 1 without pieces
    // to "shengji2", and the top level to "shengji3".
    for (int number = 1; const auto [level, pieces] : states) {
      Widget& panel = view_.widget(concat("shengji", number++));
      panel.text("miaoshu").setMarkup(track.effectAt(level));
      showLevelUp(panel, track, level, pieces, {.glows = true});
    }
  }

  void showMotions() {
    Widget& ground = view_.widget("wutai");
    popUp(ground, makeGainLabel("攻击+3"), {120, 110}, kGainPop);
    driftUp(ground, "+120", {300, 110});
    flyIcon(ground, kGemImage, {430, 110}, {630, 230});
  }

  Layout& view_;
  Tabs tabs_;
  Pager pager_;
};

void openControls() {
  Page::open().add<ControlsPage>();
  // The page comes first, so that its announcement line is there when the message arrives.
  command.receive(Announcement::id, Codec<Announcement>::write({"林海家族登上了无尽高塔的第三十层！"}));
}

const Screens kScreens{
    {"controls", openControls},
    {"skip", [] { SkippableEffects::play(stage.scene(), {{kForgingEffect, "dazao1"}}, {}); }},
};

}  // namespace

}  // namespace look
