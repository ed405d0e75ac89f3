/*
 * Turns hero records into HeroLooks and dresses an animated figure from them. The looksOf family
 * decides what counts as worn, and HeroFigure puts it on: equipment through ChangeEquips, avatars
 * through wearAvatars, both ending in wearAvatar. The order of these two decides which lies on
 * top. worn_ remembers the last looks so that an unchanged set is not put on again.
 */
#include "app/Dlgs/Portraits/HeroFigure.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/HeroTraits.h"
#include "app/Data/HeroRecord.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Hall.h"
#include "platform/animation/Particles.h"

namespace app {

namespace {

constexpr int kBackground = 5;  ///< the `type` of an avatar that stands behind portraits
constexpr int kWeaponParticles = 9000;
constexpr int kParticlesOrder = 121;
constexpr std::string_view kWeaponBone = "texiao";
constexpr std::string_view kWeaponParts[] = {"wuqi", "wuqi_fushou"};

/// The parts that go back to the base skin while nothing covers their position.
struct Clothing {
  int position;
  std::string_view part;
};
constexpr Clothing kClothing[] = {{2, "toushi"}, {3, "yifu"}, {5, "beishi"}};

// A hero without a config row counts as male.
int gendeOf(int heroID) {
  const auto row = config.find<HeroRow>(heroID);
  return row ? row->gende : kMale;
}

std::vector<int> idsOf(const std::vector<std::shared_ptr<WornEquip>>& equips) {
  std::vector<int> ids;
  for (const auto& piece : equips) ids.push_back(piece->equipID);
  return ids;
}

bool isWeapon(int equipID) {
  const auto row = config.find<EquipmentRow>(equipID);
  return row && row->position == kWeaponSlot;
}

}  // namespace

HeroLooks looksOf(const HeroRecord& hero) {
  HeroLooks looks = wornLooksOf(*hero.base);
  looks.defaultWeapon = hero.getDefaultWeapon();
  return looks;
}

HeroLooks looksOf(const HallHero& hero) {
  HeroLooks looks{gendeOf(hero.heroID), hero.avatars, idsOf(hero.equips)};
  const auto row = config.find<HeroRow>(hero.heroID);
  // The default weapon is used only if no worn piece is a weapon. Pieces without an equipment row
  // don't count as one.
  if (row && std::ranges::none_of(looks.equips, isWeapon)) looks.defaultWeapon = row->morenwuqi;
  return looks;
}

HeroLooks wornLooksOf(const HeroInfo& hero) {
  return {gendeOf(hero.heroID), hero.avatars, idsOf(hero.equips)};
}

HeroLooks bareLooksOf(const HeroInfo& hero) {
  return {gendeOf(hero.heroID), hero.avatars};
}

HeroLooks bareLooksOf(const SpouseInfo& spouse) {
  return {spouse.sex, spouse.avatars};
}

HeroFigure::HeroFigure(const HeroLooks& looks, double scale, Glow glow)
    : Figure(playerdata.getModelByGende(looks.gende)), male_(looks.gende == kMale), glow_(glow) {
  setScale(scale);
  setSkin(male_ ? "nan01" : "nv01");
  // What is put on later replaces what the same part had. On a memorial the avatars go first and
  // the equipment covers them; otherwise the avatars go last, after ChangeEquips has reset the
  // uncovered clothing.
  if (looks.memorial) wearAvatars(looks);
  ChangeEquips(looks);
  if (!looks.memorial) wearAvatars(looks);
  play(kIdle, Loop::Forever);
}

void HeroFigure::ChangeEquips(const HeroLooks& looks) {
  // worn_ is empty at first, so the first call always gets past this line. The comparison takes in
  // all fields, avatars included.
  if (worn_ == looks) return;
  worn_ = looks;
  // The old glow has to go first, because addWeaponTexiao does nothing while particles_ is set.
  particles_.remove();
  if (!looks.memorial)
    for (const std::string_view part : kWeaponParts) undress(part);

  std::vector<int> pieces = looks.equips;
  if (looks.defaultWeapon > 0) pieces.push_back(looks.defaultWeapon);
  std::vector<int> covered;
  for (const int equipID : pieces) {
    const auto equipment = config.find<EquipmentRow>(equipID);
    // A piece that lacks its equipment or avatar row is skipped and doesn't count as covering its
    // position. The check also ensures the row that wearAvatar reads.
    if (!equipment || !config.find<AvatarRow>(equipment->model)) continue;
    wearAvatar(equipment->model);
    covered.push_back(equipment->position);
    if (equipment->position == kWeaponSlot) addWeaponTexiao(equipment->quality);
  }

  if (looks.memorial) return;
  // If only position 3 is covered, yifu stays on while toushi and beishi are taken off.
  for (const Clothing& clothing : kClothing)
    if (!std::ranges::count(covered, clothing.position)) undress(clothing.part);
}

// The id must have an avatar row, as it is read without a check; both callers look it up first.
void HeroFigure::wearAvatar(int avatarID) {
  const auto avatar = config.find<AvatarRow>(avatarID);
  // A woman's figure takes name2 where it is filled in and falls back to name.
  const Pieces& skins = !male_ && !avatar->name2.empty() ? avatar->name2 : avatar->name;
  dress(avatar->bujian.nth(1), skins.nth(1));
}

void HeroFigure::wearAvatars(const HeroLooks& looks) {
  for (const int avatarID : looks.avatars) {
    const auto avatar = config.find<AvatarRow>(avatarID);
    if (avatar && (looks.memorial || avatar->type != kBackground)) wearAvatar(avatarID);
  }
}

void HeroFigure::addWeaponTexiao(int quality) {
  // Gives a figure at most one glow: a second weapon finds particles_ set and adds none. Quality 1
  // and below have no glow, nor does a model without the bone to hang it on.
  if (glow_ == Glow::Off || particles_ || quality <= 1 || !bone(kWeaponBone)) return;
  Particles& particles =
      adopt(make<Particles>(config.find<ImageRow>(kWeaponParticles)->path), kParticlesOrder);
  particles.follow(*this, kWeaponBone);
  particles_ = particles.setName("weaponGlow");
}

}  // namespace app
