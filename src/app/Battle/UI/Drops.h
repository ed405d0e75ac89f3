#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "app/Battle/Shared/RunPart.h"

namespace app {

struct DismissalOrTombstone;
struct ItemInfo;
struct LootDrop;

/// Items on their way into the pack, and what happens when it has no room for them.
class Drops : public RunPart {
 public:
  explicit Drops(RunParts& run);

  /// Flies the items of a drop from its cell, the first after `delay` seconds. When the pack is full, the
  /// player is asked 1.6 s from now whether to make room or to give them up.
  void dropItems(const LootDrop& drop, double delay);
  /// Tells the player that the pack has no room for something, and offers to clear it.
  void promptPackFull();

 private:
  using Items = std::vector<std::shared_ptr<ItemInfo>>;

  void askForRoom(const Items& items, int grid);
  void OnCmdPickupMubeiItems(const DismissalOrTombstone& push);
};

}  // namespace app
