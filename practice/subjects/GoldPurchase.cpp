#include "practice/Goods.h"
#include "practice/Server.h"

// Gold for gems. The bag of gold grows with the family's level.
namespace practice {

namespace {

constexpr int kGoldPerLevel = 500;
constexpr int kBaseGold = 2000;

void onBuyGold(Player& player, const BuyGold&) {
  if (!pay(player, {gems(kGoldPrice)})) return player.tell(BuyGoldResult{BuyGoldOutcome::LacksGems});
  grant(player, {gold(kBaseGold + kGoldPerLevel * player.account->role.basicInfo.level)});
  player.tell(BuyGoldResult{BuyGoldOutcome::Bought});
}

const Registration subject({.name = "gold purchase", .answers = {answer(onBuyGold)}});

}  // namespace

}  // namespace practice
