/*
 * Dresses the views of several hero cards: name plate, quality frame, masked bust, full figure and
 * duty marks. Plate and frame pass the quality through the same range check, so they agree on odd
 * values. The duty marks compare the hero's onlyID with the manager's line-up and the player's
 * guard slots at the time of the call, so an owner calls them again after a change.
 */
#include "app/Dlgs/Portraits/PortraitParts.h"

#include <algorithm>

#include "app/Common/Constants/HeroTraits.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/Quantities.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Image.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

// Ordered by quality, with quality 1 at index 0.
constexpr std::string_view kNamePlates[kQualities] = {"mzbai", "mzlv", "mzlan", "mzzi", "mzch"};

constexpr double kBustScale = 0.45;
constexpr Vec2 kMaskShift{3, 0};  ///< from the middle of the holder
constexpr Vec2 kFeet{10, -140};   ///< from the middle of its lower edge

// Keeps the plate and frame choice within 1 to kQualities: 0 or 6 becomes 1, so one plate is shown
// whatever the record holds.
int shownQuality(int quality) {
  return quality >= 1 && quality <= kQualities ? quality : 1;
}

}  // namespace

void showNamePlate(Widget& view, std::string_view name, int quality) {
  view.text("mingzitxt").set(name);
  for (int i = 1; i <= kQualities; ++i)
    view.widget(kNamePlates[i - 1]).setVisible(i == shownQuality(quality));
}

void showQualityFrame(Widget& view, std::string_view prefix, int quality) {
  showNumbered(view, prefix, kQualities, shownQuality(quality));
}

HeroFigure& addBust(Node& holder, const HeroLooks& looks) {
  auto mask = make<Image>("GUI/peiouzhezhao.png");
  // The mask is placed before it is moved into the clip. In a holder of 100 by 120 it sits at {53,
  // 60} and the figure at {60, -140}, which puts the feet well below the holder and leaves the
  // upper body in the mask.
  mask->setPosition(holder.size() / 2 + kMaskShift);
  HeroFigure& figure = holder.add<Clip>(std::move(mask)).add<HeroFigure>(looks, kBustScale);
  figure.setPosition(Vec2{holder.size().x / 2, 0} + kFeet);
  return figure;
}

void showHeroStand(Widget& view, const HallHero& hero, const HeroLooks& looks) {
  constexpr double kScale = 0.35;
  constexpr Vec2 kStandsAt{114, 20};
  showNamePlate(view, hero.heroName, hero.pinzhi);
  showQualityFrame(view, "kuang1_", hero.pinzhi);
  view.widget("juese_rongqi").add<HeroFigure>(looks, kScale).setPosition(kStandsAt);
}

void showDefenceMark(Widget& view, const HallHero& hero) {
  // The line-up holds pairs, and the hero's id is the second part of each.
  const auto isThisHero = [&](const auto& place) { return place.second == hero.onlyID; };
  view.widget("fangshou").setVisible(std::ranges::any_of(herodatamgr.vahallaGroup, isThisHero));
}

void showGuardMark(Widget& view, const HallHero& hero) {
  const auto& guards = playerdata.familyGuards;
  const auto guarded =
      std::ranges::find_if(guards, [&](const auto& slot) { return slot.second.vahallaID == hero.onlyID; });
  view.widget("zhanwei").setVisible(guarded != guards.end());
  // The slot is read only after a match, as end() has no entry to read. A hero found in two slots
  // shows the first in the container's order.
  if (guarded != guards.end()) view.text("zhanli2_0").set(eEffect_Attribute_Shou(guarded->first), "守护");
}

}  // namespace app
