#pragma once
#include <vector>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Professions/ProfessionSkills.h"
#include "platform/widgets/ListView.h"

namespace app {

/// One skill of a profession: what it does at a level and, while it is locked, the star that opens it.
class armTianfuUnit : public BaseSprite {
 public:
  explicit armTianfuUnit(const ProfessionSkill& skill);

  /// Fills a list of the style "professionSkills" with a row for each skill.
  static void fill(ListView& list, const std::vector<ProfessionSkill>& skills);
};

}  // namespace app
