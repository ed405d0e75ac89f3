/*
 * Plays the attacks and hurts of a small hall figure, with their effects and now and then a taunt.
 * An attack picks its action from the skill and the weapon type, which is worked out once in the
 * constructor. Body action and effect start together, but the caller's callback hangs on the body
 * action alone.
 */
#include "app/Dlgs/Portraits/VahallaModel.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroRecord.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "platform/base/Random.h"

namespace app {

namespace {

constexpr double kScale = 0.2;
constexpr char kPlainAttack[] = "gongji_zhang_03";
constexpr Vec2 kEffectPlace{0, 35};
constexpr int kEffectOrder = 5;
constexpr int kFirstTaunt = 481, kLastTaunt = 487;
constexpr Vec2 kTauntPlace{0, 50};
constexpr int kTauntOrder = 30;

/// The kind of the first weapon that he wears, or of his default weapon.
int getDefaultWeaponPosition(HeroLooks looks) {
  // The default weapon goes last in this by-value copy, so it counts only if no worn item is a
  // weapon. With no weapon row at all the result is 0.
  looks.equips.push_back(looks.defaultWeapon);
  for (const int equipID : looks.equips) {
    const auto row = config.find<EquipmentRow>(equipID);
    if (row && row->position == kWeaponSlot) return row->position2;
  }
  return 0;
}

}  // namespace

VahallaModel::VahallaModel(const HallHero& hero, Side side)
    : side_(side),
      weaponType_(getDefaultWeaponPosition(looksOf(hero))),
      figure_(add<HeroFigure>(looksOf(hero), kScale)) {}

void VahallaModel::heroBattle(const Row<SkillZuDuiRow>& skill, std::function<void()> done) {
  // A caller that chains its next step on the callback would stall without this call. The callback
  // itself may be empty.
  if (!skill) {
    if (done) done();
    return;
  }
  if (skill->sound > 0) soundhelper.simplePlayEffect(skill->sound);
  figure_.playThen(chooseAction(skill->skillID), HeroFigure::kIdle, std::move(done));
  showSkillEffect(skill->effectid1T);
}

void VahallaModel::heroHurt(const Row<SkillZuDuiRow>& skill, std::function<void()> done) {
  figure_.playThen("shoushang", HeroFigure::kIdle, std::move(done));
  // Without a skill the empty reference makes showSkillEffect fall back to the plain impact.
  showSkillEffect(skill ? skill->effectid2T : EffectRef{});
  // The side is tested first, so an own figure draws no number. Each hit on an opponent is an even
  // chance of its own, so two taunts may follow each other.
  if (side_ == Side::Opponent && random(1, 2) == 2) showTalkEffect();
}

std::string VahallaModel::chooseAction(int skillID) const {
  const auto row = config.find<SkillActionRow>(skillID);
  // A skill without a row, or with no actions for this weapon type, falls back to the plain
  // attack. This also keeps the range of the draw below from being empty.
  if (!row || row->acTable.nth(weaponType_).empty()) return kPlainAttack;
  const Pieces& actions = row->acTable.nth(weaponType_);
  return actions.nth(random(1, actions.size()));
}

void VahallaModel::showSkillEffect(const EffectRef& effect) {
  const std::string_view clip = effect ? std::string_view(effect.name) : "jizhong";
  playEffect(*this, effect ? int(effect.id) : EffectId::Impact,
             {.clip = clip, .at = kEffectPlace, .order = kEffectOrder}, {});
}

void VahallaModel::showTalkEffect() {
  Node& bubble = adopt(make<Node>(), kTauntOrder);
  // On a mirrored figure the words must still read from the left.
  const bool mirrored = scale().x < 0;
  // The picture's own flip cancels that of the figure. The anchor changes with it: flipped around
  // its right edge, a picture 100 wide still covers 0 to 100 in the bubble, as an unflipped one
  // does.
  addPicture(bubble, random(kFirstTaunt, kLastTaunt))
      .setAnchor({mirrored ? 1.0 : 0.0, 0})
      .setScale({mirrored ? -1.0 : 1.0, 1})
      .setPosition({});
  bubble.setName("taunt").setPosition(kTauntPlace).setScale(2);
  // The bubble shrinks from double size to normal in 0.1 seconds, stays for 2 and removes itself,
  // so nobody has to keep track of it.
  bubble.run(sequence(scaleTo(0.1, 1), delay(2), removeSelf()));
}

}  // namespace app
