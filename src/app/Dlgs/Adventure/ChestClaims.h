#pragma once
#include "app/Network/messages/SideModes.h"

namespace app {

/// `place` is the gate's in its chapter, or the lesson's row, from 1. False while another claim is pending.
bool claimGateChest(int mapID, int place);
bool claimLessonChest(int trainId, int place);

}  // namespace app
