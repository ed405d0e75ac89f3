#pragma once
#include "app/app.h"
#include "platform/animation/Figure.h"

namespace app {

class HeroData;

/// A hero as he looks: his own features, and what he wears. He stands idle.
NodePtr<Figure> makeHeroFigure(const HeroData& hero);

}  // namespace app
