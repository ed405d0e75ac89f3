#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "platform/files/Json.h"

namespace art {

/// How one property of a bone or slot changes in an animation.
struct Track {
  std::string_view property;  ///< "move", "turn", "opacity", ...
  std::string keys;           ///< the key frames as JSON, without the brackets around them
};
using Tracks = std::map<std::string, std::vector<Track>>;  ///< by bone or slot

/// Writes the "bones" or the "slots" of an animation.
void writeTracks(platform::JsonWriter& out, const std::string& name, const Tracks& tracks);

}  // namespace art
