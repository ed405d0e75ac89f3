#pragma once
#include <string_view>
#include <vector>

#include "app/Network/messages/Arena.h"
#include "app/app.h"
#include "platform/widgets/Widget.h"

// The rows of the leaderboards, the ladder and the list of opponents. The widgets of a row end in the number
// of its slot.
namespace app {

class huizhangUnit;

/// The entry at a place, from 1. None for an entry without a badge, which keeps its place but stays blank.
template <class Entry>
const Entry* listedAt(const std::vector<Entry>& entries, int place) {
  const bool listed = place >= 1 && place <= std::ssize(entries) && entries[place - 1].huizhangID > 0;
  return listed ? &entries[place - 1] : nullptr;
}

/// Writes the place of a row. The first three have a medal instead, and 0 shows nothing.
void showPlace(Widget& view, int slot, int place);
/// Shows the medals of those among the first three entries that are on the page.
template <class Entry>
void showMedals(Widget& view, const std::vector<Entry>& entries, int page) {
  for (int place = 1; const std::string_view medal : {"dengji1", "dengji2", "dengji3"})
    view.widget(medal).setVisible(listedAt(entries, place++) && page == 1);
}
/// The place in the player's own row, whose medals end in `suffix`.
void showOwnPlace(Widget& view, int slot, int place, std::string_view suffix);

/// The name and the badge of a family.
huizhangUnit& showFamily(Widget& view, int slot, std::string_view nickName, int huizhangID);
/// The player's own name and badge, with or without his level.
void showOwnFamily(Widget& view, int slot, bool withLevel);
void clearFamily(Widget& view, int slot);

/// The score and the power of an arena row.
void showArenaNumbers(Widget& view, int slot, const HallRankInfo& entry);
/// The family and the numbers of an arena row; blank without an entry.
void showArenaRow(Widget& view, int slot, const HallRankInfo* entry);

}  // namespace app
