/*
 * Compares a capture of the gallery scene with a kept picture, square by square, and saves the new
 * picture if they differ too much. The scene is animated, so both pictures have to be taken at the
 * same moment, 5.7 seconds after it opens.
 */
#include <filesystem>

#include "install/StandInArt.h"
#include "platform/files/Files.h"
#include "tests/support/ScreenTest.h"
#include "tools/gallery/Gallery.h"

using namespace platform;

namespace {

/// The largest difference between two pictures, over squares so large that a letter's edge doesn't count.
double difference(const Pixels& a, const Pixels& b) {
  constexpr int kSide = 20;
  double largest = 0;
  for (int top = 0; top + kSide <= a.height; top += kSide) {
    for (int left = 0; left + kSide <= a.width; left += kSide) {
      double sum = 0;
      for (int y = top; y < top + kSide; ++y)
        for (int i = (y * a.width + left) * 4, end = i + kSide * 4; i < end; ++i)
          sum += std::abs(a.rgba[i] - b.rgba[i]);
      // This is the mean difference per colour channel: if one channel is off by 60 all over a
      // square, the sum is 400 * 60 = 24000, and divided by 1200 that gives 20, which the test
      // still accepts.
      largest = std::max(largest, sum / (kSide * kSide * 3));
    }
  }
  return largest;
}

}  // namespace

class GalleryTest : public ScreenTest {};

TEST_F(GalleryTest, LooksAsItAlwaysDid) {
  constexpr double kTolerance = 20;  // of 255: art may change a little, a missing ability shows more
  const std::string kept = "docs/gallery.png";
  files.searchLast("res/");
  app::searchStandInArt();
  stage.replaceScene<Gallery>();
  wait(5.7);
  const Pixels now = driver.capture(), expected = readPixels(kept);
  // The comparison indexes both pictures with the same numbers, so their sizes must match first.
  ASSERT_EQ(now.rgba.size(), expected.rgba.size()) << kept;
  const double largest = difference(now, expected);
  if (largest <= kTolerance) return;
  const std::string seen = std::filesystem::temp_directory_path() / "gallery.png";
  savePng(now, seen);
  ADD_FAILURE() << "The gallery differs from " << kept << " by up to " << largest
                << " of 255; now it looks like " << seen
                << ".\nIf it should: ./look --scene gallery 'wait 5.7' 'shot docs/gallery.png'";
}
