#pragma once
#include <functional>
#include <optional>

#include "app/Battle/Shared/RunPart.h"
#include "app/Dlgs/CardRooms/OfferKind.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "platform/scene/Task.h"

namespace platform {
class Layout;
}

namespace app {

class BaseDlg;
class RoomDialog;

enum class TurnSide { Hero, Monsters };

/// What a room tells the player: whose turn it is, what to do, how long or how often he may try. It also
/// holds the room's card dialog.
class RoomSignals : public RunPart {
 public:
  explicit RoomSignals(RunParts& run);

  /// Announces a turn, and veils the cards for that of the monsters. Ends when the banner has come to rest,
  /// or is replaced.
  Task PlayUpdateRoundEffect(TurnSide side);

  /// Replaces the hint; it stays until it is cleared.
  void AddTipEffect(RoomHint hint);
  void ClearTipEffect();

  // The lamp riddle.
  /// Plays the start banner, and ends 0.6 s after it.
  Task AddDaoJiShiEffect();
  /// Puts up a fresh panel that asks the player to watch.
  void AddTishiTxt();
  /// Counts down from 8. A second after 0 the panel goes and `timedOut` is called.
  void AddTishiEffect(std::function<void()> timedOut);
  /// Removes the panel and stops its countdown.
  void RemoveTishiTxt();

  // The tries that are left.
  void AddTishiTxtNum(int tries);
  void RemovenTishiTxtNum();

  // The room's card dialog. It takes its offers from the run's record; opening one closes the one before.
  BaseDlg& AddSelectSkillCardList(OfferKind kind, bool isRandom);
  void AddSelectSkillReward();
  void AddDuiPenSkillCardDlg();
  /// Lets the dialog shuffle, and marks the room's puzzle as opened. Nothing without a dialog.
  void StartXipai();
  void CloseUiRoom();

  std::optional<RoomHint> hint() const { return hint_; }

 private:
  template <class Dlg, class... Args>
  Dlg& openRoomDialog(const Args&... args);
  Layout& addPanel(std::string name);
  Task countDown(std::function<void()> timedOut);

  std::optional<RoomHint> hint_;
  Handle<Node> hintBanner_;
  Handle<Layout> lampPanel_;
  Handle<Layout> countPanel_;
  Task countdown_;
  Handle<RoomDialog> uiRoomDlg_;
};

}  // namespace app
