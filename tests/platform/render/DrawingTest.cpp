/*
 * Draws small scenes and checks the captured pixels for tint, order, masks, textures and text, and
 * then the visible size for several window shapes. Each drawing test builds nodes below the
 * current scene, captures a frame and looks at single points or counts pixels. The colours and
 * places are chosen so that a wrong blend, mask or order gives another value.
 */
#include "install/StandInArt.h"
#include "platform/render/Canvas.h"
#include "platform/scene/Fit.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Panel.h"
#include "platform/widgets/Text.h"
#include "tests/support/ScreenTest.h"

using namespace platform;

namespace {

class Box : public Node {
 public:
  // The position belongs to the node, so draw() starts at its own origin and follows whatever its
  // parents do.
  Box(Rect place, Color color) : color_(color) { setSize(place.size).setPosition(place.origin); }
  void draw(Canvas& canvas) override { canvas.rectangle({{}, size()}, color_); }

 private:
  Color color_;
};

// kFaint has the lowest opacity above zero, so a stencil of it counts only if a single step of
// alpha is enough.
constexpr Color kRed{255, 0, 0}, kGreen{0, 255, 0}, kFaint{0, 0, 0, 1}, kBlack{0, 0, 0};

class DrawingTest : public ScreenTest {
 protected:
  Color at(Vec2 point) {
    const Pixels pixels = driver.capture();
    // The picture's rows run from the top while y runs upwards: in a height of 1600, y = 100 is
    // row 1499. Four bytes make a pixel.
    const size_t i = (size_t(pixels.height - 1 - point.y) * pixels.width + size_t(point.x)) * 4;
    return {pixels.rgba[i], pixels.rgba[i + 1], pixels.rgba[i + 2]};
  }
  /// A picture of one colour but for its left half, which is transparent.
  static std::shared_ptr<Texture> halfPicture(Color color) {
    Pixels pixels{2, 1, {0, 0, 0, 0, color.r, color.g, color.b, color.a}};
    return makeTexture(pixels);
  }

  Node& scene = stage.scene();
};

}  // namespace

TEST_F(DrawingTest, TintAndOpacityReachAllChildrenAndOrderDecidesWhoIsOnTop) {
  Node& group = scene.add<Node>();
  group.setOpacity(128).setTint({255, 100, 255});
  group.add<Box>(Rect{{0, 0}, {50, 50}}, Color{200, 200, 0});
  // Added last, but the order of -1 puts it beneath the group.
  scene.add<Box>(Rect{{0, 0}, {50, 50}}, kGreen).setOrder(-1);
  const Color seen = at({25, 25});
  // Opacity 128 leaves 200 * 128 / 255, about 100, of the red. The tint cuts green to 200 * 100 /
  // 255 = 78, of which 39 remain, and 127 of the box beneath shine through.
  EXPECT_NEAR(seen.r, 100, 1);
  EXPECT_NEAR(seen.g, 127 + 39, 2);
  EXPECT_EQ(seen.b, 0);
}

TEST_F(DrawingTest, AFrameOfSeveralPortionsDrawsEachTriangleOnce) {
  constexpr int kColumns = 100, kRows = 100;
  for (int i = 0; i < kColumns * kRows; ++i)
    scene.add<Box>(Rect{{double(i % kColumns), double(i / kColumns)}, {1, 1}}, Color{255, 0, 0, 100});
  const Pixels pixels = driver.capture();
  int drawnOnce = 0;
  // Red at alpha 100 over black gives 100. A second layer would give about 161 and a missing one
  // 0, so neither is counted.
  for (size_t red = 0; red < pixels.rgba.size(); red += 4) drawnOnce += pixels.rgba[red] == 100;
  EXPECT_EQ(drawnOnce, kColumns * kRows);
}

TEST_F(DrawingTest, MasksKeepWhatTheFaintestPixelOfTheStencilCovers) {
  struct Halved : Node {
    explicit Halved(std::shared_ptr<Texture> texture) : texture(std::move(texture)) { setSize({100, 100}); }
    void draw(Canvas& canvas) override { canvas.picture(*texture, {{}, texture->size()}, {{}, size()}); }
    std::shared_ptr<Texture> texture;
  };
  for (const bool outside : {false, true}) {
    scene.removeChildren();
    scene.add<Box>(Rect{{0, 0}, {720, 400}}, kGreen);
    auto& masked = scene.add<Clip>(make<Halved>(halfPicture(kFaint)), outside ? Clip::Outside : Clip::Inside);
    // At scale 2 the stencil spans x from 100 to 300, with its transparent half up to 200. The red
    // box reaches 400, so the point at 350 lies in the box but beyond the stencil.
    masked.setPosition({100, 100}).setScale(2);
    masked.add<Box>(Rect{{0, 0}, {150, 100}}, kRed);
    EXPECT_EQ(at({110, 200}), outside ? kRed : kGreen);
    EXPECT_EQ(at({290, 200}), outside ? kGreen : kRed);
    EXPECT_EQ(at({350, 200}), outside ? kRed : kGreen) << "beyond the stencil";
  }
}

