#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "app/Battle/Shared/Reservations.h"
#include "app/Battle/Shared/RunPart.h"
#include "app/Dlgs/BaseDlg.h"

namespace app {

enum class LibraryKind;
struct MonsterSummary;
struct RewardItem;
struct tagBuff;

/// The buttons of the screen, the one dialog that they open, and their badges.
class RunDialogs : public RunPart {
 public:
  explicit RunDialogs(RunParts& run);

  /// The dialog over the run. It also takes the card of an event.
  DlgSlot tDlg{*this};
  /// Whether a dialog is open that was opened below. The board ignores taps meanwhile.
  bool isBoardCovered() const { return covers_.any(); }

  /// Opens the pack as its button does.
  void onBagBtn();
  /// Opens it without a sound, as when it holds more than it may.
  void openPack();
  /// Opens the card library. When a card is to be given away, `chosen` gets its unique id.
  Node& openSkillKu(LibraryKind kind, std::function<void(uint32_t onlyID)> chosen = {});
  /// Opens the information on a monster.
  void clickOnMonster(const MonsterSummary& monster);
  /// Explains a buff or a gauge.
  void clickUiBuff(const tagBuff& buff);

  /// Shows what a dialog has won, over that dialog. No dialog of a run calls it.
  void DisMijingItems(const std::vector<RewardItem>& rewards, Node& asker);

  /// Shows or removes the badge for new items, and remembers the change for the next start.
  void DisplayBagIcon(bool show);

 private:
  void wireTopButtons();
  void wireBottomButtons();
  void onSkKuBtn();
  Node& coverBoard(Node& dlg);
  /// False while a monster's information or a buff's tip is open.
  bool topBtnEable() const { return !explanation_; }

  Reservations covers_;
  Handle<Node> explanation_;
  bool hasBagBadge_ = false;
};

}  // namespace app
