#include "platform/render/Pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <fstream>
#include <string_view>

#include "platform/files/Disk.h"

namespace platform {

/// Shares the memory of the pixels.
static SDL_Surface* surfaceOver(const Pixels& pixels) {
  return SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(pixels.rgba.data()), pixels.width,
                                            pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA32);
}

static constexpr std::string_view kPngStart("\x89PNG\r\n\x1a\n", 8);
static constexpr size_t kPngHeader = 24;  // up to width and height

static uint32_t numberAt(std::string_view png, size_t at) {
  uint32_t number = 0;
  for (const char byte : png.substr(at, 4)) number = number << 8 | uint8_t(byte);
  return number;
}

/// Nothing for any other kind of picture.
static Vec2 sizeIn(std::string_view png) {
  if (!png.starts_with(kPngStart) || png.size() < kPngHeader) return {};
  return {double(numberAt(png, 16)), double(numberAt(png, 20))};
}

static bool isTooLarge(Vec2 size) {
  return std::max(size.x, size.y) > kLongestSide;
}

/// Whether the parts of a PNG file lead to its end. Beyond it the library would read on for ever.
static bool isWhole(std::string_view png) {
  constexpr size_t kAround = 12;  // the length, the name and the checksum of a part
  for (size_t at = kPngStart.size(); at + kAround <= png.size();) {
    const size_t next = at + kAround + numberAt(png, at);
    if (png.substr(at + 4, 4) == "IEND") return next <= png.size();
    at = next;
  }
  return false;
}

Pixels readPixels(const std::string& path) {
  const std::string file = readFile(path).value_or("");
  // The library would take the memory for a huge picture before it reads on.
  if (file.starts_with(kPngStart) && (!isWhole(file) || isTooLarge(sizeIn(file)))) return {};
  // Several threads may read their first picture at the same time.
  [[maybe_unused]] static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
  SDL_Surface* const surface = IMG_Load_RW(SDL_RWFromConstMem(file.data(), int(file.size())), true);
  if (!surface || isTooLarge({double(surface->w), double(surface->h)})) {
    SDL_FreeSurface(surface);
    return {};
  }
  Pixels pixels{surface->w, surface->h, std::vector<uint8_t>(size_t(surface->w) * surface->h * 4)};
  SDL_Surface* const target = surfaceOver(pixels);
  SDL_SetSurfaceBlendMode(surface, SDL_BLENDMODE_NONE);
  if (SDL_BlitSurface(surface, nullptr, target, nullptr) != 0) pixels = {};
  SDL_FreeSurface(target);
  SDL_FreeSurface(surface);
  return pixels;
}

Pixels premultiplied(Pixels pixels) {
  uint8_t* const end = pixels.rgba.data() + pixels.rgba.size();
  for (uint8_t* pixel = pixels.rgba.data(); pixel != end; pixel += 4) {
    const int alpha = pixel[3];
    if (alpha == 255) continue;
    for (int i = 0; i < 3; ++i) pixel[i] = uint8_t((pixel[i] * alpha + 127) / 255);
  }
  return pixels;
}

Vec2 sizeOfPng(const std::string& path) {
  std::string start(kPngHeader, '\0');
  std::ifstream(path, std::ios::binary).read(start.data(), std::streamsize(start.size()));
  return sizeIn(start);
}

bool savePng(const Pixels& pixels, const std::string& path) {
  SDL_Surface* const surface = surfaceOver(pixels);
  if (!surface) return false;
  const bool saved = IMG_SavePNG(surface, path.c_str()) == 0;
  SDL_FreeSurface(surface);
  return saved;
}

}  // namespace platform
