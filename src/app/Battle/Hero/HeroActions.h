#pragma once
#include <functional>

#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Fight.h"
#include "platform/scene/Task.h"

namespace app {

/// The hero's side of an exchange: he strikes, and he is struck.
class HeroActions : public RunPart {
 public:
  explicit HeroActions(RunParts& run);

  /// Plays his action for a skill, with its sound, effect and banner.
  Task heroBattle(int skillID);
  /// The buffs and passive skills that follow his action.
  void heroSkillBuff();

  /// A monster's blow (the `counterattack` of an exchange) reaches him: marks, numbers and held values at
  /// once. When he has flinched come the buffs of the hit, `done`, and the death check.
  Task heroHurtShow(SpellInfo blow, std::function<void()> done = {});
  /// A monster's self-destruct reaches him, and takes his held damage as a blow does. The task ends when he
  /// has flinched, after the death check.
  Task ZibaoProcess(int armorHurt, int hpHurtVal);
  /// A trapped chest: takes the hit points held for `HP_Update_Answer_Question`, flinches, checks for death.
  Task hurtByTrap();

 private:
  void showBlow(const SpellInfo& blow);
  void takeDamage(int armorHurt, int hurtVal);
  void followUpBlow();

  int blows_ = 0;  ///< how many have reached him; of those that overlap, only the last is followed up
};

}  // namespace app
