#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "app/Common/Config/MapTables.h"
#include "platform/scene/Task.h"

namespace app {

/// A lesson of the training camp: locked, open, cleared with its chest still there, or done.
class TrainMapUnit : public BaseSprite {
 public:
  /// `place` is the row's, from 1: it pairs the lesson with the player's record of it.
  TrainMapUnit(int place, int trainId, std::function<void()> start, std::function<void()> claim);

  /// Opens the chest, and ends when the mark of a finished lesson stands in its place.
  Task openTrain();

 private:
  enum class Mark { Closed = 1, Done = 3 };

  void showMark(Mark mark);
  Vec2 chestPlace() const;

  Layout& view_;
  Node& holder_;
  Row<MapTrainRow> lesson_;
};

}  // namespace app
