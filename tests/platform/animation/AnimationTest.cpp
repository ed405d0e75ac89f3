/*
 * Checks that animations load, play, report their end and dress their figures, and that bad data
 * does no harm. The fixture writes a small dancer with its picture and atlas into a folder of its
 * own and loads it into the global skeletons, from which tests make an Effect or a Figure in the
 * scene. Time passes only through wait or a step of the window, so the moment of each report can
 * be foretold. Seen takes the place of the screen and tells which piece of clothing is drawn.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <sstream>

#include "install/StandInArt.h"
#include "platform/animation/Effect.h"
#include "platform/animation/Figure.h"
#include "platform/animation/Particles.h"
#include "platform/animation/Skeletons.h"
#include "platform/base/Faults.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "platform/render/Canvas.h"
#include "platform/scene/Stage.h"
#include "tests/support/ScreenTest.h"
#include "tools/OwnFolder.h"

using namespace platform;

namespace {

// Cap and hat lie side by side in the picture, beginning at x = 0 and x = 4, which is how Seen
// tells them apart.
constexpr const char* kAtlas =
    R"({"picture": "clothes.png", "parts": {"cap": [0, 0, 4, 4], "hat": [4, 0, 4, 4]}})";
// The tests count on these numbers: walk takes 1 second and moves the body by 100, bow takes half
// a second and plays once, stand has no length, and the hand is 10 away from the body.
constexpr const char* kDancer = R"({
  "dancer": {
    "bones": [{"name": "body"}, {"name": "hand", "parent": "body", "at": [10, 0]}],
    "slots": [{"name": "head", "bone": "body"}],
    "skins": {"young": {"head": "cap"}, "old": {"head": "hat"}},
    "animations": {
      "walk": {"seconds": 1, "bones": {"body": {"move": [[0, 0, 0], [1, 100, 0]]}}},
      "bow": {"seconds": 0.5, "plays": 1, "bones": {"body": {"turn": [[0, 0], [0.5, 90]]}}},
      "stand": {}
    }
  }
})";

/// Keeps which pixel of its picture a figure shows first; -1 if it shows nothing.
struct Seen : Canvas {
  double pixel = -1;

  explicit Seen(Node& node) { node.draw(*this); }
  void triangles(const Texture*, std::span<const Vertex> corners, std::span<const int>, bool) override {
    // The first corner is enough, because the dancer has a single slot and so shows one piece at a
    // time.
    pixel = corners[0].pixel.x;
  }
  void push(const Transform&, Color) override {}
  void pop() override {}
  void beginClip(Rect) override {}
  void endClip() override {}
  void beginMask() override {}
  void endMask(bool, const std::function<void()>&) override {}
  Vec2 toPixelCorner() const override { return {}; }
  // Nothing may be left out as lying outside the view.
  bool sees(Rect) const override { return true; }
};

class AnimationTest : public ScreenTest {
 protected:
  AnimationTest() {
    files.searchFirst(folder.path());
    savePng({8, 4, std::vector<uint8_t>(8 * 4 * 4, 255)}, folder / "clothes.png");
    write("dancer_ske.json", kDancer);
    write("dancer_tex.json", kAtlas);
    EXPECT_TRUE(skeletons.load("dancer"));
  }
  ~AnimationTest() override {
    // Skeletons are shared by all tests, so the next one must not find those of this folder.
    skeletons.clear();
    textures.clear();  // the picture must not outlive its file
  }

  void write(const std::string& name, std::string_view text) {
    std::ofstream(folder / name) << text;
    // The folder gains files after it was added to the search, so files has to look again.
    files.refresh();
  }
  template <class T, class... Args>
  T& show(Args&&... args) {
    return stage.scene().add<T>(std::forward<Args>(args)...);
  }

  OwnFolder folder;
};

}  // namespace

/// The game's turns hang on these reports.
TEST_F(AnimationTest, EveryPlayReportsItsEnd) {
  // The seconds tell when the end is due. An empty name and "0" take as long as walk; an animation
  // without length, or one that is missing, is due at once, so that whoever waits for it is not
  // left waiting.
  const struct {
    const char *armature, *animation;
    double seconds;
  } cases[] = {
      {"dancer", "walk", 1},  {"dancer", "", 1},     {"dancer", "0", 1},
      {"dancer", "stand", 0}, {"dancer", "swim", 0}, {"nobody", "walk", 0},
  };
  for (const auto& it : cases) {
    SCOPED_TRACE(std::string(it.armature) + " " + it.animation);
    int reports = 0;
    auto& effect = show<Effect>(it.armature);
    // The report must come even if the effect is never drawn.
    effect.setVisible(false);
    effect.play(it.animation, Loop::Once);
    effect.onPass([&] { ++reports; });
    EXPECT_EQ(reports, 0) << "in the middle of the call";
    // For walk this looks at 0.9 seconds and then at 1.1, just before and just after the end.
    if (it.seconds > 0) wait(it.seconds - 0.1);
    EXPECT_EQ(reports, 0) << "too early";
    wait(0.2);
    EXPECT_EQ(reports, 1);
    wait(2);
    EXPECT_EQ(reports, 1) << "it played once";
  }
  // One for the animation swim and one for the armature nobody. Taking them also keeps them from
  // failing the test at its end.
  EXPECT_EQ(takeFaults().size(), 2u) << "what is missing is reported";
}

TEST_F(AnimationTest, ALateFrameShortensTheNextPass) {
  int passes = 0;
  auto& effect = show<Effect>("dancer");
  effect.play("walk");
  effect.onPass([&] { ++passes; });
  // Four frames make 2.4 seconds, so passes end at 1 and at 2. The third is then 0.4 seconds old:
  // the body has moved by 40, and the hand is 10 further.
  for (int i = 0; i < 4; ++i) driver.window().step(0.6);
  EXPECT_EQ(passes, 2);
  EXPECT_NEAR(effect.bone("hand")->x, 40 + 10, 1e-6);
}

TEST_F(AnimationTest, TheReportMayChangeEverything) {
  std::string story;
  auto& effect = show<Effect>("dancer");
  effect.play("bow");
  effect.onPass([&] {
    story += "bowed,";
    // The effect gets a new animation and a new report while its old report is still running.
    effect.play("walk");
    effect.onPass([&] {
      story += "walked,";
      // This clears the very function that is running, which still uses its captures below, so it
      // must stay alive until it returns.
      effect.onPass({});
      show<Effect>("dancer").playOnce("bow", [&] { story += "left"; });
      effect.remove();
    });
  });
  effect.stopActions();  // stops what the node was told to do, but never the flow of the game
  // Bow, walk and bow again take 0.5 + 1 + 0.5 = 2 seconds, so 4 are plenty.
  wait(4);
  EXPECT_EQ(story, "bowed,walked,left");
  // The effect started by playOnce has left the scene by itself.
  EXPECT_TRUE(stage.scene().children().empty());
}

TEST_F(AnimationTest, AFigureStrikesAndStandsAgainUnlessItDoesSomethingElse) {
  std::string story;
  auto& figure = show<Figure>(skeletons.find("dancer"));
  figure.playThen("bow", "walk", [&] { story += "one,"; });
  // Replaces the strike that has just begun, whose report then never comes.
  figure.playThen("bow", "walk", [&] { story += "two,"; });
  wait(5);
  EXPECT_EQ(story, "two,");
  EXPECT_TRUE(figure.playing()) << "it goes on walking";
  figure.playThen("bow", "walk", [&] { story += "three,"; });
  // A plain play drops the waiting report as well, so "three," is never told.
  figure.play("walk");
  wait(5);
  EXPECT_EQ(story, "two,");
}

TEST_F(AnimationTest, ClothesBelongToOneFigure) {
  auto& first = show<Figure>(skeletons.find("dancer"));
  auto& second = stage.scene().add<Figure>(skeletons.find("dancer"));
  EXPECT_EQ(Seen(first).pixel, -1) << "nobody is dressed yet";
  first.setSkin("young");
  second.setSkin("young");
  // Takes only the head from the other skin; undress later brings back the cap of young.
  second.dress("head", "old");
  EXPECT_EQ(Seen(first).pixel, 0);
  EXPECT_EQ(Seen(second).pixel, 4);
  second.undress("head");
  EXPECT_EQ(Seen(second).pixel, 0);
}

/// Whatever the data sheets name can be shown, though nobody has shipped it yet.
TEST_F(AnimationTest, StandInsCoverTheImageSheet) {
  files.searchLast("res/");
  app::searchStandInArt();
  for (const auto& [key, row] : Json::parse(files.read("configs/image_Sheet1.json"))) {
    const std::string path = row["path"].text();
    // Other pictures need only exist, and a row may have no path at all.
    if (!path.starts_with("animations/")) {
      EXPECT_TRUE(path.empty() || files.exists(path)) << path;
      continue;
    }
    ASSERT_TRUE(skeletons.load(path)) << path;
    const Effect effect(skeletons.armatures(path).front());
    // The column holds animation names parted by '|'. An empty text gives no names, so then only
    // loading is checked.
    std::istringstream names(row["beizhu"].text());
    for (std::string name; std::getline(names, name, '|');)
      EXPECT_TRUE(effect.has(name)) << path << " " << name;
  }
}

TEST_F(AnimationTest, ABrokenFileLeavesNothing) {
  const struct {
    const char *what, *skeleton, *atlas;
  } cases[] = {
      {"no JSON", "{", kAtlas},
      {"no atlas", kDancer, ""},
      {"unknown parent", R"({"a": {"bones": [{"name": "x", "parent": "y"}]}})", kAtlas},
      {"unknown picture", R"({"a": {"slots": [{"name": "s"}], "skins": {"k": {"s": "shoe"}}}})", kAtlas},
      {"no end in sight", R"({"a": {"animations": {"go": {"seconds": 1e9}}}})", kAtlas},
      {"track of nothing", R"({"a": {"animations": {"go": {"bones": {"leg": {"turn": [[0, 1]]}}}}}})",
       kAtlas},
  };
  for (const auto& it : cases) {
    SCOPED_TRACE(it.what);
    // Each case writes over the files of the one before under the same name, so a refused load
    // must not leave an armature "a" behind for the next.
    write("broken_ske.json", it.skeleton);
    write("broken_tex.json", it.atlas);
    EXPECT_FALSE(skeletons.load("broken"));
    EXPECT_FALSE(skeletons.find("a"));
  }
  EXPECT_TRUE(show<Particles>("missing.json").empty());
  // Only missing.json counts here; the broken skeletons are told by the result of load alone.
  EXPECT_EQ(takeFaults().size(), 1u) << "what is missing is reported";
}

TEST_F(AnimationTest, AbsurdNumbersStopNoFrame) {
  write("hasty_ske.json", R"({"hasty": {"animations": {"go": {"seconds": 1e-9, "plays": 1e18}}}})");
  write("hasty_tex.json", kAtlas);
  ASSERT_TRUE(skeletons.load("hasty"));
  show<Effect>("hasty").play("go", Loop::Forever);
  write("rain.json", R"({"rate": 1e18})");
  stage.scene().add<Particles>("rain.json");
  // There is nothing to compare: the test passes if this returns. A tenth of a second holds 100
  // million passes of 1e-9 seconds, too many to go through one by one.
  wait(0.1);
}
