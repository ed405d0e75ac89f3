/*
 * Sets the search paths first, then parses the sheets.
 */
#include "tests/practice/ServerTest.h"

#include "install/StartUp.h"

ServerTest::ServerTest() {
  app::setSearchPaths();
  server.sheets.parseAll();
}
