#include "platform/render/Pixels.h"

#include <SDL_image.h>

#include <algorithm>

namespace platform {

Pixels readPixels(const std::string& path) {
  SDL_Surface* const read = IMG_Load(path.c_str());
  if (!read) return {};
  SDL_Surface* const surface = SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0);
  SDL_FreeSurface(read);
  if (!surface) return {};
  Pixels pixels{surface->w, surface->h, std::vector<uint8_t>(size_t(surface->w) * surface->h * 4)};
  for (int row = 0; row < surface->h; ++row)
    std::copy_n(static_cast<const uint8_t*>(surface->pixels) + size_t(row) * surface->pitch, surface->w * 4,
                &pixels.rgba[size_t(row) * surface->w * 4]);
  SDL_FreeSurface(surface);
  return pixels;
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
