#pragma once

#include <set>
#include <string>
#include <vector>

namespace app {
class Config;
}

namespace player {

/// What runs have met between them.
struct Coverage {
  std::set<int> roomKinds;        ///< entered
  std::set<int> aims;             ///< of cards that were cast
  std::set<int> skillKinds;       ///< that monsters played in their turns
  std::set<int> passiveKinds;     ///< of monsters that took a turn
  std::set<std::string> dialogs;  ///< by class

  void add(const Coverage& other);
  /// The kinds of the sheets that were not met, as "aim 14".
  std::vector<std::string> missing(const app::Config& sheets) const;
};

}  // namespace player
