/*
 * Shows the piece worn at one position and offers replacements from the bag. With a worn piece the
 * tips come first and lead to the swap, the removal or the workshop; without one the replacements
 * open straight away. The change itself is left to the caller's putOn and takeOff.
 */
#include "app/Dlgs/Hall/HallEquipTips.h"

#include "app/Base/Follow.h"
#include "app/Data/BagData.h"
#include "app/Dlgs/Hall/ReplaceEquipUnit.h"
#include "app/Dlgs/Items/ItemGridTips.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"

namespace app {

HallEquipTips::HallEquipTips(int position, std::shared_ptr<ItemInfo> worn, Actions actions)
    : position_(position),
      worn_(std::move(worn)),
      actions_(std::move(actions)),
      view_(add<Layout>("ui/yuanlaohui4UI.json")) {
  view_.center();
  view_.button("guanbi").onClick([this] { closeReplacements(); });
  if (worn_)
    ShowEquipTips();
  else
    openReplacements();
}

void HallEquipTips::ShowEquipTips() {
  view_.show("tishi").panel("zhangbei").add<ItemGridTips>(*worn_).center();
  view_.button("guanbi2").onClick([this] { remove(); });
  view_.button("tihuan").onClick([this] { openReplacements(); });
  view_.button("xiexia").onClick([this] {
    remove();
    actions_.takeOff();
  });
  wireWorkshopButtons(view_, *worn_, actions_.workshop, *this);
}

void HallEquipTips::openReplacements() {
  view_.show("huanzhuang").showOnly(worn_ ? "dangqian2" : "wuzhuangbei", {"dangqian2", "wuzhuangbei"});
  if (worn_) showPieceSummary(view_, *worn_, "dangqian", "zhandouli_1");

  ListView& list = view_.list("Panel_48");
  list.clear();
  // The replacements can be opened again from the tips, so the follower of the earlier opening
  // ends before a new one starts.
  offered_.stop();
  offered_ = follow(*this, [this, &list] {
    std::vector<int> ids;
    // The ids are gathered afresh on each run of the follower, so the cells match what the bag
    // holds then.
    for (const auto& piece : bagdata.getAllEquipByPos(position_)) ids.push_back(int(piece->onlyID));
    list.showCells(ids, [this, &list](int id) -> Node& {
      return list.addCell<ReplaceEquipUnit>(id, !worn_, [this](uint32_t onlyID) { ReplaceTheEquip(onlyID); });
    });
  });
}

void HallEquipTips::closeReplacements() {
  // With a worn piece the tips are still there to return to; without one nothing would be left to
  // show, so the whole node goes.
  if (worn_)
    view_.hide("huanzhuang");
  else
    remove();
}

void HallEquipTips::ReplaceTheEquip(uint32_t onlyID) {
  remove();
  actions_.putOn(onlyID);
}

}  // namespace app
