#pragma once
#include "practice/run/wire/BoardReport.h"
#include "practice/run/wire/CardReport.h"
#include "practice/run/wire/EventReport.h"
#include "practice/run/wire/HeroReport.h"
#include "practice/run/wire/MonsterReport.h"
#include "practice/run/wire/ProgressReport.h"

namespace practice::run {

/// Turns what the rules have done into pushes. Values are read from the model, so call after the change.
struct Report {
  explicit Report(Player& player)
      : hero(player), cards(player), monsters(player), board(player), events(player), progress(player) {}

  HeroReport hero;
  CardReport cards;
  MonsterReport monsters;
  BoardReport board;
  EventReport events;
  ProgressReport progress;
};

}  // namespace practice::run
