#pragma once
#include <map>
#include <vector>

#include "app/Network/messages/Buffs.h"

namespace app {

/// A monster's numbers at one moment, for its information dialog.
struct MonsterSummary {
  int monsterID = 0;  ///< row of the monster table
  int mId = 0;        ///< row of the model table: the look it has now
  int curHP = 0;
  int maxHP = 0;
  int counter = 0;
  int curAcSk_Id = 0;  ///< its intent
  std::vector<tagBuff> buffs;
  std::map<int, int> skillHurt;  ///< damage by the active skills of its row; 0 for one that is no attack
};

}  // namespace app
