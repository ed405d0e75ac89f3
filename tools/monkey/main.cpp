/// Uses the client at random while the network or the server misbehaves, and says what broke.

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <optional>
#include <regex>
#include <set>
#include <sstream>

#include "platform/base/Concat.h"
#include "platform/driver/Driver.h"
#include "tools/OwnFolder.h"
#include "tools/monkey/Monkey.h"

using namespace platform;

namespace {

constexpr char kUsage[] =
    R"(./monkey [--slow | --hostile] [--from 1] [--seeds 1] [--minutes 5] [--jobs 1] [--counts]
         [--screens] [--log] [--shot FILE]
  --slow        every message is 1 to 3 s late
  --hostile     messages carry hostile values; without either, they come late, twice or never
  --from N      the first seed
  --seeds N     how many seeds in a row
  --minutes N   of play for each seed
  --jobs N      how many seeds are played at a time
  --counts      report how often each dialog was met, each request paid or hurried, and each message forged
  --screens     compare each screen of a hub at rest with the same one opened anew
  --log         print every input and every spoilt message
  --shot FILE   save a picture of the screen at a finding
CI=true plays under the sanitizers.
)";

/// A seed that takes so many real seconds for a minute of play is in an endless loop.
constexpr int kPatience = 60;

struct Options {
  monkey::Mode mode = monkey::Mode::Mishaps;
  int from = 1;
  int seeds = 1;
  int minutes = 5;
  int jobs = 1;
  bool counts = false;
  bool logs = false;
  std::string shot;
};

std::optional<Options> readOptions(int argc, char** argv) {
  Options options;
  const std::map<std::string_view, int*> numbers{{"--from", &options.from},
                                                 {"--seeds", &options.seeds},
                                                 {"--minutes", &options.minutes},
                                                 {"--jobs", &options.jobs}};
  for (int i = 1; i < argc; ++i) {
    const std::string_view name = argv[i];
    if (name == "--slow") {
      options.mode = monkey::Mode::Slow;
    } else if (name == "--hostile") {
      options.mode = monkey::Mode::Hostile;
    } else if (name == "--counts") {
      options.counts = true;
    } else if (name == "--screens") {
      monkey::comparesScreens = true;
    } else if (name == "--log") {
      options.logs = true;
    } else if (name == "--shot" && i + 1 < argc) {
      options.shot = argv[++i];
    } else if (!numbers.contains(name) || i + 1 == argc || (*numbers.at(name) = std::atoi(argv[++i])) < 1) {
      return {};
    }
  }
  return options;
}

/// Plays a seed in a process of its own, which a crash may end. Its console and its tally go to two files.
int playSeed(const Options& options, int seed, const std::string& stem) {
  if (!options.logs && std::freopen((stem + ".log").c_str(), "w", stdout)) dup2(STDOUT_FILENO, STDERR_FILENO);
  std::setvbuf(stdout, nullptr, _IOLBF, 0);
  alarm(kPatience * options.minutes);
  // Never closed: at its end the graphics library forgets memory, which would pass for a leak of the client.
  static Driver& driver = *new Driver(seed % 2 ? Vec2{720, 1600} : Vec2{720, 1280});
  player::Watcher watcher;
  if (options.logs) watcher.onAction = [](const std::string& line) { std::cout << line << std::endl; };
  if (!options.shot.empty()) watcher.onFailure = [&] { driver.screenshot(options.shot); };

  const monkey::Outcome outcome = monkey::play(driver, options.mode, seed, options.minutes * 60, watcher);
  std::ofstream tally(stem + ".tally");
  for (const auto& [what, count] : outcome.tally) tally << count << ' ' << what << '\n';
  std::cout << outcome.failure << std::endl;
  return outcome.failure.empty() ? 0 : 1;
}

/// Adds up what a seed has left behind, and prints its console if it has failed.
void collect(int seed, int status, const std::string& stem, monkey::Tally& sum) {
  std::ifstream tally(stem + ".tally");
  std::string what;
  for (int count = 0; tally >> count >> std::ws && std::getline(tally, what);) sum[what] += count;
  ++sum["seeds"];
  sum["seeds failed"] += status != 0;
  if (status == 0) return;
  std::ostringstream console;
  console << std::ifstream(stem + ".log").rdbuf();
  const std::string end = WIFSIGNALED(status) ? concat(": ", strsignal(WTERMSIG(status))) : "";
  std::cout << concat("FAILED seed ", seed, end, "\n", console.str(), "\n") << std::flush;
}

/// The dialog classes in the source that are not the base of another.
std::set<std::string> dialogsInSource() {
  const std::regex declaration(R"(class (\w+) (?:final )?: public (\w+(?:Dlg|Dialog))\b)");
  std::set<std::string> classes, bases;
  for (const auto& file : std::filesystem::recursive_directory_iterator("src/app")) {
    if (file.path().extension() != ".h") continue;
    std::ifstream header(file.path());
    std::smatch match;
    for (std::string line; std::getline(header, line);) {
      if (!line.starts_with("class ") || !std::regex_search(line, match, declaration)) continue;
      classes.insert(match[1]);
      bases.insert(match[2]);
    }
  }
  std::erase_if(classes, [&](const std::string& name) { return bases.contains(name); });
  return classes;
}

void report(const monkey::Tally& sum, const Options& options) {
  std::string dialogs, messages;
  for (const auto& [what, count] : sum) {
    const bool isMessage = what.starts_with(monkey::kForged);
    if (isMessage && count == 0) messages += " " + what.substr(monkey::kForged.size());
    const bool isDetail = isMessage || what.starts_with(monkey::kMet) || what.starts_with(monkey::kHurried);
    if (options.counts || !isDetail) std::cout << count << ' ' << what << '\n';
  }
  for (const std::string& dialog : dialogsInSource())
    if (!sum.contains(concat(monkey::kMet, dialog))) dialogs += " " + dialog;
  std::cout << "dialogs not met:" << dialogs << '\n';
  if (options.mode == monkey::Mode::Hostile)
    std::cout << "messages heard but not forged:" << messages << '\n';
}

}  // namespace

int main(int argc, char** argv) {
  const auto options = readOptions(argc, argv);
  if (!options) return std::cerr << kUsage, 2;
  const OwnFolder results;
  std::map<pid_t, int> playing;
  monkey::Tally sum;
  for (int next = options->from, end = next + options->seeds; next < end || !playing.empty();) {
    if (next < end && int(playing.size()) < options->jobs) {
      const pid_t child = fork();
      if (child < 0) return std::perror("monkey"), 1;
      if (child == 0) std::exit(playSeed(*options, next, results / concat(next)));
      playing[child] = next++;
      continue;
    }
    int status = 0;
    const int seed = playing.extract(wait(&status)).mapped();
    collect(seed, status, results / concat(seed), sum);
  }
  report(sum, *options);
  return sum["seeds failed"] == 0 ? 0 : 1;
}
