/*
 * Builds a hero's card once, in the constructor, from the name, quality, profession and two choice
 * rows of the record passed in. The full figure is a separate step that reads the current hero
 * from the manager instead.
 */
#include "app/Dlgs/Portraits/HeroUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/Lists.h"
#include "app/Dlgs/Portraits/PortraitParts.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

// Kinds other than 1 and 2 all get the caster's icon.
int iconOfProfessionKind(int kind) {
  constexpr int kFighter = 859, kDefender = 860, kCaster = 861;
  return kind == 1 ? kFighter : kind == 2 ? kDefender : kCaster;
}

}  // namespace

HeroUnit::HeroUnit(const HeroInfo& hero) : view_(addLayout("ui/daxingxiangUI.json")) {
  showNamePlate(view_, hero.heroName, hero.pinzhi);
  showQualityFrame(view_, "kuang1_", hero.pinzhi);
  if (const auto profession = config.find<ArmRow>(hero.heroArm))
    showPicture(view_.panel("pianxiang1"), iconOfProfessionKind(profession->leixing));
  // The counter moves on with the holder even if a row is missing, so the first choice stays with
  // "xingzuo" and the second with "xuexing".
  for (int choice = 1; const std::string_view holder : {"xingzuo", "xuexing"}) {
    if (const auto row = config.find<ChuangjianRow>(entry(hero.xingzuoXues, choice++)))
      showPicture(view_.panel(holder), row->image);
  }
}

HeroFigure* HeroUnit::createHeroAvarta(double scale) {
  const auto hero = herodatamgr.currentHero();
  if (!hero) return nullptr;
  // The panel holds the figure and the caller gets a plain pointer to it. Each call adds another
  // figure.
  HeroFigure& figure = view_.panel("moxing1").add<HeroFigure>(looksOf(*hero), scale, HeroFigure::Glow::On);
  figure.dock({0.5, 0});
  return &figure;
}

}  // namespace app
