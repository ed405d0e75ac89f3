/*
 * Shows one formation with its level, and sends the requests to unlock, raise or choose it.
 * showLevel draws all that depends on the level, both when followed data changes and right after a
 * level-up request. The flag raising_ links the request to its answer and keeps the button
 * "shengji" disabled in between.
 */
#include "app/Dlgs/Lineups/ZhenXingDetailDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/LevelUpPanel.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

void ZhenXingDetailDlg::show(int zhenXingID, LineupKind kind) {
  row_ = config.find<ZhenXingRow>(zhenXingID);
  // Both the sheet row and the player's record are needed; without either the dialog closes before
  // anything is built.
  if (!row_ || !playerdata.getZhenXingInfoByID(zhenXingID)) return close();
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/zhenxing2UI.json");
  popIn(*view_);

  view_->text("mingzi").set(row_->name);
  showNumbered(*view_, "tu", kFormations, zhenXingID);
  if (const auto piece = config.find<ItemRow>(row_->itemID))
    showPicture(view_->panel("tubiao"), piece->image);
  follow(*this, [this] { showLevel(); });

  // Unlocking and raising send the same request, but only the latter sets raising_.
  view_->button("jiesuo").onClick([zhenXingID] { ask(LevelUpFormation{zhenXingID}); });
  // Unlike an unlock, a refused level-up waits until the dialog is opened anew.
  view_->button("shengji").onClick([this, zhenXingID] {
    raising_ = ask(LevelUpFormation{zhenXingID});
    // Disables the button at once instead of waiting for the data to change.
    showLevel();
  });
  view_->button("xuanze").onClick([this, kind, zhenXingID] {
    // Goes back only if the request was accepted; otherwise the dialog stays open.
    if (ask(ChooseFormation{kind, zhenXingID})) back();
  });
  backOn(view_->button("fanhui"));
  onAnswer<LevelUpFormation>([this](const auto&, const auto& reply) {
    // Clears the flag only; the button follows at the next showLevel.
    if (reply.result == 0) raising_ = false;
  });
}

void ZhenXingDetailDlg::showLevel() {
  const ZhenxingInfo* record = playerdata.getZhenXingInfoByID(row_->ID);
  // A missing record counts as level 0, which cannot be chosen below.
  const int level = record ? record->lev : 0;
  const LevelTrack track(*row_);
  view_->text("xiaoguo").setMarkup(track.effectAt(level));
  showLevelUp(*view_, track, level, bagdata.getItemNum(row_->itemID), {.piecesPanel = "cailiao"});
  // Comes after showLevelUp, so that a pending request has the last word on the button.
  if (raising_) view_->button("shengji").setEnabled(false);
  view_->widget("atTop").setVisible(level >= track.top);
  view_->button("xuanze").setUsable(level > 0);
}

}  // namespace app
