#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Buildings/BuildingInfo.h"
#include "platform/widgets/Ring.h"

namespace app {

/// The bubble over a building: what is ready to be collected, and a ring for the time until there is more. A
/// tap asks the server for the harvest. No screen opens it.
class ProductItem : public BaseSprite {
 public:
  explicit ProductItem(const BuildingInfo& building);

  /// Shows the amount of a newer record, with a new ring.
  void Init(const BuildingInfo& building);
  /// Fills the ring over the seconds that are left of a cooldown. One without a length is over.
  void beginCD(double left, double length);
  /// Removes the ring.
  void cleanUP() { ring_.remove(); }

 private:
  Layout& view_;
  Handle<Ring> ring_;
};

}  // namespace app
