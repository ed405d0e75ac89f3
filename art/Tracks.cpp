/*
 * Writes tracks as nested JSON: an object for each bone or slot, with an array of key frames per
 * property.
 */
#include "art/Tracks.h"

namespace art {

void writeTracks(platform::JsonWriter& out, const std::string& name, const Tracks& tracks) {
  out.object(name);
  for (const auto& [part, list] : tracks) {
    out.object(part);
    for (const Track& track : list) out.add(track.property, platform::Json::parse("[" + track.keys + "]"));
    out.end();
  }
  out.end();
}

}  // namespace art
