#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Portraits/HeroFigure.h"

namespace app {

/// The large card of a hero, with his kind of profession, constellation and blood type. No screen opens it.
class HeroUnit : public BaseSprite {
 public:
  explicit HeroUnit(const HeroInfo& hero);

  /// Adds the figure of the current hero, whoever the card names. Nothing while there is none.
  HeroFigure* createHeroAvarta(double scale);

 private:
  Layout& view_;
};

}  // namespace app
