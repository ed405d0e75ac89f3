#include "platform/render/Pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <fstream>

namespace platform {

/// Shares the memory of the pixels.
static SDL_Surface* surfaceOver(const Pixels& pixels) {
  return SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(pixels.rgba.data()), pixels.width,
                                            pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA32);
}

static bool isTooLarge(Vec2 size) {
  return std::max(size.x, size.y) > kLongestSide;
}

Pixels readPixels(const std::string& path) {
  if (isTooLarge(sizeOfPng(path))) return {};  // the library would take the memory before it reads on
  // Several threads may read their first picture at the same time.
  [[maybe_unused]] static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
  SDL_Surface* const surface = IMG_Load(path.c_str());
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
  // The signature, then the length and name of the header, then width and height, high byte first.
  constexpr char kStart[] = "\x89PNG\r\n\x1a\n\0\0\0\rIHDR";
  constexpr size_t kStartSize = sizeof kStart - 1;
  uint8_t head[kStartSize + 8];
  if (!std::ifstream(path, std::ios::binary).read(reinterpret_cast<char*>(head), sizeof head)) return {};
  if (std::memcmp(head, kStart, kStartSize) != 0) return {};
  const auto number = [&](size_t at) {
    return double(uint32_t(head[at]) << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3]);
  };
  return {number(kStartSize), number(kStartSize + 4)};
}

bool savePng(const Pixels& pixels, const std::string& path) {
  SDL_Surface* const surface = surfaceOver(pixels);
  if (!surface) return false;
  const bool saved = IMG_SavePNG(surface, path.c_str()) == 0;
  SDL_FreeSurface(surface);
  return saved;
}

}  // namespace platform
