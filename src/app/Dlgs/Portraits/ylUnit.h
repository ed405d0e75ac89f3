#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "app/Base/BaseSprite.h"

namespace app {

/// What the family remembers of a past hero.
struct LifeRecord {
  std::string name;
  int heroID = 0;
  int level = 0;
  int beginYear = 0;
  int LiveYear = 0;  ///< years lived
  std::vector<int> avatars = {};
  std::vector<int> equips = {};      ///< ids of the equipment that he wore
  int textID = 0;                    ///< his epitaph
  std::optional<int> isDeaded = {};  ///< 0: a monster killed him; else he came back
  std::optional<int> killerMonsterID = {};
  int mapID = 0;  ///< the layer from which he came back
};

/// The memorial card of a past hero: his years, his epitaph and how his life ended. No screen opens it.
class ylUnit : public BaseSprite {
 public:
  /// With `ShowDetails` it is the card of the hall, which shows his equipment and takes taps.
  explicit ylUnit(const LifeRecord& life, std::function<void()> ShowDetails = {});
};

}  // namespace app
