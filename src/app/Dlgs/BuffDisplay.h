#pragma once

namespace app {

/// How a buff is shown: `xianshi` of its row. Any other kind has a cell without a value.
enum class BuffDisplay {
  Percent = 1,
  Plain = 2,
  Stacked = 3,      ///< in the hero's stacked row; a percentage if its `value1` is 1
  OnlyOnEntry = 4,  ///< no cell when it is added within a room
  FromAttack = 5,   ///< its tip names the hero's strike from hiding
  Unlisted = 10,    ///< left out of a monster's information
};

/// That of a buff without a row is 0.
BuffDisplay displayOfBuff(int buffID);

}  // namespace app
