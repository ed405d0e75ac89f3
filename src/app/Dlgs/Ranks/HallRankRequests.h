#pragma once
#include <functional>

#include "app/Network/messages/Arena.h"
#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

enum class HallBoard { Arena = 1, Power = 5 };

/// Asks for a board and calls with the answer to this very request, unless the asker has gone. Both boards
/// come as the same reply, which does not say what it answers, so replies are matched by their order.
void askHallRanks(Node& asker, HallBoard board, std::function<void(const HallRanks&)> answered);

}  // namespace app
