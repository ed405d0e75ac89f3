#include "app/ext/Tools.h"

namespace app::tools {

Action shake(double dt, Vec2 strength, Vec2 ratio) {
  std::vector<Action> moves;
  const auto swing = [&](Vec2 p, double time) {
    moves.push_back(moveBy(time, p));
    moves.push_back(moveBy(time / 2, p * -2));
    moves.push_back(moveBy(time, p));
  };
  if (strength == Vec2{}) return {};
  if (ratio == Vec2{}) {
    swing(strength, dt);
    return sequence(std::move(moves));
  }
  // A direction that was still from the start ends nothing; one that is used up, or turned, ends the shake.
  const auto alive = [](double now, double first) { return first == 0 || now * first > 0; };
  for (Vec2 p = strength; alive(p.x, strength.x) && alive(p.y, strength.y); p -= ratio) {
    swing(p, dt * p.length() / strength.length());
    if (ratio.x * strength.x <= 0 && ratio.y * strength.y <= 0) break;  // it would never get weaker
  }
  return sequence(std::move(moves));
}

}  // namespace app::tools
