#include "platform/render/Texture.h"

#include "platform/files/Files.h"
#include "platform/render/GpuTexture.h"

namespace platform {

Textures textures;

static std::shared_ptr<Texture> loadPicture(std::string_view file) {
  const std::string path = files.find(file);
  Pixels pixels = path.empty() ? Pixels{} : readPixels(path);
  if (pixels.rgba.empty()) return nullptr;
  return std::make_shared<GpuTexture>(std::move(pixels));
}

std::shared_ptr<Texture> Textures::load(std::string_view file) {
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
