#pragma once
#include <optional>

#include "app/Battle/Shared/Held.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Hero.h"
#include "platform/scene/Task.h"

namespace app {

/// The hero's hit points and shield. The server sends each new value ahead with its moment; it is held,
/// across rooms if need be, until the replay asks for that moment.
class HeroVitals : public RunPart {
 public:
  explicit HeroVitals(RunParts& run);

  /// Applies the oldest value of the moment and shows the change; for `HP_Update_Skill_End` the blow shows
  /// its own number. False when none is held.
  bool updateCurHPByWhen(eHP_When_Update when);
  bool updateHudunByWhen(eHP_When_Update when);
  /// The round's damage over time: one tick of bleeding and of frost, then up to five of poison and of fire.
  void takeDamageOverTime();

  const Held<HeroHpHeld>& heldHp() const { return heroHpCache_; }
  const Held<HeroShieldHeld>& heldShield() const { return heroHudunCache_; }

 private:
  void onCmdUpCurHP(const HeroHpHeld& push);
  void onCmdUpCurHudun(const HeroShieldHeld& push);
  void updateCurHP(int newHP);
  void updateHudun(int newHudun);

  struct Tick;
  std::optional<Tick> applyTick(eHP_When_Update when);
  Task showTick(Tick tick, int buffID, double delay);
  const HeroInfo& hero() const;

  Held<HeroHpHeld> heroHpCache_;
  Held<HeroShieldHeld> heroHudunCache_;
};

}  // namespace app
