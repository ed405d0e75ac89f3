#pragma once
#include "app/Battle/Shared/Held.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Buffs.h"

namespace app {

/// Buffs that the server gave to a cell before its monster stood there. They are kept from room to room.
/// Without a room this part hears them itself; in a room the monster team hands them over.
class MonInitBuffs : public RunPart {
 public:
  explicit MonInitBuffs(RunParts& run);

  void add(BuffsAdded push) { held_.add(std::move(push)); }
  /// Takes all of a cell, oldest first.
  std::vector<BuffsAdded> getMonInitBuffs(int grid) { return held_.takeAll(&BuffsAdded::targetGrid, grid); }

 private:
  Held<BuffsAdded> held_;
};

}  // namespace app
