#pragma once
#include "app/Battle/Terrain/Elements/ChoiceElement.h"

namespace app {

/// A guest who is given something or fought, or a creature to feed.
class TerrainXixueAndTreePepole : public ChoiceElement {
 public:
  using ChoiceElement::ChoiceElement;

  void addCurEffect() override;
  void custom() override;

 private:
  enum class Choice { Give = 1, Fight = 2 };

  void offerGiftOrFight();
  void offerFeeding();
  void give();
  void send(Choice choice, uint32_t cardOnlyID = 0);
};

}  // namespace app
