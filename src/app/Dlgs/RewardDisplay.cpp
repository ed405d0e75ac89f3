/*
 * Opens a backdrop over the parent, lays a panel with the text and one cell per reward on it, and
 * starts a looping effect there shortly afterwards. Panel, list and effect all hang below the
 * backdrop, so removing that one node closes everything. Each cell takes its picture and frame
 * from the config tables.
 */
#include "app/Dlgs/RewardDisplay.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Data/EffectCache.h"
#include "app/Network/messages/Items.h"
#include "platform/animation/Effect.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kRewardOrder = 290;
constexpr double kContinueDelay = 0.05;
constexpr int kShards = -1;       ///< `equipLevel` of a reward that is no item
constexpr int kPlainQuality = 6;  ///< the frame of whatever is no equipment

// For shards `itemID` is the key of a profession row, not of an item. A missing row gives null,
// and the cell then gets no picture.
Row<ImageRow> pictureOf(const RewardItem& reward) {
  if (reward.equipLevel == kShards) {
    const auto profession = config.getArmConf(reward.itemID);
    return profession ? config.getImage(profession->tubiao2) : nullptr;
  }
  const auto item = config.getItem(reward.itemID);
  return item ? item->image : nullptr;
}

// Shards skip the equipment lookup, because their id belongs to another table and could match an
// unrelated piece. Without an equipment row the result is 6, which selects the frame "pinji6".
int qualityOf(const RewardItem& reward) {
  const auto equipment = reward.equipLevel == kShards ? nullptr : config.getEquipment(reward.itemID);
  return equipment ? int(equipment->quality) : kPlainQuality;
}

}  // namespace

void showRewards(const std::vector<RewardItem>& items, Node& parent, std::string_view text) {
  Layout& backdrop = parent.adopt(make<Layout>("ui/heidi.json"), kRewardOrder);
  backdrop.onClick([&backdrop] { backdrop.remove(); });
  backdrop.show("continue");

  Layout& view = backdrop.add<Layout>("ui/gongxihuode3UI.json");
  view.center();
  view.text("miaoshu").set(text);
  ListView& list = view.list("neirong");
  for (const RewardItem& item : items) list.addCell<RewardCell>(item);
  list.onTap([&backdrop] { backdrop.remove(); });

  backdrop.after(kContinueDelay, [&backdrop] {
    // The list can be empty, so it is checked before its first name is read.
    const auto names = dbEDate.getEffectArmatureNames(dbEID::ID_140);
    if (names.empty()) return;
    Effect& effect = backdrop.panel("continue").add<Effect>(names.front());
    effect.center();
    effect.play({}, Loop::Forever);
  });
}

RewardCell::RewardCell(const RewardItem& item) {
  Layout& view = addLayout("ui/tubiao02.json");
  view.show(concat("pinji", qualityOf(item)));
  if (const auto picture = pictureOf(item)) view.panel("tupian").add<Image>(picture->path).center();
  // A single item writes no number; a count of 2 or more does.
  if (item.itemNum > 1) view.text("shuliangTxt").set(item.itemNum);
}

}  // namespace app
