#pragma once
#include "app/Battle/Terrain/TerrainElement.h"

namespace app {

enum class AnswerState;

/// A statue with a question, a notice, the lake, or the switch that starts a puzzle: by its kind.
class TerrainQuestion : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  void addCurEffect() override;
  void custom() override;
  void addOpenEffect() override { show(kSpentClip); }
  void resetLock() override { armed_ = true; }
  /// Also arms the object when the marker is new.
  void addLockWarning() override;
  void ClearTile() override;

 private:
  bool showsWarning() const override { return true; }
  void offerSwitch();
  void endQuestion(std::optional<int> hpChange, AnswerState answer);
};

}  // namespace app
