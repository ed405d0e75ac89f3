#include "practice/Server.h"

// The gifts that wait in the hub.
namespace practice {

namespace {

constexpr size_t kFreeGifts = 3;

void complete(Account& account, const Config&) {
  account.gifts.getGiftFlags.resize(kFreeGifts);
}

void enter(Player& player) {
  player.tell(player.account->gifts);
}

const Registration subject({.name = "hub", .rank = 80, .complete = complete, .enter = enter});

}  // namespace

}  // namespace practice
