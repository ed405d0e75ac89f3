#include "platform/scene/Curtain.h"

#include <limits>

#include "platform/render/Canvas.h"
#include "platform/scene/StageInner.h"

namespace platform {

namespace {

constexpr int kOpen = 0;
constexpr int kClosed = 255;

/// Removes the curtain of an unfinished change, and tells how far it was closed.
int takeDownCurtain(Scene& scene) {
  for (Node* node : scene.children()) {
    if (!dynamic_cast<Curtain*>(node)) continue;
    node->remove();
    return node->opacity();
  }
  return kOpen;
}

}  // namespace

void Curtain::changeScene(NodePtr<Scene> next, double seconds) {
  Scene& scene = stage.scene();
  Curtain& curtain = scene.add<Curtain>(takeDownCurtain(scene));
  curtain.next_ = std::move(next);
  // Not at once: the caller may be the handler of that very touch.
  curtain.after(0, [] { Stage::inner().touches.cancel(); });
  curtain.run(sequence(fadeTo(seconds, kClosed), call([&curtain, seconds] { curtain.openOnNext(seconds); })));
}

Curtain::Curtain(int opacity) {
  setSize(stage.size()).setOpacity(opacity).setOrder(std::numeric_limits<int>::max());
  onTouch({});
}

void Curtain::draw(Canvas& canvas) {
  canvas.rectangle({{}, size()}, {0, 0, 0});
}

/// It enters after all else in its scene, so it is the first to be asked for a key.
void Curtain::onEnter() {
  stage.onKey(*this, [](std::string_view) { return true; });
  Stage::inner().loseKeyboard();
}

void Curtain::openOnNext(double seconds) {
  next_->add<Curtain>(kClosed).run(sequence(fadeTo(seconds, kOpen), removeSelf()));
  stage.replaceScene(std::move(next_));
}

}  // namespace platform
