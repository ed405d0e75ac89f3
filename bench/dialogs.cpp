// The longest frame while a dialog opens, with a full warehouse and a full hall: for every place of the hub,
// and for every screen of `look` that shows a dialog, with the taps that lead there. Each is measured in a
// process of its own that has shown nothing but the hub, so it pays for all that is done for the first time.
// Names ("hero-sheet", "place-3") measure only those, and list their busy frames.
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <map>
#include <set>
#include <sstream>
#include <thread>
#include <typeinfo>

#include "app/Battle/Adventure.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Data/BagData.h"
#include "app/Dlgs/Guide/Spotlight.h"
#include "app/Loading/Loading.h"
#include "app/Main/MainScene.h"
#include "bench/FrameMeter.h"
#include "bench/HubTour.h"
#include "platform/base/Concat.h"
#include "platform/base/Trace.h"
#include "platform/files/Disk.h"
#include "practice/Server.h"
#include "tools/look/Screens.h"
#include "tools/session/DialogClasses.h"
#include "tools/session/TutorialFlags.h"

using namespace app;

namespace {

constexpr size_t kListed = 12;
constexpr double kGoal = 8;       ///< milliseconds
constexpr double kBusyFrame = 2;  ///< milliseconds of a frame that is listed on request
constexpr int kWarehouseSize = 200;
/// Other threads work in real time. Loading screens run faster here than in play, which gives them less of
/// it.
constexpr std::chrono::milliseconds kLoadingFrame{5};

struct Opening {
  std::string name;
  double longest = 0;  ///< milliseconds of own work before the draw calls; 0 for a screen without a dialog
  double bySubtraction = 0;  ///< the same with the draw calls, less their second submission
  int held = 0;              ///< the most frames in a row that were held back
  int incomplete = 0;        ///< the most frames in a row that were shown without some text or picture
  std::set<std::string> dialogs;
};

/// Adds the classes of the dialogs on the screen.
void collectDialogs(const Node& node, std::set<std::string>& dialogs) {
  if (dynamic_cast<const BaseDlg*>(&node) || dynamic_cast<const tutorial::Spotlight*>(&node)) {
    const std::string name = readableName(typeid(node).name());
    dialogs.insert(name.substr(name.rfind(':') + 1));
  }
  for (const auto& child : node.drawnChildren()) collectDialogs(*child, dialogs);
}

/// Plays what a player does, frame by frame, and keeps the longest frame that shows a dialog.
class Visit {
 public:
  Visit(Driver& driver, Session& session, bool listsFrames)
      : driver_(driver), session_(session), listsFrames_(listsFrames) {}

  /// Leaves out of the measurement what play builds behind the loading screen.
  void open(const look::Screen& screen) {
    look::afterLoading = [this] {
      drawAll(driver_.window());
      actionStart_ = ownTime();
    };
    act(screen.open);
    for (const std::string& line : screen.steps) obey(line);
    wait(0.5);
  }

  bool countsAll = false;  ///< a tab of the hub is no dialog
  Opening result;

 private:
  static double ownTime() { return milliseconds(CLOCK_THREAD_CPUTIME_ID); }

  /// A command of `look`.
  void obey(const std::string& line) {
    std::istringstream words(line);
    std::string command, first, second;
    words >> command >> first >> second;
    if (listsFrames_) std::printf("  %s\n", line.c_str());
    if (command == "wait") return wait(std::stod(first));
    if (command == "waitfor") return waitFor(first);
    if (command == "order") {
      session_.server().obey(line.substr(command.size() + 1));
      return frame();
    }
    act([&] {
      if (command == "type") return driver_.type(first, second);
      if (command == "cell") return driver_.tap(getUIPosByGrid(std::stoi(first)));
      if (command != "tap") throw std::runtime_error("can't measure " + line);
      second.empty() ? driver_.tap(first) : driver_.tap(Vec2{std::stod(first), std::stod(second)});
    });
    if (const std::string failure = driver_.takeFailure(); !failure.empty())
      throw std::runtime_error(failure);
  }

  /// The action counts as part of the first frame after it.
  void act(const std::function<void()>& action) {
    actionStart_ = ownTime();
    action();
    frame(ownTime() - actionStart_);
    wait(0.25);
  }

  void wait(double seconds) {
    for (; seconds > 0; seconds -= kFrame) frame();
  }

