#pragma once

#include <map>
#include <string>
#include <tuple>
#include <vector>

#include "platform/driver/Driver.h"
#include "tools/player/Choice.h"

namespace app {
class LampRiddle;
struct RunParts;
}  // namespace app

namespace player {

class Hand;

/// "tishi2UI/queding"
std::string pathOf(const platform::Node& node);

/// The taps that the automatic player can make, weighted by what is on the screen alone. They include every
/// object, monster descriptions and taps without effect. In a dialog any control may be pressed, so a new
/// dialog needs no code here.
class Moves {
 public:
  using ControlKey = std::tuple<std::string, int, int>;

  Moves(platform::Driver& driver, Hand& hand, const app::RunParts& run)
      : driver_(driver), hand_(hand), run_(run) {}

  void enterRoom() { tapsOn_.clear(); }
  /// False between rooms, and while something covers the board.
  bool boardIsInReach() const;
  /// The lamp riddle, while its countdown runs.
  const app::LampRiddle* waitingRiddle() const;

  void pressDoubleSpeed();

  /// Whether a dialog or a panel over the board waits for an answer.
  bool isAsked() const;
  /// What he can do now: answer, press a lamp, choose the target of a card, or make a move on the board.
  Choice next();

 private:
  using Controls = std::vector<const platform::Node*>;

  Choice inDialog();
  Choice atTarget();
  Choice atLamps();
  Choice onBoard();
  bool reaches(int grid) const;
  bool isOfStandingScreen(const platform::Node& node) const;
  void offerCell(Choice& choice, int grid, double weight);
  void offerControl(Choice& choice, const platform::Node& control, double weight);
  void offerDialogs(Choice& choice, Controls controls, double weight);
  double weightOfCell(int grid, bool inFight) const;
  double weightOfControl(const platform::Node& node, bool inFight) const;

  platform::Driver& driver_;
  Hand& hand_;
  const app::RunParts& run_;
  std::map<ControlKey, int> tapsInDialogs_;    ///< since the last move on the board
  std::map<std::pair<int, int>, int> tapsOn_;  ///< in this room, by cell and object
};

}  // namespace player
