#pragma once
#include <functional>
#include <string_view>

#include "app/Base/BaseLayer.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "platform/widgets/Layout.h"

namespace app {

/// The four pages of the hub, by the numbers of their tabs, and the two bars that lie over them.
enum class HubArea { Territory = 1, Hero, Adventure, Challenge, TopBar, TabBar };

/// A widget of the hub. Names repeat between the areas.
struct HubWidget {
  HubArea area;
  std::string_view name;
};

/// The layouts of the hub: the bars, and the one page that is shown. A page is built anew by every switch to
/// it.
class HubView : public BaseLayer {
 public:
  /// `pageBuilt` is called after each switch. No page is shown until the first.
  HubView(Handle<HubHost> hub, std::function<void(HubArea page)> pageBuilt);

  /// Switches to a page. The one that is shown stays, except the adventure page, which is built again.
  void setTabState(HubArea page);
  bool shows(HubArea area) const;
  HubArea page() const { return HubArea(tabs_.current()); }

  Layout& topBar() { return topBar_; }
  /// Nothing while the widget's page is not shown.
  Widget* find(HubWidget widget);

  /// Shows the lock marks of an area on the features that are closed.
  void showLocks(HubArea area);

 private:
  void buildPage(HubArea page);

  Handle<HubHost> hub_;
  std::function<void(HubArea)> pageBuilt_;
  Panel& pageRq_;
  Layout& tabBar_;
  Layout& topBar_;  ///< the topmost, since its mask covers both bars
  Tabs tabs_;
  Handle<Layout> page_;
};

}  // namespace app
