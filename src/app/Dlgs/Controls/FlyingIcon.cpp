/*
 * Sends an icon along a FlightPath as one sequence of actions on a node that the parent adopts.
 * The picture version makes the node and passes it on.
 */
#include "app/Dlgs/Controls/FlyingIcon.h"

#include "app/Media/Visuals.h"

namespace app {

Task flyIcon(Node& parent, NodePtr<> icon, Vec2 from, Vec2 to, const FlightPath& path) {
  Task arrived;
  Node& node = parent.adopt(std::move(icon), path.order);
  node.setAnchor({0.5, 0.5}).setPosition(from).setScale(path.startScale);
  // The defaults take 0.1 + 0.1 + 0.3 + 0 + 0.3 = 0.8 seconds. The flight goes to an absolute
  // point, so the toss doesn't shift its end. The icon is removed before the task completes.
  node.run(sequence(
      scaleTo(path.grow, path.grownScale), delay(path.hold), moveBy(path.tossSeconds, path.toss),
      delay(path.pause),
      together(moveTo(path.seconds, to), scaleTo(path.scaleSeconds.value_or(path.seconds), path.endScale)),
      removeSelf(), call(arrived.done())));
  return arrived;
}

Task flyIcon(Node& parent, int imageID, Vec2 from, Vec2 to, const FlightPath& path) {
  return flyIcon(parent, addPicture(parent, imageID).detach(), from, to, path);
}

}  // namespace app
