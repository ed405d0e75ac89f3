/*
 * Takes a lock mark from hidden through opening and rest to closing. `close` cancels an opening
 * that is still pending and leaves the removal to the end of the closing clip.
 */
#include "app/Battle/Terrain/LockMark.h"

#include "app/Media/Visuals.h"
#include "platform/base/Random.h"

namespace app {

double staggeredDelay(int tenths) {
  return random(1, tenths) / 10.0;
}

LockMark::LockMark() : display_(addEffect(*this, EffectId::LockMark, {.clip = "x_02"})) {
  setName("lock");
  display_.setVisible(false);
  opening_ = after(staggeredDelay(), [this] {
    display_.setVisible(true);
    display_.playThen("x_01", "x_02");
  });
}

void LockMark::close() {
  // A second call would start the closing clip again.
  if (std::exchange(closing_, true)) return;
  // Otherwise the delayed opening could still play over the closing.
  opening_.stop();
  display_.playOnce("x_03", [this] { remove(); });
}

}  // namespace app
