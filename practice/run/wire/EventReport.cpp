#include "practice/run/wire/EventReport.h"

#include "practice/run/wire/Records.h"

namespace practice::run {

void EventReport::killOrder(int code, int grid, int next) {
  player_.tell(OrderedKillProgress{code, grid, next});
}

void EventReport::slab(int code, int first, int grid) {
  player_.tell(SlabTurned{code, first, grid});
}

void EventReport::lampSequence() {
  player_.tell(LampSequence{run_.room->sequence});
}

void EventReport::chestOpened(int code, int grid, int amount) {
  player_.tell(BoxOpened{code, grid, amount});
}

void EventReport::wheelPrize(int code, int type, int grid, const ItemInfo& prize) {
  player_.tell(WheelAward{code, type, std::make_shared<ItemInfo>(prize), grid});
}

void EventReport::rested(int grid, int value) {
  constexpr int kNothingOfItsOwn = 11;
  player_.tell(EncounterResult{.result = 0, .gridNO = grid, .getType = kNothingOfItsOwn, .getNum = value});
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
