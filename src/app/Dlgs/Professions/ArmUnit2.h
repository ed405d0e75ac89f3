#pragma once
#include <memory>

#include "app/Base/BaseSprite.h"

namespace app {

class ArmData;

/// A profession in the list of all: its stars or its lock, and a badge when the star table's next step can be
/// paid.
class ArmUnit2 : public BaseSprite {
 public:
  explicit ArmUnit2(std::shared_ptr<const ArmData> profession);

  /// Follows the profession's record and the player's gold.
  void updateInfoDisplay();
  void SetSelectedVisible(bool visible);

 private:
  std::shared_ptr<const ArmData> profession_;
  Layout& view_;
};

}  // namespace app
