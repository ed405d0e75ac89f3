#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"

namespace app {

struct TequanRow;

/// A privilege in the mall's list: what it does, what comes with it, and its price in gems.
class TequanUnit : public BaseSprite {
 public:
  TequanUnit(const TequanRow& conf, std::function<void(TequanUnit&)> buy);

  int tequanID() const { return tequanID_; }
  /// Shows the buy button if the privilege is for sale and not owned.
  void UpdateState();
  void setBuyable(bool buyable);

 private:
  int tequanID_;
  bool costsGems_;
  Layout& view_;
};

}  // namespace app
