// How much a frame costs over what the graphics take anyway, and that a still screen costs nothing.
// Prints the lines that are quoted in docs/performance.md.
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <new>
#include <string>
#include <vector>

#include "bench/FrameMeter.h"
#include "install/StandInArt.h"
#include "platform/animation/Effect.h"
#include "platform/animation/Particles.h"
#include "platform/animation/Skeletons.h"
#include "platform/driver/Window.h"
#include "platform/files/Files.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Image.h"
#include "platform/widgets/ScrollView.h"
#include "platform/widgets/Text.h"
#include "tools/OwnFolder.h"

// Calls of the replaced `operator new`, array forms included, as these go through it by default.
// Direct calls of malloc are not seen. Readers take the difference of two readings, so what came
// before doesn't matter.
static long allocations = 0;

[[gnu::noinline]] void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
// Must match the malloc above. The sized form below has to be replaced too, since the compiler may
// call either.
[[gnu::noinline]] void operator delete(void* memory) noexcept {
  std::free(memory);
}
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept {
  std::free(memory);
}

using namespace platform;

namespace {

/// The files of the busy screen: a portrait, a fire, and a figure of twelve limbs that all move.
class OwnArt {
 public:
  OwnArt() {
    savePng(disc(64), folder_ / "portrait.png");
    savePng(disc(256), folder_ / "limbs.png");
    std::string parts, bones, slots, tracks;
    for (int i = 0; i < 12; ++i) {
      const std::string comma = i ? ", " : "", name = "\"limb" + std::to_string(i) + "\"";
      // Every fourth limb starts a chain and the others hang on the one before: 0 to 3, 4 to 7 and
      // 8 to 11. A turn of limb 0 thus moves three more.
      const std::string parent = i % 4 ? ", \"parent\": \"limb" + std::to_string(i - 1) + "\"" : "";
      // The sheet is a grid of 64-pixel squares, four in a row: limb 6 lies at 128, 64.
      parts +=
          comma + name + ": [" + std::to_string(i % 4 * 64) + ", " + std::to_string(i / 4 * 64) + ", 60, 60]";
      bones += comma + "{\"name\": " + name + ", \"at\": [18, 10]" + parent + "}";
      slots += comma + "{\"name\": " + name + ", \"bone\": " + name + "}";
      // The last key repeats the first, so the endless loop has no jump.
      tracks += comma + name + R"(: {"turn": [[0, -20], [0.5, 20, "soft"], [1, -20, "soft"]]})";
    }
    write("busy_tex.json", R"({"picture": "limbs.png", "parts": {)" + parts + "}}");
    write("busy_ske.json", R"({"busy": {"bones": [)" + bones + R"(], "slots": [)" + slots +
                               R"(], "animations": {"dance": {"bones": {)" + tracks + "}}}}}");
    write("fire.json", R"({"count": 60, "life": [0.6, 1], "speed": [60, 120], "angle": [70, 110],
                          "size": [20, 4], "colors": ["#ffd27a", "#ff5a1e"], "additive": true})");
    // The files are written by now, and the folder must be searched before anything asks for them
    // by their bare names.
    files.searchFirst(folder_.path());
    skeletons.load("busy");
  }

 private:
  // A grey square whose alpha cuts out the disc. With size 64 the corner is 45 pixels from the
  // middle and becomes transparent, while pixel 32, 32 is opaque.
  static Pixels disc(int size) {
    Pixels pixels{size, size, std::vector<uint8_t>(size_t(size) * size * 4, 200)};
    for (int i = 0; i < size * size; ++i) {
      const double far = std::hypot(i % size - size / 2, i / size - size / 2);
      pixels.rgba[i * 4 + 3] = far < size / 2 ? 255 : 0;
    }
    return pixels;
  }
  // The stream is a temporary, so the file is flushed and closed when the statement ends.
  void write(const std::string& name, const std::string& text) { std::ofstream(folder_ / name) << text; }

  const OwnFolder folder_;
};

// Counts the node itself too: one without children gives 1.
int countNodes(const Node& node) {
  int count = 1;
  for (const auto& child : node.children()) count += countNodes(*child);
  return count;
}

