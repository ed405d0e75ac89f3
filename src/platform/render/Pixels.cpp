#include "platform/render/Pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <utility>

namespace platform {

Pixels readPixels(const std::string& path) {
  // Several threads may read their first picture at the same time.
  [[maybe_unused]] static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
  SDL_Surface* surface = IMG_Load(path.c_str());
  if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
    SDL_FreeSurface(std::exchange(surface, SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0)));
  if (!surface) return {};
  Pixels pixels{surface->w, surface->h, std::vector<uint8_t>(size_t(surface->w) * surface->h * 4)};
  for (int row = 0; row < surface->h; ++row)
    std::copy_n(static_cast<const uint8_t*>(surface->pixels) + size_t(row) * surface->pitch, surface->w * 4,
                &pixels.rgba[size_t(row) * surface->w * 4]);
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
    return double(head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3]);
  };
  return {number(kStartSize), number(kStartSize + 4)};
}

bool savePng(const Pixels& pixels, const std::string& path) {
  SDL_Surface* const surface =
      SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(pixels.rgba.data()), pixels.width,
                                         pixels.height, 32, pixels.width * 4, SDL_PIXELFORMAT_RGBA32);
  if (!surface) return false;
  const bool saved = IMG_SavePNG(surface, path.c_str()) == 0;
  SDL_FreeSurface(surface);
  return saved;
}

}  // namespace platform
