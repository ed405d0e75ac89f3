#pragma once
#include <functional>
#include <string_view>

#include "practice/run/Dice.h"
#include "tests/support/PracticePlay.h"
#include "tools/player/Hand.h"
#include "tools/player/Moves.h"

/// The whole client, played through taps alone: prompts and spotlights are followed, runs are played.
class PlayedGame : public PracticePlay {
 protected:
  PlayedGame();

  /// Follows the game until the condition holds.
  void playUntil(const std::function<bool()>& arrived);
  void playUntil(std::string_view widget);

  void arriveAs(std::string_view name);
  void logInAgain(std::string_view name);
  void foundFamily();
  /// From the hub to the first board of the furthest gate.
  void startGate();

  bool isOnBoard();
  practice::Account& account() { return *server.playing()->account; }

 private:
  bool answerPrompt();
  player::Moves moves();

  player::Hand hand_{driver, 60};
  practice::run::Dice dice_{1};
};
