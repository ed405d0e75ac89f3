#pragma once
#include <gtest/gtest.h>

#include <string>
#include <string_view>

#include "platform/driver/Driver.h"
#include "platform/scene/Stage.h"

/// A test that looks at the screen and uses it like a player. Each test begins with an empty scene; the
/// headless display is opened once for all tests. What can't be done ends the test at once and says why.
class ScreenTest : public testing::Test {
 protected:
  ScreenTest();
  ~ScreenTest() override;

  void tap(std::string_view widget);
  void type(std::string_view field, std::string_view text);
  void key(std::string_view name) { driver.key(name); }
  void wait(double seconds) { driver.wait(seconds); }
  bool sees(std::string_view widget) { return driver.sees(widget); }
  std::string textOf(std::string_view widget);
  /// The rising tip that came last, as long as it is on the screen; else an empty text.
  std::string shownTip() { return sees("toastText") ? textOf("toastText") : ""; }
  /// Steps until the widget can be seen; fails if that never happens.
  void waitFor(std::string_view widget);

  static platform::Driver& sharedDriver();
  platform::Driver& driver = sharedDriver();

 private:
  void report();
};
