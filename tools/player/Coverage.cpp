/*
 * Lists the kinds that occur in the sheets but not in a tally. Rooms, active cards and the skills
 * of monsters each yield a name such as "aim 14", which is looked up behind the prefix kMet, so
 * whoever fills the tally has to spell the names the same way.
 */
#include "tools/player/Coverage.h"

#include <set>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Cards/Card.h"
#include "platform/base/Concat.h"
#include "practice/run/rules/Cards.h"

namespace player {

using namespace app;

std::vector<std::string> kindsNotMet(const Tally& tally, const Config& sheets) {
  // Many rows share a kind; the set names each once, in text order, so "aim 14" comes before "aim
  // 2".
  std::set<std::string> lines;
  const auto expect = [&](std::string_view what, int kind) {
    const std::string name = concat(what, " ", kind);
    if (!tally.contains(concat(kMet, name))) lines.insert(name);
  };
  for (const MazeMapRow& row : sheets.rows<MazeMapRow>()) expect("room kind", row.leixing1);
  for (const SkillRow& row : sheets.rows<SkillRow>())
    if (row.type1 == practice::run::kCardSkill && row.type == CardType::Active) expect("aim", row.aim);
  for (const MonsterRow& row : sheets.rows<MonsterRow>()) {
    for (const int id : row.activeSkills) expect("monster skill kind", sheets.find<SkillRow>(id)->type2);
    for (const int id : row.passiveSkills) expect("passive kind", sheets.find<SkillRow>(id)->type2);
  }
  return {lines.begin(), lines.end()};
}

}  // namespace player
