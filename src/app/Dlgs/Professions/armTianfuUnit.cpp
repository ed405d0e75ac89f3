/*
 * Builds the row of one skill and, through `fill`, a whole list of them in the order given.
 */
#include "app/Dlgs/Professions/armTianfuUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroData.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

armTianfuUnit::armTianfuUnit(const ProfessionSkill& skill) {
  Layout& view = addLayout("ui/zhiyetianfutiaoUI.json");
  if (const auto row = config.find<SkillRow>(skill.skillID)) {
    view.text("mingzi").set(row->name);
    // The text is made for the level passed in, so a locked skill is described at level 1.
    view.text("miaoshu").setMarkup(HeroData::creatExplain(*row, skill.skillLev));
    showPicture(view.panel("tubiao"), row->pictureID);
  }
  // Nothing hides the lock again; that works because `fill` clears the list and builds new rows.
  if (skill.isLock) view.show("suo1").text("kaifang1").set(skill.unlockLev, "级解锁");
}

void armTianfuUnit::fill(ListView& list, const std::vector<ProfessionSkill>& skills) {
  list.clear();
  for (const ProfessionSkill& skill : skills) list.addCell<armTianfuUnit>(skill);
}

}  // namespace app
