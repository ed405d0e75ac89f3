/*
 * Reads armatures with their atlas and keeps them under two keys: the file or stem they came from,
 * and, for those loaded by stem, the armature's name. Only non-empty results are stored, so
 * lookups by file may take the first armature without a check. A failed read leaves no entry, and
 * the next request tries again.
 */
#include "platform/animation/Skeletons.h"

#include "platform/animation/SkeletonData.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"

namespace platform {

Skeletons skeletons;

/// The armatures of a file with their pictures; none at all if anything is missing or broken.
Skeletons::Armatures Skeletons::read(std::string_view file, std::string_view atlasFile) {
  const Json json = Json::parse(files.read(file));
  const auto atlas = readAtlas(atlasFile);
  if (!atlas) return {};
  Armatures armatures;
  for (const auto& [name, armature] : json) {
    auto data = SkeletonData::read(name, armature, atlas);
    if (!data) return {};
    armatures.push_back(std::move(data));
  }
  return armatures;
}

bool Skeletons::load(std::string_view stem) {
  if (files_.contains(stem)) return true;
  const std::string start(stem);
  Armatures armatures = read(start + "_ske.json", start + "_tex.json");
  if (armatures.empty()) return false;
  // Names are shared across all stems, so a later armature replaces an earlier one of the same
  // name. This must precede the move below, which empties the list.
  for (const auto& data : armatures) byName_[data->name] = data;
  files_.emplace(start, std::move(armatures));
  return true;
}

std::vector<std::string> Skeletons::armatures(std::string_view stem) const {
  std::vector<std::string> names;
  if (const auto it = files_.find(stem); it != files_.end())
    for (const auto& data : it->second) names.push_back(data->name);
  return names;
}

Texture* Skeletons::picture(std::string_view stem) const {
  const auto it = files_.find(stem);
  // One read gives all its armatures the same atlas, so the first one's picture serves for all.
  // The pointer is not owning.
  return it == files_.end() ? nullptr : it->second.front()->atlas->texture.get();
}

void Skeletons::clear() {
  files_.clear();
  byName_.clear();
}

std::shared_ptr<const SkeletonData> Skeletons::find(std::string_view armature) const {
  const auto it = byName_.find(armature);
  return it == byName_.end() ? nullptr : it->second;
}

std::shared_ptr<const SkeletonData> Skeletons::figure(std::string_view file, std::string_view atlas) {
  auto it = files_.find(file);
  // The file alone is the key; the atlas matters only on the first read. Figures are not entered
  // by name, so find() doesn't return them.
  if (it == files_.end()) {
    Armatures armatures = read(file, atlas);
    if (armatures.empty()) {
      reportFault(concat("There is no figure \"", file, "\""));
      return nullptr;
    }
    it = files_.emplace(file, std::move(armatures)).first;
  }
  return it->second.front();
}

}  // namespace platform
