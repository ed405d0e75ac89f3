#pragma once
#include <memory>

#include "app/Base/BaseSprite.h"

namespace app {

class ArmData;

/// Fills picture, name, and stars or lock of a profession's cell. The lock is open if `affordable`.
void showProfessionIcon(Widget& view, const ArmData& profession, bool affordable);

/// The icon of a profession with the player's own stars in it, or its lock. An owner that wants taps calls
/// `onTap`.
class ArmUnit : public BaseSprite {
 public:
  /// Whether a badge tells that the next star can be afforded.
  enum class Attention { Shown, Never };

  explicit ArmUnit(std::shared_ptr<const ArmData> profession, Attention attention = Attention::Shown);

  /// Makes the cell of a profession the only thing in a holder. Nothing if the player has no record of it.
  static ArmUnit* showIn(Node& holder, int armID, Attention attention = Attention::Shown);
  /// Whether the player has the shards and the gold that the profession's own row asks for its next star.
  static bool isAbleUnlock(const ArmData& profession);

  void hideName();

 private:
  Layout& view_;
};

}  // namespace app
