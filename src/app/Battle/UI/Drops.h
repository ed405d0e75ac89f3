#pragma once
#include <memory>
#include <vector>

#include "app/Battle/Shared/Reservations.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Common/Config/Cells.h"
#include "platform/scene/Task.h"

namespace app {

struct DismissalOrTombstone;
struct ImageRow;
struct ItemInfo;
struct ItemRow;
struct LootDrop;

/// Items on their way into the pack, and what happens when it has no room for them.
class Drops : public RunPart {
 public:
  explicit Drops(RunParts& run);

  /// Flies the items of a drop from its cell, the first after `delay` seconds. When the pack is full, the
  /// player is asked 1.6 s from now whether to make room or to give them up.
  void dropItems(const LootDrop& drop, double delay);
  /// For loot whose question will follow.
  Subscription expectQuestion() { return questions_.add(); }
  /// Whether that question is still to come, or open. The items are lost if the hero leaves before its
  /// answer.
  bool isQuestionOpen() const { return questions_.any(); }
  Task answered() { return questions_.over(); }
  /// Tells the player that the pack has no room for something, and offers to clear it.
  void promptPackFull();

 private:
  using Items = std::vector<std::shared_ptr<ItemInfo>>;
  /// With which of their pictures the items leave, how soon the first does, and how far apart.
  struct Departure {
    Row<ImageRow> ItemRow::* picture;
    double delay;
    double interval;
  };

  Task askForRoom(Items items, int grid);
  Task OnCmdPickupMubeiItems(DismissalOrTombstone push);
  /// Ends when the last item has left.
  Task flyItems(Items items, int grid, Departure departure);

  Reservations questions_;
};

}  // namespace app
