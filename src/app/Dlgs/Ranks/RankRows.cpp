/*
 * Fills ranking rows one slot at a time, finding each widget by a fixed stem plus the slot number.
 * Family name and badge go through one function, which hands the badge back so that a caller can
 * add a level to it. A slot may be filled again with other data, so the blank case resets the same
 * widgets that the filled case writes.
 */
#include "app/Dlgs/Ranks/RankRows.h"

#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "platform/widgets/Panel.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kMedals = 3;

}  // namespace

void showPlace(Widget& view, int slot, int place) {
  // Place 3 writes an empty text and place 4 writes "4". 0 is also below the limit, so it stays
  // empty too.
  view.text(concat("tengjiTXT", slot)).set(place > kMedals ? concat(place) : "");
}

void showOwnPlace(Widget& view, int slot, int place, std::string_view suffix) {
  showPlace(view, slot, place);
  // Each medal is set on every call, so an earlier one disappears. Place 2 leaves only the second
  // visible, and 0 or 4 hides them all.
  for (int medal = 1; medal <= kMedals; ++medal)
    view.widget(concat("dengji", medal, suffix)).setVisible(medal == place);
}

huizhangUnit& showFamily(Widget& view, int slot, std::string_view nickName, int huizhangID) {
  view.text(concat("mingzi", slot)).set(nickName, "家族");
  return showIn<huizhangUnit>(view.panel(concat("huizhang", slot)), huizhangID);
}

void showOwnFamily(Widget& view, int slot, bool withLevel) {
  const auto& role = playerdata.roleInfo;
  huizhangUnit& badge = showFamily(view, slot, role.nickName, role.huizhangID);
  if (withLevel) badge.setLev(role.basicInfo.level);
}

void clearFamily(Widget& view, int slot) {
  view.text(concat("mingzi", slot)).set("");
  view.panel(concat("huizhang", slot)).removeChildren();
}

void showArenaNumbers(Widget& view, int slot, const HallRankInfo& entry) {
  view.text(concat("fenshu", slot)).set(entry.score);
  view.text(concat("zhandouli_", slot)).set(entry.zhanli);
}

void showArenaRow(Widget& view, int slot, const HallRankInfo* entry) {
  if (entry) {
    showFamily(view, slot, entry->nickName, entry->huizhangID);
    showArenaNumbers(view, slot, *entry);
  } else {
    clearFamily(view, slot);
    view.text(concat("fenshu", slot)).set("");
    view.text(concat("zhandouli_", slot)).set("");
  }
}

}  // namespace app
