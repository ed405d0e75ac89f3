/*
 * Draws the hero's numbers in the centre and bottom layouts of the run. Hit points, shield and
 * attack values are redrawn whenever the followed hero changes, while experience and energy wait
 * for an explicit call. The panel remembers the level and experience it last drew, so it can tell
 * a late redraw and a level-up from a plain refresh. The gains of a level are stored when the
 * server reports them and float only after the level-up effect has ended.
 */
#include "app/Battle/UI/StatusPanel.h"

#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"
#include "app/Data/Quantities.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Network/messages/Hero.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kTopLevel = 80;
constexpr int kEnergyEffect = dbEID::ID_271;
constexpr int kEnergyPulseEffect = dbEID::ID_272;
constexpr int kExperienceEffect = dbEID::ID_99;
constexpr int kLevelUpEffect = dbEID::ID_98;
constexpr int kWarningEffect = dbEID::ID_105;
constexpr int kEffectOrder = 300;
constexpr int kWarningOrder = 1000;
constexpr int kEnergyPulseOrder = 10;
constexpr Vec2 kEnergyCentre{39, 39};
constexpr double kGainInterval = 0.3;

/// What a mushroom can raise.
constexpr struct MushroomGain {
  FeedingGain getType;
  std::string_view name;
} kMushroomGains[] = {
    {FeedingGain::Attack, "攻击"}, {FeedingGain::Shield, "护盾上限"}, {FeedingGain::Magic, "魔力"}};

void showShare(Bar& bar, Text& text, int current, int maximum) {
  // 30 of 120 fills a quarter of the bar. A maximum of 0 leaves the bar empty instead of dividing
  // by zero.
  text.set(current, "/", maximum);
  bar.setPercent(maximum > 0 ? current * 100.0 / maximum : 0);
}

}  // namespace

StatusPanel::StatusPanel(RunParts& run)
    : RunPart(run, "status"),
      nengliangEffect_(
          addEffect(run.ui->bottom().panel("nengliang"), kEnergyEffect, {.clip = "wu", .at = kEnergyCentre})),
      shownLevel_(run.ui->CurHero().base->curLevel) {
  run.ui->followHero(*this, [this](const HeroData& hero) { UpdateBasePlane(hero); });
  listen<LevelUpGains>([this](const LevelUpGains& push) { addAttris_ = push.addAttris; });
}

void StatusPanel::enterRoom() {
  // Entering a room is no gain, so the energy is redrawn without its pulse.
  updateNengLiang(false);
  checkWarnIng();
  // Experience that had not left the last room never flies to its bar.
  const HeroInfo& hero = *run_.ui->CurHero().base;
  if (hero.curLevel != shownLevel_ || hero.curExp != shownExp_) update_ExpPer();
}

void StatusPanel::UpdateBasePlane(const HeroData& hero) {
  Layout& view = run_.ui->centre();
  view.text("shuzhi1").set(hero.getToatl_att());
  view.text("shuzhi2").set(hero.getToatl_yuansuHurt());
  view.text("shuzhi12").set(hero.getToatl_fanjiHurt());
  showShare(view.bar("huduntiao"), view.text("hdTxt"), hero.base->huDun, hero.getMaxHudunNum());
  showShare(view.bar("hptiao"), view.text("hpTxt"), hero.base->curHP, hero.getMaxHp());
}

void StatusPanel::update_ExpPer() {
  const HeroInfo& hero = *run_.ui->CurHero().base;
  Layout& view = run_.ui->bottom();
  // The level shown is one above the stored one and stops at 80: 0 shows 1, 79 shows 80, and so
  // does a stored 80.
  const int level = std::min(hero.curLevel, kTopLevel - 1) + 1;
  const auto row = config.find<MainRow>(level);
  view.text("lv_shu").set(level);
  // Without a row for the level the maximum is 0, which leaves the bar empty.
  showShare(view.bar("exptiao"), view.text("lv_shu_0"), hero.curExp, row ? row->clevelexp : 0);
  playEffect(view.panel("exp"), kExperienceEffect, {.at = Vec2{360, 0}, .order = kEffectOrder});
  shownExp_ = hero.curExp;
  // Stores the new level while comparing the old one. From 4 to 5 the effect plays once and the
  // next call finds 5 against 5; a jump of several levels also plays it once.
  if (std::exchange(shownLevel_, hero.curLevel) < hero.curLevel) playUpLevelEffect();
}

void StatusPanel::updateNengLiang(bool bChange) {
  const int energy = playerdata.countInfo.roomCountInfo.energyNum;
  Layout& view = run_.ui->bottom();
  Text& count = view.text("nengliangshu");
  count.set(energy, "/", run_.ui->CurHero().getMaxNengLiang());
  nengliangEffect_->play(energy > 0 ? "chixu" : "wu");
  if (!bChange) return;
  playEffect(view.panel("nengliang"), kEnergyPulseEffect, {.at = kEnergyCentre, .order = kEnergyPulseOrder});
  // Ends a pulse that still runs, so two never scale the number at the same time.
  count.stopActions();
  // Jumps to one and a half times its size, stays so for 0.3 seconds, then shrinks back within
  // 0.1.
  count.setScale(1.5).run(sequence(delay(0.3), scaleTo(0.1, 1)));
}

void StatusPanel::checkWarnIng() {
  const HeroData& hero = run_.ui->CurHero();
  // Compares percentages, and a hero exactly at the limit is warned as well.
  showWarning(hero.base->curHP * 100.0 / hero.getMaxHp() <= WarnIng::hp);
}

void StatusPanel::showWarning(bool on) {
  if (!run_.board) return;
  switchEffect(*run_.board, kWarningEffect, on,
               {.at = stage.center(), .order = kWarningOrder, .loop = Loop::Forever});
}

void StatusPanel::piaoAttrui(FeedingGain getType, int getValue) {
  const auto gain = std::ranges::find(kMushroomGains, getType, &MushroomGain::getType);
  // A kind that is not in the table floats nothing, nor does a gain of zero.
  if (getValue == 0 || gain == std::end(kMushroomGains)) return;
  run_.floaters->ShowLableByPos(Floaters::kGainGrid, gain->name, getValue);
}

Task StatusPanel::playUpLevelEffect() {
  soundhelper.simplePlayEffect(SoundId::HeroLevelUp);
  co_await playEffect(run_.ui->centre().panel("StartBox"), kLevelUpEffect,
                      {.clip = "chixu", .at = Vec2{32, 0}, .order = kEffectOrder});
  // The stored gains are read only now, so a push that arrives during the effect still counts.
  PiaoAddAttributes();
}

Task StatusPanel::PiaoAddAttributes() {
  // A copy, because a new push may replace the member while this loop waits between two gains.
  const std::vector<int> gains = addAttris_;
  for (int place = 1; const int gain : gains) {
    // The place moves on before an empty gain is skipped, so names stay aligned: gains of 0 and 5
    // float only the 5, under the name of place 2.
    const std::string_view name = eEffect_Attribute_Name2(place++);
    if (gain <= 0) continue;
    run_.floaters->ShowLableByPos(kHeroGrid, name, gain);
    co_await seconds(kGainInterval);
  }
}

}  // namespace app
