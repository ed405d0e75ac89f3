#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

/// A lamp of the riddle. Each task ends when the lamp is idle again.
class TerrainLampBulb : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void custom() override;

  Task flashOfLight() { return light("zhengque"); }
  Task pressLampBulbOK() { return light("zhengque"); }
  Task pressLampBulbErr() { return light("cuowu"); }

 private:
  Task light(std::string_view clip);
};

}  // namespace app
