#pragma once
#include "app/app.h"
#include "platform/widgets/Image.h"

namespace app {

/// One tile of the fog. It shows one of 16 frames, by which of its corners are clear.
class CloudCell : public Image {
 public:
  enum NumCodes { RIGHT_TOP = 1, LEFT_TOP = 2, RIGHT_BOTTOM = 4, LEFT_BOTTOM = 8, MAX = 15 };

  CloudCell();

  /// Clears corners, given as a sum of their codes.
  void clearCorners(int codes);
  /// No count: one bit for each corner that is clear.
  int getTotalNumCodes() const { return numCodes_; }
  bool isOpened() const { return numCodes_ == MAX; }

 private:
  void showFrame();

  int numCodes_ = 0;
};

}  // namespace app
