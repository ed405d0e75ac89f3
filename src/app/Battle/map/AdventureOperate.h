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

/// Hears the replies to the hero's action and replays each. The hold of the request goes with the replay, and
/// ends with it whatever the reply holds.
class AdventureOperate : public RunPart {
 public:
  explicit AdventureOperate(RunParts& run);

 private:
  Subscription answered();
  void onCmdBattleInfo(const HeroAttackResult& reply);
  void onCmdSpellSkSelf(const HeroSpellResult& reply);
  /// The answer to an area skill.
  void OnCmdBattlePoint(const HeroAreaSkillResult& reply);

  Task startBattle(Exchange blow, Subscription hold);
  Task spellToAddMonster(std::vector<Exchange> blows, Subscription hold);
  Task spellToMonster(Exchange blow);
  void land(const Exchange& blow);

  SkillReplays& replays_;
};

}  // namespace app
