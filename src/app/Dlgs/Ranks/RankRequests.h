#pragma once
#include <functional>

#include "app/Network/messages/Arena.h"
#include "app/Network/messages/Family.h"
#include "app/app.h"
#include "platform/scene/Node.h"

// Asking for a board calls with the answer to this very request, unless the asker has gone. A reply does not
// say which board it brings, so replies are matched by their order.
namespace app {

void askHallRanks(Node& asker, HallBoard board, std::function<void(const HallRanks&)> answered);

void askFamilyRanks(Node& asker, FamilyBoard board, std::function<void(const FamilyRanks&)> answered);

}  // namespace app
