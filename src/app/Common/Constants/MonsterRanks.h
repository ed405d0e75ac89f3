#pragma once

namespace app {

/// Column `isboss` of the monster sheet.
struct MonsterRank {
  enum Value : int { Common = 1, Elite = 2, Boss = 3 };
};

}  // namespace app
