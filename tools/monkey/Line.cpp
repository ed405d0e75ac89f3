/*
 * Puts itself in the place of the client's message handler and queues what arrives, late, doubled,
 * forged or untouched, until it is due. Only the front of the queue is ever handed over, so one
 * late message holds up all behind it. Polling has to go on every frame, both to keep that place
 * and to deliver what has come due. A new login or game connection empties the queue and forgets
 * what was spoilt.
 */
#include "tools/monkey/Line.h"

#include "app/Network/messages/Login.h"
#include "app/ext/Command.h"
#include "platform/base/Concat.h"
#include "platform/base/Guard.h"
#include "platform/net/Connection.h"
#include "tools/monkey/Forgery.h"
#include "tools/player/Choice.h"
#include "tools/player/Hand.h"

namespace monkey {

using namespace app;

namespace {

/// Milliseconds. The longest outlasts every timeout of the client.
constexpr int kDelays[] = {0, 200, 1000, 4000};
constexpr int kLongestDelay = 45000;
constexpr int kShortestLag = 1000, kLongestLag = 3000;
// Of a thousand, like the usual rate that it replaces, and not milliseconds.
constexpr int kAimedRate = 800;

/// The tester connects to nobody but its own server.
std::string withAddressOf(std::string_view real, std::string_view forged) {
  // Every other field keeps its forged value; only the address and port come from the real reply.
  const LoginReply original = Codec<LoginReply>::read(real);
  LoginReply reply = Codec<LoginReply>::read(forged);
  reply.gwIP = original.gwIP;
  reply.gwPort = original.gwPort;
  return Codec<LoginReply>::write(reply);
}

}  // namespace

// The rate and the losses are drawn from the dice, so the dice must stay declared before them in
// the class.
Line::Line(Mode mode, uint32_t seed, player::Hand& hand, Tally& tally)
    : mode_(mode),
      dice_(seed),
      rate_(dice_.pick({40, 100, 200, 400})),
      loses_(dice_.chance(50)),
      hand_(hand),
      tally_(tally) {
  // Each of these two opens a connection.
  connection.sendFilter = [this](const WireMessage& request) {
    if (request.id == Login::id || request.id == ConnectGame::id) {
      // Letters of the last connection must not reach the client over the new one. The callback
      // below has to be set before the client first logs in, since calling an empty function
      // throws.
      waiting_.clear();
      hasMisled_ = false;
      onConnected();
    }
    return true;
  };
}

// Both the filter and the inlet point to this object, so neither may stay in the connection.
Line::~Line() {
  connection.sendFilter = nullptr;
  connection.onReceived = client_;
}

// The test for an inlet also keeps the line from storing itself as the client, which would send
// each delivered message back into the queue.
void Line::poll() {
  // The client takes the connection back whenever it starts its modules.
  if (!connection.onReceived.target<Inlet>()) client_ = std::exchange(connection.onReceived, Inlet{this});
  deliver();
}

void Line::receive(const WireMessage& message) {
  Letter letter{message.id, std::string(message.payload), hand_.seconds()};
  // Kept before anything is spoilt, so that stray messages are forged from a real payload.
  lastSeen_[letter.id] = letter.payload;
  // An aim serves for one message and is used up even if that one is not spoilt.
  const int rate = std::exchange(aims_[letter.id], false) ? kAimedRate : rate_;
  if (mode_ == Mode::Slow) {
    delay(std::move(letter));
  } else if (isCalm || dice_.roll(1, 1000) > rate) {
    waiting_.push_back(std::move(letter));
  } else if (mode_ == Mode::Mishaps) {
    mishandle(std::move(letter));
  } else {
    sendForged(std::move(letter));
  }
  deliver();
}

/// A burst shares one lag. With one for each message, its reply would nearly always wait for the longest.
void Line::delay(Letter letter) {
  // Until the lag is added, the due time is the time of arrival. Two messages that arrive at 5.0 s
  // with a lag of 1.7 s are both due at 6.7 s.
  if (std::exchange(lastArrival_, letter.due) != letter.due)
    lag_ = dice_.roll(kShortestLag, kLongestLag) / 1000.0;
  letter.due += lag_;
  ++tally_["messages late"];
  waiting_.push_back(std::move(letter));
}

void Line::mishandle(Letter letter) {
  const int lot = dice_.roll(1, 100);
  // With losses, 1 to 12 is lost, 13 to 55 comes twice and the rest is late. Without them, 1 to 12
  // comes twice too.
  if (lot <= 12 && loses_) {
    hasMisled_ = true;
    return note("lost", letter.id);
  }
  const bool comesTwice = lot <= 55;
  note(comesTwice ? "twice" : "late", letter.id);
  // This copy keeps its arrival time; only the second one gets the delay.
  if (comesTwice) waiting_.push_back(letter);
  const int delay = dice_.roll(0, dice_.chance(4) ? kLongestDelay : dice_.pick(kDelays));
  if (delay > 10000) ++tally_["messages later than 10 s"];
  letter.due += delay / 1000.0;
  waiting_.push_back(std::move(letter));
}

// The message must have a known shape, or the lookup throws.
void Line::sendForged(Letter letter) {
  Forgery forgery = forge(messageShapes().at(letter.id).shape, letter.payload, dice_);
  if (std::ranges::count(command.heardIds(), letter.id) > 0) ++tally_[concat(kForged, nameOf(letter.id))];
  note("forged", letter.id, forgery.changes);
  letter.payload = letter.id == LoginReply::id ? withAddressOf(letter.payload, forgery.payload)
                                               : std::move(forgery.payload);
  hasMisled_ = true;
  waiting_.push_back(std::move(letter));
}

void Line::sendStray() {
  if (isCalm || !connection.isOpen()) return;
  player::Choice choice;
  for (const int id : command.heardIds()) {
    if (!messageShapes().contains(id)) continue;  // an event of the client's own
    // Enters a zero, so that the tally also shows what is heard but was never forged.
    tally_.try_emplace(concat(kForged, nameOf(id)), 0);
    // What only this screen hears comes before what is heard all the time.
    choice.offer(1.0 / ++timesHeard_[id], [=, this] {
      // If none of these has arrived yet, the payload is empty and the forgery starts from zeros.
      sendForged({id, lastSeen_[id], hand_.seconds()});
      return true;
    });
  }
  choice.draw(dice_);
}

void Line::deliver() {
  while (connection.isOpen() && !waiting_.empty() && waiting_.front().due <= hand_.seconds()) {
    // Taken off the queue before anyone hears it, because the client may answer by opening a
    // connection, which clears the queue. The loop checks the connection again after each message
    // for the same reason.
    const Letter letter = std::move(waiting_.front());
    waiting_.pop_front();
    const WireMessage message{letter.id, 0, letter.payload};
    onDelivery(message);
    tell(client_, message);
  }
  if (!connection.isOpen()) waiting_.clear();
}

void Line::note(std::string_view what, int id, std::string_view details) {
  ++tally_[concat("messages ", what)];
  hand_.note(concat(what, ": ", nameOf(id), details));
}

}  // namespace monkey
