#pragma once
#include <gmock/gmock.h>

#include <string>
#include <string_view>

#include "install/StartUp.h"
#include "practice/Server.h"
#include "tests/support/ScreenTest.h"
#include "tools/OwnFolder.h"

/// The whole client on a fresh device, with the practice server at the other end of its connection.
class PracticePlay : public ScreenTest {
 protected:
  PracticePlay();
  ~PracticePlay() override;

  /// Starts the client, which asks for consent first.
  void start();
  /// Starts it and agrees to the terms: now the player may log in.
  void startAndAgree();
  /// From the login screen: types a name and a password, and presses the button.
  void login(std::string_view name, std::string_view password = {});
  void enterHub(std::string_view name, std::string_view password = {});
  /// Presses the one button of the message box, which leads back to the login screen.
  void confirmBackToLogin();

  void waitForText(std::string_view text);
  bool reads(std::string_view text) { return driver.texts().find(text) != std::string::npos; }
  void order(const std::string& line) { server.obey(line); }

  practice::Server server;
  OwnFolder device;

 private:
  void retype(std::string_view field, std::string_view text);

  platform::Subscription polling_;
};
