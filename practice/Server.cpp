/*
 * Runs the login door and the gateway, keeps one player for each connection and hands every
 * request to the subject that answers it. What a subject says goes through `Player::send` into a
 * burst while variations are on, otherwise to the test's inbox or to `Server::send`, which writes
 * to the peer or queues. Mishaps strike requests on their way in and messages on their way out. A
 * poll first takes in requests and then empties the queue as far as `messagesPerPoll` allows.
 */
#include "practice/Server.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>

#include "app/Common/Config/TextTables.h"
#include "platform/base/Log.h"

namespace practice {

Server::Server() {
  if (const auto found = conflicts(subjects); !found.empty()) throw std::logic_error(found.front());
  listen(login_);
  listen(gateway_);
}

// Both doors share one list of players and find them by their peer. The callbacks keep `this`, so
// the server must stay where it was built, and they copy `find`, which ends with this call.
void Server::listen(Listener& door) {
  const auto find = [this](const Listener::Peer& peer) {
    return std::ranges::find(players_, peer, [](const auto& player) { return player->peer; });
  };
  door.onJoined = [this](const Listener::Peer& peer) {
    players_.push_back(std::make_shared<Player>(Player{*this, peer}));
  };
  door.onReceived = [this, find](const Listener::Peer& peer, const WireMessage& message) {
    if (const auto player = find(peer); player != players_.end()) receive(**player, message);
  };
  door.onLeft = [this, find](const Listener::Peer& peer) {
    if (const auto player = find(peer); player != players_.end()) players_.erase(player);
  };
}

// Sheets that were filled in beforehand are kept, with the image rows as the sign of it.
// Unreadable sheets are only reported; the result speaks of the ports alone.
bool Server::open(int port) {
  const bool given = !sheets.rows<ImageRow>().empty();
  if (!given && !sheets.parseAll()) print("practice: the data sheets can't be read");
  return login_.open(port) && gateway_.open();
}

// Accounts, mishaps and variations outlast this, so a server that is opened again goes on with
// them.
void Server::close() {
  login_.close();
  gateway_.close();
  players_.clear();
  expected.clear();
  queued_.clear();
}

void Server::poll() {
  receiveWaiting();
  sendQueued();
}

void Server::receiveWaiting() {
  login_.poll();
  gateway_.poll();
  // A held burst leaves here if no further request in this poll has taken it along. The exchange
  // empties it first, so that it goes out once.
  for (const auto& player : players_) deliver(*player, std::exchange(player->late, {}));
}

Settings Server::clientSettings() const {
  Settings settings = buildSettings();
  settings.devServer = endpoint();
  settings.DEBUG = 1;  // a test or a tool prints only what goes wrong
  return settings;
}

// Without a peer, all his messages end in the inbox: neither the queue nor a mishap for outgoing
// messages touches them.
Player& Server::admit(const std::string& name, std::function<void(int, std::string_view)> inbox) {
  return *players_.emplace_back(new Player{*this, nullptr, accounts.find(name), std::move(inbox)});
}

Player* Server::playing() {
  for (const auto& player : players_ | std::views::reverse)
    if (player->account && player->isConnected()) return player.get();
  return nullptr;
}

// ---- Messages

void Player::send(int id, std::string_view payload) {
  // Noted before any variation works on the burst, so a receipt names what the subject said last,
  // even if it is then moved or dropped.
  lastToldId = id;
  if (burst) return burst->push_back({id, std::string(payload)});
  if (inbox) return inbox(id, payload);
  server.send(*this, id, payload);
}

// Reactions run at once, in the order of the subjects, so what they send joins the burst of the
// request. The type must match exactly, as `react` casts the pointer unchecked.
void Player::publish(std::type_index type, const void* event) {
  for (const Subject& subject : server.subjects)
    for (const Reaction& reaction : subject.hears)
      if (reaction.event == type) reaction.react(*this, event);
}

const Config& Player::sheets() const {
  return server.sheets;
}

// Taking the mishap out of the map makes it strike once. The result is 0 for a lost or cut
// message, 2 for a doubled one and 1 otherwise.
int Server::arrivals(Player& player, int id) {
  const auto mishap = mishapsTo.extract(id);
  if (!mishap || mishap.mapped() == Mishap::CutAfter) return 1;
  if (mishap.mapped() == Mishap::Cut) player.leave();
  return mishap.mapped() == Mishap::Twice ? 2 : 0;
}

void Server::send(Player& player, int id, std::string_view payload) {
  // Must be read before `arrivals`, which removes the entry.
  const bool isLast = mishapsTo.contains(id) && mishapsTo[id] == Mishap::CutAfter;
  for (int left = arrivals(player, id); left > 0; --left) {
    // While older messages wait, new ones queue behind them even if the limit has gone back to 0,
    // or they would overtake. The last message before a cut can't wait, since the queue drops what
    // is meant for a closed peer.
    if (!isLast && (messagesPerPoll > 0 || !queued_.empty())) {
      queued_.push_back({player.peer, id, std::string(payload)});
    } else {
      player.peer->send(id, 0, payload);
    }
  }
  if (isLast) player.leave();
}

// The limit holds for all players together: with 3, eight waiting messages take three polls. Those
// for closed peers count, too.
void Server::sendQueued() {
  for (int sent = 0; !queued_.empty() && (messagesPerPoll <= 0 || sent < messagesPerPoll); ++sent) {
    const Queued& next = queued_.front();
    if (next.peer->isOpen()) next.peer->send(next.id, 0, next.payload);
    queued_.pop_front();
  }
}

// Asked anew each round, because the first answer to a doubled request may have sent the player
// away.
void Server::receive(Player& player, const WireMessage& message) {
  for (int left = arrivals(player, message.id); left > 0 && player.isConnected(); --left)
    answer(player, message);
}

void Server::answer(Player& player, const WireMessage& message) {
  for (const Subject& subject : subjects) {
    for (const Answer& answer : subject.answers) {
      if (answer.id != message.id) continue;
      // Nobody plays without having proved who he is.
      if (!player.account && !answer.atTheDoor) return player.leave();
      // Cleared for each request, so that the receipt tells of this one alone.
      player.lastToldId = 0;
      player.hasPaid = false;
      reply(player, message, answer);
      if (onAnswered) onAnswered({message, player.lastToldId, player.hasPaid});
      return;
    }
  }
  print("practice: nobody answers request " + std::to_string(message.id) +
        " yet; docs/practice-server.md shows how to add it");
}

void Server::reply(Player& player, const WireMessage& message, const Answer& answer) {
  if (variations.empty() || !player.account) return answer.reply(player, message.payload);
  // The older held burst is set aside before the variations run, as one of them may hold back the
  // new burst in the same place. It follows the new answer: a held door tap arrives after the
  // reply to the next request.
  const Burst late = std::exchange(player.late, {});
  player.burst.emplace();
  answer.reply(player, message.payload);
  Burst burst = *std::exchange(player.burst, std::nullopt);
  // Each variation works on what the one before it has left, so their order in the list matters.
  for (const Variation* variation : variations) variation->vary(player, message.id, burst);
  deliver(player, burst);
  deliver(player, late);
}

// Goes past `Player::send`, which would change `lastToldId`.
void Server::deliver(Player& player, const Burst& burst) {
  for (const Letter& letter : burst)
    player.inbox ? player.inbox(letter.id, letter.payload) : send(player, letter.id, letter.payload);
}

// ---- Orders

std::string Server::obey(const std::string& order) {
  // The name is read off here, so the order finds the stream at its first argument: of "gold 500"
  // it gets "500".
  Words words(order);
  std::string name;
  words >> name;
  if (name.empty()) return {};
  if (name == "help") return help();
  for (const Subject& subject : subjects)
    for (const Order& known : subject.orders)
      if (known.name() == name) return known.run(*this, words);
  return "there is no order '" + name + "'; help lists them";
}

std::string Server::help() const {
  constexpr size_t kColumn = 20;
  std::string lines;
  for (const Subject& subject : subjects)
    for (const Order& order : subject.orders) {
      std::string use(order.use);
      use.resize(std::max(kColumn, use.size() + 1), ' ');
      lines += use + std::string(order.what) + '\n';
    }
  return lines;
}

// The player is looked up when the order runs, as subjects are registered before there is a
// server.
std::function<std::string(Server&, Words&)> toPlayer(std::string (*run)(Player&, Words&)) {
  return [run](Server& server, Words& words) -> std::string {
    Player* const player = server.playing();
    return player ? run(*player, words) : "nobody is in the game";
  };
}

}  // namespace practice
