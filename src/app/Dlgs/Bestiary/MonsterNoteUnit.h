#pragma once
#include "app/Base/BaseSprite.h"

namespace app {

struct MonsterRow;

/// A monster of the bestiary in the frame of its rank. Until the player has looked at one in a run it is a
/// nameless silhouette.
class MonsterNoteUnit : public BaseSprite {
 public:
  explicit MonsterNoteUnit(const MonsterRow& monster);

  bool isSeen() const { return seen_; }
  /// Hidden until its owner selects the cell.
  Node& selectionFrame();

 private:
  bool seen_;
  Layout& view_;
};

}  // namespace app
