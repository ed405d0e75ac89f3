#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Math.h"

namespace platform {

/// A picture in the graphics memory. Sizes are in pixels, which are design units on the screen.
class Texture {
 public:
  virtual ~Texture() = default;
  Vec2 size() const { return size_; }

 protected:
  Vec2 size_;
};

/// Pictures by file name, each loaded once while somebody shows it or until `purge`.
class Textures {
 public:
  /// Nothing for a missing or broken file; that is remembered, too.
  std::shared_ptr<Texture> load(std::string_view file);
  /// Releases every picture that nobody shows.
  void purge();
  void clear();

 private:
  struct Store;
  std::shared_ptr<Store> store_;
};

extern Textures textures;

/// Pixels in memory, red first, four bytes each, from the top row down; not multiplied by their opacity.
struct Pixels {
  int width = 0;
  int height = 0;
  std::vector<uint8_t> rgba;
};
/// Of a picture file by its path; without pixels if it is missing or broken.
Pixels readPixels(const std::string& path);
std::shared_ptr<Texture> makeTexture(const Pixels& pixels);
/// Puts new pixels over a part of a texture from `makeTexture`; `x` and `y` count from its top left.
void updateTexture(Texture& texture, int x, int y, const Pixels& part);

}  // namespace platform
