/*
 * Shakes a new node for each pair of strength and ratio and checks that it moves, stops and
 * returns.
 */
#include "app/ext/Tools.h"

#include "tests/support/ScreenTest.h"

using namespace app;

class ToolsTest : public ScreenTest {};

/// No amplitude of these ever becomes exactly (0, 0).
TEST_F(ToolsTest, EveryShakeEndsWhereItBegan) {
  struct Case {
    Vec2 strength, ratio;
  };
  for (const auto& [strength, ratio] :
       {Case{{5, 10}, {2, 1}}, {{5, 10}, {-1, 3}}, {{5, 10}, {-1, -1}}, {{5, 0}, {1, 1}}}) {
    Node& node = stage.scene().add<Node>();
    const Running shaking = node.run(tools::shake(0.03, strength, ratio));
    wait(0.01);
    // A new node stands at (0, 0), so any other position shows that the shake has begun.
    EXPECT_NE(node.position(), Vec2());
    wait(1);
    EXPECT_FALSE(shaking.active());
    EXPECT_NEAR(node.position().length(), 0, 1e-9);
  }
}
