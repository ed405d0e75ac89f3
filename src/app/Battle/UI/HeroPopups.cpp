/*
 * Looks up skills, buffs and bloodline entries in the config sheets and shows their pictures and
 * effects on the adventure screen. Skill banners hang in the bottom panel, while the pictures over
 * the figure go through popUp(), which adds the removal to the motion it is given. Two things are
 * remembered between calls: the banners by skill id, so that a new one can push the others up, and
 * the last icon effect, so that the next can replace it.
 */
#include "app/Battle/UI/HeroPopups.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/UI/PopupLooks.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/Colors.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Styles.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr double kBannerStep = 60;
constexpr double kBannerIconWidth = 44;
constexpr Vec2 kBannerIconPlace{-112, 0};
constexpr Vec2 kBannerNamePlace{20, 0};
constexpr int kSkillTypes = 3;  ///< active, passive, triggered: each has a floor of its own

constexpr int kFullScreenEffects[] = {7101, 7102, 7104, 7106};
constexpr int kEffectBeforeHero = 3501;
constexpr int kEffectBehindHero = 3503;

constexpr int kBannerEffect = dbEID::ID_5008;
constexpr int kBossEntranceEffect = dbEID::ID_77;
constexpr int kBossSound = 156;
constexpr Vec2 kBossEntrancePlace{360, 640};  ///< on the board
constexpr int kBossEntranceOrder = 10;

// In the frame of the figure.
constexpr Vec2 kPopUpPlace{90, 125};
constexpr Vec2 kOverHead{90, 170};
constexpr int kBehindFigure = 0;  ///< so that no effect hides what he does
constexpr int kOverFigure = 1000;
constexpr double kPopUpScale = 1.3;
constexpr Color kImmunityInk{24, 72, 20};

/// Where a skill's effect stands in the hero's box.
Vec2 placeInHeroBox(int effectID) {
  if (effectID == kEffectBeforeHero) return {71, 70};
  if (effectID == kEffectBehindHero) return {-34, 70};
  return {52, 0};
}

// The clips stand in the order of HitMark, whose value is the index: CritResisted is 3 and gives
// "baojidikang". A new mark needs its clip at the same position, or the index runs past the array.
std::string_view clipOf(HitMark mark) {
  constexpr std::string_view kClips[] = {"weimingzhong", "shanbi", "baoji", "baojidikang"};
  return kClips[size_t(mark)];
}

void fillBanner(Node& banner, const SkillRow& skill) {
  Node& face = banner.add<Node>();
  // A type outside 1 to 3 gets no floor; type 2 loads "explorecommon/diban2.png".
  if (skill.type >= 1 && skill.type <= kSkillTypes)
    face.add<Image>(concat("explorecommon/diban", int(skill.type), ".png"));
  addPicture(face, skill.pictureID).fitWidth(kBannerIconWidth).setPosition(kBannerIconPlace);
  addPicture(face, skill.nameImg).setPosition(kBannerNamePlace);
  // The face alone fades. It is gone after 1.5 + 0.4 = 1.9 seconds, just before the banner removes
  // itself at 2. The effect hangs on the banner and so doesn't fade with the face.
  face.run(sequence(delay(1.5), fadeOut(0.4)));
  playEffect(banner, kBannerEffect, {.order = -1});
}

}  // namespace

HeroPopups::HeroPopups(RunParts& run) : RunPart(run, "heroPopups") {}

Node& HeroPopups::figureFrame() const {
  return run_.ui->centre().widget("juese");
}

void HeroPopups::ShowSpellSkillName(int skillID) {
  const auto skill = config.find<SkillRow>(skillID);
  if (skillID == 0 || !skill) return;
  // A skill that is cast again loses its old banner, and one without a banner gets an empty entry
  // here. The next line drops the empty handles, also those of banners whose two seconds are over,
  // so that the loop after it meets live nodes alone.
  banners_[skillID].remove();
  std::erase_if(banners_, [](const auto& entry) { return !entry.second; });
  // Frees the lowest place before the new banner takes it. After two further skills the first
  // banner stands 2 * 60 = 120 higher.
  for (const auto& [id, older] : banners_) older->run(moveBy(0.1, {0, kBannerStep}));

  Layout& bottom = run_.ui->bottom();
  Node& banner = bottom.add<Node>().setName("skillBanner").setTag(skillID);
  banner.setPosition(bottom.placeOf(bottom.widget("jinengming1")));
  fillBanner(banner, *skill);
  banner.run(sequence(delay(2), removeSelf()));
  banners_[skillID] = banner;
}

