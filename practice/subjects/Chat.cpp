/*
 * Sends the player's own chat lines back to him unless he is muted or repeats himself, and lets
 * orders put lines and announcements on his screen. The mute and the last line live in `Speaker`
 * on the account.
 */
#include "app/Network/messages/Chat.h"

#include "practice/Server.h"

// The chat, in which the player hears himself, and the announcements.
namespace practice {

namespace {

struct Speaker {
  bool muted = false;
  std::string lastSaid;
};

/// The same words twice in a row are too often.
void onSend(Player& player, const SendChat& request) {
  Speaker& speaker = player.account->own<Speaker>();
  if (speaker.muted) return player.tell(ChatRefused{ChatRefusal::Muted});
  if (request.text.empty()) return;
  // The exchange remembers the new text while comparing it with the old: "a", "b", "a" all pass,
  // but a second "a" in a row is refused. Muted and empty messages return earlier and are not
  // remembered.
  if (request.text == std::exchange(speaker.lastSaid, request.text))
    return player.tell(ChatRefused{ChatRefusal::TooOften});
  player.tell(ChatMessage{request.text});
}

std::string say(Player& player, Words& words) {
  player.tell(ChatMessage{rest(words)});
  return {};
}

std::string mute(Player& player, Words& words) {
  // Anything but "off" mutes, including no word at all.
  const bool muted = player.account->own<Speaker>().muted = rest(words) != "off";
  return muted ? "the player is muted" : "the player may chat";
}

std::string announce(Player& player, Words& words) {
  player.tell(Announcement{rest(words)});
  return {};
}

const Registration subject({
    .name = "chat",
    .answers = {answer(onSend)},
    .orders = {{"say hello", "somebody writes in the chat", toPlayer(say)},
               {"mute", "the player may not chat; \"mute off\" lets him again", toPlayer(mute)},
               {"announce hello", "an announcement runs over the screen", toPlayer(announce)}},
});

}  // namespace

}  // namespace practice
