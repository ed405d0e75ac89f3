/*
 * Builds a hero's figure by dressing a model of his gender: first his equipment, then the default
 * weapon, then his avatars. Each piece passes through wear(), which looks it up in the avatar
 * table. A piece missing from the tables is left out, and the figure is still returned.
 */
#include "app/Main/HeroFigure.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"

namespace app {

namespace {

constexpr int kMale = 1;
constexpr int kBackground = 5;  ///< the `type` of a look that stands behind portraits

void wear(Figure& figure, int gende, int avatarID) {
  const auto look = config.getAvatar(avatarID);
  if (!look || look->type == kBackground) return;
  // name2 serves figures that are not male, but only where it is filled in; otherwise they wear
  // name too.
  const Texts& skins = gende != kMale && !look->name2.empty() ? look->name2 : look->name;
  figure.dress(look->bujian.nth(1), skins.nth(1));
}

}  // namespace

NodePtr<Figure> makeHeroFigure(const HeroData& hero) {
  const auto row = config.getHero(hero.base->heroID);
  // A hero without a row counts as male, which decides the model, the skin and the names used in
  // wear().
  const int gende = row ? int(row->gende) : kMale;
  auto figure = make<Figure>(playerdata.getModelByGende(gende));
  figure->setSkin(gende == kMale ? "nan01" : "nv01");

  const auto wearEquipment = [&](int equipID) {
    if (const auto equipment = config.getEquipment(equipID)) wear(*figure, gende, equipment->model);
  };
  for (const auto& worn : hero.base->equips) wearEquipment(worn->equipID);
  wearEquipment(hero.getDefaultWeapon());
  for (int avatarID : hero.base->avatars) wear(*figure, gende, avatarID);
  figure->play("daiji", Loop::Forever);
  return figure;
}

}  // namespace app
