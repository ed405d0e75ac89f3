#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Portraits/HeroFigure.h"

namespace app {

/// The portrait card of a spouse candidate or a hero. An owner that wants taps calls `onClick`.
class SpouseInfoUnit : public BaseSprite {
 public:
  explicit SpouseInfoUnit(const SpouseInfo& candidate);
  explicit SpouseInfoUnit(const HeroInfo& hero);

  /// The quality of a candidate, 1 to 5.
  static int qualityOf(const SpouseInfo& candidate);

  void setunSelect(bool frameVisible);

 private:
  SpouseInfoUnit(std::string_view name, int armID, int quality, const HeroLooks& looks);

  Layout& view_;
};

}  // namespace app
