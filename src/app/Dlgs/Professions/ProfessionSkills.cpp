/*
 * Joins a profession's record with two sheets: its own row names the skills and the stars that
 * open them, and each skill's row limits the level. Nothing is cached, so each call reflects the
 * stars held at that moment.
 */
#include "app/Dlgs/Professions/ProfessionSkills.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Network/messages/Profession.h"

namespace app {

std::vector<ProfessionSkill> skillsOf(const ArmInfo& profession) {
  std::vector<ProfessionSkill> skills;
  const auto row = config.find<SkillKu2Row>(profession.armID);
  if (!row) return skills;
  for (int place = 1; place <= row->skillIDs.size(); ++place) {
    const int id = row->skillIDs.nth(place);
    const auto skill = config.find<SkillRow>(id);
    if (!skill) continue;
    const int star = row->needStars.nth(place);
    // A skill opened by star 3 is at level 1 with 3 stars and at level 3 with 5, unless `lvmax` is
    // lower. With 1 star the sum gives -1, which `max` raises to 1.
    const int level = std::max(1, std::min<int>(profession.armStar - star + 1, skill->lvmax));
    skills.push_back({id, level, profession.armStar < star, star});
  }
  return skills;
}

std::optional<int> skillOfNextStar(const ArmInfo& profession) {
  std::optional<int> opened;
  for (const ProfessionSkill& skill : skillsOf(profession))
    if (skill.unlockLev == profession.armStar + 1) opened = skill.skillID;
  return opened;
}

}  // namespace app
