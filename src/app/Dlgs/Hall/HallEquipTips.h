#pragma once
#include <cstdint>
#include <memory>

#include "app/Dlgs/Items/ItemTipsFrame.h"

namespace app {

/// The layer that opens on an equipment slot of a hall hero: the worn piece with its buttons, and the list of
/// warehouse pieces that could take its place. An empty slot has only the list. It keeps all touches from
/// what lies below, and removes itself before it calls an action.
class HallEquipTips : public BaseLayer {
 public:
  struct Actions {
    std::function<void(uint32_t onlyID)> putOn;
    std::function<void()> takeOff;
    WorkshopActions workshop = {};
  };

  HallEquipTips(int position, std::shared_ptr<ItemInfo> worn, Actions actions);

 private:
  void ShowEquipTips();
  void openReplacements();
  void closeReplacements();
  void ReplaceTheEquip(uint32_t onlyID);

  int position_;
  std::shared_ptr<ItemInfo> worn_;
  Actions actions_;
  Layout& view_;
  Running offered_;  ///< keeps the list as the warehouse is
};

}  // namespace app
