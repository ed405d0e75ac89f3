#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "app/Common/Constants/Grid.h"
#include "app/Common/Constants/Results.h"
#include "app/app.h"
#include "platform/base/OrderedMap.h"
#include "platform/net/Codec.h"

// What the messages are made of. A message is a plain struct, its members in their order are the wire format.
//
// Records that several owners hold and edit in place (heroes, monsters, items, cards) are shared pointers:
// every listener of a reply gets the same ones. A received record is never null. A member marked `Local` is
// not sent.
