/*
 * Follows the change from one scene to another, both at once and through a fade, by the words its
 * pages write into a shared string and by the colour on the screen. A page reports when it enters,
 * exits, is clicked, gets the back key or is freed. The string belongs to the fixture and is
 * emptied by told(), so each expectation covers only what happened since the last call.
 */
#include <string>

#include "platform/render/Canvas.h"
#include "tests/support/ScreenTest.h"

using namespace platform;

namespace {

constexpr Color kRed{200, 0, 0}, kGreen{0, 200, 0};
constexpr Vec2 kMiddle{360, 800};

/// A scene of one colour, which tells what reaches it.
class Page : public Scene {
 public:
  Page(std::string name, Color color, std::string& story) : color_(color), story_(story) {
    setName(std::move(name));
    onClick([this] { speak("click"); });
  }
  ~Page() override { speak("freed"); }

  void draw(Canvas& canvas) override { canvas.rectangle({{}, size()}, color_); }

 private:
  void onEnter() override {
    speak("enter");
    stage.onBackKey(*this, [this] {
      speak("back");
      return true;
    });
  }
  void onExit() override { speak("exit"); }
  void speak(const char* word) { story_ += name() + ":" + word + " "; }

  Color color_;
  std::string& story_;
};

class TransitionTest : public ScreenTest {
 protected:
  TransitionTest() {
    stage.replaceScene<Page>("old", kRed, story_);
    told();
  }
  // Members of this class die before those of the base, so the driver is reset while story_ still
  // lives. A page freed later would write its last word into a destroyed string.
  ~TransitionTest() override { driver.reset(); }

  void fadeInto(const char* name) {
    stage.replaceScene(make<Page>(name, kGreen, story_), Stage::Transition::Fade, 2);
  }
  /// What has happened since the last call.
  std::string told() { return std::exchange(story_, {}); }
  // Blue is left out because it is 0 in each colour used here. The page fills the screen evenly,
  // so the first pixel is enough.
  void expectShown(Color color) {
    const Pixels pixels = driver.capture();
    EXPECT_NEAR(pixels.rgba[0], color.r, 5);
    EXPECT_NEAR(pixels.rgba[1], color.g, 5);
  }

  std::string story_;
};

}  // namespace

TEST_F(TransitionTest, AFadeChangesTheSceneWhileTheScreenIsBlack) {
  // The waits add up to 0, 0.5, 0.99, 1.01, 1.5 and 2.05 seconds of a fade of 2. Red 200 is down
  // to 100 at 0.5, the scenes change at 1 in the dark, and green is back at 100 at 1.5.
  const struct {
    double wait;
    Color shown;
    const char* story;
  } kMoments[] = {
      {0, kRed, ""},           {0.5, {100, 0, 0}, ""},
      {0.49, {0, 0, 0}, ""},   {0.02, {0, 0, 0}, "old:exit new:enter old:freed "},
      {0.49, {0, 100, 0}, ""}, {0.55, kGreen, ""},
  };
  fadeInto("new");
  for (const auto& moment : kMoments) {
    SCOPED_TRACE(&moment - kMoments);
    wait(moment.wait);
    expectShown(moment.shown);
    EXPECT_EQ(told(), moment.story);
  }
  EXPECT_TRUE(stage.scene().children().empty());
}

TEST_F(TransitionTest, NeitherSceneTakesInputDuringAFade) {
  const auto press = [this] {
    // Drops the words of the scene change itself, so that only the answers to the tap and the key
    // remain.
    told();
    driver.tap(kMiddle);
    key("Back");
    return told();
  };
  // The fade starts 0.05 seconds into a press of 0.2, so the release falls into the fade and must
  // not click the old page.
  stage.scene().after(0.05, [this] { fadeInto("new"); });
  driver.drag(kMiddle, kMiddle, 0.2);
  EXPECT_EQ(told(), "") << "a finger that was down already";
  EXPECT_EQ(press(), "");
  wait(1);
  EXPECT_EQ(press(), "");
  wait(1);
  EXPECT_EQ(press(), "new:click new:back ");
}

TEST_F(TransitionTest, ASecondFadeTakesOverWhereTheFirstStands) {
  fadeInto("first");
  wait(0.5);
  fadeInto("second");
  // The second fade goes on from the half-dark red without a jump. The page "first" is freed
  // without ever having entered.
  expectShown({100, 0, 0});
  wait(3);
  EXPECT_EQ(told(), "first:freed old:exit second:enter old:freed ");
  expectShown(kGreen);
}

TEST_F(TransitionTest, AnImmediateChangeEndsAFade) {
  fadeInto("never");
  wait(0.5);
  stage.replaceScene<Page>("now", kGreen, story_);
  expectShown(kGreen);
  wait(3);
  // The immediate change brings its own page in, and the one that waited for the dark is freed
  // without entering.
  EXPECT_EQ(told(), "old:exit now:enter old:freed never:freed ");
}
