/*
 * Plays touches and keys into a scene and compares what was heard, and in which order, with an
 * expected string. Handlers made by note() and notes() append to the one member story, so a single
 * comparison shows who heard, who did not, and who came first. Most touches go through the driver
 * as whole taps or drags; where something must change between press and release, the window gets
 * the two separately. Tests that look at several touches clear story in between or expect the
 * joined text.
 */
#include <string>

#include "platform/scene/Touch.h"
#include "platform/scene/Touches.h"
#include "platform/widgets/Panel.h"
#include "tests/support/ScreenTest.h"

using namespace platform;

namespace {

class TouchTest : public ScreenTest {
 protected:
  /// A square of 100 with its lower-left corner at (x, 100).
  Node& square(Node& parent, double x) {
    Node& node = parent.add<Node>();
    node.setSize({100, 100}).setPosition({x, 100});
    return node;
  }
  std::function<void()> note(std::string what) {
    return [this, what] { story += what; };
  }
  /// Notes all that a raw touch does: "b" began, "m" moved, "e" ended, "c" cancelled.
  TouchHandler notes(std::string name, bool claims = true) {
    // The handlers run long after notes() has returned, so name and what are captured by value.
    const auto add = [this, name](char what) { return [=, this](const Touch&) { story += name + what; }; };
    return {.claims = [=](Vec2) { return claims; },
            .began = add('b'),
            .moved = add('m'),
            .ended = add('e'),
            .cancelled = add('c')};
  }

  Node& scene = stage.scene();
  std::string story;
};

}  // namespace

TEST_F(TouchTest, TheTopmostNodeIsAskedFirstAndSwallowingHidesTheRest) {
  // Order 1 lifts this node above the two added after it. It is asked first but claims nothing, so
  // it hears "b" and no "e", and the touch goes on to middle.
  square(scene, 0).setOrder(1).onTouch(notes("top", false));
  square(scene, 0).onClick(note("below"));
  Node& middle = square(scene, 0);
  middle.onClick(note("middle "));
  driver.tap({50, 150});
  EXPECT_EQ(story, "topbmiddle ");
  middle.setSwallowsTouches(false);
  driver.tap({50, 150});
  EXPECT_EQ(story, "topbmiddle topbmiddle below");
}

TEST_F(TouchTest, ACoverHearsEveryTouchAndKeepsNone) {
  Node& cover = square(scene, 600);
  // The tap at x = 50 is far from the cover, which spans 600 to 700. It hears the touch only
  // through everywhere, and the button still gets its click because swallows is false.
  cover.setOrder(10).onTouch(
      {.ended = [this](const Touch&) { story += "cover "; }, .swallows = false, .everywhere = true});
  square(scene, 0).onClick(note("button "));
  driver.tap({50, 150});
  EXPECT_EQ(story, "cover button ");
}

TEST_F(TouchTest, OnlyWhatIsShownAndTouchableTakesTouches) {
  Node& panel = square(scene, 0);
  // Positions count from the parent, so (0, 0) puts the child exactly over the panel, where the
  // tap at (50, 150) lands.
  square(panel, 0).setPosition({0, 0}).onClick(note("x"));
  const auto taps = [&] {
    story.clear();
    driver.tap({50, 150});
    return story == "x";
  };
  EXPECT_TRUE(taps());
  panel.setVisible(false);
  EXPECT_FALSE(taps());
  // Visibility is restored first, so that only the missing touchability can be what stops the tap.
  panel.setVisible(true).setTouchable(false);
  EXPECT_FALSE(taps());
  panel.setTouchable(true).setOpacity(0);
  EXPECT_TRUE(taps()) << "an invisible catcher is opacity 0 and still there";
  panel.setScale(Vec2{0, 1});
  EXPECT_FALSE(taps());
}

TEST_F(TouchTest, WhatIsClippedAwayTakesNoTouch) {
  auto& window = scene.add<Panel>(Vec2{100, 300});
  window.setClips(true);
  // The square spans x from 50 to 150 but the window ends at 100: 120 hits only the clipped part,
  // 80 the part in sight.
  square(window, 50).onClick(note("x"));
  driver.tap({120, 150});
  EXPECT_EQ(story, "");
  driver.tap({80, 150});
  EXPECT_EQ(story, "x");
}

