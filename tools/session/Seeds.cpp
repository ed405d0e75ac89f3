/*
 * Plays each seed in a forked child and gathers the results in the parent. The two share no memory
 * after the fork, so a child leaves its console and tally in files named after the seed, and its
 * exit status tells whether it failed. playSeeds() keeps up to `jobs` children running and
 * collects each as it ends, in whatever order that happens. readOptions() fills the variables
 * behind a command line's options.
 */
#include "tools/session/Seeds.h"

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iostream>
#include <sstream>
#include <stdexcept>

#include "platform/base/Concat.h"
#include "platform/driver/Driver.h"
#include "tools/OwnFolder.h"

using namespace platform;

namespace {

constexpr Vec2 kScreens[] = {{720, 1280}, {720, 1600}};  ///< for even and odd seeds

using Play = std::function<Outcome(Driver&, int, const Watcher&)>;

/// In a process of its own, whose console and tally go to two files.
int playSeed(const SeedOptions& options, int patience, const Play& play, int seed, const std::string& stem) {
  if (!options.logs && std::freopen((stem + ".log").c_str(), "w", stdout)) dup2(STDOUT_FILENO, STDERR_FILENO);
  // A process killed by a signal doesn't flush its buffers; written line by line, the log still
  // holds what came before the crash.
  std::setvbuf(stdout, nullptr, _IOLBF, 0);
  // The signal's default action kills the child, so the parent sees an endless loop as a death by
  // signal.
  alarm(patience);
  // Never closed: at its end the graphics library forgets memory, which would pass for a leak of the client.
  static Driver& driver = *new Driver(kScreens[seed % 2]);
  Watcher watcher;
  if (options.logs) watcher.onAction = [](const std::string& line) { std::cout << line << std::endl; };
  if (!options.shot.empty()) watcher.onFailure = [&] { driver.screenshot(options.shot); };

  const Outcome result = play(driver, seed, watcher);
  std::ofstream tally(stem + ".tally");
  for (const auto& [what, count] : result.tally) tally << count << ' ' << what << '\n';
  std::cout << result.failure << std::endl;
  return result.failure.empty() ? 0 : 1;
}

/// Adds up what a seed has left behind, and prints its console if it has failed.
void collect(int seed, int status, const std::string& stem, Tally& sum) {
  std::ifstream tally(stem + ".tally");
  std::string what;
  // A line such as "3 doors opened" gives 3 and the rest of the line, so names may hold spaces. A
  // child that died before writing its tally adds nothing here.
  for (int count = 0; tally >> count >> std::ws && std::getline(tally, what);) sum[what] += count;
  ++sum["seeds"];
  // Adding 0 still creates the entry, so the sum names the failures even when there are none.
  sum["seeds failed"] += status != 0;
  if (status == 0) return;
  std::ostringstream console;
  console << std::ifstream(stem + ".log").rdbuf();
  const std::string end = WIFSIGNALED(status) ? concat(": ", strsignal(WTERMSIG(status))) : "";
  std::cout << concat("FAILED seed ", seed, end, "\n", console.str(), "\n") << std::flush;
}

bool take(bool* flag, std::string_view) {
  return *flag = true;
}

// atoi gives 0 for text without a leading number, so `--jobs x` is refused just like `--jobs 0`.
bool take(int* number, std::string_view value) {
  return (*number = std::atoi(std::string(value).c_str())) >= 1;
}

bool take(std::string* text, std::string_view value) {
  return !text->assign(value).empty();
}

}  // namespace

Tally playSeeds(const SeedOptions& options, int patience, const Play& play) {
  const OwnFolder results;
  std::map<pid_t, int> playing;
  Tally sum;
  for (int next = options.from, end = next + options.seeds; next < end || !playing.empty();) {
    // Starts children until `jobs` are running, and only then waits for one to end: with 4 jobs
    // and 10 seeds, the fifth starts once one of the first four is collected.
    if (next < end && int(playing.size()) < options.jobs) {
      // Text still buffered at the fork would be copied into the child and printed twice.
      std::cout.flush();
      const pid_t child = fork();
      if (child < 0) throw std::runtime_error("no process can be started");
      // std::exit keeps the child out of this loop and destroys no local objects, so `results` is
      // left to the parent.
      if (child == 0) std::exit(playSeed(options, patience, play, next, results / concat(next)));
      playing[child] = next++;
      continue;
    }
    int status = 0;
    const int seed = playing.extract(wait(&status)).mapped();
    collect(seed, status, results / concat(seed), sum);
  }
  return sum;
}

bool readOptions(int argc, char** argv, const CommandLine& known) {
  for (int i = 1; i < argc; ++i) {
    const auto option =
        std::ranges::find(known, std::string_view(argv[i]), [](const auto& entry) { return entry.first; });
    if (option == known.end()) return false;
    const bool isFlag = std::holds_alternative<bool*>(option->second);
    // Only numbers and texts take the next argument; a flag stays on its own.
    if (!isFlag && ++i == argc) return false;
    if (!std::visit([&](auto* value) { return take(value, argv[i]); }, option->second)) return false;
  }
  return true;
}
