/*
 * Shows items in all their forms: cells with their marks, descriptions, tips with buttons, and the
 * popups that hand out rewards. A few constants and the `sword` helper supply the samples, which
 * are turned into items or rewards as each widget needs. Cells and descriptions are laid out on a
 * page, while tips and popups go straight onto the stage's scene. Most callbacks are empty, since
 * they only need to be present.
 */
#include "app/Common/Constants/ItemIds.h"
#include "app/Dlgs/Items/BoxItemUnit.h"
#include "app/Dlgs/Items/FirstAttrTip.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/ItemGridTips.h"
#include "app/Dlgs/Items/ItemTipsFrame.h"
#include "app/Dlgs/Items/LevelAwardUnit.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "platform/scene/Stage.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

const RewardItem kGold{ItemId::Gold, 12000};
const RewardItem kShards = shardsOf(3, 5);
const ItemInfo kMaterial{.itemID = 1101, .itemNum = 5, .isNew = 1};
const ItemInfo kProp{.itemID = 1201, .itemNum = 2, .isNew = 1};

// The quality is part of the item id: 1 gives 21102 + 10 = 21112 and 5 gives 21152. The entries
// are the same for every quality and level, so two swords differ only in id and level.
ItemInfo sword(int quality, int level) {
  return {.itemID = 21102 + 10 * quality,
          .itemNum = 1,
          .isNew = 1,
          .equipLevel = level,
          .equipBaseEntrys = {{2, 14}},
          .equipPinzhiEntrys = {{103, 4}, {118, 3}, {209, 6}, {130, 12}}};
}

ItemGrid& showCell(Page& page, std::string_view caption, const ItemInfo& item) {
  // The cell gets its own shared copy, so the constant samples stay as they are. The returned
  // reference lets the caller set a mark on the cell at once.
  return page.show<ItemGrid>(caption, std::make_shared<ItemInfo>(item));
}

/// With room for the name below the cell.
template <class Cell>
Cell& showNamed(Page& page, std::string_view caption, const RewardItem& reward) {
  Cell& cell = page.place(caption, {124, 146}).add<Cell>(reward);
  // The place is taller than the cell needs, and docking the cell at the middle of the top edge
  // leaves the spare height below it.
  cell.dock({0.5, 1});
  return cell;
}

void openCells() {
  Page& page = Page::open();
  page.heading("ItemGrid");
  for (int quality = 1; quality <= 5; ++quality)
    showCell(page, concat("quality ", quality), sword(quality, quality));
  page.show<ItemGrid>("empty");
  showCell(page, "new", {.itemID = 1201, .itemNum = 1});
  showCell(page, "selected", kProp).SetSelectedVisible(true);
  showCell(page, "chosen", kProp).setChosen(true);
  showCell(page, "units", kMaterial).AddSelectNum(2);
  showCell(page, "no sale", kProp).setJinshou(true);
  showCell(page, "in use", sword(3, 2)).setzhanyong(true);
  page.show<ItemGrid>("count of 1", RewardItem{ItemId::Gems, 1}, ItemGrid::Count::Always);
  // An id made up to match no item, to show what the cell does with one.
  page.show<ItemGrid>("unknown id", RewardItem{987654, 1});
  page.show<ItemIcon>("ItemIcon", asReward(sword(4, 3)));
  page.heading("BoxItemUnit");
  showNamed<BoxItemUnit>(page, "item", kGold);
  showNamed<BoxItemUnit>(page, "equipment", asReward(sword(4, 4)));
  showNamed<BoxItemUnit>(page, "shards", kShards);
  showNamed<BoxItemUnit>(page, "selected", asReward(kProp)).SetSelectedVisible(true);
  page.heading("LevelAwardUnit");
  showNamed<LevelAwardUnit>(page, "plain", kGold);
  showNamed<LevelAwardUnit>(page, "can be claimed", asReward(sword(3, 1))).setCanGet();
  showNamed<LevelAwardUnit>(page, "claimed", asReward(kProp)).setHasGet();
  showNamed<LevelAwardUnit>(page, "caption", kShards).setMingZi("第7天");
}

