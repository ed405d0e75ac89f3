#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

struct Exchange;
struct HeroAreaSkillResult;
struct HeroAttackResult;
struct HeroSpellResult;
class SkillReplays;

/// Hears the replies to the hero's action and replays each. Whatever a reply holds, the turn is handed on
/// exactly once.
class AdventureOperate : public RunPart {
 public:
  explicit AdventureOperate(RunParts& run);

 private:
  void onCmdBattleInfo(const HeroAttackResult& reply);
  void onCmdSpellSkSelf(const HeroSpellResult& reply);
  /// The answer to an area skill.
  void OnCmdBattlePoint(const HeroAreaSkillResult& reply);

  Task startBattle(Exchange blow);
  Task spellToAddMonster(std::vector<Exchange> blows);
  Task spellToMonster(Exchange blow);
  void land(const Exchange& blow);

  SkillReplays& replays_;
};

}  // namespace app
