/*
 * Moves currencies, items, shards and bloodline pieces into and out of an account and tells the
 * client. Gains and losses take the same path: pay checks the whole price, turns its signs round
 * and calls grant, which runs the amounts through one Transfer. The Transfer changes the account
 * amount by amount and remembers what it touched, and its tell then sends the pushes, so tell must
 * come after the last add. Shards and bloodline pieces are the exception, as their push goes out
 * at once.
 */
#include "practice/Goods.h"

#include <algorithm>
#include <set>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "practice/Events.h"
#include "practice/Gear.h"

namespace practice {

namespace {

using Stack = std::shared_ptr<ItemInfo>;

// Equipment and unknown items do not stack. The lower bound of 1 matters to the callers: with a
// limit of 0, store would loop without end and fits would divide by zero.
int stackSize(int itemID, const Config& sheets) {
  const auto row = sheets.find<ItemRow>(itemID);
  return row && !sheets.find<EquipmentRow>(itemID) ? std::max(1, int(row->maxWarpNum)) : 1;
}

/// The place of a stack that takes more of the item, or the first free one.
int placeFor(const WarehouseRecord& warehouse, int itemID, int limit) {
  for (const auto& [place, stack] : warehouse.itemProps)
    if (stack->itemID == itemID && stack->itemNum < limit) return place;
  // Gaps are filled first: with places 1, 2 and 4 taken, the new stack goes to 3. The size of the
  // bag is not looked at.
  int place = 1;
  while (warehouse.itemProps.contains(place)) ++place;
  return place;
}

void noteIfFull(WarehouseRecord& warehouse) {
  // Not a test for equality, since a warehouse may hold more stacks than its size.
  warehouse.bagIsFull = int(warehouse.itemProps.size()) >= warehouse.bagSize;
}

/// Changes an account by several amounts, then sends one push for each record that has changed.
class Transfer {
 public:
  // The level is noted here, before any change, so that tellRole can see a rise.
  explicit Transfer(Player& player)
      : player_(player), account_(*player.account), levelBefore_(account_.role.basicInfo.level) {}

  void add(const Amount& amount);
  void tell();

  std::vector<Stack> gained;

 private:
  void store(const Amount& amount);
  void remove(int itemID, int num);
  void addShards(int armID, int num);
  void addPieces(int bloodlineID, int num);
  void tellRole();

