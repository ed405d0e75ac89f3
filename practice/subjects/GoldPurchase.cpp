#include "practice/Goods.h"
#include "practice/Server.h"

// Gold for gems. The bag of gold grows with the family's level.
namespace practice {

namespace {

constexpr int kPrice = 50;
constexpr int kGoldPerLevel = 500;
constexpr int kBaseGold = 2000;

void onBuyGold(Player& player, const BuyGold&) {
  if (!pay(player, {gems(kPrice)})) return player.tell(BuyGoldResult{1});
  grant(player, {gold(kBaseGold + kGoldPerLevel * player.account->role.basicInfo.level)});
  player.tell(BuyGoldResult{0});
}

const Registration subject({.name = "gold purchase", .answers = {answer(onBuyGold)}});

}  // namespace

}  // namespace practice
