/*
 * Listens in on two global hooks for as long as a test lives: the connection's send filter and the
 * start of a sound. What they record answers the later questions about requests and sounds, until
 * forgetHistory empties both lists. The gold, the gems and the open dialogs are read directly from
 * the client's state and scene.
 */
#include "tests/support/GameTest.h"

#include <algorithm>

#include "app/Common/Config/TextTables.h"
#include "app/Data/PlayerData.h"
#include "platform/audio/Audio.h"
#include "platform/net/Connection.h"

using namespace app;

GameTest::GameTest(const SessionSetup& setup) : session(driver, setup) {
  // The session is built before this hook is set, so anything it sends while being built isn't
  // recorded. Returning false stops the message, which is the case while scripted_ holds.
  connection.sendFilter = [this](const WireMessage& message) {
    requests_.emplace_back(message.id, message.payload);
    return !scripted_;
  };
  audio.onPlay = [this](std::string_view file) { sounds_.emplace_back(file); };
}

GameTest::~GameTest() {
  if (const std::string failure = driver.takeFailure(); !failure.empty()) ADD_FAILURE() << failure;
  // Both hooks captured this object, and their owners outlive it.
  connection.sendFilter = nullptr;
  audio.onPlay = nullptr;
}

std::vector<int> GameTest::sentIds() const {
  std::vector<int> ids;
  for (const auto& [id, payload] : requests_) ids.push_back(id);
  return ids;
}

void GameTest::expectSent(int id) const {
  ASSERT_THAT(sentIds(), testing::Contains(id)) << "the request was never sent";
}

int GameTest::timesPlayed(int soundID) const {
  return timesPlayed("sound/" + config.find<SoundRow>(soundID)->path);
}

int GameTest::timesPlayed(std::string_view file) const {
  return int(std::ranges::count(sounds_, file));
}

void GameTest::forgetHistory() {
  requests_.clear();
  sounds_.clear();
}

void GameTest::dismiss(std::string_view popUp) {
  waitFor(popUp);
  wait(1);
  tapBeside();
  EXPECT_FALSE(sees(popUp));
}

int64_t GameTest::gold() {
  return app::playerdata.roleInfo.basicInfo.money;
}

int64_t GameTest::gems() {
  return app::playerdata.roleInfo.basicInfo.yb;
}

int GameTest::openDialogs() {
  return int(std::ranges::count_if(stage.scene().children(),
                                   [](const Node* node) { return dynamic_cast<const BaseDlg*>(node); }));
}