  Player& player_;
  Account& account_;
  const int levelBefore_;
  std::set<Amount::Kind> changed_;
  OrderedMap<int, Stack> places_;
  bool stackGone_ = false;  ///< only the whole warehouse can tell of an emptied place
};

void Transfer::add(const Amount& amount) {
  if (amount.num == 0) return;
  changed_.insert(amount.kind);
  RoleBasicInfo& info = account_.role.basicInfo;
  // Holdings stop at 0 when more is taken than is there.
  const auto change = [&]<class T>(T& held) { held = T(std::max<int64_t>(0, held + amount.num)); };
  switch (amount.kind) {
    case Amount::Gold:
      return change(info.money);
    case Amount::Gems:
      return change(info.yb);
    case Amount::Crystals:
      return change(info.bs);
    case Amount::Stamina:
      return change(info.curTiliNum);
    case Amount::FamilyExp:
      return addFamilyExp(info, int(amount.num), player_.sheets());
    case Amount::Item:
      return amount.num > 0 ? store(amount) : remove(amount.id, int(-amount.num));
    case Amount::Shards:
      return addShards(amount.id, int(amount.num));
    case Amount::BloodlinePieces:
      return addPieces(amount.id, int(amount.num));
  }
}

void Transfer::store(const Amount& amount) {
  // With a limit of 99, a stack of 90 and 20 more to store, the first round adds 9 to that stack
  // and the second puts 11 into a new place.
  const int limit = stackSize(amount.id, player_.sheets());
  for (int left = int(amount.num); left > 0;) {
    const int place = placeFor(account_.warehouse, amount.id, limit);
    // For a free place this makes an empty entry, which the null stack below gives away.
    Stack& stack = account_.warehouse.itemProps[place];
    const int added = std::min(left, limit - (stack ? stack->itemNum : 0));
    if (stack) {
      stack->itemNum += added;
    } else {
      // A piece that exists already keeps its id and attributes. Anything that stacks is made
      // anew, with a fresh id.
      stack = amount.piece && limit == 1 ? amount.piece : makeItem(amount.id, added, player_.sheets());
    }
    places_[place] = stack;
    // A copy, because its number is what was gained and not what the stack now holds; the id stays
    // that of the stack.
    gained.push_back(std::make_shared<ItemInfo>(*stack));
    gained.back()->itemNum = added;
    left -= added;
  }
}

// Takes from the stacks in the order of their places until the number is reached. If there is too
// little, the rest is dropped without notice, so pay asks lacking beforehand.
void Transfer::remove(int itemID, int num) {
  std::vector<int> emptied;
  for (const auto& [place, stack] : account_.warehouse.itemProps) {
    if (stack->itemID != itemID || num == 0) continue;
    const int taken = std::min(num, stack->itemNum);
    num -= taken;
    stack->itemNum -= taken;
    places_[place] = stack;
    if (stack->itemNum == 0) emptied.push_back(place);
  }
  // Erased after the loop, so that the map does not change while it is being walked.
  for (const int place : emptied) account_.warehouse.itemProps.erase(place);
  stackGone_ |= !emptied.empty();
}

void Transfer::addShards(int armID, int num) {
  const auto profession = account_.professions.arms.get(armID);
  // Shards for a profession that the account does not have are dropped, without a push.
  if (!profession) return;
  profession->armPices += num;
  player_.tell(ProfessionChanged{profession});
}

void Transfer::addPieces(int bloodlineID, int num) {
  XuemaiInfo* bloodline = account_.bloodline(bloodlineID);
  if (!bloodline) return;
  bloodline->pieceNum += num;
  player_.tell(BloodlineChanged{*bloodline});
}

void Transfer::tellRole() {
  const RoleBasicInfo& info = account_.role.basicInfo;
  player_.tell(RoleLevelChanged{.lev = info.level,
                                .curExp = info.curExp,
                                .charmNum = info.charmNum,
                                .curTili = info.curTiliNum,
                                .curSd = info.curSdNum,
                                .buyTiliNum = info.curBuyTiliNum,
                                .isPlayLiveup = info.level > levelBefore_});
  // Published after the push of the new level, and once even if several levels were gained.
  if (info.level > levelBefore_) player_.publish(FamilyLevelRose{info.level});
}

void Transfer::tell() {
  const RoleBasicInfo& info = account_.role.basicInfo;
  if (changed_.contains(Amount::Gold) || changed_.contains(Amount::Crystals))
    player_.tell(GoldAndCrystalsChanged{.bs = info.bs, .money = info.money, .tmpMoney = info.tmpMoney});
  if (changed_.contains(Amount::Gems)) player_.tell(GemsChanged{info.yb});
  // The full push covers the changed places too, so one of the two is enough.
  if (stackGone_) {
    tellWarehouse(player_);
  } else if (!places_.empty()) {
    // The other branch leaves this to tellWarehouse.
    noteIfFull(account_.warehouse);
    player_.tell(
        WarehouseChanged{.isAllUpdate = 1, .props = places_, .bagIsFull = account_.warehouse.bagIsFull});
  }
  // Comes last, so a listener to the level finds the other pushes already sent.
  if (changed_.contains(Amount::Stamina) || changed_.contains(Amount::FamilyExp)) tellRole();
}

/// Amounts of the same thing, added up.
Goods merged(const Goods& goods) {
  Goods sums;
  for (const Amount& amount : goods) {
    const auto same = std::ranges::find_if(
        sums, [&](const Amount& sum) { return sum.kind == amount.kind && sum.id == amount.id; });
    if (same == sums.end()) {
      sums.push_back(amount);
    } else {
      same->num += amount.num;
    }
  }
  return sums;
}

}  // namespace

Amount gold(int64_t num) {
  return {Amount::Gold, num};
}

Amount gems(int64_t num) {
  return {Amount::Gems, num};
}

Amount crystals(int64_t num) {
  return {Amount::Crystals, num};
}

Amount stamina(int64_t num) {
  return {Amount::Stamina, num};
}

Amount familyExp(int64_t num) {
  return {Amount::FamilyExp, num};
}

Amount item(int itemID, int64_t num) {
  constexpr Amount::Kind kCurrencies[] = {Amount::FamilyExp, Amount::Gems, Amount::Gold};
  // The list follows the ids 1, 2 and 3, so id 3 reads its last entry, gold.
  if (itemID >= 1 && itemID <= int(std::size(kCurrencies))) return {kCurrencies[itemID - 1], num};
  return {Amount::Item, num, itemID};
}

Amount item(std::shared_ptr<ItemInfo> piece) {
  // In a list of items, shards carry the id of the profession as their itemID.
  if (piece->equipLevel == kShardsLevel) return shards(piece->itemID, piece->itemNum);
  Amount amount = item(piece->itemID, piece->itemNum);
  // One piece can be handed over as the object it is; of a larger number just the id and the count
  // go on.
  if (piece->itemNum == 1) amount.piece = std::move(piece);
  return amount;
}

Amount shards(int armID, int64_t num) {
  return {Amount::Shards, num, armID};
}

Amount bloodlinePieces(int bloodlineID, int64_t num) {
  return {Amount::BloodlinePieces, num, bloodlineID};
}

Amount amountOf(const RewardItem& reward) {
  return reward.equipLevel == kShardsLevel ? shards(reward.itemID, reward.itemNum)
                                           : item(reward.itemID, reward.itemNum);
}

void addFamilyExp(RoleBasicInfo& info, int num, const Config& sheets) {
  // A loss empties the experience of the present level but does not lower the level.
  info.curExp = std::max(0, info.curExp + num);
  // If level 4 needs 100, then 90 and a gain of 30 make level 5 with 20 left over. At the highest
  // level, or without a row, the experience simply piles up.
  for (auto row = sheets.find<MainRow>(info.level);
       row && info.level < getFamilyMaxLev(sheets) && info.curExp >= row->mainexp;
       row = sheets.find<MainRow>(info.level)) {
    info.curExp -= row->mainexp;
    ++info.level;
  }
}

int64_t owned(const Account& account, const Amount& like) {
  const RoleBasicInfo& info = account.role.basicInfo;
  int64_t num = 0;
  switch (like.kind) {
    case Amount::Gold:
      return info.money;
    case Amount::Gems:
      return info.yb;
    case Amount::Crystals:
      return info.bs;
    case Amount::Stamina:
      return info.curTiliNum;
    case Amount::FamilyExp:
      // What the present level has gathered, without the experience that earlier levels used up.
      return info.curExp;
    case Amount::Item:
      for (const auto& [place, stack] : account.warehouse.itemProps)
        if (stack->itemID == like.id) num += stack->itemNum;
      break;
    case Amount::Shards:
      if (const auto profession = account.professions.arms.get(like.id)) num = profession->armPices;
      break;
    case Amount::BloodlinePieces:
      if (const XuemaiInfo* bloodline = account.bloodline(like.id)) num = bloodline->pieceNum;
      break;
  }
  return num;
}

std::optional<Amount> lacking(const Account& account, const Goods& price) {
  // A count can come from a request; a negative one must not turn a price into a gift.
  for (const Amount& amount : merged(price))
    if (amount.num < 0 || owned(account, amount) < amount.num) return amount;
  return std::nullopt;
}

bool fits(const Player& player, const Goods& goods) {
  const WarehouseRecord& warehouse = player.account->warehouse;
  int64_t needed = 0;
  // Added up first, so that two lines of one item do not both count on the same room in a stack.
  for (const Amount& amount : merged(goods)) {
    if (amount.kind != Amount::Item) continue;
    const int limit = stackSize(amount.id, player.sheets());
    int64_t left = amount.num;
    // A stack above the limit offers no room, and the 0 keeps it from adding to the need.
    for (const auto& [place, stack] : warehouse.itemProps)
      if (stack->itemID == amount.id) left -= std::max(0, limit - stack->itemNum);
    // Rounded up to whole places: 20 more with a limit of 99 and a stack of 90 leaves 11, and (11
    // + 98) / 99 is 1 place.
    if (left > 0) needed += (left + limit - 1) / limit;
  }
  // Goods that need no new place fit even when the bag is full or over its size.
  return needed == 0 || int64_t(warehouse.itemProps.size()) + needed <= warehouse.bagSize;
}

std::vector<Stack> grant(Player& player, const Goods& goods) {
  Transfer transfer(player);
  for (const Amount& amount : goods) transfer.add(amount);
  transfer.tell();
  return transfer.gained;
}

bool pay(Player& player, const Goods& price) {
  // Must come before any change, since grant itself takes what it can and reports no shortage.
  if (lacking(*player.account, price)) return false;
  Goods losses = price;
  for (Amount& amount : losses) amount.num = -amount.num;
  grant(player, losses);
  player.hasPaid = true;
  // Published after the account has changed and the pushes are out, with the positive number of
  // the price.
  for (const Amount& amount : price)
    if (amount.kind == Amount::Gold) player.publish(GoldSpent{int(amount.num)});
  return true;
}

Stack findStack(const Account& account, uint32_t onlyID) {
  for (const auto& [place, stack] : account.warehouse.itemProps)
    if (stack->onlyID == onlyID) return stack;
  return nullptr;
}

std::vector<Stack> takeStacks(Player& player, const std::vector<uint32_t>& onlyIDs) {
  std::vector<Stack> taken;
  OrderedMap<int, Stack> kept;
  // Ids that match nothing are passed over, and the result follows the order of the places, not
  // that of the request.
  for (const auto& [place, stack] : player.account->warehouse.itemProps) {
    if (std::ranges::count(onlyIDs, stack->onlyID) > 0) {
      taken.push_back(stack);
    } else {
      kept[place] = stack;
    }
  }
  player.account->warehouse.itemProps = std::move(kept);
  if (!taken.empty()) tellWarehouse(player);
  return taken;
}

void tellWarehouse(Player& player) {
  WarehouseRecord& warehouse = player.account->warehouse;
  noteIfFull(warehouse);
  player.tell(WarehouseChanged{.props = warehouse.itemProps, .bagIsFull = warehouse.bagIsFull});
}

}  // namespace practice
