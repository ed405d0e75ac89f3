#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "practice/Player.h"

// Everything that a player can be given or charged. `grant` and `pay` change the account and send the pushes.
namespace practice {

/// So much of one thing. The functions below make one.
struct Amount {
  enum Kind { Gold, Gems, Crystals, Stamina, FamilyExp, Item, Shards, BloodlinePieces };
  Kind kind;
  int64_t num;
  int id = 0;  ///< the item, profession or bloodline
  /// A piece of equipment that exists already, such as one that the hero has taken off.
  std::shared_ptr<ItemInfo> piece = nullptr;
};
using Goods = std::vector<Amount>;

Amount gold(int64_t num);
Amount gems(int64_t num);
Amount crystals(int64_t num);
Amount stamina(int64_t num);
Amount familyExp(int64_t num);
/// Equipment too. The items 1, 2 and 3 are experience, gems and gold.
Amount item(int itemID, int64_t num = 1);
Amount item(std::shared_ptr<ItemInfo> piece);
/// No screen takes the shards of the professions behind this one, so nothing may give them: their badge would
/// never go out.
inline constexpr int kLastRaisableProfession = 6;
inline constexpr int kShardsLevel = -1;  ///< the `equipLevel` that marks shards in a list of items
Amount shards(int armID, int64_t num);
Amount bloodlinePieces(int bloodlineID, int64_t num);
/// A line of a reward list: an item, or shards.
Amount amountOf(const RewardItem& reward);

/// How much the account has of the thing that `like` names.
int64_t owned(const Account& account, const Amount& like);
/// The first part of a price that the account cannot pay.
std::optional<Amount> lacking(const Account& account, const Goods& price);
/// Whether the warehouse has room for all of it. Ask before `grant` where the request has a code for "full".
bool fits(const Player& player, const Goods& goods);

/// Never refuses: a full warehouse overflows. Returns the items as they were gained, each with the unique id
/// of the stack that took it.
std::vector<std::shared_ptr<ItemInfo>> grant(Player& player, const Goods& goods);
/// Takes all of the price, or nothing.
[[nodiscard]] bool pay(Player& player, const Goods& price);

/// Family experience without a push, for a reply on which the client adds it by itself.
void addFamilyExp(RoleBasicInfo& info, int num, const Config& sheets);

/// A stack of the warehouse by its unique id, or null.
std::shared_ptr<ItemInfo> findStack(const Account& account, uint32_t onlyID);
/// Takes whole stacks out of the warehouse and returns those that were there.
std::vector<std::shared_ptr<ItemInfo>> takeStacks(Player& player, const std::vector<uint32_t>& onlyIDs);
/// Sends the whole warehouse, for a subject that has changed a stack in place.
void tellWarehouse(Player& player);

}  // namespace practice
