/*
 * Checks that a timer ticks at most once in each advance and that its callback may end it.
 */
#include "platform/base/Timers.h"

#include <gtest/gtest.h>

using platform::Subscription;
using platform::Timers;

TEST(Timers, TickOnceAFrameAndMayEndThemselves) {
  Timers timers;
  int ticks = 0;
  Subscription repeating = timers.every(0.01, [&] {
    if (++ticks == 3) repeating.end();
  });
  timers.advance(0.5);
  EXPECT_EQ(ticks, 1) << "a slow frame is not caught up with";
  // Five more frames are time enough for five ticks, but the third tick ends the timer.
  for (int frame = 0; frame < 5; ++frame) timers.advance(0.02);
  EXPECT_EQ(ticks, 3);
}
