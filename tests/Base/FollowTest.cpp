#include "app/Base/Follow.h"

#include "app/Data/PlayerData.h"
#include "app/Network/messages/Role.h"
#include "tests/support/GameTest.h"

using namespace app;

class FollowTest : public GameTest {};

// The gems change twice in one frame, then a message comes that leaves them as they are.
TEST_F(FollowTest, AScreenIsDrawnOnceInAFrameThatChangedWhatItShows) {
  std::vector<int64_t> drawn;
  Node& screen = stage.scene().add<Node>();
  follow(screen, [] { return gems(); }, [&](int64_t gems) { drawn.push_back(gems); });
  const int64_t before = gems();
  ::server(GemsChanged{.yb = 5});
  server(GemsChanged{.yb = 7});
  server(GemsChanged{.yb = 7});
  EXPECT_THAT(drawn, testing::ElementsAre(before, 7));
}

TEST_F(FollowTest, StoppingAnAnimationDoesNotFreezeTheNumbers) {
  std::vector<int64_t> drawn;
  Node& screen = stage.scene().add<Node>();
  Running following = follow(screen, [] { return gems(); }, [&](int64_t gems) { drawn.push_back(gems); });
  screen.run(moveBy(1, {100, 0}));
  screen.stopActions();
  server(GemsChanged{.yb = 5});
  EXPECT_EQ(drawn.back(), 5);
  EXPECT_EQ(screen.position(), Vec2());
  following.stop();
  server(GemsChanged{.yb = 7});
  EXPECT_EQ(drawn.back(), 5);
}

// The slot of a guardian is empty when its page opens.
TEST_F(FollowTest, WhatIsMissingIsDrawnToo) {
  int times = 0;
  follow(stage.scene().add<Node>(), [] { return std::optional<int>(); }, [&](const auto&) { ++times; });
  EXPECT_EQ(times, 1);
}
