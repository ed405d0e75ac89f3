/*
 * Tests the global client over a loopback socket, with a Listener in the same thread as the
 * server. Nothing moves by itself: frames() polls both ends until a condition holds, so whatever a
 * test sends or registers beforehand takes effect only there. Incoming messages reach the tests
 * through command, and lost connections through the wrapped onDisconnected. Client and connection
 * are globals, so they are set up anew for each test and reset after it.
 */
#include "app/Network/Client.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "app/Network/messages/Board.h"
#include "app/Network/messages/Chat.h"
#include "app/Network/messages/Connection.h"
#include "app/Network/messages/Login.h"
#include "app/ext/Command.h"
#include "platform/net/Connection.h"
#include "platform/net/Listener.h"

using namespace app;

/// The client's own connection, with a server at the other end of a real socket.
class ClientTest : public testing::Test {
 protected:
  Listener server;
  Listener::Peer player;
  std::vector<int> losses;
  int notices = 0;
  Subscription lost = command.add<ConnectionLost>([this](const ConnectionLost&) { ++notices; });

  void SetUp() override {
    client = Client{};
    client.init();
    // Wraps the handler that init() has just installed, so this must come after it. The old
    // handler is still called, or the client would never announce ConnectionLost.
    connection.onDisconnected = [this, report = connection.onDisconnected](int count) {
      losses.push_back(count);
      report(count);
    };
    ASSERT_TRUE(server.open());
    server.onJoined = [this](const Listener::Peer& peer) { player = peer; };
    ASSERT_TRUE(client.connect("127.0.0.1", server.port(), "linhai"));
    // connect() can succeed before the server has accepted, so the tests may use `player` only
    // after this wait.
    ASSERT_TRUE(frames([this] { return player != nullptr; }));
  }
  void TearDown() override {
    // Closing first keeps the end of a test from counting as a loss. Resetting the connection then
    // drops the handler that captures this fixture.
    client.close();
    client = Client{};
    connection = Connection{};
  }