void openAttributeTips() {
  Page& page = Page::open();
  page.heading("FirstAttrTip");
  // `kind` counts along with the captions, from 1 for strength to 4 for stamina, so their order
  // has to match the kinds.
  for (int kind = 1; const auto caption : {"strength", "intelligence", "agility", "stamina"})
    page.show<FirstAttrTip>(caption, kind++);
}

void openDescriptions() {
  Page& page = Page::open();
  // The price is optional, and leaving it out shows the description without one. The tips are
  // shrunk before they are moved into the page, as the pointer is empty afterwards.
  const auto show = [&](std::string_view caption, const ItemInfo& item, std::optional<Price> price = {}) {
    auto tips = make<ItemGridTips>(item, price);
    tips->setScale(0.58);
    page.show(caption, std::move(tips));
  };
  ItemInfo plain = sword(1, 1);
  // Only the base entry is left, which makes this the plainest piece of equipment on the page.
  plain.equipPinzhiEntrys.clear();
  show("equipment", sword(4, 3));
  show("at its cap", sword(5, 99));
  show("with a price", plain, Price{120});
  show("prop", kProp);
  show("material", kMaterial);
  show("shards", asItem(kShards));
  show("too dear", kProp, Price{30, Currency::Gems, false});
  show("shards in the shop", asItem(kShards), Price{80, Currency::TempleCoins});
}

void openTips(const ItemInfo& item, TipsOptions options) {
  // Sets the three workshop callbacks for every caller, replacing any that were passed in.
  // `options` is a copy, so the caller's own is not touched.
  options.workshop = {[] {}, [] {}, [] {}};
  stage.scene().add<ItemTipsFrame>(item, options);
}

void openComparison() {
  // Chosen so that the two pieces overlap in part. Base entry 2 is 9 here and 14 on the sword, and
  // entry 118 is 5 here and 3 on the sword, so one is better and one worse. Entry 108 is on this
  // piece alone.
  const WornEquip worn{.equipBaseEntrys = {{2, 9}}, .equipPinzhiEntrys = {{118, 5}, {108, 2}}};
  openTips(sword(4, 2), {.equip = [] {}, .worn = std::make_shared<WornEquip>(worn)});
}

// The first `count` of a fixed list, so a shorter list is always the start of a longer one. There
// are 5 rewards written out and 13 made from ids, 18 in all, and `count` should not go above that,
// because `resize` would then add blank rewards.
std::vector<RewardItem> rewards(size_t count) {
  std::vector<RewardItem> list = {
      kGold, {ItemId::Gems, 50}, kShards, asReward(sword(4, 3)), asReward(sword(2, 1))};
  for (const int itemID : {1001, 1002, 1003, 1101, 1102, 1201, 1202, 1211, 1221, 1303, 1401, 1501, 1601})
    list.push_back({itemID, itemID % 4});
  list.resize(count);
  return list;
}

// The options decide what the tips offer: "item-worn" can be taken off, and "item-stored" shows a
// selling price.
const Screens kScreens{
    {"item-cells", openCells},
    {"item-descriptions", openDescriptions},
    {"item-attribute-tips", openAttributeTips},
    {"item-compare", openComparison},
    {"item-worn", [] { openTips(sword(1, 4), {.unequip = [] {}}); }},
    {"item-stored", [] { openTips(kMaterial, {.sellPrice = true}); }},
    {"reward-claimed", [] { DisLevBoxItems(kGold, stage.scene()); }},
    {"reward-single", [] { DisSingleItems(kShards, stage.scene()); }},
    {"reward-award", [] { showAward(asReward(sword(4, 1)), stage.scene()); }},
    {"reward-grid", [] { DisMijingItems(rewards(18), stage.scene(), "扫荡完成"); }},
    {"reward-idle", [] { DisGuajiItems(rewards(7), rewards(3), stage.scene()); }},
    {"reward-chest", [] { showChestRewards(rewards(4), stage.scene(), {}); }},
};

}  // namespace

}  // namespace look
