#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct HallHero;

/// The card of a family guardian. What he is worth in a slot is `HeroDataMgr::getVahallaTheArrVal`.
class GuardUnit : public BaseSprite {
 public:
  explicit GuardUnit(const HallHero& guardian);
};

}  // namespace app
