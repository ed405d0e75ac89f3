#pragma once
#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "practice/Server.h"
#include "practice/run/Play.h"

/// A player of the practice server without a client: sends requests, and keeps the burst that each one
/// brings.
class BarePlayer {
 public:
  struct Message {
    int id;
    std::string payload;
  };

  BarePlayer(practice::Server& server, const std::string& name)
      : server_(server), player(server.admit(name, [this](int id, std::string_view payload) {
          burst.push_back({id, std::string(payload)});
        })) {}

  template <class Request>
  void send(const Request& request) {
    burst.clear();
    const std::string payload = platform::Codec<Request>::write(request);
    server_.receive(player, {.id = Request::id, .payload = payload});
  }

  /// The messages of one type in the last burst.
  template <class Wanted>
  std::vector<Wanted> all() const {
    std::vector<Wanted> found;
    for (const Message& message : burst)
      if (message.id == Wanted::id) found.push_back(platform::Codec<Wanted>::read(message.payload));
    return found;
  }
  /// Throws when there is none.
  template <class Wanted>
  Wanted got() const {
    return all<Wanted>().at(0);
  }
  std::vector<int> ids() const {
    std::vector<int> found;
    for (const Message& message : burst) found.push_back(message.id);
    return found;
  }

  practice::Account& account() const { return *player.account; }
  app::HeroInfo& hero() const { return *account().hero(); }
  practice::run::Run& run() const { return account().own<practice::run::Run>(); }
  practice::run::Room& room() const { return run().room.value(); }

 private:
  practice::Server& server_;

 public:
  std::vector<Message> burst;
  practice::Player& player;
};

/// A test of the practice server alone.
class ServerTest : public testing::Test {
 protected:
  ServerTest();

  /// Gives the server several orders.
  void given(std::initializer_list<std::string> orders) {
    for (const std::string& order : orders) server.obey(order);
  }

  practice::Server server;
};
