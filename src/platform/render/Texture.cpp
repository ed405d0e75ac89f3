#include "platform/render/Texture.h"

#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/files/Files.h"
#include "platform/render/GpuTexture.h"

namespace platform {

Textures textures;

/// From this many pixels on, decoding a picture would stall the frame.
constexpr double kLarge = 256 * 256;

static std::shared_ptr<Texture> loadPicture(std::string_view file) {
  const std::string path = files.find(file);
  if (path.empty()) return nullptr;
  const Vec2 size = sizeOfPng(path);
  if (size.x * size.y >= kLarge) return std::make_shared<GpuTexture>(size, path);
  const Pixels pixels = readPixels(path);
  return pixels.rgba.empty() ? nullptr : std::make_shared<GpuTexture>(pixels);
}

std::shared_ptr<Texture> Textures::load(std::string_view file) {
  auto texture = tryLoad(file);
  if (!texture && !file.empty()) reportFault(concat("There is no picture \"", file, "\""));
  return texture;
}

std::shared_ptr<Texture> Textures::tryLoad(std::string_view file) {
  if (file.empty()) return nullptr;
  const auto [entry, isNew] = pictures_.try_emplace(std::string(file));
  if (isNew) entry->second = loadPicture(file);
  return entry->second;
}

void Textures::purge() {
  std::erase_if(pictures_, [](const auto& entry) { return entry.second.use_count() <= 1; });
}

std::shared_ptr<Texture> makeTexture(const Pixels& pixels) {
  return std::make_shared<GpuTexture>(pixels);
}

void updateTexture(Texture& texture, int x, int y, const Pixels& part) {
  static_cast<GpuTexture&>(texture).update(x, y, part);
}

}  // namespace platform
