#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Buffs.h"

namespace app {

/// One buff of the hero or of a deck: its icon and its value. A buff without a row shows neither.
class HeroBuffUnit : public BaseSprite {
 public:
  HeroBuffUnit(const tagBuff& info, std::function<void(const tagBuff&)> tapped);

  /// Shows a new value of the same buff. A change of its rounds alone is ignored.
  void update_buffInfo(const tagBuff& info);
  /// Pops up the picture of the buff's name, if it has one.
  void showBuffNameEffect();

  const tagBuff& info() const { return info_; }

 private:
  void showValue();
  void flashDigits();

  Layout& view_;
  tagBuff info_;
};

}  // namespace app
