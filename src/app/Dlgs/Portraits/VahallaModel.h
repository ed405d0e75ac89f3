#pragma once
#include <functional>
#include <string>

#include "app/Base/BaseSprite.h"
#include "app/Common/Config/Cells.h"
#include "app/Dlgs/Portraits/HeroFigure.h"

namespace app {

struct SkillZuDuiRow;

/// The small figure of a hall hero in a line-up or an arena fight. Its origin is between its feet. An attack
/// or a hurt that is started while another plays replaces it, and that one's callback is never called.
class VahallaModel : public BaseSprite {
 public:
  enum class Side { Own, Opponent };

  explicit VahallaModel(const HallHero& hero, Side side = Side::Own);

  void ChangeEquips(const HallHero& hero) { figure_.ChangeEquips(looksOf(hero)); }

  /// Attacks once, stands again and calls. Without a skill it calls at once.
  void heroBattle(const Row<SkillZuDuiRow>& skill, std::function<void()> done);
  /// Is hit once. An opponent answers every other hit with a taunt.
  void heroHurt(const Row<SkillZuDuiRow>& skill, std::function<void()> done = {});

 private:
  std::string chooseAction(int skillID) const;
  void showSkillEffect(const EffectRef& effect);
  void showTalkEffect();

  Side side_;
  int weaponType_;
  HeroFigure& figure_;
};

}  // namespace app