void HeroPopups::showSkillEffect(const EffectRef& effect) {
  if (!effect) return showSkillEffect({Whole(EffectId::Impact), "jizhong"});
  if (std::ranges::count(kFullScreenEffects, int(effect.id)) > 0) {
    Layout& bottom = run_.ui->bottom();
    playEffect(bottom, effect, {.at = bottom.placeOf(*run_.ui)});
  } else {
    // The place is known in the hero's box, but the effect becomes a child of the figure's frame,
    // so the point goes from one to the other through screen coordinates. Effect 3503, for
    // example, starts from (-34, 70) in the box.
    const Vec2 onScreen = run_.ui->centre().widget("StartBox").toScreen(placeInHeroBox(effect.id));
    playEffect(figureFrame(), effect, {.at = figureFrame().fromScreen(onScreen), .order = kBehindFigure});
  }
}

void HeroPopups::PlayBossEnterEffect() {
  soundhelper.simplePlayEffect(kBossSound);
  playEffect(*run_.ui, kBossEntranceEffect,
             {.at = getUIPosByPosition(kBossEntrancePlace), .order = kBossEntranceOrder});
}

// Shows one picture over the figure and removes it once `motion` is over, so a motion without an
// end would leave it standing. Earlier pictures are not cleared, so several can overlap.
void HeroPopups::popUp(int imageID, double scale, Action motion) {
  if (!config.find<ImageRow>(imageID)) return;
  Node& picture = addPicture(figureFrame(), imageID, kOverFigure).setName("heroPopUp").setTag(imageID);
  picture.setPosition(kPopUpPlace).setScale(scale).run(sequence(std::move(motion), removeSelf()));
}

void HeroPopups::ShowReturnName(int skillID) {
  if (const auto skill = config.find<SkillRow>(skillID))
    popUp(skill->nameImg, kStampStartScale, stampMotion(kPopUpScale, 20));
}

void HeroPopups::showCiTiaoEffect(int entryID) {
  const auto entry = config.find<XueMaiCTRow>(entryID);
  if (!entry) return;
  // The icon grows from 0.3 to 1.3 instead of shrinking like a stamped name. The rise of 0.8
  // seconds outlasts the paling of 0.6, so it is removed after 0.1 + 0.6 + 0.8 = 1.5 seconds.
  popUp(entry->picID, 0.3,
        sequence(scaleTo(0.1, kPopUpScale), delay(0.6), together(moveBy(0.8, {0, 130}), pale(0.6))));
}

void HeroPopups::showBuffExeEffect(int buffID) {
  const auto buff = config.find<SkBuffRow>(buffID);
  if (!buff) return;
  // burstMotion() leaves the scale alone, so the picture has to start at its final size.
  popUp(buff->effect2, kPopUpScale, burstMotion());
}

// Takes the id of the picture itself, not of the buff; popUp() drops an id that has no row.
void HeroPopups::showBuffNameEffect(int imageID) {
  popUp(imageID, kStampStartScale, stampMotion(kPopUpScale, 3));
}

void HeroPopups::heroShowIconEffect(int effectID) {
  // Overwriting the handle alone would leave the former effect playing with nothing here to reach
  // it.
  heroShowDisplay_.remove();
  heroShowDisplay_ = playEffect(figureFrame(), effectID, {.order = kBehindFigure}, {});
}

void HeroPopups::showHealing() {
  playEffect(figureFrame(), EffectId::Healing, {.at = kPopUpPlace, .order = kOverFigure});
}

void HeroPopups::showHitMark(HitMark mark) {
  const EffectOptions overHead{.clip = clipOf(mark), .at = kOverHead, .order = kOverFigure};
  playEffect(figureFrame(), EffectId::HitMark, overHead, {}).setName(std::string(clipOf(mark)));
}

void HeroPopups::showImmunity() {
  // A copy of the style, so the changes below touch this label alone.
  TextStyle style = textStyle("light");
  style.size = 30;
  style.color = kImmunityInk;
  style.outline = COLOR::GREEN;
  Text& label = figureFrame().adopt(make<Text>("伤害免疫", style), kOverFigure);
  label.setPosition(kOverHead).setName("immunity");
  label.run(sequence(delay(0.6), moveBy(0.3, {0, 50}, Ease::SineOut), removeSelf()));
}

}  // namespace app
