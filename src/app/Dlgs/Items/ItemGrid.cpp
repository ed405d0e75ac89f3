/*
 * Adds marks, tap reactions and a count of chosen units to the icon of an item. The cell works on
 * a record that it shares with its owner, so the count and the seen flag written here reach
 * whoever else holds that record. Tap reactions go through one helper, which binds them on a
 * filled cell only. The chosen mark follows either a toggle or the number of chosen units.
 */
#include "app/Dlgs/Items/ItemGrid.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/BagData.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/Client.h"
#include "platform/widgets/Button.h"

namespace app {

// The base decides first whether the id has a row. Without one the record is dropped, so that a
// test of `item_` covers both kinds of empty cell.
ItemGrid::ItemGrid(std::shared_ptr<ItemInfo> item, Kind kind, Count count)
    : ItemIcon(item ? asReward(*item) : RewardItem{},
               {.level = IconStyle::Level::Plate, .alwaysCount = count == Count::Always}),
      item_(isEmpty() ? nullptr : std::move(item)),
      kind_(kind) {
  if (!item_) return;
  showNewMark();
  view().button("jian").onClick([this] {
    AddSelectNum(-1);
    if (unitRemoved_) unitRemoved_();
  });
}

ItemGrid::ItemGrid(const RewardItem& reward, Count count)
    : ItemGrid(std::make_shared<ItemInfo>(asItem(reward)), Kind::Display, count) {}

bool ItemGrid::UpdateInfo(std::shared_ptr<ItemInfo> item) {
  // Two empties match, which lets a page reuse an empty cell for an empty place.
  if (!item_ || !item) return !item_ && !item;
  if (item->onlyID != item_->onlyID || item->itemID != item_->itemID) return false;
  if (item_->isNew == 1) item->isNew = 1;  // the server may not have heard yet that it was seen
  item_ = std::move(item);
  update(asReward(*item_));
  showNewMark();
  // Clamps the choice to the new count: 5 chosen units of a stack that is now 3 become 3. At 0
  // units the call would clear a mark that came from `setChosen`, hence the condition.
  if (selectNum_ > 0) AddSelectNum(0);
  return true;
}

void ItemGrid::showNewMark() {
  setMark("new", item_->isNew != 1 && kind_ != Kind::Display);
}

void ItemGrid::UpdateNum1(int count) {
  if (!item_) return;
  item_->itemNum = count;
  update(asReward(*item_));
  // `update` blanks a count of 1 or 0 in a cell that shows only counts above one; this writes the
  // number in any case.
  view().text("shuliangTxt").set(count);
}

bool ItemGrid::isForSale() const {
  const auto row = item_ ? config.find<ItemRow>(item_->itemID) : nullptr;
  return row && row->dianjin != 0;
}

void ItemGrid::react(std::function<void()> tap) {
  if (item_) onTap(std::move(tap)).setSwallowsTouches(kind_ == Kind::Worn);
}

ItemGrid& ItemGrid::onBrowse(std::function<void()> browse) {
  react([this, browse = std::move(browse)] {
    SetSelectedVisible(kind_ != Kind::Worn);
    browse();
    soundhelper.simplePlayEffect(SoundId::TapCell);
  });
  return *this;
}

ItemGrid& ItemGrid::onToggle(std::function<void(bool)> toggled) {
  react([this, toggled = std::move(toggled)] {
    if (!isForSale()) return;
    setChosen(!chosen_);
    toggled(chosen_);
  });
  return *this;
}

ItemGrid& ItemGrid::onPick(std::function<void()> pick) {
  react([pick = std::move(pick)] {
    soundhelper.simplePlayEffect(SoundId::TapCell);
    pick();
  });
  return *this;
}

void ItemGrid::setChosen(bool chosen) {
  chosen_ = chosen && item_;
  setMark("zhezhao", chosen_);
}

void ItemGrid::SetNewFlag() {
  // `SetNewVisible` sets the flag to 1, so a second call ends here and sends no message.
  if (!item_ || item_->isNew != 0) return;
  SetNewVisible();
  bagdata.SetNewByOnlyID(item_->onlyID);
  client.sendMsg(MarkItemSeen{item_->onlyID});
}

void ItemGrid::SetNewVisible() {
  if (item_) item_->isNew = 1;
  setMark("new", false);
}

void ItemGrid::AddSelectNum(int units) {
  if (!item_) return;
  // Stays between 0 and the stack: 2 chosen plus 5 of a stack of 4 gives 4, and taking one from 0
  // leaves 0.
  selectNum_ = std::max(0, std::min(selectNum_ + units, item_->itemNum));
  setChosen(selectNum_ > 0);
  setMark("shuliangTxt", !chosen_);
  setMark("shuliang2", chosen_);
  setMark("jian", chosen_);
  view().text("shuliangTxt_0").set(selectNum_, "/", item_->itemNum);
}

int ItemGrid::unitExp() const {
  if (!item_) return 0;
  if (isEquip()) {
    // Equipment gives experience by its level and quality, other items by their own row; a missing
    // row counts as 0.
    const auto level = config.find<EquipExpRow>(item_->equipLevel);
    return level ? level->provideExps.nth(quality()) : 0;
  }
  const auto row = config.find<ItemRow>(item_->itemID);
  return row ? row->provExp : 0;
}

ItemGrid& ItemGrid::onUnitRemoved(std::function<void()> removed) {
  unitRemoved_ = std::move(removed);
  return *this;
}

}  // namespace app
