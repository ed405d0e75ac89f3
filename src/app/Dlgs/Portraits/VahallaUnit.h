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
  /// Shows the hero's number, equipment and duties as the records have them now. One who has left the hall
  /// stays as he was.
  void updateVahalla();

  void setunSelect(bool frameVisible);
  void setOkSelect(bool chosen);
  /// Hides the marks of defence and guard for good, as the line-up screens do.
  void setVahalla();

 private:
  std::shared_ptr<HallHero> hero_;
  std::optional<int> arrID_;
  bool showsDuties_ = true;
  Layout& view_;
  HeroFigure& figure_;
};

}  // namespace app
