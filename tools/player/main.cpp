/// Plays whole runs by seed, and says which of them hang, fail or differ from the server.

#include <iostream>

#include "platform/base/Concat.h"
#include "tools/player/AutoPlayer.h"
#include "tools/player/Coverage.h"
#include "tools/session/Session.h"

using namespace platform;

namespace {

constexpr char kUsage[] = R"(./autoplay [--from 1] [--runs 1] [--jobs 1] [--login] [--log] [--shot FILE]
  --from N      the first seed
  --runs N      how many seeds in a row
  --jobs N      how many are played at a time
  --login       play from the first frame: log in, start the run in the hub, and return there
  --log         print every tap, and what the runs have met
  --shot FILE   save a picture of the screen when a run fails
CI=true plays under the sanitizers.
)";

/// A run that takes so many real seconds is in an endless loop, also under the sanitizers.
constexpr int kPatience = 900;

void report(const Tally& sum, bool tellsKinds) {
  for (const auto& [what, count] : sum)
    if (tellsKinds || !what.starts_with(player::kMet)) std::cout << count << ' ' << what << '\n';
  if (!tellsKinds) return;
  for (const std::string& kind : player::kindsNotMet(sum, sheetsOf({})))
    std::cout << "not met: " << kind << '\n';
}

}  // namespace

int main(int argc, char** argv) {
  SeedOptions seeds;
  bool logsIn = false;
  const bool isUnderstood = readOptions(argc, argv,
                                        {{"--from", &seeds.from},
                                         {"--runs", &seeds.seeds},
                                         {"--jobs", &seeds.jobs},
                                         {"--login", &logsIn},
                                         {"--log", &seeds.logs},
                                         {"--shot", &seeds.shot}});
  if (!isUnderstood) return std::cerr << kUsage, 2;
  const Tally sum = playSeeds(seeds, kPatience, [=](Driver& driver, int seed, const Watcher& watcher) {
    return logsIn ? player::playFromLogin(driver, seed, watcher) : player::playRun(driver, seed, watcher);
  });
  report(sum, seeds.logs);
  return sum.at("seeds failed") == 0 ? 0 : 1;
}
