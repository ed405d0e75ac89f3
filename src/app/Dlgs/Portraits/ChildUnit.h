#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct HeroInfo;

/// The card of a child, or of another family's hero. An owner that wants taps calls `onClick`.
class ChildUnit : public BaseSprite {
 public:
  explicit ChildUnit(const HeroInfo& hero);

  void setunSelect(bool frameVisible);

 private:
  Layout& view_;
};

}  // namespace app
