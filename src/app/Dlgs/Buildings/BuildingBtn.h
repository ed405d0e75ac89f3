#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Dlgs/Buildings/BuildingInfo.h"

namespace app {

/// The name plate of a building, with a badge when it can be raised. No screen opens it.
class BuildingBtn : public BaseSprite {
 public:
  using Tapped = std::function<void(const BuildingInfo& building, BuildingBtn& plate)>;

  BuildingBtn(const BuildingInfo& building, Tapped DisplayDetail);

  /// Redraws it from a newer record and the family's level.
  void Init(const BuildingInfo& building);

 private:
  Layout& view_;
  BuildingInfo building_;
};

}  // namespace app