TEST_F(TouchTest, AClickNeedsTheReleaseOnTheNodeAndATapOnlyAShortTouch) {
  square(scene, 0).onClick(note("click "));
  square(scene, 200).onTap(note("tap "));
  struct Case {
    Vec2 from, to;
    double seconds;
    const char* heard;
  };
  // A click has no time limit here: two seconds count, as long as the release is on the node. A
  // tap is heard after 0.3 seconds and not after 0.4. Both are lost when the finger leaves the
  // square, as at x = 150 or 320.
  for (const Case& it : {Case{{50, 150}, {90, 190}, 2, "click "}, Case{{50, 150}, {150, 150}, 0.1, ""},
                         Case{{250, 150}, {290, 190}, 0.3, "tap "}, Case{{250, 150}, {320, 150}, 0.1, ""},
                         Case{{250, 150}, {250, 150}, 0.4, ""}}) {
    story.clear();
    driver.drag(it.from, it.to, it.seconds);
    EXPECT_EQ(story, it.heard);
  }
}

TEST_F(TouchTest, ATapOnACellIsNoClickOnWhatLiesBelow) {
  auto& root = scene.add<Panel>(Vec2{600, 600});
  root.onClick(note("blank "));
  square(root, 0).onTap(note("cell "));
  driver.tap({50, 150});
  driver.tap({300, 150});
  EXPECT_EQ(story, "cell blank ");
}

TEST_F(TouchTest, AListSeesDragsThatBeginOnItsButtonsAndTakesThemOver) {
  Node& list = square(scene, 0);
  const auto drags = [&list, this](const Touch& touch) {
    if ((touch.point - touch.start).length() > 20) takeOverTouch(list), story += "drag ";
  };
  // With watches the list hears the moves of a touch that its descendant, the button, has already
  // claimed.
  list.onTouch({.moved = drags, .watches = true});
  Node& cell = square(list, 0);
  cell.setPosition({0, 0}).onTap(note("tap "));
  square(cell, 0).setPosition({0, 0}).onClick(note("click ")).onTouch(notes("button "));
  square(scene, 0).setOrder(-1).onClick(note("below the list"));

  driver.tap({50, 150});
  EXPECT_EQ(story, "button bbutton eclick ");
  story.clear();
  // A move of 30 in one frame passes the limit of 20. The button hears the move first, then the
  // list takes the touch over, which cancels the button, so no click follows.
  driver.drag({50, 150}, {50, 180}, 1.0 / 60);
  EXPECT_EQ(story, "button bbutton mbutton cdrag ");
}

TEST_F(TouchTest, HandlersThatChangeUnderTheFinger) {
  Node& node = square(scene, 0);
  node.onClick(note("old")).onTouch(notes("old "));
  driver.window().touchDown({50, 150});
  node.onClick(note("new")).onTouch(notes("new "));
  driver.window().touchUp({50, 150});
  // The click handler is looked up at the release, so "new" runs. The new raw handler never heard
  // a "b" and therefore gets no "e" either.
  EXPECT_EQ(story, "old bnew") << "the raw touch began with a handler that is gone";

  story.clear();
  driver.window().touchDown({50, 150});
  node.remove();
  driver.window().touchUp({50, 150});
  // Removing the node cancels its raw touch at once, and the later release clicks nothing.
  EXPECT_EQ(story, "new bnew c");
}

TEST_F(TouchTest, KeysGoToTheLastListenerInTheSceneUntilOneTakesThem) {
  Node& screen = scene.add<Node>();
  Node& dialog = scene.add<Node>();
  stage.onBackKey(screen, [this] { return story += "screen ", true; });
  stage.onBackKey(dialog, [this] { return story += "dialog ", true; });
  // The comma operator appends first and then returns false, which passes the key on. This
  // listener came last and is asked first, hence "Back " before "dialog "; the dialog's true then
  // keeps the key from the screen.
  stage.onKey(dialog, [this](std::string_view key) { return story += std::string(key) + " ", false; });
  key("A");
  key("Back");
  dialog.remove();
  key("Back");
  EXPECT_EQ(story, "A Back dialog screen ");
}
