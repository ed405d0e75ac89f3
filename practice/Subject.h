#pragma once
#include <functional>
#include <sstream>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "app/Common/Config/Config.h"
#include "platform/files/Json.h"
#include "practice/Player.h"

// The server knows no game rule itself: it is put together from subjects, each of which registers from its
// own file. docs/practice-server.md shows how.
namespace practice {

/// The rest of an order as a person typed it.
using Words = std::istringstream;

/// The next number of an order, or the fallback where there is none.
inline int number(Words& words, int otherwise) {
  int value = otherwise;
  return words >> value ? value : otherwise;
}

/// All that is left of an order.
inline std::string rest(Words& words) {
  std::string text;
  std::getline(words >> std::ws, text);
  return text;
}

/// A request, and who answers it.
struct Answer {
  int id;
  std::function<void(Player&, std::string_view payload)> reply;
  bool atTheDoor = false;  ///< may come from someone whom the gateway hasn't let in
};

template <class Request>
Answer answer(void (*reply)(Player&, const Request&)) {
  return {Request::id, [reply](Player& player, std::string_view payload) {
            reply(player, Codec<Request>::read(payload));
          }};
}
template <class Request>
Answer answerAtTheDoor(void (*reply)(Player&, const Request&)) {
  Answer it = answer(reply);
  it.atTheDoor = true;
  return it;
}

/// What a person can tell the running server. It answers with the line that he reads.
struct Order {
  std::string_view use;   ///< "gold 500": the first word is the order's name
  std::string_view what;  ///< "the player earns gold"
  std::function<std::string(Server&, Words&)> run;

  std::string_view name() const { return use.substr(0, use.find(' ')); }
};

/// An order about whoever plays just now.
std::function<std::string(Server&, Words&)> toPlayer(std::string (*run)(Player&, Words&));

/// An event, and who reacts to it.
struct Reaction {
  std::type_index event;
  std::function<void(Player&, const void* event)> react;
};

template <class Event>
Reaction hear(void (*react)(Player&, const Event&)) {
  return {typeid(Event),
          [react](Player& player, const void* event) { react(player, *static_cast<const Event*>(event)); }};
}

/// A file of an account that holds one subject's own record. `ownRecord` in OwnRecord.h makes one.
struct OwnRecord {
  std::string_view file;  ///< without ".json"
  /// Returns what the file has wrong.
  std::vector<std::string> (*read)(const Json& json, Account& account);
};

struct Subject {
  std::string_view name;
  /// Subjects complete, enter and hear by rank, then by name. The first replies have the ranks 10 to 80.
  int rank = 100;
  std::vector<OwnRecord> records = {};
  /// Completes what an account's files leave out. `sheets` are the game's data.
  void (*complete)(Account& account, const Config& sheets) = nullptr;
  /// Tells a player who enters the game.
  void (*enter)(Player& player) = nullptr;
  std::vector<Answer> answers = {};
  std::vector<Reaction> hears = {};
  std::vector<Order> orders = {};
};

/// Adds a subject to every server: define one constant of this type in the subject's file.
struct Registration {
  explicit Registration(Subject subject);
};

/// All registered subjects in their order.
std::vector<Subject> allSubjects();

/// Names each request, order and record file that is claimed twice.
std::vector<std::string> conflicts(const std::vector<Subject>& subjects);

}  // namespace practice
