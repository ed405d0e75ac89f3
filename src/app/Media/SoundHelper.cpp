/*
 * Turns sound ids and paths into calls on the audio layer, after checking the mute switch for
 * effects or for music. An id also needs a player inside the game and a row in the sound table,
 * and fileOf answers an empty text if either is lacking. A path skips these two checks.
 */
#include "app/Media/SoundHelper.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/UserDefault.h"
#include "app/Network/Client.h"
#include "platform/audio/Audio.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"

namespace app {

SoundHelper soundhelper;

namespace {

bool switchedOff(SoundHelper::Type type) {
  // Only a stored flag of 1 mutes; with other values the sound plays.
  return userdefault.getSoundFlag(type) == 1;
}

/// The file behind a sound id, or an empty text while it must stay silent.
std::string fileOf(int id, SoundHelper::Type type) {
  if (switchedOff(type) || !client.isEnterGameScence) return {};
  const auto row = config.find<SoundRow>(id);
  if (row) return "sound/" + row->path;
  // An id of 0 or less without a row stays silent and unreported.
  if (id > 0) reportFault(concat("There is no sound ", id));
  return {};
}

}  // namespace

void SoundHelper::simplePlayEffect(int id) {
  if (const auto file = fileOf(id, effect); !file.empty()) audio.playEffect(file);
}

void SoundHelper::simplePlaySound(int id, bool loop) {
  if (const auto file = fileOf(id, music); !file.empty()) audio.playMusic(file, loop);
}

void SoundHelper::simplePlayEffectPath(std::string_view path) {
  if (!switchedOff(effect)) audio.playEffect(path);
}

void SoundHelper::simplePlaySoundPath(std::string_view path, bool loop) {
  if (!switchedOff(music)) audio.playMusic(path, loop);
}

void SoundHelper::preload(std::string_view path) {
  // Ignores the mute switch, so muted music is loaded too.
  audio.preloadMusic(path);
}

void SoundHelper::stopAll() {
  audio.stopMusic();
}

}  // namespace app
