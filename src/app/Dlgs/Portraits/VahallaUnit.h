#pragma once
#include <memory>
#include <optional>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Portraits/HeroFigure.h"

namespace app {

/// The card of a hall hero in a grid, with marks for his duties. Its owner calls `onTap`.
class VahallaUnit : public BaseSprite {
 public:
  /// Shows his power, or an attribute as `HeroDataMgr::getVahallaTheArrVal` numbers them.
  explicit VahallaUnit(std::shared_ptr<HallHero> hero, std::optional<int> arrID = {});

  const std::shared_ptr<HallHero>& vahallaInfo() const { return hero_; }
  /// Takes a newer record of the hero: shows its number and equipment.
  void UpdateInfo(std::shared_ptr<HallHero> hero);

  void setunSelect(bool frameVisible);
  void setOkSelect(bool chosen);
  /// Shows whether he stands in the defence line-up now.
  void updateVahalla();
  /// Hides the marks of defence and guard, as the line-up screens do.
  void setVahalla();

 private:
  void showNumber();

  std::shared_ptr<HallHero> hero_;
  std::optional<int> arrID_;
  Layout& view_;
  HeroFigure& figure_;
};

}  // namespace app
