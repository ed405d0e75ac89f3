#pragma once
#include "platform/widgets/Image.h"

namespace platform {

/// A picture shown as a circular sector that starts at the top and grows clockwise. Without a picture it is
/// a sector of the box in the colour of its style.
class Ring : public Image {
 public:
  using Image::Image;
  Ring& setPercent(double percent);
  double percent() const { return percent_; }
  /// Runs from what it shows to another percentage over a time; whatever is set meanwhile ends it.
  void sweep(double seconds, double to);

  void draw(Canvas&) override;

 private:
  void show(double percent);

  double percent_ = 100;
  Running sweeping_;
};

}  // namespace platform
