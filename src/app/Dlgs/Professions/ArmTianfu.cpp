/*
 * Shows a skill beside the shards and gold that a star takes, and passes the player's choice to
 * one of two callbacks through `answer`. It sends no request itself: whoever opens it acts on the
 * answer.
 */
#include "app/Dlgs/Professions/ArmTianfu.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/ArmData.h"
#include "app/Data/PlayerData.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

void ArmTianfu::show(const ArmData& profession, int skillID, Callback onOk, Callback onCancel) {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/zhiyetianfushengjiUI.json");
  if (const auto skill = config.find<SkillRow>(skillID)) {
    view.text("mingtxt").set(skill->name);
    showPicture(view.panel("tubiao"), skill->pictureID);
  }
  if (const auto row = profession.conf()) {
    // `nth` counts from 1, so this reads the second entry of both price lists, whatever star the
    // profession has reached.
    constexpr int kPerStar = 2;  // the first price is that of unlocking
    showPicture(view.panel("suipian"), row->tubiao2);
    view.text("suipianTxt").set(profession.base->armPices, "/", int(row->needPieces.nth(kPerStar)));
    view.text("jinbiTxt")
        .set(playerdata.getMoneyString(), "/", playerdata.getTheMoneyString(row->needMoneys.nth(kPerStar)));
  }
  // The callbacks are captured by copy, because the tap comes long after `show` has returned and
  // its parameters are gone.
  view.button("queding").onClick([=, this] { answer(onOk); });
  view.button("quxiao").onClick([=, this] { answer(onCancel); });
}

}  // namespace app
