/*
 * Builds one entry of the replacement list: the summary of a piece and the button that passes its
 * id to the caller. The entry keeps only the id and looks the piece up again on each change, so
 * the summary follows the warehouse.
 */
#include "app/Dlgs/Hall/ReplaceEquipUnit.h"

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/BagData.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/Items/ItemTipsFrame.h"
#include "app/Dlgs/Items/Rewards.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

ReplaceEquipUnit::ReplaceEquipUnit(uint32_t onlyID, bool slotIsEmpty,
                                   std::function<void(uint32_t onlyID)> ReplaceTheEquip) {
  Layout& view = addLayout("ui/yuanlaohui6UI.json");
  follow(
      *this, [onlyID] { return valuesOf(bagdata.getItemByOnlyID(onlyID)); },
      [&view, onlyID](const ItemValues& values) {
        // The check guards the dereference: when the values are empty, the last summary stays.
        if (values) showPieceSummary(view, *bagdata.getItemByOnlyID(onlyID), "Panel_9", "zhandouli");
      });
  const std::string_view button = slotIsEmpty ? "zhuangbei" : "tihuan";
  view.showOnly(button, {"zhuangbei", "tihuan"});
  view.button(button).onClick([ReplaceTheEquip, onlyID] { ReplaceTheEquip(onlyID); });
}

// The holder and the power text are named by the caller, so differing layouts can share this, but
// each needs a text called "mingzi".
void showPieceSummary(Widget& view, const ItemInfo& piece, std::string_view holder, std::string_view power) {
  view.text("mingzi").set(nameOf(asReward(piece)));
  view.text(power).set(getEquipZhanli(config, piece));
  Panel& place = view.panel(holder);
  showIn<ItemGrid>(place, asReward(piece)).fitWidth(place.size().x);
}

}  // namespace app
