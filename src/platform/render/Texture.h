#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "platform/base/Math.h"

namespace platform {

struct Pixels;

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
  /// Nothing for a missing or broken file, which is reported as a fault.
  std::shared_ptr<Texture> load(std::string_view file);
  /// The same without the report, for a picture that is optional.
  std::shared_ptr<Texture> tryLoad(std::string_view file);
  /// Releases every picture that nobody shows.
  void purge();
  void clear() { pictures_.clear(); }

 private:
  std::unordered_map<std::string, std::shared_ptr<Texture>> pictures_;
};

extern Textures textures;

/// A picture that the program made itself.
std::shared_ptr<Texture> makeTexture(const Pixels& pixels);
/// Puts new pixels over a part of a texture from `makeTexture`; `x` and `y` count from its top left.
void updateTexture(Texture& texture, int x, int y, const Pixels& part);

}  // namespace platform
