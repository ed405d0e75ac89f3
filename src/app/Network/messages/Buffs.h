#pragma once
#include "app/Common/Constants/Moments.h"
#include "app/Network/messages/Message.h"

// Buffs of the hero and of monsters.
namespace app {

/// Stands for the hero where a buff names the cell of a monster.
inline constexpr int kOnHero = -1;

/// One buff.
struct tagBuff {
  int buffId = 0;
  int buffCd = 0;     ///< what is left of it
  int effectVal = 0;  ///< -1: the value of the buff table. Several of one id add up
};

struct BuffsAdded {
  static constexpr int id = 1315;
  int targetGrid = 0;  ///< or `kOnHero`
  eBuff_How_Add whenAdd{};
  int spellGrid = 0;
  std::vector<tagBuff> buffs;
};

struct BuffsRemoved {
  static constexpr int id = 1319;
  int spellGrid = 0;  ///< who loses them; or `kOnHero`
  eBuff_How_End whenDel{};
  std::vector<int> buffIDs;
};

}  // namespace app
