#include "tests/support/ScreenTest.h"

ScreenTest::ScreenTest() {
  driver.reset();
}

ScreenTest::~ScreenTest() {
  if (const std::string failure = driver.takeFailure(); !failure.empty()) ADD_FAILURE() << failure;
  driver.reset();
}

platform::Driver& ScreenTest::sharedDriver() {
  // Never closed: at its end the graphics library forgets memory, which would pass for a leak of the client.
  static platform::Driver& it = *new platform::Driver;
  return it;
}

void ScreenTest::report() {
  if (const std::string failure = driver.takeFailure(); !failure.empty()) FAIL() << failure;
}

void ScreenTest::tap(std::string_view widget) {
  driver.tap(widget);
  report();
}

void ScreenTest::type(std::string_view field, std::string_view text) {
  driver.type(field, text);
  report();
}

std::string ScreenTest::textOf(std::string_view widget) {
  std::string text = driver.text(widget);
  report();
  return text;
}

void ScreenTest::waitFor(std::string_view widget) {
  if (!driver.waitFor(widget)) driver.text(widget);  // says what there is instead
  report();
}
