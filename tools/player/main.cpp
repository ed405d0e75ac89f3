/// Plays whole runs by seed, and says which of them hang, fail or differ from the server.

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <optional>
#include <string>

#include "platform/base/Concat.h"
#include "platform/driver/Driver.h"
#include "tools/player/AutoPlayer.h"
#include "tools/session/Session.h"

using namespace platform;

namespace {

constexpr char kUsage[] = R"(./autoplay [--from 1] [--runs 1] [--jobs 1] [--login] [--log] [--shot FILE]
  --from N      the first seed
  --runs N      how many seeds in a row
  --jobs N      how many processes share them
  --login       play from the first frame: log in, start the run in the hub, and return there
  --log         print every tap, and what the runs have met
  --shot FILE   save a picture of the screen when a run fails
CI=true plays under the sanitizers.
)";

struct Options {
  int from = 1;
  int runs = 1;
  int jobs = 1;
  bool logsIn = false;
  bool logs = false;
  std::string shot;
};

std::optional<Options> readOptions(int argc, char** argv) {
  Options options;
  for (int i = 1; i < argc; ++i) {
    const std::string_view name = argv[i];
    int* const number = name == "--from"   ? &options.from
                        : name == "--runs" ? &options.runs
                        : name == "--jobs" ? &options.jobs
                                           : nullptr;
    if (name == "--log") {
      options.logs = true;
    } else if (name == "--login") {
      options.logsIn = true;
    } else if (name == "--shot" && i + 1 < argc) {
      options.shot = argv[++i];
    } else if (!number || i + 1 == argc || (*number = std::atoi(argv[++i])) < 1) {
      return {};
    }
  }
  return options;
}

void printCoverage(const player::Coverage& met) {
  for (const std::string& dialog : met.dialogs) std::cout << "met " << dialog << '\n';
  for (const std::string& kind : met.missing(sheetsOf({}))) std::cout << "not met: " << kind << '\n';
}

/// The jobs take turns at pairs of seeds, since every second run is a long tour. Answers whether all went
/// well.
bool playShare(const Options& options, int job) {
  // Never closed: at its end the graphics library forgets memory, which would pass for a leak of the client.
  static Driver& driver = *new Driver;
  player::Watcher watcher;
  if (options.logs) watcher.onAction = [](const std::string& line) { std::cout << line << std::endl; };
  if (!options.shot.empty()) watcher.onFailure = [&] { driver.screenshot(options.shot); };

  player::Outcome sum;
  int runs = 0, failed = 0, survived = 0;
  for (int number = 0; number < options.runs; ++number) {
    if (number / 2 % options.jobs != job) continue;
    ++runs;
    const auto seed = uint32_t(options.from + number);
    const player::Outcome run = options.logsIn ? player::playFromLogin(driver, seed, watcher)
                                               : player::playRun(driver, seed, watcher);
    if (!run.failure.empty()) std::cout << concat("FAILED ", run.failure, "\n\n") << std::flush;
    failed += !run.failure.empty();
    survived += run.survived;
    sum.met.add(run.met);
    sum.rooms += run.rooms;
    sum.taps += run.taps;
    sum.comparisons += run.comparisons;
    sum.seconds += run.seconds;
  }
  std::cout << concat(runs, " runs, ", failed, " failed, ", survived, " survived: ", sum.rooms, " rooms, ",
                      sum.taps, " taps, ", sum.comparisons, " comparisons, ", int(sum.seconds / 60),
                      " minutes of play\n");
  if (options.logs) printCoverage(sum.met);
  return failed == 0;
}

}  // namespace

int main(int argc, char** argv) {
  const auto options = readOptions(argc, argv);
  if (!options) {
    std::cerr << kUsage;
    return 2;
  }
  // A process has only one stage, so each job is a process.
  for (int job = 1; job < options->jobs; ++job) {
    const pid_t child = fork();
    if (child < 0) {
      std::perror("autoplay");
      return 1;
    }
    if (child == 0) return playShare(*options, job) ? 0 : 1;
  }
  bool fine = playShare(*options, 0);
  for (int status = 0; wait(&status) > 0;) fine = fine && status == 0;
  return fine ? 0 : 1;
}
