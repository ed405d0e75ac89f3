/*
 * Shows one bloodline and sends the request to unlock or raise it. show builds the window and
 * hands follow a function that draws the level through showLevel. The flag raising_ links the
 * buttons with that drawing: it is set when a request goes out and keeps both buttons disabled
 * across redraws until an answer with result 0.
 */
#include "app/Dlgs/Bloodlines/xuemaiDetailDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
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
  // Looks the record up by id on each run instead of keeping a pointer into the player's data. A
  // bloodline that the player doesn't hold is drawn from the record given to show.
  follow(*this, [this, bloodline] {
    const XuemaiInfo* held = playerdata.getXuemaiInfoByID(bloodline.id);
    showLevel(held ? *held : bloodline);
  });

  backOn(view_->button("fanhui"));
  for (const auto name : {"jiesuo", "shengji"}) {
    view_->button(name).onClick([this, name, id] {
      // Takes the result of ask, so a request that was not sent leaves the button usable.
      raising_ = ask(LevelUpBloodline{id});
      if (raising_) view_->button(name).setEnabled(false);
    });
  }
  onAnswer<LevelUpBloodline>([this](const auto&, const auto& reply) {
    if (reply.result == 0) raising_ = false;
  });
}

void xuemaiDetailDlg::showLevel(const XuemaiInfo& bloodline) {
  // The row is read unchecked because show returns early for an id without one.
  const LevelTrack track(*config.find<XueMaiCTRow>(bloodline.id));
  const bool unlocked = bloodline.lev > 0;
  view_->showOnly(unlocked ? "miaoshu" : "jiesuoqian", {"miaoshu", "jiesuoqian"});
  view_->text(unlocked ? "miaoshu" : "miaoshu2").setMarkup(track.effectAt(bloodline.lev));
  view_->widget("atTop").setVisible(bloodline.lev >= track.top);
  showLevelUp(*view_, track, bloodline.lev, bloodline.pieceNum, {.glows = true});
  // Comes after showLevelUp, so that a redraw during a request still ends with both buttons
  // disabled.
  if (!raising_) return;
  for (const auto name : {"jiesuo", "shengji"}) view_->button(name).setEnabled(false);
}

}  // namespace app
