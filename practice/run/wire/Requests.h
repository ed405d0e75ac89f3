#pragma once
#include "practice/Subject.h"
#include "practice/run/Play.h"

namespace practice::run {

/// The answer to a request that only a living hero in a room can make. Anybody else is sent `refusal`.
template <class Request, class Refused>
Answer answerInRoom(void (*settle)(Play&, const Request&), Refused refusal) {
  return {Request::id, [=](Player& player, std::string_view payload) {
            if (!heroCanAct(*player.account)) return player.tell(refusal);
            Play play(player);
            settle(play, Codec<Request>::read(payload));
          }};
}

}  // namespace practice::run
