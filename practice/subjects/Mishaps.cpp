/*
 * Provides the orders that disturb the traffic between server and client. They mostly just leave
 * settings on the Server: a mishap by message id, a limit of messages per poll, and a list of
 * variations. Only a cut without a number acts at once.
 */
#include "platform/base/Concat.h"
#include "practice/Server.h"

// What a network does to a client. Each mishap strikes the next message with that id, in whichever direction
// it travels, and only once.
namespace practice {

namespace {

template <Mishap mishap>
std::string prepare(Server& server, Words& words) {
  const int id = number(words, 0);
  // 0 is what a missing number gives, so it can't name a message.
  if (id == 0) return "which message? Give its number";
  // One mishap per id: a second order for the same id replaces the first.
  server.mishapsTo[id] = mishap;
  return "this will strike the next message " + std::to_string(id);
}

std::string cut(Server& server, Words& words) {
  // Skipping the blanks reaches the end of the input only if no word follows. Any word is left for
  // prepare to read as the message number.
  if (!(words >> std::ws).eof()) return prepare<Mishap::Cut>(server, words);
  Player* const player = server.playing();
  if (!player) return "nobody is in the game";
  player->leave();
  return player->account->name + " has lost the connection";
}

std::string spread(Server& server, Words& words) {
  server.messagesPerPoll = number(words, 1);
  // 0 or less lifts the limit; without a number the limit is 1.
  if (server.messagesPerPoll <= 0) return "messages go out at once";
  return "each poll sends " + std::to_string(server.messagesPerPoll) + " messages at most";
}

std::string vary(Server& server, Words& words) {
  // The list is replaced, not extended, so the order without names switches all variations off. An
  // unknown name ends the order with a list of the known ones, while names read before it remain
  // in force.
  server.variations.clear();
  for (std::string name; words >> name;) {
    const Variation* const variation = findVariation(name);
    if (!variation) {
      std::string known;
      for (const Variation& other : allVariations()) known += concat("\n", other.name, ": ", other.what);
      return concat("there is no variation ", name, ", only:", known);
    }
    server.variations.push_back(variation);
  }
  return concat("the server has ", server.variations.size(), " variations");
}

const Registration subject({
    .name = "mishaps",
    .orders = {{"cut 104", "cut the connection at a message; without a number, now", cut},
               {"hangup 106", "cut the connection right after sending a message", prepare<Mishap::CutAfter>},
               {"lose 971", "let a message get lost", prepare<Mishap::Lost>},
               {"repeat 971", "let a message arrive twice", prepare<Mishap::Twice>},
               {"spread 1", "send only so many messages a poll; 0: all at once", spread},
               {"vary late-doors", "send what another server might send; no name: the usual again", vary}},
});

}  // namespace

}  // namespace practice
