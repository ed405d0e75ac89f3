/*
 * Parses the config sheets afresh under a temporary search path, the test folder before res/, then
 * restores the old path.
 */
#include "tests/support/GameData.h"

#include <gtest/gtest.h>

#include <utility>

#include "app/Common/Config/Config.h"
#include "platform/files/Files.h"

using namespace app;

void loadSheets(const std::string& folder) {
  const Files before = std::exchange(files, {});
  files.searchLast(folder);
  files.searchLast("res/");
  config = Config();
  EXPECT_TRUE(config.parseAll()) << "the sheets don't load";
  files = before;
}
