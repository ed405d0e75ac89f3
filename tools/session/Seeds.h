#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace platform {
class Driver;
}

// How the testers play: seed after seed, each of which decides all that happens.

/// How often each thing has happened, by its name in the report.
using Tally = std::map<std::string, int>;

/// What came of a seed.
struct Outcome {
  /// The first finding, with what led to it; empty when there was none.
  std::string failure;
  Tally tally;
};

/// For whoever wants to follow the play.
struct Watcher {
  std::function<void(const std::string&)> onAction = {};
  std::function<void()> onFrame = {};
  /// The screen still stands as it did when the play failed.
  std::function<void()> onFailure = {};
};

struct SeedOptions {
  int from = 1;
  int seeds = 1;
  int jobs = 1;       ///< how many are played at a time
  bool logs = false;  ///< every action is printed as it happens
  std::string shot;   ///< the file for a picture of a failure
};

/// Plays each seed in a process of its own, which a crash may end, or `patience` real seconds an endless
/// loop. Prints the console of those that fail, and adds up the tallies, with "seeds" and "seeds failed".
Tally playSeeds(const SeedOptions& options, int patience,
                const std::function<Outcome(platform::Driver&, int seed, const Watcher&)>& play);

/// The options of a command line: a flag, `--jobs 4` or `--shot a.png`.
using CommandLine = std::vector<std::pair<std::string_view, std::variant<bool*, int*, std::string*>>>;

/// False for an unknown option, a missing value, or a number below 1.
bool readOptions(int argc, char** argv, const CommandLine& known);
