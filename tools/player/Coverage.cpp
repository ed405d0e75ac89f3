#include "tools/player/Coverage.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Cards/Card.h"
#include "platform/base/Concat.h"
#include "practice/run/rules/Cards.h"

namespace player {

using namespace app;

void Coverage::add(const Coverage& other) {
  for (const auto kinds :
       {&Coverage::roomKinds, &Coverage::aims, &Coverage::skillKinds, &Coverage::passiveKinds})
    (this->*kinds).insert((other.*kinds).begin(), (other.*kinds).end());
  dialogs.insert(other.dialogs.begin(), other.dialogs.end());
}

std::vector<std::string> Coverage::missing(const Config& sheets) const {
  std::set<std::string> lines;
  const auto expect = [&](const std::set<int>& met, std::string_view what, int kind) {
    if (!met.contains(kind)) lines.insert(concat(what, " ", kind));
  };
  for (const MazeMapRow& row : sheets.rows<MazeMapRow>()) expect(roomKinds, "room kind", row.leixing1);
  for (const SkillRow& row : sheets.rows<SkillRow>())
    if (row.type1 == practice::run::kCardSkill && row.type == CardType::Active) expect(aims, "aim", row.aim);
  for (const MonsterRow& row : sheets.rows<MonsterRow>()) {
    for (const int id : row.activeSkills)
      expect(skillKinds, "monster skill kind", sheets.find<SkillRow>(id)->type2);
    for (const int id : row.passiveSkills)
      expect(passiveKinds, "passive kind", sheets.find<SkillRow>(id)->type2);
  }
  return {lines.begin(), lines.end()};
}

}  // namespace player
