// What the client works out from the idle time. It is an estimate: the server decides what a claim gives.
#pragma once
#include <string>
#include <vector>

#include "app/Common/Config/MapTables.h"
#include "app/Network/messages/Items.h"

namespace app::idle {

/// The most seconds that count.
int cap(const CapterRow& chapter);
/// "07:05:09"
std::string clockText(int seconds);
/// How full the chest of the idle button looks, 1 to 5. Without a chapter it is never full.
int chestFullness(const CapterRow* chapter, int seconds);

/// The cells of the preview: gold, experience, iron in stacks, and chests one by one.
std::vector<RewardItem> preview(const CapterRow& chapter, int seconds);
/// Brings the cells of an earlier preview up to a later time, each up to its stack size. False when they
/// cannot hold it all, and the preview must be built anew.
bool topUp(std::vector<RewardItem>& cells, const CapterRow& chapter, int seconds);

}  // namespace app::idle
