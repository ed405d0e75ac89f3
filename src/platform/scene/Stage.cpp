/*
 * Runs the stage around one current scene. Input goes to the focused node or the key listeners,
 * and `advance` moves the clock, then wakes tasks, then drives timers and actions. Nodes that die
 * during all this gather in `removed` until `deleteRemoved` frees them, so callbacks still on the
 * stack keep valid objects.
 */
#include "platform/scene/Stage.h"

#include <algorithm>

#include "platform/base/Guard.h"
#include "platform/base/Timers.h"
#include "platform/scene/Curtain.h"
#include "platform/scene/StageInner.h"

namespace platform {

Stage stage;

/// Never destroyed: nodes in other globals may outlive whatever is.
Stage::Inner& Stage::inner() {
  static Inner& it = *new Inner;
  return it;
}

void DeferredDelete::operator()(Node* node) const {
  // Cut off at once, freed later.
  node->die();
  Stage::inner().removed.push_back(node);
}

Scene::Scene() {
  setSize(stage.size());
}

Scene& Stage::scene() {
  if (!inner().scene) replaceScene<Scene>();
  return *inner().scene;
}

void Stage::replaceScene(NodePtr<Scene> scene) {
  // The new scene is already in place when the old one's exit hooks run, and the old one dies
  // before the new one enters.
  if (NodePtr<Scene> old = std::exchange(inner().scene, std::move(scene))) old->exit();
  // An exit hook may have replaced the scene again.
  if (inner().scene) inner().scene->enter();
  inner().changed = true;
}

void Stage::replaceScene(NodePtr<Scene> scene, Transition transition, double seconds) {
  switch (transition) {
    case Transition::Fade:
      // Each half gets half the time: 1 second is 0.5 to close and 0.5 to open.
      return Curtain::changeScene(std::move(scene), seconds / 2);
  }
}

Vec2 Stage::size() const {
  return inner().size;
}
double Stage::pixelScale() const {
  return inner().pixelScale;
}
void Stage::setSpeed(double speed) {
  // A negative speed becomes 0, which halts timers and actions while `now` still moves on.
  inner().speed = std::max(speed, 0.0);
}
double Stage::speed() const {
  return inner().speed;
}
void Stage::quit() {
  inner().quitting = true;
}

Node* Stage::tapped() const {
  return inner().touches.answering();
}

void Stage::onBackKey(Node& owner, std::function<bool()> pressed) {
  inner().listen(owner, [pressed = std::move(pressed)](std::string_view) { return pressed(); }, true);
}

void Stage::onKey(Node& owner, std::function<bool(std::string_view)> pressed) {
  inner().listen(owner, std::move(pressed), false);
}

void Stage::Inner::listen(Node& owner, std::function<bool(std::string_view)> pressed, bool backOnly) {
  std::erase_if(keys, [&](const KeyListener& listener) {
    // An owner has at most one listener of each kind, so a new one replaces the old. Listeners
    // whose owner is gone are swept out here as well.
    return !listener.owner || (listener.owner.get() == &owner && listener.backOnly == backOnly);
  });
  keys.push_back({owner, std::move(pressed), backOnly});
}

void Stage::Inner::key(std::string_view name) {
  if (focus) {
    // A copy, since the callback may give the keyboard away and so replace the handler that is
    // running.
    const auto handler = name == "Backspace" ? keyboard.erased
                         : name == "Return"  ? keyboard.entered
                         : name == "Tab"     ? keyboard.tabbed
                                             : nullptr;
    tell(handler);
    if (name == "Back") loseKeyboard();
    return;
  }
  // Copied because a listener may add others. The latest is asked first, and the first to return
  // true ends the search.
  const auto listeners = keys;
  for (size_t i = listeners.size(); i-- > 0;) {
    const KeyListener& listener = listeners[i];
    // Checked at each turn, as an earlier listener may have removed this owner.
    if (!listener.owner || !listener.owner->isRunning() || (listener.backOnly && name != "Back")) continue;
    bool done = false;
    guarded([&] { done = listener.pressed(name); });
    if (done) return;
  }
}

void Stage::Inner::touchDown(Vec2 point) {
  if (scene) touches.down(*scene, point, now);
}

void Stage::Inner::type(std::string_view text) {
  if (focus) tell(keyboard.typed, text);
}

void Stage::Inner::compose(std::string_view text) {
  if (focus) tell(keyboard.composing, text);
}

void Stage::Inner::advance(double seconds) {
  now += seconds;
  tasks.wakeDue();
  timers.advance(seconds * speed);
  actions.advance(seconds * speed);
}

void Stage::Inner::reset() {
  touches.cancel();
  stage.replaceScene<Scene>();
  // After the scene change, so that listeners added by exit hooks go too.
  keys.clear();
  speed = 1;
  quitting = false;
  deleteRemoved();
  actions.rewind();
}

void Stage::Inner::deleteRemoved() {
  // Deleting a node hands its children to the deleter, which queues them again, so this repeats
  // until a round adds nothing.
  while (!removed.empty()) {
    const auto dead = std::exchange(removed, {});
    for (Node* node : dead) delete node;
  }
}

}  // namespace platform
