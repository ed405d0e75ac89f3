/*
 * Hands out pictures by file name, sharing one texture among those who ask for the same name. A
 * new name passes from `load` through `tryLoad` to `loadPicture`, and the result stays in the map,
 * even a null one. The map holds one reference itself, so a use count of 1 means that nobody else
 * has the picture; `trim` and `purge` go by that.
 */
#include "platform/render/Texture.h"

#include <algorithm>
#include <vector>

#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/base/Heap.h"
#include "platform/files/Files.h"
#include "platform/render/GpuTexture.h"

namespace platform {

Textures textures;

static constexpr double kBytesBetweenTrims = 1 << 20;  // a trim visits every picture

static double bytesOf(const Texture& texture) {
  return texture.size().x * texture.size().y * 4;
}

static std::shared_ptr<Texture> loadPicture(std::string_view file) {
  const std::string path = files.find(file);
  if (path.empty()) return nullptr;
  // Only a PNG file tells its size without being decoded.
  const Vec2 size = sizeOfPng(path);
  // A side of 0, or one beyond `kLongestSide`, leads to the full decode below.
  if (std::min(size.x, size.y) > 0 && std::max(size.x, size.y) <= kLongestSide)
    return std::make_shared<GpuTexture>(size, path);
  Pixels pixels = readPixels(path);
  return pixels.rgba.empty() ? nullptr : std::make_shared<GpuTexture>(std::move(pixels));
}

std::shared_ptr<Texture> Textures::load(std::string_view file) {
  auto texture = tryLoad(file);
  if (!texture && !file.empty())
    reportFault(files.exists(file) ? concat("The picture \"", file, "\" is broken")
                                   : concat("There is no picture \"", file, "\""));
  return texture;
}

std::shared_ptr<Texture> Textures::tryLoad(std::string_view file) {
  if (file.empty()) return nullptr;
  const auto [entry, isNew] = pictures_.try_emplace(std::string(file));
  if (isNew) entry->second.texture = loadPicture(file);
  entry->second.lastUse = ++uses_;
  // This second reference keeps `trim` from dropping the very picture that was asked for.
  auto texture = entry->second.texture;
  if (isNew && texture) bytesSinceTrim_ += bytesOf(*texture);
  if (bytesSinceTrim_ > kBytesBetweenTrims) trim();
  return texture;
}

void Textures::trim() {
  bytesSinceTrim_ = 0;
  std::vector<decltype(pictures_)::iterator> unused;
  double bytes = 0;
  for (auto it = pictures_.begin(); it != pictures_.end(); ++it) {
    Entry& entry = it->second;
    // A held picture counts as used now, so that its age does not run from its request.
    if (entry.texture.use_count() > 1) entry.lastUse = uses_;
    if (entry.texture.use_count() != 1) continue;
    unused.push_back(it);
    bytes += bytesOf(*entry.texture);
  }
  while (bytes > kMostUnusedBytes) {
    // Six unused pictures of 1 MiB exceed the limit of 5, so the oldest goes. Erasing it leaves
    // the other iterators valid.
    const auto oldest = std::ranges::min_element(unused, {}, [](auto it) { return it->second.lastUse; });
    bytes -= bytesOf(*(*oldest)->second.texture);
    pictures_.erase(*oldest);
    unused.erase(oldest);
  }
}

void Textures::purge() {
  // A count of 0 is a failed load; that file is looked up again next time.
  std::erase_if(pictures_, [](const auto& entry) { return entry.second.texture.use_count() <= 1; });
  releaseDiscardedTextures();
  returnFreeMemory();
}

std::shared_ptr<Texture> makeTexture(const Pixels& pixels) {
  return std::make_shared<GpuTexture>(pixels);
}

std::shared_ptr<Texture> makeBlankTexture(Vec2 size) {
  return std::make_shared<GpuTexture>(size);
}

void updateTexture(Texture& texture, int x, int y, Pixels part) {
  // The cast is unchecked: the texture must be a `GpuTexture`.
  static_cast<GpuTexture&>(texture).update(x, y, std::move(part));
}

}  // namespace platform
