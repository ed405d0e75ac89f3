#pragma once
#include "app/Battle/Terrain/Elements/ClearReward.h"

namespace app {

/// The chest of a cleared room.
class passgateBox : public ClearReward {
 public:
  using ClearReward::ClearReward;

  void addCurEffect() override { appear({0, -kFoot.y}); }
  void custom() override {
    if (!takeTap()) return;
    TerrainElement::custom();
    playAndLeave("dakai");
  }
};

}  // namespace app
