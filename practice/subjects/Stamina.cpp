/*
 * Gives stamina for gems and at set hours. A day's start resets the purchases, tops the player up
 * and names noon as the next refill; the refill order then switches between noon and evening.
 */
#include <algorithm>

#include "app/Common/Config/HubTables.h"
#include "practice/Events.h"
#include "practice/Goods.h"
#include "practice/Server.h"

// Stamina that is bought, and stamina that comes with the time of day.
namespace practice {

namespace {

// Used for a purchase as well as for a refill.
constexpr int kPortion = 20;
// The level that a new day fills up to, not the amount it adds.
constexpr int kEachMorning = 60;
constexpr int kNoon = 12;
constexpr int kEvening = 18;

void onBuyStamina(Player& player, const BuyStamina&) {
  int& bought = player.account->role.basicInfo.curBuyTiliNum;
  // The row of the next purchase holds its price: after two purchases row 3 is read. A missing row
  // means that the day's limit is reached.
  const auto row = player.sheets().find<BuyTiliRow>(bought + 1);
  if (!row) return player.tell(BuyStaminaResult{BuyStaminaOutcome::NoneLeft});
  if (!pay(player, {gems(row->jiage)})) return player.tell(BuyStaminaResult{BuyStaminaOutcome::LacksGems});
  // Raised before the grant, whose push also carries the number of purchases.
  ++bought;
  grant(player, {stamina(kPortion)});
  player.tell(BuyStaminaResult{BuyStaminaOutcome::Bought});
}

void setNextRefill(Player& player, int hour) {
  player.account->role.nextAddTiliTime = hour;
  player.tell(NextStaminaRefill{hour});
}

void onDayPassed(Player& player, const DayPassed&) {
  RoleBasicInfo& info = player.account->role.basicInfo;
  info.curBuyTiliNum = 0;
  // Always some, since the push that it causes also carries the purchases.
  grant(player, {stamina(std::max(1, kEachMorning - info.curTiliNum))});
  setNextRefill(player, kNoon);
}

std::string refill(Player& player, Words&) {
  grant(player, {stamina(kPortion)});
  // Noon is followed by evening, and any other hour by noon.
  setNextRefill(player, player.account->role.nextAddTiliTime == kNoon ? kEvening : kNoon);
  return "the player has " + std::to_string(player.account->role.basicInfo.curTiliNum) + " stamina";
}

const Registration subject({
    .name = "stamina",
    .answers = {answer(onBuyStamina)},
    .hears = {hear(onDayPassed)},
    .orders = {{"refill", "the hour of the next stamina refill comes", toPlayer(refill)}},
});

}  // namespace

}  // namespace practice
