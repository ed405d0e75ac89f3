#pragma once
#include <vector>

#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Board.h"
#include "app/Network/messages/RunEvents.h"
#include "platform/scene/Task.h"

namespace app {

class TerrainElement;

/// The pause between the answer of an event and what comes of it.
inline constexpr double kEventPause = 0.4;

/// Plays the results that may come in any room: of guests and creatures, shop goods, prizes and found gold.
class EventResults : public RunPart {
 public:
  explicit EventResults(RunParts& run);

  /// Sends the objects of the cells away, one every 0.2 s, each with the wall that covers it. What is laid
  /// there meanwhile stays.
  Task RemoveTheGrids(std::vector<int> grids);
  /// Sends the object on top of a cell away, under a puff.
  void dismiss(int grid);
  /// Puts the monsters of the run record on the board, as far as they don't stand there yet.
  void placeMonsters();
  /// Shows those that an event has brought. The server may send them after the outcome of the event.
  void releaseMonsters();

 private:
  void dismiss(TerrainElement& object);
  Task OnCmdNotifyLunpanAward(WheelAward award);
  void OnCmdSelectAAnswer(const EncounterResult& reply);
  void reopenChoice(int grid);
  Task playEncounterGain(EncounterResult reply);
  void showGainedCard(int skillID);
  Task OnCmdEatAMogu(FeedCreatureResult reply);
  Task RemoveAllMugu();
  void OnCmdYingDiResult();
  void OnCmdBuyResult(const BuyMazeGoodsResult& reply);
  void showPurchase(const BuyMazeGoodsResult& reply, ItemInfo& goods);
  void showFoundGold(const BoxOpened& reply);

  /// Applies the hit points held for the answer of an event.
  void takeEventHp();

  bool areMonstersDue_ = false;  ///< an event has brought some that are still to be sent
  Running moreMayCome_;          ///< after those that it has brought already
};

}  // namespace app
