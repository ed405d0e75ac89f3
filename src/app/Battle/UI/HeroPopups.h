#pragma once
#include <map>

#include "app/Battle/Shared/RunPart.h"

namespace app {

struct EffectRef;

/// How a blow on the hero turned out, where it was no plain hit.
enum class HitMark { Miss, Dodge, Crit, CritResisted };

/// The short-lived pictures that tell what the hero does and what happens to him. A picture that the sheets
/// don't have shows nothing.
class HeroPopups : public RunPart {
 public:
  explicit HeroPopups(RunParts& run);

  /// Puts a skill's banner over the skill bar for two seconds, and pushes the older ones up.
  void ShowSpellSkillName(int skillID);
  /// Plays a skill's effect at the hero; without one, the plain hit.
  void showSkillEffect(const EffectRef& effect);
  /// The boss's entrance, over the board.
  void PlayBossEnterEffect();

  // Pictures that pop up over the figure.
  /// The name of the skill with which he strikes back.
  void ShowReturnName(int skillID);
  /// The icon of a bloodline entry that acts.
  void showCiTiaoEffect(int entryID);
  /// The mark of a buff that hurts him now.
  void showBuffExeEffect(int buffID);
  /// The name of a buff that he gets.
  void showBuffNameEffect(int imageID);

  // Effects at the figure.
  /// Plays an effect once, and cuts short the one that this call played before.
  void heroShowIconEffect(int effectID);
  void showHealing();
  void showHitMark(HitMark mark);
  void showImmunity();

 private:
  void popUp(int imageID, double scale, Action motion);
  Node& figureFrame() const;

  std::map<int, Handle<Node>> banners_;  ///< by skill id
  Handle<Node> heroShowDisplay_;
};

}  // namespace app