TEST_F(DrawingTest, MasksNestInOneAnotherAndInTurnedWindows) {
  auto& view = scene.add<Panel>(Vec2{200, 200});
  view.setClips(true).setAnchor({0.5, 0.5}).setPosition({360, 800}).setRotation(45);
  // The outer stencil keeps x from 50 to 150 and the inner one takes away 120 to 220, so red stays
  // between 50 and 120 in the view's own coordinates.
  const auto stencil = [](double x) { return make<Box>(Rect{{x, 0}, {100, 400}}, kFaint); };
  auto& outer = view.add<Clip>(stencil(50));
  auto& inner = outer.add<Clip>(stencil(120), Clip::Outside);
  inner.add<Box>(Rect{{0, -100}, {400, 400}}, kRed);
  const auto seen = [&](Vec2 inside) { return at(view.toScreen(inside)); };
  EXPECT_EQ(seen({80, 100}), kRed);
  EXPECT_EQ(seen({40, 100}), kBlack) << "outside of the outer stencil";
  EXPECT_EQ(seen({130, 100}), kBlack) << "inside of the inner one, which keeps the rest";
  EXPECT_EQ(seen({80, -10}), kBlack) << "outside of the window";
}

TEST_F(DrawingTest, ManyLargeMasksAllFind) {
  for (int i = 0; i < 12; ++i) {
    // Each mask cuts a square from the bottom edge, but only the first band lies that low. The
    // point (10, 50) is therefore cut by mask 0, while bands 10 and 11 must show whole.
    auto& masked = scene.add<Clip>(make<Box>(Rect{{i * 60.0, 0}, {60, 60}}, kFaint), Clip::Outside);
    masked.setOpacity(255);
    masked.add<Box>(Rect{{0, i * 100.0}, {720, 100}}, i % 2 ? kRed : kGreen);
  }
  EXPECT_EQ(at({10, 50}), kBlack);
  EXPECT_EQ(at({10, 1150}), kRed);
  EXPECT_EQ(at({700, 1050}), kGreen);
}

TEST_F(DrawingTest, PicturesMayChangeAndGoWhileAFrameIsCollected) {
  struct Fickle : Node {
    explicit Fickle(std::shared_ptr<Texture> texture) : texture(std::move(texture)) { setSize({100, 100}); }
    void draw(Canvas& canvas) override {
      if (!texture) return;
      canvas.picture(*texture, {{}, texture->size()}, {{}, size()});
      // This writes the left pixel, which was transparent already. What matters is that the change
      // and the release below come after the picture was handed to the canvas, which must still be
      // able to use it.
      updateTexture(*texture, 0, 0, {1, 1, {0, 0, 0, 0}});
      texture.reset();
    }
    std::shared_ptr<Texture> texture;
  };
  auto& masked = scene.add<Clip>(make<Fickle>(halfPicture(kFaint)));
  masked.add<Box>(Rect{{0, 0}, {100, 100}}, kRed);
  EXPECT_EQ(at({90, 50}), kRed);
}

TEST_F(DrawingTest, EnlargedTextIsAsSharpAsLargeTextAndAPassingScaleLeavesNoTrace) {
  app::searchStandInArt();  // the font
  // Shows a letter in a scaled holder while the holder's parent changes its scale from `start` to 1.
  const auto shown = [this](int size, double scale, double start) {
    scene.removeChildren();
    Node& dialog = scene.add<Node>();
    dialog.setPosition({100.3, 100.3}).setScale(start).run(scaleTo(0.2, 1));
    Node& holder = dialog.add<Node>().setScale(scale);
    holder.add<Text>("斩", TextStyle{.size = size, .color = kRed}).setAnchor({0, 0});
    // Draws the letter once while the passing scale is in force; anything kept from that size
    // would show in the second capture.
    driver.capture();
    wait(0.3);
    const Pixels pixels = driver.capture();
    std::vector<uint8_t> ink;
    // Only the red values are kept, in reading order, so equal lists mean equal shades of the
    // letter's edges.
    for (size_t red = 0; red < pixels.rgba.size(); red += 4)
      if (pixels.rgba[red] > 0) ink.push_back(pixels.rgba[red]);
    return ink;
  };
  const auto large = shown(28, 1, 1);
  ASSERT_FALSE(large.empty());
  // 20 * 1.4 = 28, so each of these ends at the size of the first letter.
  EXPECT_TRUE(shown(20, 1.4, 1) == large);
  EXPECT_TRUE(shown(20, 1.4, 0.1) == large);
  EXPECT_TRUE(shown(28, 1, 2) == large);
}

TEST(Fit, TheDesignsWidthSpansUprightScreensAndItsHeightWideOnes) {
  struct Case {
    Vec2 frame, visible;
  };
  // 1080 by 1920 becomes 720 by 1280 through the width. 1600 by 1000 is wide enough for the height
  // to rule: 1600 high and 2560 wide.
  for (const Case& it : {Case{{720, 1600}, {720, 1600}}, Case{{1080, 1920}, {720, 1280}},
                         Case{{1340, 1000}, {720, 720 / 1.34}}, Case{{1600, 1000}, {2560, 1600}}}) {
    EXPECT_NEAR(visibleSize(it.frame).x, it.visible.x, 1e-9);
    EXPECT_NEAR(visibleSize(it.frame).y, it.visible.y, 1e-9);
  }
}
