#pragma once
#include <functional>
#include <sstream>
#include <string>
#include <string_view>
#include <vector>

#include "app/Common/Config/Config.h"
#include "practice/Player.h"

// The server knows no game rule itself: it is put together from subjects. A new one is a file in subjects/,
// and a line in the list at the end of this one. docs/practice-server.md shows how.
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
};

/// An order about whoever plays just now.
std::function<std::string(Server&, Words&)> toPlayer(std::string (*run)(Player&, Words&));

struct Subject {
  /// Completes what an account file leaves out. `sheets` are the game's data.
  void (*complete)(Account& account, const Config& sheets) = nullptr;
  /// Tells a player who enters the game.
  void (*enter)(Player& player) = nullptr;
  std::vector<Answer> answers = {};
  std::vector<Order> orders = {};
};

Subject entrance();
Subject mishaps();
Subject role();
Subject heroes();
Subject warehouse();
Subject run();
Subject family();
Subject hall();
Subject tasks();
Subject hub();

inline std::vector<Subject> allSubjects() {
  return {entrance(), mishaps(), role(), heroes(), warehouse(), run(), family(), hall(), tasks(), hub()};
}

}  // namespace practice
