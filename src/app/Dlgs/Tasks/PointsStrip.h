#pragma once
#include "app/app.h"
#include "platform/widgets/Widget.h"

namespace app {

/// The day's task points with their bar and five chests, in the layout of the task screen.
class PointsStrip : public Node {
 public:
  explicit PointsStrip(Widget& view);

  /// Shows the player's record at once.
  void redraw();
  /// Lets the number rise to the record's, then redraws.
  void countUp();

 private:
  void showPoints(int points);
  void showChests();

  Widget& view_;
  int maxGrade_ = 0;
  int shown_ = 0;
  Running counting_;
};

}  // namespace app
