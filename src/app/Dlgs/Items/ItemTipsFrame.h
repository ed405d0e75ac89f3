#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <tuple>
#include <vector>

#include "app/Base/BaseLayer.h"
#include "app/Network/messages/Items.h"
#include "platform/widgets/Layout.h"

namespace app {

/// What the workshop buttons of a tooltip do. A button without an action is hidden.
struct WorkshopActions {
  std::function<void()> enhance = {};
  std::function<void()> reroll = {};
  std::function<void()> awaken = {};
};

/// Whether a piece of equipment is below its highest level.
bool isTheEquipCanQianghua(const ItemInfo& piece);
/// Shows and enables "qianghua", "xilian" and "juexing" of a layout as the piece allows. Each removes
/// `tooltip` before it acts.
void wireWorkshopButtons(Widget& view, const ItemInfo& piece, const WorkshopActions& actions, Node& tooltip);

/// What a screen offers for the item of a tooltip. All but `sellPrice` and `closed` concern equipment only.
struct TipsOptions {
  /// For a piece in a list: puts it on. The frame then compares it with `worn`.
  std::function<void()> equip = {};
  std::shared_ptr<WornEquip> worn = nullptr;  ///< what the hero wears in the piece's slot, if anything
  /// For a worn piece: takes it off.
  std::function<void()> unequip = {};
  WorkshopActions workshop = {};
  bool sellPrice = false;
  std::function<void()> closed = {};  ///< by the cancel or close button
};

/// The tooltip of an item with its buttons, over the whole screen. Every button removes it, then acts.
///
///   add<ItemTipsFrame>(*item, TipsOptions{.equip = [=] { ... }, .worn = hero->getEquipByPos(item->itemID)});
class ItemTipsFrame : public BaseLayer {
 public:
  ItemTipsFrame(const ItemInfo& item, const TipsOptions& options);

  /// For the tutorial to point at.
  Node& enhanceButton() { return view_.widget("qianghua"); }

 private:
  void showComparison(const ItemInfo& piece, const WornEquip* worn);

  Layout& view_;
};

/// What a tooltip shows of an item, to compare; nothing if there is none.
using ItemValues = std::optional<std::tuple<uint32_t, int, int, std::vector<EquipEntry>>>;
ItemValues valuesOf(const std::shared_ptr<ItemInfo>& item);
ItemValues valuesOf(const std::shared_ptr<WornEquip>& piece);

}  // namespace app
