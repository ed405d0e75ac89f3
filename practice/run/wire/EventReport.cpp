/*
 * Wraps the steps of puzzles and encounters in messages and sends them at once. Outcomes and cells
 * come from the caller, while the lamp sequence and the goods are read from the current room,
 * which must exist and be up to date by then.
 */
#include "practice/run/wire/EventReport.h"

#include "practice/run/wire/Records.h"

namespace practice::run {

void EventReport::killOrder(OrderedKillOutcome outcome, int grid, int next) {
  player_.tell(OrderedKillProgress{outcome, grid, next});
}

void EventReport::slab(SlabOutcome outcome, int first, int grid) {
  player_.tell(SlabTurned{outcome, first, grid});
}

void EventReport::lampSequence() {
  player_.tell(LampSequence{run_.room->sequence});
}

void EventReport::chestOpened(BoxContent content, int grid, int amount) {
  player_.tell(BoxOpened{content, grid, amount});
}

void EventReport::wheelPrize(WheelAwardOutcome outcome, AwardType type, int grid, const ItemInfo& prize) {
  // The message holds its item by shared pointer, so it gets a copy that does not depend on the
  // caller's object.
  player_.tell(WheelAward{outcome, type, std::make_shared<ItemInfo>(prize), grid});
}

void EventReport::rested(int grid, int value) {
  player_.tell(EncounterResult{EncounterOutcome::Done, grid, EncounterGain::Rest, value});
}

void EventReport::campFinished() {
  player_.tell(CampFinished{});
}

void EventReport::answerDrop(const ItemInfo& item) {
  player_.tell(AnswerDrop{std::make_shared<ItemInfo>(item)});
}

void EventReport::goods() {
  player_.tell(BlackMarketList{run_.room->goods});
}

}  // namespace practice::run
