#pragma once
#include <functional>

#include "app/app.h"
#include "platform/widgets/Widget.h"

namespace app {

/// The day's task points with their bar and five chests, in the layout of the task screen.
class PointsStrip : public Node {
 public:
  /// `requested` is called when the request to open a chest has gone out.
  PointsStrip(Widget& view, std::function<void()> requested);

  /// Shows points and chests as the record has them from now on.
  void followRecord();
  /// Keeps them as they are until one of the others, as new points have yet to fly here.
  void hold() { showing_.stop(); }
  /// Lets the number rise to the record's.
  void countUp();
  void setChestsEnabled(bool enabled);

 private:
  void showPoints(int points);
  void showChests();
  void openChest(int chest);

  Widget& view_;
  std::function<void()> requested_;
  int maxGrade_ = 0;
  int shown_ = 0;
  Running showing_;  ///< follows the record, or counts up to it
};

}  // namespace app