/// 1,500 nodes, among them 200 labels, 60 skeletal displays, 5 particle systems and 20 masked pictures.
void fillBusyScreen(Scene& scene) {
  // Fills rows from the left. Label 13 of 8 columns is in column 5 of row 1: 50 + 5 * 88 = 490 and
  // 340 + 24 = 364.
  const auto spot = [](int i, int columns, Vec2 step, Vec2 first) {
    return first + Vec2{i % columns * step.x, double(i / columns) * step.y};
  };
  auto& list = scene.add<ScrollView>(Vec2{700, 300});
  list.setPosition({10, 10});
  list.setContentHeight(300);
  for (int i = 0; i < 20; ++i) {
    auto& clip = list.content().add<Clip>(
        make<Panel>(Vec2{60, 60}, ShapeStyle{.fill = {255, 255, 255}, .radius = 30}));
    clip.setPosition(spot(i, 10, {70, 140}, {5, 40}));
    clip.add<Image>("portrait.png").setSize({60, 60}).setAnchor({0, 0});
  }
  for (int i = 0; i < 200; ++i) {
    // The number makes every label's text different from the others.
    const std::string words = "第" + std::to_string(i) + "层 宝箱";
    scene.add<Text>(words, TextStyle{.size = 18, .outlineWidth = 1})
        .setPosition(spot(i, 8, {88, 24}, {50, 340}));
  }
  for (int i = 0; i < 60; ++i) {
    auto& effect = scene.add<Effect>("busy");
    effect.setScale(0.4).setPosition(spot(i, 12, {58, 90}, {40, 1000}));
    effect.play({}, Loop::Forever);
  }
  for (int i = 0; i < 5; ++i) scene.add<Particles>("fire.json").setPosition({100.0 + 130 * i, 1500});
  // The rest are cells: a node that holds a frame and an icon, each with a texture of its own.
  for (int i = 0, missing = (1500 - countNodes(scene)) / 3; i < missing; ++i) {
    // Three nodes per cell: if 600 are there already, (1500 - 600) / 3 = 300 cells follow. The
    // division rounds down, so the total may end up to two short.
    auto& cell = scene.add<Node>();
    cell.setPosition(spot(i, 24, {29, 29}, {10, 960})).setOrder(-1);
    cell.add<Panel>(Vec2{26, 26}, ShapeStyle{.fill = {90, 120, 160}, .radius = 4});
    cell.add<Image>("portrait.png").setSize({18, 18}).setPosition({13, 13});
  }
}

/// The costs of many frames.
struct Costs {
  std::vector<double> clock, work;

  void add(Cost frame) {
    clock.push_back(frame.clock);
    work.push_back(frame.work);
  }
};

/// Seconds since the system started this program, its libraries included.
double secondsAlive() {
  // The field holds the start in clock ticks since boot. The program's name in the second field
  // may contain spaces and brackets, so fields are counted only after the last bracket.
  constexpr int kStartTime = 22;
  std::ifstream stat("/proc/self/stat");
  std::string text;
  std::getline(stat, text);
  text.erase(0, text.rfind(')') + 2);  // the third field follows
  for (int field = 3; field < kStartTime; ++field) text.erase(0, text.find(' ') + 1);
  const double started = std::atof(text.c_str()) / double(sysconf(_SC_CLK_TCK));
  // The boot clock also runs while the machine sleeps, as the start time does; the monotonic clock
  // would not match it after a suspend.
  return milliseconds(CLOCK_BOOTTIME) / 1e3 - started;
}

// Only steps, without drawing: a frame counts as drawn if the window is outdated after its step.
// 600 frames are ten seconds of play.
void measureStillScreen(Window& window) {
  constexpr int kFrames = 600;
  const long before = allocations;
  int drawn = 0;
  for (int i = 0; i < kFrames; ++i) {
    window.step(kFrame);
    drawn += window.outdated();
  }
  std::printf("still screen           %ld allocations in %d frames, %d of them drawn\n", allocations - before,
              kFrames, drawn);
}

void measureBusyScreen(Window& window) {
  // Two seconds of settling outlast the longest life of a fire's particle, one second, so the
  // systems are full before anything is counted.
  constexpr int kFrames = 300, kSettling = 120;
  const auto play = [&] {
    window.step(kFrame);
    window.draw();
  };
  for (int i = 0; i < kSettling; ++i) play();
  // Allocations are counted in a loop of their own, because the vectors that collect the times
  // below allocate as they grow.
  const long before = allocations;
  for (int i = 0; i < kFrames; ++i) play();
  const long allocated = allocations - before;

  // In turns, so that whatever else the machine does hits both alike.
  Costs whole, graphics;
  for (int i = 0; i < kFrames; ++i) {
    whole.add(measure([&] {
      play();
      window.finish();
    }));
    graphics.add(measure([&] {
      // Submits the frame just played once more without a step. Both measurements wait for the
      // graphics to finish, so neither leaves work to the other.
      window.drawAgain();
      window.finish();
    }));
  }
  // Medians keep a few disturbed frames out of the result. With 12 ms against 10 the line says
  // 1.20 times.
  const double frame = median(whole.clock), bare = median(graphics.clock);
  std::printf("busy screen            %.2f times the bare graphics: %.1f against %.1f ms\n", frame / bare,
              frame, bare);
  std::printf("the engine's own work  %.1f ms for %d nodes, %ld allocations in %d frames\n",
              median(whole.work) - median(graphics.work), countNodes(stage.scene()), allocated, kFrames);
}

}  // namespace

int main() {
  files.searchLast("res/");
  app::searchStandInArt();
  Window window({.frame = {720, 1600}, .headless = true, .sound = false});
  stage.scene().add<Text>("勇者的家族", TextStyle{.size = 60, .outlineWidth = 2}).center();
  window.step(kFrame);
  window.draw();
  window.finish();
  // Has to come before all other measurements, as it counts from the start of the process.
  std::printf("start to first frame   %.2f s\n", secondsAlive());
  // Glyphs and pictures that are still on their way would make the still screen outdated, so they
  // are awaited first.
  drawAll(window);
  window.step(kFrame);
  measureStillScreen(window);

  // Made only now, so that its files and skeletons burden neither the start nor the still screen.
  // The title stays on the stage and is one of the nodes that `fillBusyScreen` counts.
  const OwnArt art;
  fillBusyScreen(stage.scene());
  measureBusyScreen(window);
  // What is resident now, with the busy screen still on the stage, not the peak.
  std::printf("memory                 %.0f MB\n", megabytesInUse());
}
