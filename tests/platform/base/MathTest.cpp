/*
 * Checks which points a Rect contains.
 */
#include "platform/base/Math.h"

#include <gtest/gtest.h>

using platform::Rect;

TEST(Rect, TakesItsEdgesAsInside) {
  const Rect rect{{10, 20}, {30, 40}};
  EXPECT_TRUE(rect.contains({10, 20}));
  // The second pair is the size, so the far corner is (10 + 30, 20 + 40).
  EXPECT_TRUE(rect.contains({40, 60}));
  EXPECT_FALSE(rect.contains({9.9, 20}));
}
