/*
 * Shows the growth and skills of the current hero's profession and ties both to its star count.
 * The dialog closes before it builds a layout if hero or profession is missing.
 */
#include "app/Dlgs/Professions/ArmInfo1Dlg.h"

#include "app/Base/Follow.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Professions/armTianfuUnit.h"
#include "platform/widgets/Button.h"

namespace app {

void ArmInfo1Dlg::show() {
  BaseDlg::show();
  const auto hero = herodatamgr.currentHero();
  const auto profession = hero ? hero->curArm() : nullptr;
  if (!profession) return close();

  addBackdrop();
  Layout& view = addLayout("ui/zhiyexiangxi2UI.json");
  popIn(view);
  // The first function reads the star count and the second redraws what depends on it. The
  // profession is captured by value because the local variable ends with this method, while the
  // view belongs to the dialog.
  follow(
      view, [profession] { return profession->base->armStar; },
      [&view, profession](int) {
        showGrowth(view, *profession, GradeColor::Off);
        armTianfuUnit::fill(view.list("kapai"), skillsOf(*profession->base));
      });
  openHelpOn(view.button("mijishu"));
  backOn(view.button("fanhui"));
}

}  // namespace app
