#include "platform/audio/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <dlfcn.h>

#include <fstream>

namespace platform {

constexpr int kRate = 44100;
constexpr int kBuffer = 1024;  // samples: 23 ms of latency
constexpr int kStereo = 2;
constexpr int kChannels = 32;
constexpr int kAnyChannel = -1;
/// Channels are simply added up, so the music and several loud effects need room.
constexpr int kVolume = MIX_MAX_VOLUME / 2;
constexpr uint64_t kTogether = 30;         // milliseconds
constexpr size_t kEffectMemory = 2 << 20;  // about 12 seconds of sound

void Mixer::Free::operator()(Mix_Chunk* effect) const {
  Mix_FreeChunk(effect);
}
void Mixer::Free::operator()(_Mix_Music* music) const {
  Mix_FreeMusic(music);
}

/// Without a sound card ALSA would print a page of warnings.
static void ignoreAlsaError(const char*, int, const char*, int, const char*, ...) {}

static void silenceAlsa() {
  using SetReporter = int (*)(decltype(&ignoreAlsaError));
  const auto setReporter = reinterpret_cast<SetReporter>(dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler"));
  if (setReporter) setReporter(ignoreAlsaError);
}

bool Mixer::open() {
  silenceAlsa();
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  open_ = Mix_OpenAudio(kRate, MIX_DEFAULT_FORMAT, kStereo, kBuffer) == 0;
  if (!open_) {
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return false;
  }
  Mix_AllocateChannels(kChannels);
  Mix_Volume(kAnyChannel, kVolume);
  Mix_VolumeMusic(kVolume);
  return true;
}

Mixer::~Mixer() {
  if (open_) {
    music_.reset();
    preloaded_.clear();
    effects_.clear();
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  SDL_TLSCleanup();  // the thread is none of SDL's own, which would do it themselves
}

void Mixer::playMusic(const std::string& path, bool loop) {
  constexpr int kForever = -1;
  preloadMusic(path);
  music_ = std::move(preloaded_[path]);
  preloaded_.erase(path);
  if (music_) Mix_PlayMusic(music_.get(), loop ? kForever : 1);
}

/// A WAV file that names 0 channels. The library would divide by them.
static bool hasNoChannels(const std::string& path) {
  std::string start(4096, '\0');
  std::ifstream(path, std::ios::binary).read(start.data(), std::streamsize(start.size()));
  const size_t format = start.starts_with("RIFF") ? start.find("fmt ") : start.npos;
  constexpr size_t kChannels = 10;  // two bytes
  return format < start.size() - kChannels - 1 && start[format + kChannels] == 0 &&
         start[format + kChannels + 1] == 0;
}

void Mixer::preloadMusic(const std::string& path) {
  Music& music = preloaded_[path];
  if (music || hasNoChannels(path)) return;
  // Opened as a stream, the format is detected from the content instead of the file name.
  if (SDL_RWops* file = SDL_RWFromFile(path.c_str(), "rb")) music.reset(Mix_LoadMUS_RW(file, true));
}

void Mixer::stopMusic() {
  music_.reset();
}

void Mixer::playEffect(const std::string& path) {
  Effect& known = effect(path);
  known.lastPlay = ++plays_;
  // Copies that start together would only add up to a distorted one.
  const uint64_t now = SDL_GetTicks64();
  if (!known.sound || now < known.mutedUntil) return;
  known.mutedUntil = now + kTogether;
  Mix_PlayChannel(kAnyChannel, known.sound.get(), 0);
}

static Mix_Chunk* loadEffect(const std::string& path) {
  SDL_RWops* const file = SDL_RWFromFile(path.c_str(), "rb");
  if (!file) return nullptr;
  Mix_Chunk* const sound = Mix_LoadWAV_RW(file, false);
  SDL_RWclose(file);  // left to the library, a file that it can't read would stay open
  if (!sound) return nullptr;
  // The samples lie in the buffer in which they were converted, which is several times their size.
  if (void* const fitted = SDL_realloc(sound->abuf, sound->alen)) sound->abuf = static_cast<Uint8*>(fitted);
  return sound;
}

Mixer::Effect& Mixer::effect(const std::string& path) {
  auto [entry, isNew] = effects_.try_emplace(path);
  if (isNew) {
    forgetOldEffects();
    entry->second.sound.reset(loadEffect(path));
  }
  return entry->second;
}

static bool isPlaying(const Mix_Chunk& sound) {
  for (int channel = 0; channel < kChannels; ++channel)
    if (Mix_Playing(channel) && Mix_GetChunk(channel) == &sound) return true;
  return false;
}

void Mixer::forgetOldEffects() {
  size_t memory = 0;
  for (const auto& [path, effect] : effects_) memory += effect.sound ? effect.sound->alen : 0;
  while (memory > kEffectMemory) {
    auto oldest = effects_.end();
    for (auto it = effects_.begin(); it != effects_.end(); ++it) {
      const Effect& effect = it->second;
      if (!effect.sound || isPlaying(*effect.sound)) continue;
      if (oldest == effects_.end() || effect.lastPlay < oldest->second.lastPlay) oldest = it;
    }
    if (oldest == effects_.end()) return;
    memory -= oldest->second.sound->alen;
    effects_.erase(oldest);
  }
}

}  // namespace platform
