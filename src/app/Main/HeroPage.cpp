#include "app/Main/HeroPage.h"

#include <cstdlib>

#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Guardians.h"
#include "app/Network/messages/Profession.h"
#include "platform/widgets/Text.h"

namespace app {

constexpr double kFigureScale = 0.7;

HeroPage::HeroPage() : view_(add<Layout>("ui/main_2UI.json")) {
  view_.center();
  DisplayRole();
}

void HeroPage::addCommand() {
  listenToAny<HeroList, AppearanceChanged>([this] { DisplayRole(); });
  listenToAny<HeroRecordChanged, HeroEquipsChanged, InheritedAttrsChanged, HeroBasicAttrsChanged,
              GrowthPointsChanged, ProfessionChanged, ProfessionEquips, GuardiansAndHallAttrs>(
      [this] { showNumbers(); });
}

void HeroPage::DisplayRole() {
  const auto hero = herodatamgr.currentHero();
  if (!hero) return;
  showNumbers();
  heroDisplay_.remove();
  heroDisplay_ = view_.panel("juese").add<HeroFigure>(looksOf(*hero), kFigureScale);
  heroDisplay_->dock({0.5, 0}).setOrder(-1);
}

void HeroPage::showNumbers() {
  const auto hero = herodatamgr.currentHero();
  if (!hero) return;
  const int hitPoints = std::abs(hero->getMaxHp());
  const int attackType = hero->GetAttackType();
  showNamePlate(view_, hero->base->heroName, hero->base->pinzhi);
  showAttackType(view_, attackType);
  view_.text("hpTxt").set(hitPoints, "/", hitPoints);
  view_.text("zhiTxt").set(hero->getHurtValByType(attackType));
  view_.text("hdmaxTxt").set(std::abs(hero->getMaxHudunNum()));
  view_.text("moliTxt").set(std::abs(hero->getToatl_yuansuHurt()));
  view_.text("fanjiTxt").set(std::abs(hero->getToatl_fanjiHurt()));
}

void HeroPage::ChangeEquips() {
  const auto hero = herodatamgr.currentHero();
  if (hero && heroDisplay_) heroDisplay_->ChangeEquips(looksOf(*hero));
}

}  // namespace app
