#pragma once
#include <algorithm>

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/Elements/ChoiceElement.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Dlgs/Hosts/RoomHint.h"

namespace app {

/// Mushrooms, of which the hero may eat one, or a caged monkey.
class MushroomRoom : public RoomRules {
 public:
  using RoomRules::RoomRules;

  void enter() override {
    const auto offersChoice = [this](int grid) { return run_.terrain->find<ChoiceElement>(grid) != nullptr; };
    const bool isVisited = std::ranges::none_of(allGrids(), offersChoice);
    run_.signals->AddTipEffect(isVisited ? RoomHint::Leave : RoomHint::Mushroom);
  }
};

}  // namespace app
