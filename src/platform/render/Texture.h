#pragma once
#include <cstdint>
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
  /// A picture from a file frees its memory until it is next requested or drawn.
  virtual void setWanted(bool wanted) = 0;

 protected:
  Vec2 size_;
};

/// Pictures by file name, each loaded once. Of those that nobody shows, the last used are kept.
class Textures {
 public:
  /// Of the pictures that nobody shows; checked after each megabyte of new ones.
  static constexpr double kMostUnusedBytes = 5 << 20;

  /// Nothing for a missing or broken file, which is reported as a fault.
  std::shared_ptr<Texture> load(std::string_view file);
  /// The same without the report, for a picture that is optional.
  std::shared_ptr<Texture> tryLoad(std::string_view file);
  /// Releases every picture that nobody shows, and returns free memory to the system.
  void purge();
  void clear() { pictures_.clear(); }

 private:
  struct Entry {
    std::shared_ptr<Texture> texture;  ///< nothing for a missing file
    uint64_t lastUse = 0;
  };
  void trim();

  std::unordered_map<std::string, Entry> pictures_;
  uint64_t uses_ = 0;
  double bytesSinceTrim_ = 0;
};

extern Textures textures;

/// A texture from pixels in memory.
std::shared_ptr<Texture> makeTexture(const Pixels& pixels);
/// A texture to be filled by `updateTexture`; its pixels are undefined until then.
std::shared_ptr<Texture> makeBlankTexture(Vec2 size);
/// Puts new pixels over a part of a blank texture; `x` and `y` count from its top left.
void updateTexture(Texture& texture, int x, int y, Pixels part);

}  // namespace platform