  /// Lets both sides work until something has happened; false when it doesn't within two seconds.
  bool frames(const std::function<bool()>& happened) {
    for (int frame = 0; frame < 2000; ++frame) {
      server.poll();
      connection.poll();
      if (happened()) return true;
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return false;
  }
  // Gives something that must not happen the chance to happen: the condition turns true on the
  // twentieth poll.
  void fewFrames() {
    int left = 20;
    frames([&] { return --left == 0; });
  }
  template <class Message>
  void answer(const Message& message) {
    player->send(Message::id, 0, Codec<Message>::write(message));
  }
};

TEST_F(ClientTest, ARequestArrivesAndItsAnswerComesBack) {
  server.onReceived = [this](const Listener::Peer&, const WireMessage& message) {
    ASSERT_EQ(message.id, DigCell::id);
    answer(DigResult{.result = 0, .fixGrid = Codec<DigCell>::read(message.payload).gridNO});
  };
  int dug = kNoGrid;
  const auto listener = command.add<DigResult>([&](const DigResult& reply) { dug = reply.fixGrid; });
  client.sendMsg(DigCell{13});
  EXPECT_TRUE(frames([&] { return dug == 13; }));
}

TEST_F(ClientTest, LongMessagesArriveWholeAndInOrder) {
  std::vector<size_t> lengths;
  const auto listener =
      command.add<Announcement>([&](const Announcement& push) { lengths.push_back(push.text.size()); });
  // Five million bytes need many polls to arrive, so the short message behind them shows that
  // nothing overtakes or splits a message.
  answer(Announcement{std::string(5'000'000, 'x')});
  answer(Announcement{"short"});
  EXPECT_TRUE(frames([&] { return lengths.size() == 2; }));
  EXPECT_EQ(lengths, (std::vector<size_t>{5'000'000, 5}));
}

TEST_F(ClientTest, EachLossIsReportedTwiceAndShownOnce) {
  for (int round = 1; round <= 2; ++round) {
    player->close();
    ASSERT_TRUE(frames([&] { return notices == round; }));
    ASSERT_EQ(losses.size(), 2u * round);
    EXPECT_EQ(losses.back() % 2, 0);
    // If the first count is 1, the first loss reports 1 and 2 and the second 3 and 4, since a new
    // connection does not restart the count. The notice comes once for each such pair.
    EXPECT_EQ(losses.back(), losses.front() + 2 * round - 1) << "the count runs on";
    // Cleared so that the wait below is for the new peer and does not end at once with the old
    // one.
    player = nullptr;
    ASSERT_TRUE(client.connect()) << "the address is remembered";
    ASSERT_TRUE(frames([this] { return player != nullptr; }));
  }
}

TEST_F(ClientTest, ItsOwnCloseIsNoLoss) {
  client.close();
  // A second close must be harmless.
  client.close();
  fewFrames();
  EXPECT_TRUE(losses.empty());
}

TEST_F(ClientTest, TheLastWordsOfAServerAreHeardAndClosingOnThemIsNoLoss) {
  bool refused = false;
  const auto listener = command.add<LoginReply>([&](const LoginReply& reply) {
    refused = reply.result == LoginResult::Feng_Hao;
    client.close();
  });
  answer(LoginReply{.result = LoginResult::Feng_Hao});
  answer(Announcement{"too late"});
  // Both messages and the end of the line are under way before the client polls. The refusal must
  // still be heard, and the close made inside its listener must silence the rest.
  player->close();
  bool heardMore = false;
  const auto other = command.add<Announcement>([&](const Announcement&) { heardMore = true; });
  EXPECT_TRUE(frames([&] { return refused; }));
  fewFrames();
  EXPECT_TRUE(losses.empty());
  EXPECT_FALSE(heardMore);
}

TEST_F(ClientTest, WhatWasHeldBackIsForgottenWhenAListenerCloses) {
  std::string heard;
  const auto listener = command.add<Announcement>([&](const Announcement& push) {
    heard += push.text;
    client.close();
  });
  int waiting = 0;
  // The callback is asked about each message and holds it back by returning true, which it does
  // here every time while counting.
  auto heldBack = client.holdBack([&](int) { return ++waiting > 0; });
  answer(Announcement{"one"});
  answer(Announcement{"two"});
  ASSERT_TRUE(frames([&] { return waiting == 2; }));
  // end() hands out the held messages at once, without another poll. The first listener call
  // closes the client, so "two" must be dropped.
  heldBack.end();
  EXPECT_EQ(heard, "one");
}

TEST_F(ClientTest, AHandlerMayBeReplacedWhileItRuns) {
  const auto owned = std::make_shared<int>();
  bool heard = false, stillOwned = false;
  connection.onReceived = [&, weak = std::weak_ptr(owned), owned](const WireMessage&) {
    connection.onReceived = nullptr;
    // The test and the handler's closure each own the pointer, so the count stays above one only
    // while the closure is alive. The handler clears its own slot and must still be able to use
    // its captures.
    stillOwned = weak.use_count() > 1;
    heard = true;
  };
  answer(Announcement{"anything"});
  EXPECT_TRUE(frames([&] { return heard; }));
  EXPECT_TRUE(stillOwned);
}

TEST_F(ClientTest, AListenerMayMoveOnToTheGateway) {
  Listener gateway;
  ASSERT_TRUE(gateway.open());
  std::string keys;
  gateway.onReceived = [&](const Listener::Peer&, const WireMessage& message) {
    keys = Codec<ConnectGame>::read(message.payload).keys;
  };
  const auto listener = command.add<LoginReply>([&](const LoginReply& reply) {
    // The client closes and connects elsewhere from inside a listener, so the delivery that is
    // still running must not touch the new connection.
    client.close();
    ASSERT_TRUE(client.connect(reply.gwIP, reply.gwPort));
    client.sendMsg(ConnectGame{"digest"});
  });
  answer(LoginReply{.result = LoginResult::Success, .gwPort = gateway.port()});
  EXPECT_TRUE(frames([&] {
    // frames() polls only the first server, so the gateway has to be polled here.
    gateway.poll();
    return keys == "digest";
  }));
  EXPECT_TRUE(losses.empty());
}

TEST_F(ClientTest, NonsenseOnTheLineEndsTheConnection) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(uint16_t(server.port()));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  const int raw = ::socket(AF_INET, SOCK_STREAM, 0);
  ASSERT_EQ(::connect(raw, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
  bool left = false;
  server.onLeft = [&](const Listener::Peer&) { left = true; };
  // A raw socket sends 16 bytes that are not a message of this protocol; the server must drop that
  // peer instead of waiting for more.
  ASSERT_EQ(::send(raw, "GET / HTTP/1.1\r\n", 16, 0), 16);
  EXPECT_TRUE(frames([&] { return left; }));
  ::close(raw);
}

TEST_F(ClientTest, NobodyAnswering) {
  int unreachable = 0;
  const auto listener = command.add<ServerUnreachable>([&](const ServerUnreachable&) { ++unreachable; });
  // The port is kept before closing, so that the client tries an address where nobody listens any
  // more.
  const int port = server.port();
  server.close();
  EXPECT_FALSE(client.connect("127.0.0.1", port));
  EXPECT_EQ(unreachable, 1);
  // A new client has no remembered address. Its connect() must fail without a second notice.
  client = Client{};
  EXPECT_FALSE(client.connect());
  EXPECT_EQ(unreachable, 1) << "without an address there is nobody to miss";
}

TEST(Connection, GivesUpOnASilentServer) {
  // A full queue of peers that nobody lets in: the system leaves the next one without an answer.
  sockaddr_in address{};
  socklen_t size = sizeof address;
  auto* where = reinterpret_cast<sockaddr*>(&address);
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  const int deaf = ::socket(AF_INET, SOCK_STREAM, 0);
  ASSERT_EQ(::bind(deaf, where, size), 0);
  ASSERT_EQ(::listen(deaf, 0), 0);
  // The socket was bound to port 0, so the system chose one, which is read back here.
  ASSERT_EQ(::getsockname(deaf, where, &size), 0);
  const int port = ntohs(address.sin_port);
  Connection queued[4];
  // These peers only fill the queue, so their results do not matter; the short limit keeps each
  // from taking long.
  for (Connection& peer : queued) peer.connect("127.0.0.1", port, 0.05);

  const auto start = std::chrono::steady_clock::now();
  Connection late;
  EXPECT_FALSE(late.connect("127.0.0.1", port, 0.2));
  const std::chrono::duration<double> took = std::chrono::steady_clock::now() - start;
  // The lower bound rules out a refusal, which would come at once and not test the time limit. It
  // lies a little below 0.2 to allow for imprecise timing.
  EXPECT_GT(took.count(), 0.15);
  EXPECT_LT(took.count(), 10) << "the system itself would try for minutes";
  ::close(deaf);
}
