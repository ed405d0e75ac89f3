#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A trap that the player sets off after a question. As it stands, it plays "chufa" and is spent.
class TerrainTrap : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;
  Task OnTriggerTrap(double delay) override;

 protected:
  /// The player has said yes.
  virtual void confirm() { trigger(0); }
  /// Asks the server and holds the input until the trap has played.
  void trigger(int targetGrid);
};

}  // namespace app
