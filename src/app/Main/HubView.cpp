/*
 * Holds the layouts of the hub and swaps the page when the tab changes. setTabState goes to tabs_,
 * whose callback runs buildPage; that replaces the page, sets its lock marks and tells the owner
 * through pageBuilt_. Widgets are reached by area and name through find, which depends on the tab
 * that is current.
 */
#include "app/Main/HubView.h"

#include "app/Common/Constants/FeatureIds.h"
#include "app/Dlgs/Adventure/AdvListDlg.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"
#include "app/Main/HeroPage.h"

namespace app {

namespace {

using enum HubArea;

/// What is visible while a feature is closed. The mark on a tab does not lock the tab.
constexpr struct {
  HubWidget mark;
  int feature;
} kLocks[] = {
    {{TabBar, "suo1"}, FeatureId::TerritoryTab},
    {{TabBar, "suo2"}, FeatureId::HeroTab},
    {{TabBar, "suo3"}, FeatureId::Tower},
    {{Territory, "xuemai2"}, FeatureId::FamilyHall},
    {{Territory, "zhiye2"}, FeatureId::Professions},
    {{Territory, "yuanlao2"}, FeatureId::HallOfHeroes},
    {{Territory, "shangdan2"}, FeatureId::Shop},
    {{Challenge, "moku2"}, FeatureId::DailyRealm},
    {{Challenge, "weizhi12"}, FeatureId::TrialTemple},
    {{Challenge, "weizhi32"}, FeatureId::Tower},
    {{Challenge, "weizhi42"}, FeatureId::Arena},
};

Layout& addCentered(Node& parent, std::string_view file) {
  Layout& layout = parent.add<Layout>(file);
  layout.center();
  return layout;
}

}  // namespace

// The members are declared in the order in which the layouts must be added: page, tab bar, top
// bar. Moving one in the class changes what lies on top.
HubView::HubView(Handle<HubHost> hub, std::function<void(HubArea)> pageBuilt)
    : hub_(std::move(hub)),
      pageBuilt_(std::move(pageBuilt)),
      pageRq_(addCentered(*this, "ui/fanyeUI.json").panel("pageRq")),
      tabBar_(addCentered(*this, "ui/mainUI2.json")),
      topBar_(addCentered(*this, "ui/mainUI1.json")) {
  // The names stand in the order of HubArea, whose pages count from 1: "maoxian" is the third tab,
  // and 3 is Adventure.
  tabs_.wire(tabBar_, {{"lingdi"}, {"chuancheng"}, {"maoxian"}, {"nijing"}},
             [this](int tab) { buildPage(HubArea(tab)); });
  showLocks(TabBar);
}

void HubView::setTabState(HubArea page) {
  page == Adventure ? tabs_.reselect(int(page)) : tabs_.select(int(page));
}

bool HubView::shows(HubArea area) const {
  return area == TopBar || area == TabBar || int(area) == tabs_.current();
}

Widget* HubView::find(HubWidget widget) {
  if (!shows(widget.area)) return nullptr;
  Layout* layout = widget.area == TopBar ? &topBar_ : widget.area == TabBar ? &tabBar_ : page_.get();
  return layout ? &layout->widget(widget.name) : nullptr;
}

void HubView::showLocks(HubArea area) {
  // The test of shows keeps find from giving null here, for instance when the territory's marks
  // are renewed while another page is shown.
  for (const auto& [mark, feature] : kLocks)
    if (mark.area == area && shows(area)) find(mark)->setVisible(!Is2OpenLevel(feature));
}

void HubView::buildPage(HubArea page) {
  pageRq_.removeChildren();
  if (page == Adventure) {
    pageRq_.add<AdvListDlg>(hub_);
  } else if (page == Hero) {
    page_ = pageRq_.add<HeroPage>().view();
  } else {
    page_ = addCentered(pageRq_, page == Territory ? "ui/main_1UI.json" : "ui/main_3UI.json");
  }
  for (const auto group : {"gongnenglan", "gongnenglan2", "youhui"})
    topBar_.widget(group).setVisible(page != Adventure);
  showLocks(page);
  // This comes last because the owner wires buttons and badges into the new layout, which must be
  // in place by then.
  pageBuilt_(page);
}

}  // namespace app
