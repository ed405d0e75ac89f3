#pragma once
#include "app/Battle/Terrain/Elements/ChoiceElement.h"
#include "app/Common/Constants/RequestKinds.h"

namespace app {

/// A guest who is given something or fought, or a creature to feed.
class TerrainXixueAndTreePepole : public ChoiceElement {
 public:
  using ChoiceElement::ChoiceElement;

  void addCurEffect() override;
  void custom() override;

 private:
  void offerGiftOrFight();
  void offerFeeding();
  void give();
  void send(GuestChoice choice, uint32_t cardOnlyID = 0);
};

}  // namespace app
