#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace platform {

class SkeletonData;
class Texture;

/// The cache of skeleton data, which all instances share.
class Skeletons {
 public:
  /// Loads "<stem>_ske.json" with "<stem>_tex.json", once. False if one is missing or broken.
  bool load(std::string_view stem);
  /// The armatures that a loaded pair holds, in the order of the file.
  std::vector<std::string> armatures(std::string_view stem) const;
  /// The picture of a loaded pair, which others may share; nothing if there is none.
  Texture* picture(std::string_view stem) const;
  /// Drops all data; nodes that still show it keep it alive.
  void clear();

  /// The data behind an armature name, or nothing.
  std::shared_ptr<const SkeletonData> find(std::string_view armature) const;
  /// A figure's data with its own file and atlas, read once.
  std::shared_ptr<const SkeletonData> figure(std::string_view file, std::string_view atlas);

 private:
  using Armatures = std::vector<std::shared_ptr<const SkeletonData>>;
  static Armatures read(std::string_view file, std::string_view atlas);

  std::map<std::string, Armatures, std::less<>> files_;  ///< by stem, or by file for figures
  std::map<std::string, std::shared_ptr<const SkeletonData>, std::less<>> byName_;
};

extern Skeletons skeletons;

}  // namespace platform