  void waitFor(const std::string& widget) {
    constexpr int kMostFrames = 1200;
    for (int i = 0; !driver_.sees(widget); ++i) {
      if (i == kMostFrames) throw std::runtime_error(widget + " does not appear");
      frame();
    }
    wait(0.25);
  }

  void frame(double action = 0) {
    const auto next = std::chrono::steady_clock::now() + std::chrono::duration<double>(kFrame);
    session_.server().poll();  // it would be another machine
    Cost step = measure([this] { driver_.window().step(kFrame); });
    step.work += action;
    if (onScene<Loading>()) {
      driver_.window().draw();
      std::this_thread::sleep_for(kLoadingFrame);
      return;
    }
    // Drawing is slow without a graphics card, so most frames in which little happens are skipped. What they
    // have added is paid for by the next one that is drawn.
    constexpr double kBusyStep = 0.3;  ///< milliseconds
    constexpr int kMostSkipped = 10;
    if (action == 0 && step.work < kBusyStep && !isBehind() && ++skipped_ <= kMostSkipped) return;
    skipped_ = 0;
    meter_.frame(step);
    const double work = meter_.beforeCalls.back();
    const Window& window = driver_.window();
    held_ = window.isHeldBack() ? held_ + 1 : 0;
    incomplete_ = window.outdated() && held_ == 0 ? incomplete_ + 1 : 0;
    if (listsFrames_ && (work > kBusyFrame || isBehind()))
      std::printf("    %4.1f ms, step %4.1f%s\n", work, step.work,
                  held_         ? ", held"
                  : incomplete_ ? ", incomplete"
                                : "");
    keep();
    if (isBehind()) std::this_thread::sleep_until(next);
  }

  bool isBehind() const { return held_ + incomplete_ > 0; }

  void keep() {
    std::set<std::string> dialogs;
    collectDialogs(stage.scene(), dialogs);
    if (dialogs.empty() && !countsAll) return;
    result.dialogs.merge(dialogs);
    result.longest = std::max(result.longest, meter_.beforeCalls.back());
    result.bySubtraction = std::max(result.bySubtraction, meter_.work.back());
    result.held = std::max(result.held, held_);
    result.incomplete = std::max(result.incomplete, incomplete_);
  }

