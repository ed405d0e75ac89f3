/*
 * Draws one bloodline record into a cell. The constructor sets the picture, which depends on the
 * id alone, and leaves what changes with the record to updateInfo; PlayEffect passes updateInfo to
 * the effect as its callback, so that the new record appears through the same path.
 */
#include "app/Dlgs/Bloodlines/XuemaiUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/Claims.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

XuemaiUnit::XuemaiUnit(const XuemaiInfo& bloodline, Progress progress)
    : progress_(progress), view_(addLayout("ui/xuemaitiaoUI.json")) {
  if (const auto row = config.find<XueMaiCTRow>(bloodline.id))
    showPicture(view_.panel("tubiao2"), row->imageID);
  updateInfo(bloodline);
}

void XuemaiUnit::setSelectKuang(bool visible) {
  view_.widget("xuankuang").setVisible(visible);
}

void XuemaiUnit::updateInfo(const XuemaiInfo& bloodline) {
  bloodline_ = bloodline;
  // Level 0 is a bloodline that is still locked, so both widgets show only then.
  for (const auto name : {"zhezhao", "suo"}) view_.widget(name).setVisible(bloodline.lev == 0);
  const auto row = config.find<XueMaiCTRow>(bloodline.id);
  if (!row) return;
  view_.text("dengji2").set(bloodline.lev, "/", int(row->levelmax));
  if (progress_ == Progress::Hidden) return;

  // The cost of the next level. The list counts from 1, so a bloodline at level 2 reads the third
  // entry. At the top level the result goes unused and the text is blank.
  const int needed = row->cailiaos.nth(bloodline.lev + 1);
  view_.text("dengji").set(bloodline.lev < row->levelmax ? concat(bloodline.pieceNum, "/", needed) : "");
  view_.widget("tishi").setVisible(claims::bloodlineLevel(bloodline));
}

void XuemaiUnit::PlayEffect(const XuemaiInfo& bloodline) {
  constexpr int kCreditedEffect = dbEID::ID_514;
  constexpr Vec2 kBelowCenter{0, -4};
  playEffect(*this, kCreditedEffect, {.at = size() * 0.5 + kBelowCenter, .order = 1},
             [this, bloodline] { updateInfo(bloodline); });
}

}  // namespace app
