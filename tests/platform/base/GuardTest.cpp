/*
 * Checks that guarded catches whatever its function throws, returns false, counts the error and
 * prints it with a stack trace. Both tests capture stderr and take the count, which must be 0 when
 * they end.
 */
#include <gtest/gtest.h>

#include <vector>

#include "platform/base/Guard.h"

using namespace platform;

// Kept out of line so that it has a frame of its own, which the trace must name.
[[gnu::noinline]] void openTheChest(const std::vector<int>& chest) {
  (void)chest.at(7);
}

TEST(GuardTest, ErrorIsPrintedWithThePlaceWhereItWasThrown) {
  testing::internal::CaptureStderr();
  EXPECT_FALSE(guarded([] { openTheChest({1, 2}); }));
  const std::string printed = testing::internal::GetCapturedStderr();

  const std::string rule = std::string(40, '-') + "\n";
  EXPECT_TRUE(printed.starts_with(rule + "ERROR: vector")) << printed;
  EXPECT_TRUE(printed.ends_with(rule)) << printed;
  EXPECT_NE(printed.find("\n  openTheChest(std::vector<int, std::allocator<int> > const&) ("),
            std::string::npos)
      << printed;
  EXPECT_NE(printed.find("GuardTest.cpp:"), std::string::npos) << printed;
  EXPECT_EQ(takeErrorCount(), 1);
}

TEST(GuardTest, WhatIsNoExceptionIsCaughtToo) {
  testing::internal::CaptureStderr();
  EXPECT_FALSE(guarded([] { throw 7; }));
  testing::internal::GetCapturedStderr();
  EXPECT_EQ(takeErrorCount(), 1);
}
