/*
 * Runs the client from start-up to the hub against a practice server in the same process. A timer
 * serves that server while the driver steps the client, so waiting for a widget also gives the
 * server its turns. The steps build on each other: start, agree to the terms, log in, wait for the
 * hub.
 */
#include "tests/support/PracticePlay.h"

#include "platform/base/Timers.h"
#include "tools/session/Delivery.h"

using namespace app;

PracticePlay::PracticePlay() {
  setSearchPaths();
  EXPECT_TRUE(server.open());
  // polling_ is declared after server and is therefore destroyed before it, so the callback can't
  // reach a dead server.
  polling_ = timers.every(0, [this] { serve(server); });
}

PracticePlay::~PracticePlay() {
  driver.reset();
  shutDown();
}

void PracticePlay::start() {
  startUp(server.clientSettings());
  waitFor("tongyi");
}

void PracticePlay::startAndAgree() {
  start();
  tap("tongyi");
  waitFor("queren");
}

void PracticePlay::retype(std::string_view field, std::string_view text) {
  // The tap gives the field the focus, so that Backspace reaches it. An empty new text just clears
  // the field.
  tap(field);
  while (!textOf(field).empty()) key("Backspace");
  if (!text.empty()) type(field, text);
}

void PracticePlay::login(std::string_view name, std::string_view password) {
  retype("zhanghao", name);
  retype("mima", password);
  tap("queren");
}

void PracticePlay::enterHub(std::string_view name, std::string_view password) {
  login(name, password);
  waitFor("hubUI");
}

void PracticePlay::confirmBackToLogin() {
  tap("queding2");
  waitFor("queren");
}

void PracticePlay::waitForText(std::string_view text) {
  ASSERT_TRUE(driver.waitFor([&] { return reads(text); }, 40)) << "nobody says '" << text << "'; there is:\n"
                                                               << driver.texts();
}
