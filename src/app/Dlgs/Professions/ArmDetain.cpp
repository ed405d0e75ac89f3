/*
 * Shows a profession as it stands when the dialog opens: icon, growth and open skills. It picks
 * the profession, closes if there is no record, and otherwise fills the layout once.
 */
#include "app/Dlgs/Professions/ArmDetain.h"

#include "app/Data/ArmDataMgr.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Portraits/ArmUnit.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Professions/armTianfuUnit.h"
#include "platform/widgets/Button.h"

namespace app {

void ArmDetain::show(std::optional<int> armID) {
  BaseDlg::show();
  // A named profession wins over the hero's. With neither, armID stays empty and the dialog closes
  // below.
  if (const auto hero = herodatamgr.currentHero(); hero && !armID) armID = hero->base->heroArm;
  const auto profession = armID ? armdatamgr.getArmByID(*armID) : nullptr;
  if (!profession) return close();

  addBackdrop();
  Layout& view = addLayout("ui/zhiyechakanUI.json");
  popIn(view);
  ArmUnit::showIn(view.panel("tubiao"), *armID);
  showGrowth(view, *profession, GradeColor::Off);
  std::vector<ProfessionSkill> skills = skillsOf(*profession->base);
  // Locked skills go before both the list and the "noSkills" test, so a profession with nothing
  // but locked skills counts as having none.
  std::erase_if(skills, [](const ProfessionSkill& skill) { return skill.isLock; });
  armTianfuUnit::fill(view.list("Panel"), skills);
  view.widget("noSkills").setVisible(skills.empty());
  closeOn(view.button("fanhui"));
}

}  // namespace app
