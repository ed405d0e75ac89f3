#pragma once
#include <memory>
#include <vector>

#include "app/Dlgs/BaseDlg.h"

namespace app {

struct ItemInfo;

/// Tells the player that the pack is full, and lets him clear it or give up what did not fit.
class ClearPacketDlg : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit ClearPacketDlg(Shade) : BaseDlg(Shade::Dark) {}

  /// When clearing the pack ends the prompt.
  enum class Ends { OnceThereIsRoom = 1, WhenThePackCloses = 2 };
  /// The prompt closes with either answer. Without items it shows no list.
  void show(const std::vector<std::shared_ptr<ItemInfo>>& dropItems, Callback giveUp, Callback cleared,
            Ends nType);

 private:
  void showLoot(Layout& view, const std::vector<std::shared_ptr<ItemInfo>>& dropItems);

  DlgSlot pack_{*this};
};

}  // namespace app
