#include "app/Dlgs/Bloodlines/xuemaiDetailDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Bloodlines/XuemaiPiece.h"
#include "app/Dlgs/Controls/LevelUpPanel.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

void xuemaiDetailDlg::show(const XuemaiInfo& bloodline) {
  BaseDlg::show();
  const int id = bloodline.id;
  const auto row = config.find<XueMaiCTRow>(id);
  if (!row) return close();

  addBackdrop();
  view_ = addLayout("ui/xuemaimiaoshuUI.json");
  popIn(*view_);
  view_->text("mingzi").set(row->name);
  view_->panel("suipian").add<XuemaiPiece>(id).center();
  showLevel(bloodline);

  backOn(view_->button("fanhui"));
  for (const auto name : {"jiesuo", "shengji"}) {
    Button& button = view_->button(name);
    button.onClick([&button, id] {
      if (ask(LevelUpBloodline{id})) button.setEnabled(false);  // a refusal leaves it so
    });
  }
  listen<LevelUpBloodlineResult>([this, id](const LevelUpBloodlineResult& reply) {
    const XuemaiInfo* raised = playerdata.getXuemaiInfoByID(id);
    if (reply.result == 0 && raised) showLevel(*raised);
  });
}

void xuemaiDetailDlg::showLevel(const XuemaiInfo& bloodline) {
  const LevelTrack track(*config.find<XueMaiCTRow>(bloodline.id));
  const bool unlocked = bloodline.lev > 0;
  view_->showOnly(unlocked ? "miaoshu" : "jiesuoqian", {"miaoshu", "jiesuoqian"});
  view_->text(unlocked ? "miaoshu" : "miaoshu2").setMarkup(track.effectAt(bloodline.lev));
  view_->widget("atTop").setVisible(bloodline.lev >= track.top);
  showLevelUp(*view_, track, bloodline.lev, bloodline.pieceNum, {.glows = true});
}

}  // namespace app
