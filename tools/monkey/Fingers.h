#pragma once

#include <map>
#include <optional>
#include <string>

#include "app/Dlgs/Hosts/HubHost.h"
#include "platform/scene/Node.h"
#include "tools/player/Moves.h"

namespace app {
class Adventure;
}

namespace monkey {

/// Random input: taps, double taps, drags, keys and typing. Controls that were seldom used are preferred,
/// which leads through all screens; in a run most moves are those of the automatic player.
class Fingers {
 public:
  Fingers(platform::Driver& driver, player::Hand& hand, practice::run::Dice& dice,
          std::optional<app::HubPlace> haunt)
      : driver_(driver), hand_(hand), dice_(dice), haunt_(haunt) {}

  void act();
  /// Where a finger reaches the topmost control of a name.
  std::optional<platform::Vec2> pointOn(std::string_view name);
  /// Taps that control, if there is one.
  bool tap(std::string_view name);
  /// Replaces what a text field holds, if a finger reaches it.
  bool fill(std::string_view field, std::string_view text);
  bool reachesBoard();

 private:
  player::Moves* movesInRun();
  void pressBack();
  bool visitPlace();
  bool playRun();
  void useControl();
  void gesture(platform::Vec2 point, const std::string& what);
  platform::Vec2 anyPoint();

  platform::Driver& driver_;
  player::Hand& hand_;
  practice::run::Dice& dice_;
  const std::optional<app::HubPlace> haunt_;
  std::map<std::string, int> uses_;  ///< by the path of a control
  std::optional<int> place_;         ///< of the hub, visited last
  platform::Handle<app::Adventure> adventure_;
  std::optional<player::Moves> moves_;
};

}  // namespace monkey
