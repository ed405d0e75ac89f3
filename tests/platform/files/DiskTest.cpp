/*
 * Checks that writeFile removes drafts left by processes that have ended and spares those of
 * running ones.
 */
#include "platform/files/Disk.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include "platform/base/Concat.h"
#include "tools/OwnFolder.h"

using namespace platform;

TEST(DiskTest, ASaveRemovesTheDraftsOfDeadProcessesOnly) {
  const OwnFolder folder;
  // Linux gives out no process number this high.
  const std::string dead = folder / "data.txt.2000000000.tmp";
  // The parent is surely running during the test.
  const std::string living = folder / concat("data.txt.", getppid(), ".tmp");
  writeFile(dead, "half");
  writeFile(living, "half");
  ASSERT_TRUE(writeFile(folder / "data.txt", "whole"));
  EXPECT_FALSE(readFile(dead));
  EXPECT_TRUE(readFile(living));
}
