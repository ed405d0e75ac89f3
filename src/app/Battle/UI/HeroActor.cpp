/*
 * Plays the hero's actions and keeps the aura of his shield in line with his record. Each change
 * of the record dresses the figure anew and puts up or removes the aura. Actions share waiters_,
 * which wake when the playing animation ends or he is revived; action_ holds the current one and,
 * while he is down, turns new ones away.
 */
#include "app/Battle/UI/HeroActor.h"

#include <utility>

#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Data/HeroData.h"
#include "app/Dlgs/Portraits/HeroFigure.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr double kFigureScale = 0.18;
constexpr int kFigureOrder = 1;
constexpr int kAuraEffect = dbEID::ID_5002;
constexpr int kAuraChangeEffect = dbEID::ID_3601;
constexpr int kAuraOrder = 2;
constexpr double kAuraScale = 0.5;

}  // namespace

HeroActor::HeroActor(RunParts& run) : RunPart(run, "heroActor"), action_(ArmatureType::stay) {
  Node& frame = run_.ui->centre().widget("juese");
  figure_ = frame.add<HeroFigure>(looksOf(run_.ui->CurHero()), kFigureScale, HeroFigure::Glow::On);
  figure_->setPosition({frame.size().x / 2, 0}).setOrder(kFigureOrder).setName("heroFigure");
  run_.ui->followHero(*this, [this](const HeroData& hero) {
    figure_->ChangeEquips(looksOf(hero));
    if (hero.base->huDun > 0)
      addHudunEffect();
    else
      removeHuDunEffect();
  });
}

Figure& HeroActor::heroSp() const {
  return *figure_;
}

Task HeroActor::heroBattle(std::string_view action, const EffectRef& effect, int skillID) {
  // Banner and effect are started even if he is down and the action itself is refused.
  run_.heroPopups->ShowSpellSkillName(skillID);
  run_.heroPopups->showSkillEffect(effect);
  return playTheAction(action);
}

Task HeroActor::playTheAction(std::string_view action) {
  // Returns a task that is already over, so that a caller who awaits it goes on instead of waiting
  // for an animation that won't play.
  if (action_ == ArmatureType::down) return {};
  action_ = action;
  figure_->playThen(action, ArmatureType::stay, [this] {
    // Set before the waking, as a waiter may start the next action, whose name must not be
    // overwritten.
    action_ = ArmatureType::stay;
    waiters_.wakeAll();
  });
  return waiters_.wait();
}

Task HeroActor::playDeath() {
  action_ = ArmatureType::down;
  figure_->play(ArmatureType::down, Loop::Once);
  // Those who still waited for an interrupted action also go on here, once he has sunk down.
  figure_->onPass([this] { waiters_.wakeAll(); });
  return waiters_.wait();
}

void HeroActor::playRelive() {
  action_ = ArmatureType::stay;
  // Drops the handler of playDeath, which would otherwise wake the waiters after each pass of the
  // endless idle animation.
  figure_->onPass({});
  figure_->play(action_, Loop::Forever);
  waiters_.wakeAll();
}

void HeroActor::addHudunEffect() {
  // Covers an aura that is still appearing too, so further changes of the record don't restart it.
  if (dunDisplay_) return;
  Node& frame = *figure_->parent();
  const auto stand = [this, &frame] {
    dunDisplay_ = addEffect(frame, kAuraEffect, {.order = kAuraOrder, .scale = kAuraScale});
    hudunAdd_ = true;
  };
  dunDisplay_ = playEffect(frame, kAuraChangeEffect,
                           {.clip = "chuxian2", .order = kAuraOrder, .scale = kAuraScale}, stand);
}

void HeroActor::removeHuDunEffect() {
  dunDisplay_.remove();
  // A shield lost while the aura was still appearing goes without shattering. Resetting the flag
  // keeps later changes without a shield from playing it again.
  if (std::exchange(hudunAdd_, false))
    playEffect(*figure_->parent(), kAuraChangeEffect, {.clip = "posui2", .order = kAuraOrder});
}

}  // namespace app
