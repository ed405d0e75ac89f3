#pragma once
#include <string>

#include "art/Atlas.h"
#include "art/EffectTables.h"

namespace art {

class Motifs;

/// Draws what effects show. They share one atlas, so that a screen full of them is drawn in one go.
class EffectPictures {
 public:
  explicit EffectPictures(const Motifs& motifs);

  /// The name of the picture that an animation of an effect shows.
  std::string add(const std::string& path, const Design& design, const std::string& animation);

  Atlas atlas;

 private:
  std::string addMotif(const std::string& name, int size);
  std::string addWords(const std::string& path, const Design& design, const std::string& animation);
  std::string addBadge(const std::string& path, const Design& design, const std::string& animation);

  const Motifs& motifs_;
};

}  // namespace art
