/*
 * Plays effect clips one after another on a layer of its own. The last clip and a click on the
 * panel both lead to `end`, which removes the layer and reports which it was.
 */
#include "app/Dlgs/Controls/SkippableEffects.h"

#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"

namespace app {

constexpr int kSkipOrder = 80;

void SkippableEffects::play(Node& parent, std::vector<Clip> clips, Done done) {
  parent.adopt(make<SkippableEffects>(std::move(done)), kSkipOrder).playAll(std::move(clips));
}

SkippableEffects::SkippableEffects(Done done) : done_(std::move(done)) {
  Layout& panel = adopt(make<Layout>("ui/tiaoguoUI.json"), kSkipOrder);
  panel.widget("Panel_15").onClick([this] { end(true); });
}

Task SkippableEffects::playAll(std::vector<Clip> clips) {
  for (const Clip& clip : clips) co_await playEffect(*this, clip.effect, {.clip = clip.name});
  end(false);
}

void SkippableEffects::end(bool skipped) {
  remove();
  // Emptied before the call, so a second `end` has nothing left to report.
  if (const Done done = std::exchange(done_, {})) done(skipped);
}

}  // namespace app
