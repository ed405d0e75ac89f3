#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "platform/scene/Node.h"
#include "tools/monkey/Plot.h"
#include "tools/player/Moves.h"

namespace app {
class Adventure;
}

namespace monkey {

/// Random input: taps, double taps, drags, keys and typing. Controls that were seldom used are preferred,
/// which leads through all screens; in a run most moves are those of the automatic player.
class Fingers {
 public:
  Fingers(platform::Driver& driver, player::Hand& hand, practice::run::Dice& dice, const Plot& plot)
      : driver_(driver), hand_(hand), dice_(dice), plot_(plot) {}

  void act();
  /// Closes the topmost dialog, or changes the hub's tab.
  void leave();
  /// Goes the way to the last tap again, from as far along as a finger reaches, and repeats that tap.
  void retrace();
  /// Repeats the last step that was made on the bare hub. False if it leads nowhere now.
  bool reenter() { return entry_ && entry_(); }
  /// Taps a control that is known by its path and place, unless it has gone or is covered.
  bool tapAgain(const std::string& path, platform::Vec2 point);
  /// Closes what a tap anywhere closes: a reward, a level-up. False if there is nothing.
  bool dismiss();
  /// Where a finger reaches the topmost control of a name.
  std::optional<platform::Vec2> pointOn(std::string_view name);
  /// Taps that control, if there is one.
  bool tap(std::string_view name);
  /// Replaces what a text field holds, if a finger reaches it.
  bool fill(std::string_view field, std::string_view text);
  bool reachesBoard();

 private:
  /// An input on the way to the present screen.
  struct Step {
    platform::Handle<platform::Node> screen;
    std::function<bool()> repeat;  ///< false, having done nothing, if its place is covered or gone
  };

  player::Moves* movesInRun();
  void pressBack();
  bool visitPlace();
  bool reachesHub();
  bool openPlace(int place);
  bool playRun();
  bool followPlot();
  void useControl();
  bool use(const platform::Node& control);
  void remember(std::function<bool()> repeat);
  void gesture(platform::Vec2 point, const std::string& what);
  platform::Vec2 anyPoint();

  platform::Driver& driver_;
  player::Hand& hand_;
  practice::run::Dice& dice_;
  const Plot& plot_;
  std::map<std::string, int> uses_;  ///< by the path of a control
  std::optional<int> place_;         ///< of the hub, visited last
  std::vector<Step> trail_;
  std::function<bool()> entry_;  ///< what led from the hub into its last dialog
  platform::Handle<app::Adventure> adventure_;
  std::optional<player::Moves> moves_;
};

/// The topmost dialog, or else the scene.
platform::Node& topScreen();

}  // namespace monkey
