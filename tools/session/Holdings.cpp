/*
 * Sets the client's global role record and bag against the practice account, and words each
 * difference with the client's amount first, as in "gold: 90, not 100".
 */
#include "tools/session/Holdings.h"

#include <algorithm>
#include <map>

#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "platform/base/Concat.h"
#include "practice/Account.h"

using namespace app;

std::vector<std::string> differencesInHoldings(const practice::Account& account, bool gemsMayFly) {
  std::vector<std::string> found;
  const auto compare = [&](int64_t shown, int64_t held, const auto&... what) {
    if (shown != held) found.push_back(concat(what..., ": ", shown, ", not ", held));
  };
  const RoleBasicInfo &shown = playerdata.roleInfo.basicInfo, &held = account.role.basicInfo;
  compare(shown.money, held.money, "gold");
  // While gems fly, 80 shown against 100 held passes, but 120 against 100 is still reported.
  compare(gemsMayFly ? std::max(shown.yb, held.yb) : shown.yb, held.yb, "gems");
  // Sums the stacks by item, so another split over places is no difference; an item that one side
  // lacks counts as 0 there.
  std::map<int, std::pair<int, int>> counts;
  for (const auto& [place, stack] : bagdata.items) counts[stack->itemID].first += stack->itemNum;
  for (const auto& [place, stack] : account.warehouse.itemProps)
    counts[stack->itemID].second += stack->itemNum;
  for (const auto& [id, count] : counts) compare(count.first, count.second, "item ", id);
  return found;
}
