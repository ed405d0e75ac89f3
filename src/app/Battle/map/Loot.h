#pragma once
#include <cstdint>

#include "app/Battle/Shared/RunPart.h"
#include "platform/scene/Task.h"

namespace app {

struct LootDrop;

/// What falls where a chest opens or a monster dies, as far as the board shows it. Loot that comes during an
/// exchange waits for the death of its monster.
class Loot : public RunPart {
 public:
  explicit Loot(RunParts& run);

  /// The monster on a cell has died: plays the loot held for it, once, and flies its experience.
  void checkMonsterDrop_monsterStep(int grid);
  /// Plays the loot that no death will play any more.
  void playRest();
  /// Flies a second gain of experience, if one is held for that death.
  void checkMonsterEquip(int grid);

 private:
  void onCmdDrop(const LootDrop& drop);
  void DropFrom(const LootDrop& drop);
  Task MonsterDrop_jinbi(int grid, int64_t money, int64_t skillMoney);
  Task showStolenGold(int grid, int64_t amount);
};

}  // namespace app
