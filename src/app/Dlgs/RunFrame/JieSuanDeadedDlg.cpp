/*
 * Plays the tombstone's first clip, leaves its second one standing and then starts the count. The
 * base's show and addPanel must come first, as they store the statistics and create the widgets
 * that count uses.
 */
#include "app/Dlgs/RunFrame/JieSuanDeadedDlg.h"

#include "app/Media/Visuals.h"

namespace app {

namespace {

constexpr int kTombstoneEffect = dbEID::ID_73;
constexpr Vec2 kFootFromCentre{0, -100};

}  // namespace

void JieSuanDeadedDlg::show(const tagAdventrueCountInfo& statistics, Callback goldCounted) {
  SettlementDlg::show(statistics, std::move(goldCounted));
  raiseTombstone(addPanel("ui/jieshuan5.json", "dengji_2").panel("texiao"));
}

Task JieSuanDeadedDlg::raiseTombstone(Handle<Node> place) {
  // Both clips get the same point, 100 below the panel's centre, so the tombstone doesn't jump
  // between them.
  const Vec2 foot = place->size() / 2 + kFootFromCentre;
  co_await playEffect(*place, kTombstoneEffect, {.clip = "chuxian", .at = foot});
  addEffect(*place, kTombstoneEffect, {.clip = "chixu", .at = foot});
  co_await count({.steps = 20, .leastStep = 9});
}

}  // namespace app
