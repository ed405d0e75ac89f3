#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "app/Battle/Shared/Waiters.h"
#include "app/Common/Config/Cells.h"
#include "platform/scene/Task.h"

namespace platform {
class Figure;
}

namespace app {

class HeroFigure;

/// The hero's figure on the adventure screen, with the aura of his shield.
///
/// He plays one action at a time. A new one replaces the playing one, and all who wait go on, latest first,
/// when the new one ends. Only a revive replaces his death.
class HeroActor : public RunPart {
 public:
  explicit HeroActor(RunParts& run);

  Figure& heroSp() const;

  /// Plays an action with a skill's effect (without one, the plain hit) and the skill's banner (none for
  /// skill 0). He stands idle again when it ends.
  Task heroBattle(std::string_view action, const EffectRef& effect = {}, int skillID = 0);
  /// Plays an action alone. He stands idle again when it ends.
  Task playTheAction(std::string_view action);
  /// He sinks down and stays there.
  Task playDeath();
  /// He stands again at once.
  void playRelive();
  /// The animation that plays, or whose last pose he holds.
  const std::string& action() const { return action_; }

 private:
  /// Puts up the aura, unless it is there.
  void addHudunEffect();
  /// Takes the aura away; one that stood shatters.
  void removeHuDunEffect();

  Handle<HeroFigure> figure_;
  std::string action_;
  Waiters waiters_;
  Handle<Node> dunDisplay_;
  bool hudunAdd_ = false;  ///< the aura has finished appearing
};

}  // namespace app
