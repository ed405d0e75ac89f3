#pragma once
#include "platform/animation/Skeletal.h"

namespace platform {

/// A dressed figure. Its clothes are its own; the skeleton data is shared.
class Figure : public Skeletal {
 public:
  explicit Figure(std::shared_ptr<const SkeletonData> data);

  void setSkin(std::string_view skin);
  /// Puts one part ("wuqi", "yifu") of another skin over the base skin; a later one replaces it.
  void dress(std::string_view part, std::string_view skin);
  void undress(std::string_view part);
};

}  // namespace platform
