/*
 * Draws the short-lived effects, marks, names and numbers of a monster, mostly as children of this
 * node; the mark of a struck cell goes on the monster itself. A strike of the hero enters through
 * monsterShowHurtImg(), which picks the marks, sets off the hero's skills for a critical hit and
 * hands the amounts on to the numbers. Marks, names and numbers pass through comeForward(), whose
 * single timer in words_ decides how long showWords() holds and when the monster is ordered again.
 */
#include "app/Battle/Monster/MonsterPopups.h"

#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/Passives.h"
#include "app/Battle/UI/PopupLooks.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Media/Visuals.h"
#include "app/Network/messages/Fight.h"

namespace app {

namespace {

constexpr int kLowHpEffect = dbEID::ID_7526;
constexpr int kHitCellOrder = 19;  ///< in the monster: just below its head display
constexpr int kEffectOrder = 70;
constexpr int kNumberOrder = 80;
constexpr int kBlowOrder = 500;
constexpr int kNameOrder = 1000;
constexpr int kMarkOrder = 1001;

// `isKezhi` of a strike.
constexpr int kWeakToIt = 1;
constexpr int kStrongAgainstIt = 2;

constexpr double kHpAfterArmor = 0.2;  ///< between the two numbers of one strike
constexpr double kWordsStay = 1.4;     ///< a little longer than the slowest of them
constexpr int kFirstElementalType = 4;

/// How a number comes and goes.
struct Rise {
  double startY;
  double peakScale;
  double restScale;
  double height;
  double fadingHeight;
};
constexpr Rise kHpRise{38, 1.5, 0.8, 40, 15};
constexpr Rise kArmorRise{30, 1.8, 1, 64, 30};

// The steps last 1.3 seconds together (0.2 + 3 x 0.1 + 0.6 + 0.2). That must stay below
// kWordsStay, or the monster drops back while its number still shows. With kHpRise a number starts
// at 38, rises by 40 and fades over 15 more, so it ends at 93.
void addNumber(Node& place, int change, std::string_view strip, const Rise& rise) {
  place.adopt(makeChangeNumber(strip, change), kNumberOrder)
      .setPosition({0, rise.startY})
      .setScale(0.1)
      .run(sequence(delay(0.2), scaleTo(0.1, rise.peakScale), delay(0.1), scaleTo(0.1, rise.restScale),
                    moveBy(0.6, {0, rise.height}),
                    together(moveBy(0.2, {0, rise.fadingHeight}), fadeOut(0.2)), removeSelf()));
}

}  // namespace

MonsterPopups::MonsterPopups(Monster& monster) : monster_(monster) {
  setName("popups");
}

void MonsterPopups::showEffect(const EffectRef& effect) {
  if (effect) playEffect(*this, effect, {.order = kBlowOrder, .scale = 1.3});
}

void MonsterPopups::addEffectOnMonster(int effectId) {
  if (effectId != 0) playEffect(*this, effectId, {.order = kEffectOrder});
}

void MonsterPopups::addKBEffectOnMonster() {
  // This effect loops forever and does not remove itself, so the former one has to go first;
  // otherwise repeated calls would stack them.
  lowHpMark_.remove();
  lowHpMark_ =
      addEffect(*this, kLowHpEffect, {.order = kEffectOrder, .loop = Loop::Forever}).setName("lowHp");
}

void MonsterPopups::addHitAoePos() {
  // Blows that follow within the 0.3 seconds of a mark share it instead of piling up pictures.
  if (hitMark_) return;
  hitMark_ = monster_.add<Image>(monster_.IsBoss() ? "ui/explorecommon/b4.png" : "ui/explorecommon/b1.png");
  hitMark_->setOrder(kHitCellOrder).run(sequence(delay(0.3), removeSelf()));
}

// A miss, a dodge and an immunity each show their one mark and end the method, in this order of
// precedence. The later marks can appear together, for example a weakness and a critical hit.
void MonsterPopups::monsterShowHurtImg(const SpellInfo& strike) {
  if (strike.isHit != 1) return AddEffectOnMonsterIcon("weimingzhong");
  if (strike.isShan == BlowLuck::ByChance) return AddEffectOnMonsterIcon("shanbi");
  if (strike.skillAddBuffID == BuffId::Immune) return AddEffectOnMonsterIcon("mianyi");

  if (strike.isKezhi == kWeakToIt) AddEffectOnMonsterIcon("beikezhi");
  if (strike.isKezhi == kStrongAgainstIt) AddEffectOnMonsterIcon("kezhi");
  if (strike.isCrit > 0) AddEffectOnMonsterIcon(strike.isDikang == 0 ? "baoji" : "baojidikang");
  // A critical hit that was resisted gets its own mark above but does not set off the hero's
  // skills.
  if (strike.isCrit > 0 && strike.isDikang == 0)
    monster_.runParts().heroEffects->CheckSkillByType(
        Passive_Skill_Type::Skill_Condition_Under_BaoAttack_Type);
  // Without a change of hit points the marks are all that shows: no number follows, and no payment
  // for the hit.
  if (strike.hurtVal == 0) return;
  monsterHurtImg(strike);
  checkSkill_GiveMoney(monster_);
}

void MonsterPopups::monsterBeiYazhi() {
  AddEffectOnMonsterIcon("yazhi");
}

void MonsterPopups::showBuffName(int imageId) {
  if (Node* name = addBuffName(imageId))
    name->setScale(kStampStartScale).run(sequence(stampMotion(1, 3), removeSelf()));
}

void MonsterPopups::showBuffNameMove(int imageId) {
  if (Node* name = addBuffName(imageId)) name->run(sequence(burstMotion(), removeSelf()));
}

void MonsterPopups::showSpellSkillName(int imageId) {
  if (Node* name = addName(imageId))
    name->setScale(0.2).run(
        sequence(scaleTo(0.1, 1.5), scaleTo(0.1, 1), delay(0.8), fadeOut(0.2), removeSelf()));
}

// Losses of type 0 to 3 use the digits "wuligongji", those from 4 on "yuansugongji"; a gain
// ignores the type. A change of 0 draws no number but still brings the monster forward.
void MonsterPopups::hpNumShowImg(int change, int attType) {
  comeForward();
  if (change > 0) addNumber(*this, change, "jia", kHpRise);
  if (change < 0)
    addNumber(*this, change, attType < kFirstElementalType ? "wuligongji" : "yuansugongji", kHpRise);
}

void MonsterPopups::armorNumShowImg(int change) {
  comeForward();
  if (change != 0) addNumber(*this, change, change > 0 ? "hudun1" : "hudun2", kArmorRise);
}

// Each new word restarts the full 1.4 seconds, so the last one decides when the monster goes back.
// In both places words_ is changed before updateOrder(), so that showWords() already gives the new
// answer when the order is worked out.
void MonsterPopups::comeForward() {
  words_.stop();
  words_ = after(kWordsStay, [this] {
    words_ = {};
    monster_.updateOrder();
  });
  monster_.updateOrder();
}

void MonsterPopups::AddEffectOnMonsterIcon(std::string_view animation) {
  comeForward();
  playEffect(*this, EffectId::HitMark, {.clip = animation, .at = Vec2{0, -4}, .order = kMarkOrder}, {})
      .setName(std::string(animation));
}

// A loss of armour is negative. With armorHurt -5 and hurtVal -12 the armour number starts at once
// and the other 0.2 seconds later, so that they do not cover each other. The strike is captured by
// value because the caller's reference may be gone by then.
void MonsterPopups::monsterHurtImg(const SpellInfo& strike) {
  if (strike.armorHurt >= 0) return hpNumShowImg(strike.hurtVal, strike.attType);
  armorNumShowImg(strike.armorHurt);
  after(kHpAfterArmor, [this, strike] { hpNumShowImg(strike.hurtVal, strike.attType); });
}

// Returns null for an id without a row, and then leaves the monster's order alone; callers must
// test the result before they animate it.
Node* MonsterPopups::addName(int imageId) {
  const auto image = config.find<ImageRow>(imageId);
  if (image) comeForward();
  return image ? &addPicture(*this, image, kNameOrder).setName(concat("name", imageId)) : nullptr;
}

Node* MonsterPopups::addBuffName(int imageId) {
  Node* name = addName(imageId);
  if (name) name->setAnchor({0.5, 0}).setPosition({0, monster_.IsBoss() ? 0.0 : 15.0});
  return name;
}

}  // namespace app
