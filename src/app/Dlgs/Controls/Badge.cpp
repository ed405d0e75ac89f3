/*
 * Switches two marks on a node, the badge and the button glow, as effects told apart by their ids.
 */
#include "app/Dlgs/Controls/Badge.h"

#include "app/Media/Visuals.h"

namespace app {

constexpr int kGlowOrder = 10;

bool showBadge(Node& holder, bool on, BadgeLook look) {
  const int id = look.small ? EffectId::SmallBadge : EffectId::Badge;
  // Null unless the badge has just appeared, so one already on keeps its clip.
  Effect* appearing = switchEffect(holder, id, on, {.at = look.at});
  if (appearing) appearing->playThen("chuxian", "huangdong");
  return appearing != nullptr;
}

void showGlow(Node& button, bool on) {
  switchEffect(button, EffectId::ButtonGlow, on, {.order = kGlowOrder, .loop = Loop::Forever});
}

}  // namespace app
