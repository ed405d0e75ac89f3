// The longest frame while a dialog opens, with a full warehouse and a full hall: for every place of the hub,
// and for every screen of `look` that shows a dialog, with the taps that lead there. Names of screens, or
// "hub", measure only those, and list every frame.
#include <cstdio>
#include <sstream>
#include <typeinfo>

#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Data/BagData.h"
#include "app/Main/MainScene.h"
#include "bench/FrameMeter.h"
#include "bench/HubTour.h"
#include "platform/base/Concat.h"
#include "platform/base/Trace.h"
#include "platform/files/Files.h"
#include "practice/Server.h"
#include "tools/look/Screens.h"

using namespace app;

namespace {

constexpr size_t kListed = 12;
constexpr double kGoal = 8;  ///< milliseconds
constexpr int kWarehouseSize = 200;
const std::vector<std::string> kFillingOrders = {concat("stock ", kWarehouseSize), "fullhall"};

struct Opening {
  std::string name;
  double longest = 0;  ///< milliseconds of own work
};

/// Plays what a player does, frame by frame, and keeps the longest frame that shows a dialog.
class Visit {
 public:
  Visit(Driver& driver, Session& session, bool listsFrames)
      : driver_(driver), session_(session), listsFrames_(listsFrames) {}

  /// The action counts as part of the first frame after it.
  void act(const std::function<void()>& action) {
    constexpr int kFrames = 30;
    constexpr int kFirstFrames = 4;
    constexpr double kBusyStep = 0.5;  ///< milliseconds
    Cost step = measure(action);
    for (int i = 0; i < kFrames; ++i, step = {}) {
      session_.server().poll();  // it would be another machine
      step.work += measure([this] { driver_.window().step(kFrame); }).work;
      // Drawing is slow without a graphics card, so of the later frames only the busy ones are drawn.
      if (i >= kFirstFrames && step.work < kBusyStep && i != kFrames / 2) continue;
      const double work = meter_.frame(step);
      if (listsFrames_) std::printf("  frame %2d: %4.1f ms, step %4.1f\n", i, work, step.work);
      if (countsAll || onScene<BaseDlg>()) longest = std::max(longest, work);
    }
  }

  /// A command of `look`.
  void obey(const std::string& line) {
    std::istringstream words(line);
    std::string command, first, second;
    words >> command >> first >> second;
    if (command == "wait") return driver_.wait(std::stod(first));
    if (command == "waitfor") return void(driver_.waitFor(first));
    drawAll(driver_.window());
    if (command == "order") return session_.server().obey(line.substr(command.size() + 1)), act([] {});
    act([&] {
      if (command == "type") return driver_.type(first, second);
      if (command == "cell") return driver_.tap(getUIPosByGrid(std::stoi(first)));
      if (command != "tap") throw std::runtime_error("can't measure " + line);
      second.empty() ? driver_.tap(first) : driver_.tap(Vec2{std::stod(first), std::stod(second)});
    });
  }

  bool countsAll = false;
  double longest = 0;

 private:
  Driver& driver_;
  Session& session_;
  const bool listsFrames_;
  FrameMeter meter_{driver_.window()};
};

void measureHub(Driver& driver, bool listsFrames, std::vector<Opening>& openings) {
  Session session(driver, {.orders = kFillingOrders});
  bagdata.bagSize = kWarehouseSize;
  session.order("progress 25");
  stage.replaceScene<MainScene>(false);
  MainLayer& hub = waitForHub(driver);
  for (const HubPlace place : allPlaces()) {
    removeDialogs();
    driver.wait(1);
    drawAll(driver.window());
    Visit visit(driver, session, listsFrames);
    visit.countsAll = true;
    visit.act([&] { hub.open(place); });
    const BaseDlg* dialog = onScene<BaseDlg>();
    openings.push_back(
        {concat("hub, place ", int(place), " ", dialog ? readableName(typeid(*dialog).name()) : ""),
         visit.longest});
    if (listsFrames) std::printf("%s\n", openings.back().name.c_str());
  }
}

/// 0 for a screen without a dialog.
double measureScreen(Driver& driver, const look::Screen& screen, bool listsFrames) {
  // The screens of a new family are there to show empty lists.
  const bool isFilled = screen.account == "linhai";
  std::vector<std::string> orders = isFilled ? kFillingOrders : std::vector<std::string>();
  orders.insert(orders.end(), screen.orders.begin(), screen.orders.end());
  files = Files();
  Session session(driver, {.account = screen.account, .orders = orders, .scene = screen.scene});
  if (isFilled) bagdata.bagSize = kWarehouseSize;
  files.searchLast("tools/look/");
  textures.purge();
  drawAll(driver.window());
  Visit visit(driver, session, listsFrames);
  visit.act(screen.open);
  // In play these are built behind the loading screen, not in the frame that opens a dialog.
  if (onScene<Adventure>() || onScene<MainLayer>()) visit.longest = 0;
  for (const std::string& line : screen.steps) visit.obey(line);
  if (const std::string failure = driver.takeFailure(); !failure.empty())
    std::printf("%s is measured in part: %.80s\n", std::string(screen.name).c_str(), failure.c_str());
  return visit.longest;
}

void report(std::vector<Opening> openings) {
  std::erase_if(openings, [](const Opening& opening) { return opening.longest == 0; });
  if (openings.empty()) return;
  std::ranges::sort(openings, std::greater(), &Opening::longest);
  const size_t above = std::ranges::count_if(openings, [](const Opening& it) { return it.longest > kGoal; });
  for (size_t i = 0; i < std::min(std::max(kListed, above), openings.size()); ++i)
    std::printf("%-44s longest frame %4.1f ms\n", openings[i].name.c_str(), openings[i].longest);
  std::printf("%zu openings, median %.1f ms, %zu above %.0f ms\n", openings.size(),
              openings[openings.size() / 2].longest, above, kGoal);
}

}  // namespace

int main(int argc, char** argv) {
  const auto wanted = [&](std::string_view name) {
    return argc == 1 || std::count(argv + 1, argv + argc, name);
  };
  Driver driver;
  std::vector<Opening> openings;
  if (wanted("hub")) measureHub(driver, argc > 1, openings);
  for (const auto& [name, screen] : look::allScreens())
    if (wanted(name)) openings.push_back({std::string(name), measureScreen(driver, screen, argc > 1)});
  report(std::move(openings));
}
