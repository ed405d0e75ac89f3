#pragma once
#include "platform/input/Touch.h"

namespace platform {

class Node;

/// Takes the finger away from every node inside `list`, which drags from now on: they are told "cancelled".
void takeOverTouch(Node& list);

}  // namespace platform