  Driver& driver_;
  Session& session_;
  const bool listsFrames_;
  FrameMeter meter_{driver_.window()};
  double actionStart_ = 0;
  int incomplete_ = 0;
  int held_ = 0;
  int skipped_ = 0;
};

void showHub() {
  passTutorial();
  stage.scene().add<MainLayer>();
}

/// The screens of `look` and the places of the hub.
std::map<std::string, look::Screen> allScreens() {
  std::map<std::string, look::Screen> screens(look::allScreens().begin(), look::allScreens().end());
  for (const HubPlace place : allPlaces()) {
    const auto open = [place] {
      showHub();
      look::afterLoading();
      onScene<MainLayer>()->open(place);
    };
    screens[concat("place-", int(place))] = {.open = open, .orders = {"progress 25"}};
  }
  return screens;
}

void visitHub(Driver& driver) {
  const Session session(driver, {});
  showHub();
  drawAll(driver.window());
}

/// What the loading screen does besides the session's own start: it loads the heroes' figures, and its frames
/// upload them and the scene's effects.
void finishLoading(Window& window) {
  constexpr int kFrames = 100;
  playerdata.preCreateSpouses();
  for (int i = 0; i < kFrames; ++i) {
    window.draw();
    std::this_thread::sleep_for(kLoadingFrame);
  }
}

Opening measureScreen(const std::string& name, const look::Screen& screen, bool listsFrames) {
  Driver& driver = *new Driver;  // ends with the process
  visitHub(driver);
  // The screens of a new family are there to show empty lists. The server keeps one place more than the
  // client is told, so that a run may start; the way to the heirs takes a seat.
  const bool isFilled = !screen.account.empty() && screen.account != "xinren";
  std::vector<std::string> orders;
  if (isFilled) orders = {concat("stock ", kWarehouseSize + 1), name == "heirs" ? "fullhall 1" : "fullhall"};
  orders.insert(orders.end(), screen.orders.begin(), screen.orders.end());
  files = Files();
  Session session(driver, {.account = screen.account, .orders = orders, .scene = screen.scene});
  if (isFilled) bagdata.bagSize = kWarehouseSize;
  files.searchLast("tools/look/");
  textures.purge();
  finishLoading(driver.window());
  Visit visit(driver, session, listsFrames);
  visit.countsAll = name.starts_with("place-");
  visit.open(screen);
  if (listsFrames)
    for (const std::string& dialog : visit.result.dialogs) std::printf("  shows %s\n", dialog.c_str());
  return visit.result;
}

/// Nothing if the screen could not be played to its end.
std::optional<Opening> measureInOwnProcess(const std::string& name, const look::Screen& screen,
                                           bool listsFrames) {
  const OwnFolder folder;
  std::fflush(stdout);
  if (fork() == 0) {
    const Opening opening = measureScreen(name, screen, listsFrames);
    std::ofstream out(folder / "result");
    out << opening.longest << ' ' << opening.bySubtraction << ' ' << opening.held << ' '
        << opening.incomplete;
    for (const std::string& dialog : opening.dialogs) out << ' ' << dialog;
    out.close();
    std::exit(0);
  }
  wait(nullptr);
  Opening opening{name};
  std::ifstream in(folder / "result");
  if (!(in >> opening.longest >> opening.bySubtraction >> opening.held >> opening.incomplete)) return {};
  opening.dialogs.insert(std::istream_iterator<std::string>(in), {});
  return opening;
}

/// Whether all meet the goal.
bool report(std::vector<Opening> openings) {
  std::erase_if(openings, [](const Opening& opening) { return opening.longest == 0; });
  if (openings.empty()) return true;
  std::ranges::sort(openings, std::greater(), &Opening::longest);
  const size_t above = std::ranges::count_if(openings, [](const Opening& it) { return it.longest > kGoal; });
  for (const Opening& it : std::span(openings).first(std::min(std::max(kListed, above), openings.size())))
    std::printf("%-32s longest frame %4.1f ms, %d held, %d incomplete\n", it.name.c_str(), it.longest,
                it.held, it.incomplete);
  std::printf("%zu openings, median %.1f ms, %zu above %.0f ms\n", openings.size(),
              openings[openings.size() / 2].longest, above, kGoal);
  std::ranges::sort(openings, std::greater(), &Opening::bySubtraction);
  std::printf("by subtraction: median %.1f ms\n", openings[openings.size() / 2].bySubtraction);
  for (const Opening& it : openings)
    if (it.bySubtraction > kGoal)
      std::printf("  %s: %.1f ms, timed directly %.1f\n", it.name.c_str(), it.bySubtraction, it.longest);
  for (const auto& [what, frames] :
       {std::pair("held", &Opening::held), {"incomplete", &Opening::incomplete}}) {
    std::ranges::sort(openings, std::greater(), frames);
    std::printf("%s frames in a row: median %d, most %d (%s)\n", what, openings[openings.size() / 2].*frames,
                openings[0].*frames, openings[0].name.c_str());
  }
  return above == 0;
}

/// Whether every dialog was among them.
bool reportCoverage(const std::vector<Opening>& openings) {
  std::set<std::string> unseen = dialogClasses();
  for (const Opening& opening : openings)
    for (const std::string& dialog : opening.dialogs) unseen.erase(dialog);
  for (const std::string& dialog : unseen) std::printf("no screen shows %s\n", dialog.c_str());
  return unseen.empty();
}

}  // namespace

int main(int argc, char** argv) {
  const bool measuresAll = argc == 1;
  bool isMet = true;
  std::vector<Opening> openings;
  const auto screens = allScreens();
  for (const char* name : std::span(argv + 1, argv + argc)) {
    if (screens.contains(name)) continue;
    std::fprintf(stderr, "there is no screen %s\n", name);
    return 2;
  }
  for (const auto& [name, screen] : screens) {
    if (!measuresAll && !std::count(argv + 1, argv + argc, name)) continue;
    if (const auto opening = measureInOwnProcess(name, screen, !measuresAll)) {
      openings.push_back(*opening);
    } else {
      std::printf("%s could not be measured\n", name.c_str());
      isMet = false;
    }
  }
  isMet &= report(openings);
  if (measuresAll) isMet &= reportCoverage(openings);
  return isMet ? 0 : 1;
}
