/*
 * Draws an item's picture, frame, tier, level and count into a layout. The constructor settles
 * what depends on the id, then calls the update step, which later changes of count and level
 * reuse. An unknown id gets another layout, and the drawing steps then return early.
 */
#include "app/Dlgs/Items/ItemIcon.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Text.h"

namespace app {

// `view_` picks its layout by `empty_`, so `empty_` has to stay declared before it.
ItemIcon::ItemIcon(const RewardItem& reward, const IconStyle& style)
    : reward_(reward),
      style_(style),
      empty_(!isKnown(reward)),
      view_(addLayout(empty_ ? "ui/tubiao01.json" : style.layout)) {
  if (empty_) return;
  showPicture(view_.panel("tupian"), pictureOf(reward));
  if (const auto equipment = isShards(reward) ? nullptr : config.find<EquipmentRow>(reward.itemID)) {
    // Clamped to 1 to 5, because `isEquip` takes 6 to mean that the item is no equipment.
    quality_ = std::clamp<int>(equipment->quality, 1, kPlainQuality - 1);
    if (style.tier) view_.show("pingji").panel("pingji").add<Image>(equipment->jiecengIconPath).center();
  }
  if (!isShards(reward)) view_.show(concat("pinji", quality_));
  update(reward);
}

void ItemIcon::setMark(std::string_view name, bool visible) {
  if (!empty_) view_.widget(name).setVisible(visible);
}

void ItemIcon::update(const RewardItem& reward) {
  if (empty_) return;
  reward_ = reward;
  const bool counts = reward.itemNum > 1 || style_.alwaysCount;
  view_.text("shuliangTxt").set(counts ? concat(reward.itemNum) : "");
  if (isEquip() && style_.level != IconStyle::Level::None) showLevel();
}

void ItemIcon::showLevel() {
  Text& level = view_.show("dengji").text("dengji");
  if (style_.level == IconStyle::Level::Plate) {
    view_.show("Image_4");
    level.set(reward_.equipLevel, "级");
  } else {
    level.set(reward_.equipLevel > 1 ? concat("+", reward_.equipLevel - 1) : "");
  }
}

}  // namespace app
