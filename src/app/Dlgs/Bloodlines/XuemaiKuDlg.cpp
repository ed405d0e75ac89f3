/*
 * Shows the player's bloodlines in numbered slots, draws new ones for him and opens the details of
 * a tapped one. `playerdata` is the source, and the cells are copies that `UpdateCitiaoInfo`
 * rebuilds on opening and after a level-up. A draw does not rebuild them, but plays its effect on
 * the cell concerned.
 */
#include "app/Dlgs/Bloodlines/XuemaiKuDlg.h"

#include <ranges>

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Bloodlines/xuemaiDetailDlg.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

constexpr int kSlots = 20;
constexpr std::string_view kDrawRefusedTip = "j157";

void XuemaiKuDlg::show() {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/xuemaiUI.json");
  popIn(*view_);
  UpdateCitiaoInfo();
  follow(*view_, [this] { view_->text("shuliang").set(bagdata.getItemNum(ItemId::StarStone)); });

  backOn(view_->button("fanhui"));
  openHelpOn(view_->button("mijishu"));
  view_->button("jinjie_0").onClick([] { ask(DrawBloodline{}); });
  onAnswer<DrawBloodline>([this](const auto&, const auto& reply) { onDrawn(reply); });
  onAnswer<LevelUpBloodline>([this](const auto&, const auto& reply) {
    if (reply.result == 0) UpdateCitiaoInfo();
  });
}

void XuemaiKuDlg::UpdateCitiaoInfo() {
  // The cells are handles, so clearing the list alone would leave the old ones in their panels.
  for (auto& cell : cells_) cell.remove();
  cells_.clear();
  // Bloodlines beyond the twentieth have no slot and are not shown.
  for (const XuemaiInfo& bloodline : playerdata.allXuemais | std::views::take(kSlots)) {
    // The number of cells so far gives the slot: the first goes into `z1`, the last possible into
    // `z20`.
    XuemaiUnit& cell = view_->panel(concat("z", cells_.size() + 1)).add<XuemaiUnit>(bloodline);
    cell.center().onTap([this, &cell] { ClickCurXuemai(cell); });
    cells_.emplace_back(cell);
  }
}

void XuemaiKuDlg::ClickCurXuemai(XuemaiUnit& tapped) {
  selected_.select(tapped);
  // The cell's own record is behind while the effect of a draw plays on it.
  if (const XuemaiInfo* bloodline = playerdata.getXuemaiInfoByID(tapped.xuemaiInfo().id))
    curDlg_.open<xuemaiDetailDlg>(Shade::None, *bloodline);
}

void XuemaiKuDlg::onDrawn(const DrawBloodlineResult& reply) {
  if (reply.result != 0) return toast.tip(kDrawRefusedTip);
  // Null if the player does not have the bloodline, and then no cell plays. Nor does one play if
  // the bloodline has no cell.
  const XuemaiInfo* credited = playerdata.getXuemaiInfoByID(reply.xuemaiID);
  for (const auto& cell : cells_)
    if (credited && cell->xuemaiInfo().id == credited->id) cell->PlayEffect(*credited);
}

}  // namespace app
