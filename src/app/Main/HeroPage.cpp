/*
 * Shows the current hero through two separate followers: one replaces the figure when the hero's
 * looks change, the other fills in the name and numbers. Kept apart, a change in the numbers alone
 * does not rebuild the figure. Without a current hero the figure is taken away, while the numbers
 * are left as they were.
 */
#include "app/Main/HeroPage.h"

#include <cstdlib>
#include <optional>

#include "app/Base/Follow.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kFigureScale = 0.7;

std::optional<HeroLooks> looksOfCurrentHero() {
  const auto hero = herodatamgr.currentHero();
  return hero ? std::optional(looksOf(*hero)) : std::nullopt;
}

}  // namespace

HeroPage::HeroPage() : view_(add<Layout>("ui/main_2UI.json")) {
  view_.center();
  follow(*this, looksOfCurrentHero, [this](const std::optional<HeroLooks>& looks) {
    // Removed before the check, so that no old figure stays when there is no hero.
    heroDisplay_.remove();
    if (!looks) return;
    heroDisplay_ = view_.panel("juese").add<HeroFigure>(*looks, kFigureScale);
    heroDisplay_->dock({0.5, 0}).setOrder(-1);
  });
  follow(*this, [this] { showNumbers(); });
}

void HeroPage::showNumbers() {
  const auto hero = herodatamgr.currentHero();
  if (!hero) return;
  const int hitPoints = std::abs(hero->getMaxHp());
  const int attackType = hero->GetAttackType();
  showNamePlate(view_, hero->base->heroName, hero->base->pinzhi);
  showAttackType(view_, attackType);
  // The maximum stands on both sides, so a hero with 80 reads 80/80.
  view_.text("hpTxt").set(hitPoints, "/", hitPoints);
  view_.text("zhiTxt").set(hero->getHurtValByType(attackType));
  view_.text("hdmaxTxt").set(std::abs(hero->getMaxHudunNum()));
  view_.text("moliTxt").set(std::abs(hero->getToatl_yuansuHurt()));
  view_.text("fanjiTxt").set(std::abs(hero->getToatl_fanjiHurt()));
}

}  // namespace app
