// From the press on the login button to the hub, with data sheets as large as those of a real game: no frame
// may take longer than 16 ms, or the loading bar stalls. With any argument it lists the long frames.
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "app/Common/Config/Config.h"
#include "bench/FrameMeter.h"
#include "install/StartUp.h"
#include "platform/base/Timers.h"
#include "platform/driver/Driver.h"
#include "platform/files/Disk.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "practice/Server.h"
#include "tools/OwnFolder.h"
#include "tools/session/Session.h"

using namespace platform;

namespace {

constexpr size_t kSheetSize = 80'000;   ///< bytes that nearly every sheet reaches
constexpr size_t kLargeSheet = 20'000;  ///< bytes
constexpr size_t kGrowth = 20;          ///< times that the large ones grow
constexpr double kLong = 4;             ///< milliseconds of a frame that is listed on request
constexpr int kMostFrames = 2000;
constexpr int kFramesInHub = 30;
constexpr int kNewIDs = 1'000'000;

/// Adds a row again under a new id. A copied effect is not read ahead: a game has more rows, not more files.
void addCopy(JsonWriter& out, const Json& row, int copy) {
  out.object();
  bool first = true;
  for (const auto& [name, cell] : row) {
    if (copy > 0 && name == "jiazai") continue;
    if (copy > 0 && first && cell.isNumber()) {
      out.add(name, int64_t(cell.number()) + int64_t(copy) * kNewIDs);
    } else {
      out.add(name, cell);
    }
    first = false;
  }
  out.end();
}

/// Writes the shipped sheets as large as they would be after years, and returns their size in bytes.
size_t writeFullSheets(const std::string& folder) {
  size_t total = 0;
  std::filesystem::create_directories(folder + "configs");
  for (const auto& file : std::filesystem::directory_iterator("res/configs")) {
    if (file.path().filename() == "shangdianwupin_Sheet1.json") continue;  // the server reads this file too
    const std::string text = readFile(file.path()).value_or("");
    const int copies = int(std::clamp(kSheetSize / std::max<size_t>(text.size(), 1), size_t(1), kGrowth));
    const bool large = text.size() > kLargeSheet;
    JsonWriter out;
    out.list();
    for (int copy = 0; copy < (large ? int(kGrowth) : copies); ++copy)
      for (const auto& [none, row] : Json::parse(text)) addCopy(out, row, copy);
    out.end();
    total += out.text().size();
    writeFile(folder + "configs/" + file.path().filename().string(), out.text());
  }
  return total;
}

/// Plays frames of the client with the practice server and keeps what they cost.
class Playing {
 public:
  Playing(const app::Config& serverSheets, bool listsFrames) : listsFrames_(listsFrames) {
    server_.sheets = serverSheets;
    server_.open();
    app::startUp(server_.clientSettings());
  }

  void frame(const std::function<void()>& play) {
    served_ = 0;
    Cost step = measure(play);
    step.work -= served_;
    step.clock -= served_;
    const double work = meter_.frame(step);
    if (listsFrames_ && work > kLong) std::printf("  frame %zu: %.1f ms\n", meter_.work.size(), work);
  }

  void report() const { FrameMeter::print("own work", meter_.work); }

  Driver& driver = *new Driver;  // never closed: the process ends with it

 private:
  const bool listsFrames_;
  practice::Server server_;
  /// The server would be another machine, so its work doesn't count.
  double served_ = 0;
  const Subscription polling_ =
      timers.every(0, [this] { served_ += measure([this] { server_.poll(); }).work; });
  FrameMeter meter_{driver.window()};
};

}  // namespace

int main(int argc, char**) {
  const OwnFolder device;
  app::setSearchPaths();
  // The server keeps the shipped sheets: its accounts grow with their rows.
  const app::Config& shipped = sheetsOf({});
  const size_t bytes = writeFullSheets(device / "vostrel/res/");
  files.refresh();
  std::printf("sheets: %.1f MB\n", double(bytes) / (1 << 20));

  Playing playing(shipped, argc > 1);
  Driver& driver = playing.driver;
  driver.waitFor("tongyi");
  driver.tap("tongyi");
  driver.waitFor("queren");
  // The login screen stands for a moment, as it does before any player has pressed the button.
  for (int i = 0; i < 60; ++i) {
    driver.window().step(kFrame);
    driver.window().draw();
  }
  driver.window().finish();

  playing.frame([&] { driver.tap("queren"); });
  for (int frame = 0, after = 0; after < kFramesInHub; ++frame, after += driver.sees("hubUI")) {
    if (frame > kMostFrames) throw std::runtime_error("the hub does not load");
    playing.frame([&] { driver.window().step(kFrame); });
  }
  playing.report();

  driver.reset();
}
