#pragma once
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/map/Rooms/RoomRules.h"

namespace app {

class TerrainElement;

/// A room around one object that covers three cells by two and can be used once. Here the puzzle's `isOpened`
/// is 1 until then.
class BigObjectRoom : public RoomRules {
 public:
  /// Hands a tap on any of the six cells to the object, while it is unused.
  bool takesTap(int grid) override;
  void SetElementResult(int grid) override;

 protected:
  /// The object stands on the middle one of its upper cells.
  BigObjectRoom(RunParts& run, const RoomKind& kind, int objectGrid);

  /// Opens the object's dialog and points to the way out.
  virtual void use(TerrainElement& object);

  static bool isUnused();
  static void spend();
  int objectGrid() const { return objectGrid_; }
  TerrainElement* object() const;

 private:
  int objectGrid_;
};

}  // namespace app
