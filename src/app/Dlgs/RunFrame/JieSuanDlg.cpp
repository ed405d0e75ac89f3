/*
 * Runs the settlement as one sequence: a title, a panel that slides in from the right, then the
 * count. The panel is created only after the title's first clip, and count has to follow it
 * because it fills the panel's widgets.
 */
#include "app/Dlgs/RunFrame/JieSuanDlg.h"

#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kTitleEffect = dbEID::ID_185;
constexpr int kTitleOrder = 10;
constexpr double kTitleRise = 280;
constexpr double kOvershoot = 10;

}  // namespace

void JieSuanDlg::show(const tagAdventrueCountInfo& statistics, Callback goldCounted) {
  SettlementDlg::show(statistics, std::move(goldCounted));
  addLayout("ui/jieshuan1.json");
  presentTitle();
}

Task JieSuanDlg::presentTitle() {
  co_await playEffect(*this, kTitleEffect, {.clip = "kaishi", .order = kTitleOrder});
  // Not awaited, so the title rises while the panel slides in.
  addEffect(*this, kTitleEffect, {.clip = "chixu", .order = kTitleOrder}).run(moveBy(0.25, {0, kTitleRise}));

  Layout& panel = addPanel("ui/jieshuan2.json", "dengji");
  const double halfScreen = size().x / 2;
  // The panel starts half a screen to the right. With a width of 1000 it moves 510 left, 10 too
  // far, and then 10 back to its place.
  panel.setPosition(panel.position() + Vec2{halfScreen, 0});
  co_await perform(panel, sequence(moveBy(0.2, {-halfScreen - kOvershoot, 0}), moveBy(0.2, {kOvershoot, 0})));
  co_await count({.steps = 5, .leastStep = 2});
}

}  // namespace app
