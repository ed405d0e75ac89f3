/// Plays whole runs by seed, and says which of them hang, fail or differ from the server.

#include <algorithm>
#include <iostream>
#include <iterator>
#include <sstream>

#include "install/StartUp.h"
#include "practice/Variations.h"
#include "tools/player/AutoPlayer.h"
#include "tools/player/Coverage.h"
#include "tools/player/RunPlan.h"
#include "tools/session/Session.h"

using namespace platform;

namespace {

// Ends with a heading, under which explain() prints a line for each variation.
constexpr char kUsage[] =
    R"(./autoplay [--from 1] [--runs 1] [--jobs 1] [--login] [--vary NAMES] [--log] [--shot FILE]
  --from N      the first seed
  --runs N      how many seeds in a row
  --jobs N      how many are played at a time
  --login       play from the first frame: log in, start the run in the hub, and return there
  --vary NAMES  what the server sends as another might, in place of what the seed chooses: "none", or some of
                the variations below with commas between them
  --log         print every tap, and what the runs have met
  --shot FILE   save a picture of the screen when a run fails
CI=true plays under the sanitizers.

variations:
)";

// The value of --vary when the option is absent. main() compares with it before the names are
// parsed, so it is not taken for two unknown variations.
constexpr char kBySeed[] = "by seed";

/// A run that takes so many real seconds is in an endless loop, also under the sanitizers.
constexpr int kPatience = 900;

// The exit code 2 tells a wrong call from failed runs, which give 1.
int explain() {
  std::cerr << kUsage;
  for (const practice::Variation& variation : practice::allVariations())
    std::cerr << "  " << variation.name << ": " << variation.what << '\n';
  return 2;
}

/// False if it names something else than variations. Afterwards they stand as in a plan.
bool readVariations(std::string& names) {
  // "none" leaves no words, and a test of all words holds for an empty list, so it is accepted and
  // means a server without variations.
  if (names == "none") names.clear();
  // With spaces the stream can split the names: "a,b" becomes "a b".
  std::ranges::replace(names, ',', ' ');
  std::istringstream words(names);
  return std::all_of(std::istream_iterator<std::string>(words), {}, practice::findVariation);
}

// Names that begin with kMet are printed only on request, and then the kinds that no run has met
// follow.
void report(const Tally& sum, bool tellsKinds) {
  for (const auto& [what, count] : sum)
    if (tellsKinds || !what.starts_with(player::kMet)) std::cout << count << ' ' << what << '\n';
  if (!tellsKinds) return;
  for (const std::string& kind : player::kindsNotMet(sum, sheetsOf({})))
    std::cout << "not met: " << kind << '\n';
}

}  // namespace

int main(int argc, char** argv) {
  app::setSearchPaths();
  SeedOptions seeds;
  bool logsIn = false;
  std::string variations = kBySeed;
  const bool isUnderstood = readOptions(argc, argv,
                                        {{"--from", &seeds.from},
                                         {"--runs", &seeds.seeds},
                                         {"--jobs", &seeds.jobs},
                                         {"--login", &logsIn},
                                         {"--vary", &variations},
                                         {"--log", &seeds.logs},
                                         {"--shot", &seeds.shot}});
  const bool isBySeed = variations == kBySeed;
  if (!isUnderstood || (!isBySeed && !readVariations(variations))) return explain();
  // Runs may be played side by side, so each builds a plan of its own from its seed.
  const Tally sum = playSeeds(seeds, kPatience, [=](Driver& driver, int seed, const Watcher& watcher) {
    player::RunPlan plan = logsIn ? player::RunPlan::plain(seed) : player::RunPlan(seed);
    // Replaces only what the server varies. Gate, speed and the other rolls of the seed stay, so
    // one run can be compared with and without a variation.
    if (!isBySeed) plan.variations = variations;
    if (watcher.onAction) watcher.onAction(plan.describe());
    return logsIn ? player::playFromLogin(driver, plan, watcher) : player::playRun(driver, plan, watcher);
  });
  report(sum, seeds.logs);
  // at() needs the entry to exist, also when no seed has failed.
  return sum.at("seeds failed") == 0 ? 0 : 1;
}
