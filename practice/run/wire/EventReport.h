/*
 * Declares the sender for puzzle and encounter messages, which keeps no state of its own and
 * inherits Reporter privately, so callers reach only the methods listed here.
 */
#pragma once
#include "practice/run/wire/Reporter.h"

namespace practice::run {

/// Puzzles and encounters, with the codes of their messages.
class EventReport : Reporter {
 public:
  using Reporter::Reporter;

  // `next` stays kNoGrid unless the caller names a cell.
  void killOrder(OrderedKillOutcome outcome, int grid, int next = kNoGrid);
  void slab(SlabOutcome outcome, int first, int grid);
  void lampSequence();
  void chestOpened(BoxContent content, int grid, int amount);
  void wheelPrize(WheelAwardOutcome outcome, AwardType type, int grid, const ItemInfo& prize);
  void rested(int grid, int value);
  void campFinished();
  void answerDrop(const ItemInfo& item);
  void goods();
};

}  // namespace practice::run
