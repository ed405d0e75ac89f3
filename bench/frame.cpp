/// How much a frame costs over what the graphics take anyway, and that a still screen costs nothing.
/// Prints the lines that stand in docs/performance.md.
#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <functional>
#include <new>
#include <string>
#include <vector>

#include "platform/animation/Particles.h"
#include "platform/animation/Skeleton.h"
#include "platform/driver/Window.h"
#include "platform/files/Files.h"
#include "platform/files/StandInArt.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Image.h"
#include "platform/widgets/ScrollView.h"
#include "platform/widgets/Text.h"

static long allocations = 0;

void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
  std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
  std::free(memory);
}

using namespace platform;

namespace {

constexpr double kFrame = 1.0 / 60;

int countNodes(const Node& node) {
  int count = 1;
  for (const auto& child : node.children()) count += countNodes(*child);
  return count;
}

/// 1,500 nodes, among them 200 labels, 60 skeletal displays, 5 particle systems and 20 masked pictures.
void fillBusyScreen(Scene& scene) {
  const auto spot = [](int i, int columns, Vec2 step, Vec2 first) {
    return first + Vec2{i % columns * step.x, double(i / columns) * step.y};
  };
  auto& list = scene.add<ScrollView>(Vec2{700, 300});
  list.setPosition({10, 10});
  list.setContentHeight(300);
  for (int i = 0; i < 20; ++i) {
    auto stencil = make<Panel>(Vec2{60, 60}, ShapeStyle{.fill = {255, 255, 255}, .radius = 30});
    auto& clip = list.content().add<Clip>(std::move(stencil));
    clip.setPosition(spot(i, 10, {70, 140}, {5, 40}));
    clip.add<Image>("icons/1.png").setSize({60, 60}).setAnchor({0, 0});
  }
  for (int i = 0; i < 200; ++i) {
    auto& text =
        scene.add<Text>("第" + std::to_string(i) + "层 宝箱", TextStyle{.size = 18, .outlineWidth = 1});
    text.setPosition(spot(i, 8, {88, 24}, {50, 340}));
  }
  const auto names = skeletons.armatures("animations/busy");
  for (int i = 0; i < 60; ++i) {
    auto& effect = scene.add<Effect>(names.empty() ? "" : names[i % names.size()]);
    effect.setScale(0.4).setPosition(spot(i, 12, {58, 90}, {40, 1000}));
    effect.play({}, Loop::Forever);
  }
  for (int i = 0; i < 5; ++i)
    scene.add<Particles>("particles/fire.json").setPosition({100.0 + 130 * i, 1500});
  for (int i = 0, missing = 1500 - countNodes(scene); i < missing; ++i) {
    auto& panel = scene.add<Panel>(Vec2{12, 12}, ShapeStyle{.fill = {90, 120, 160}, .radius = 3});
    panel.setPosition(spot(i, 50, {14, 14}, {10, 960})).setOrder(-1);
  }
}

double milliseconds(Window& window, const std::function<void()>& work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  window.finish();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double median(std::vector<double>& values) {
  std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
  return values[values.size() / 2];
}

double megabytesInUse() {
  std::ifstream status("/proc/self/status");
  for (std::string line; std::getline(status, line);)
    if (line.starts_with("VmRSS:")) return std::atof(line.c_str() + 6) / 1024;
  return 0;
}

/// Seconds since the system started this program, its libraries included.
double secondsAlive() {
  std::ifstream stat("/proc/self/stat");
  std::string text;
  std::getline(stat, text);
  text.erase(0, text.rfind(')') + 2);  // the third field
  for (int field = 3; field < 22; ++field) text.erase(0, text.find(' ') + 1);
  timespec now;
  clock_gettime(CLOCK_BOOTTIME, &now);
  return double(now.tv_sec) + double(now.tv_nsec) / 1e9 -
         std::atof(text.c_str()) / double(sysconf(_SC_CLK_TCK));
}

}  // namespace

int main() {
  files.searchLast("res/");
  searchStandInArt();
  Window window({.headless = true, .sound = false});
  stage.scene().add<Text>("勇者的家族", TextStyle{.size = 60, .outlineWidth = 2}).center();
  window.step(kFrame);
  window.draw();
  window.finish();
  std::printf("start to first frame   %.2f s\n", secondsAlive());

  window.step(kFrame);
  const long before = allocations;
  int drawn = 0;
  for (int i = 0; i < 600; ++i) {
    window.step(kFrame);
    drawn += window.outdated();
  }
  std::printf("still screen           %ld allocations and %d redrawn of 600 frames\n", allocations - before,
              drawn);

  fillBusyScreen(stage.scene());
  for (int i = 0; i < 120; ++i) window.step(kFrame);
  window.draw();
  // In turns, so that whatever else the machine does hits both alike.
  std::vector<double> whole, graphics;
  for (int i = 0; i < 300; ++i) {
    whole.push_back(milliseconds(window, [&] { window.step(kFrame), window.draw(); }));
    graphics.push_back(milliseconds(window, [&] { window.drawAgain(); }));
  }
  const double frame = median(whole), bare = median(graphics);
  const long busyBefore = allocations;
  for (int i = 0; i < 60; ++i) window.step(kFrame), window.draw();
  std::printf(
      "busy screen            %.2f times the bare graphics (%.2f against %.2f ms), %d nodes, %ld allocations "
      "a frame\n",
      frame / bare, frame, bare, countNodes(stage.scene()), (allocations - busyBefore) / 60);
  std::printf("memory                 %.0f MB\n", megabytesInUse());
}
