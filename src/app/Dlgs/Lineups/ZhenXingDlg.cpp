/*
 * Fills the formation screen and opens a formation's detail over it, passing on the line-up kind.
 * Levels and locks are drawn through follow, names and buttons once in show.
 */
#include "app/Dlgs/Lineups/ZhenXingDlg.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Lineups/ZhenXingDetailDlg.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

// Formation 1 shows no lock, even while its record stands at level 0.
constexpr int kNeverLocked = 1;

void UpdateZhenXingInfo(Layout& view) {
  for (int id = 1; id <= kFormations; ++id) {
    const ZhenxingInfo* record = playerdata.getZhenXingInfoByID(id);
    if (!record) continue;
    view.text(concat("dengji_", id)).set(record->lev);
    // Level 0 means locked. Without a record, both widgets keep what the layout gave them.
    view.widget(concat("suo", id)).setVisible(record->lev == 0 && id != kNeverLocked);
  }
}

}  // namespace

void ZhenXingDlg::show(LineupKind kind) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/zhenxingUI.json");
  popIn(view);
  follow(view, [&view] { UpdateZhenXingInfo(view); });

  for (int id = 1; id <= kFormations; ++id) {
    if (const auto row = config.find<ZhenXingRow>(id)) view.text(concat("mingzi", id)).set(row->name);
    // Wired even without a row; the detail then closes itself.
    view.button(concat("xuankuang", id)).onClick([this, id, kind] {
      detail_.open<ZhenXingDetailDlg>(Shade::None, id, kind);
    });
  }
  backOn(view.button("fanhui"));
}

}  // namespace app
