#pragma once

namespace app {

/// How a buff of the hero is shown, `xianshi` of its row. Any other kind has a cell without a value.
enum class BuffDisplay {
  Percent = 1,
  Plain = 2,
  Stacked = 3,     ///< in the stacked row; a percentage if its `value1` is 1
  OnlyOnEntry = 4  ///< no cell when it is added within a room
};

/// That of a buff without a row is 0.
BuffDisplay displayOfBuff(int buffID);

}  // namespace app
