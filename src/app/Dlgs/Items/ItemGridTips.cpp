/*
 * Builds the panel that describes one item, out of three sections of a single layout. The
 * constructor picks a filler by what the item is. The filler writes its section and returns which
 * one that was, so that the same section is then shown and given its price. An unknown id ends the
 * construction before anything is filled.
 */
#include "app/Dlgs/Items/ItemGridTips.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Items/BoxItemUnit.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kDots = 3;  ///< levels from one round of the enhancement dots to the next

void showEnhancement(Layout& view, int level, const EquipmentRow& equipment) {
  // At the cap the notice replaces the "duanzao" widget, which quality 1 hides below the cap, too.
  const bool capped = level >= equipment.jieceng;
  view.text("tishitxt").set("已达到最大强化等级").setVisible(capped);
  view.widget("duanzao").setVisible(!capped && equipment.quality != 1);
  // Level 3 shows (3 - 1) % 3 = 2 dots, and level 4 starts again with none.
  for (int dot = 1; dot <= kDots; ++dot)
    view.widget(concat("dian", dot)).setVisible(dot <= (level - 1) % kDots);
}

}  // namespace

ItemGridTips::ItemGridTips(const ItemInfo& item, const std::optional<Price>& price)
    : view_(addLayout("ui/miaoshu.json")) {
  const RewardItem reward = asReward(item);
  if (!isKnown(reward)) return;
  // The row is tested here because `ShowEquipTips` reads it without a test of its own.
  const bool isEquipment = kindOf(item) == ItemKind::Equipment && config.find<EquipmentRow>(item.itemID);
  const ItemKind section = isShards(reward) ? ShowSuiPianTips(item, price.has_value())
                           : isEquipment    ? ShowEquipTips(item)
                                            : ShowItemTips(item);
  showSection(view_, section);
  if (!price) return;
  // Runs for every section but concerns equipment only, as the other two name their description
  // widgets differently.
  view_.hide("miaoshu");
  fillPrice(view_, section, *price);
}

ItemGridTips& ItemGridTips::popUp(const ItemInfo& item, Node& overlay, int order) {
  // The overlay owns the panel, so the returned reference is good only while the panel stays
  // there.
  ItemGridTips& tips = overlay.adopt(make<ItemGridTips>(item), order);
  popIn(tips.center());
  return tips;
}

ItemKind ItemGridTips::ShowEquipTips(const ItemInfo& piece) {
  fillEquipment(view_, piece);
  showEnhancement(view_, piece.equipLevel, *config.find<EquipmentRow>(piece.itemID));
  view_.text("miaoshu").set(descriptionOf(asReward(piece)));
  view_.text("zhandouli").set(getEquipZhanli(config, piece));
  return ItemKind::Equipment;
}

ItemKind ItemGridTips::ShowItemTips(const ItemInfo& item) {
  // Whatever is no material goes to the prop section.
  const ItemKind section = kindOf(item) == ItemKind::Material ? ItemKind::Material : ItemKind::Prop;
  fillPlainSection(view_, section, plainTextOf(item), make<ItemGrid>(asReward(item)));
  return section;
}

ItemKind ItemGridTips::ShowSuiPianTips(const ItemInfo& shards, bool asGoods) {
  const RewardItem reward = asReward(shards);
  PlainText text{.name = nameOf(reward), .kind = "碎片", .description = descriptionOf(reward)};
  if (asGoods) {
    const auto profession = config.find<ArmRow>(reward.itemID);
    text.name = profession->name + "的碎片";
    text.rarity = profession->rarity;
  }
  // The choice also decides which price row is filled, since the constructor passes the returned
  // section on to `fillPrice`.
  const ItemKind section = asGoods ? ItemKind::Material : ItemKind::Prop;
  fillPlainSection(view_, section, text, make<BoxItemUnit>(reward, BoxItemUnit::Name::Hidden));
  return section;
}

}  // namespace app
