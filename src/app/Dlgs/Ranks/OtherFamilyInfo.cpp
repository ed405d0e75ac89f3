/*
 * Shows the name and badge that the caller already has at once, then asks for the rest and fills
 * in counters and heroes when the reply comes. The listener is set up before the request goes out.
 */
#include "app/Dlgs/Ranks/OtherFamilyInfo.h"

#include "app/Data/Lists.h"
#include "app/Dlgs/Portraits/ChildUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Family.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kHeroHolders = 3;

void showProfile(Layout& view, const OtherFamily& family) {
  showFamilyCounters(view, family.countInfos);
  // Places count from 1 to match the holders "zisi1" to "zisi3". A family with two heroes leaves
  // the third holder empty.
  for (int place = 1; place <= kHeroHolders; ++place) {
    Panel& holder = view.panel(concat("zisi", place));
    // Cleared even if no hero follows, so that another reply neither stacks portraits nor leaves
    // an old one standing.
    holder.removeChildren();
    if (const auto hero = entry(family.familyHeros, place)) holder.add<ChildUnit>(*hero).center();
  }
}

}  // namespace

void OtherFamilyInfo::show(uint32_t roleID, int huizhangID, std::string_view nickName) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/haoyouxiangxiUI.json");
  popIn(view);
  view.text("mingzi1").set(nickName);
  view.panel("huizhang").add<huizhangUnit>(huizhangID).center();

  closeOn(view.button("fanhui"));
  listen<OtherFamily>([&view](const OtherFamily& reply) { showProfile(view, reply); });
  client.sendMsg(AskOtherFamily{roleID});
}

}  // namespace app
