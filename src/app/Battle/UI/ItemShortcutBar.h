#pragma once
#include <map>

#include "app/Battle/Shared/RunPart.h"
#include "app/Network/messages/Run.h"
#include "platform/scene/Task.h"

namespace platform {
class Layout;
}

namespace app {

class ItemPicker;
class ItemShortcutUnit;

/// The quick-use slots for the consumables of a run, with the picker that fills them. No screen opens it yet.
class ItemShortcutBar : public RunPart {
 public:
  /// Puts a bar on the adventure screen.
  static void addTo(RunParts& run);

  explicit ItemShortcutBar(RunParts& run);

 private:
  ItemShortcutUnit& addSlot(int number, const ItemShortBar& entry);
  Task OnCmdUpdateItemShortbar(ItemShortcutsChanged push);
  void stopAiming(const ItemShortcutUnit& slot);
  bool holds(int itemID) const;
  void selectAll(bool selected);

  void onClickUi(int number);
  void addCurItemOperateTip(int number);
  void spellCurOperate(int number, int grid);
  void replaceItemShortcut(int number);

  Layout& view_;
  ItemPicker& picker_;
  std::map<int, Handle<ItemShortcutUnit>> allItemBarUnit_;  ///< by slot, from 1
};

}  // namespace app
