/// Uses the client at random while the network or the server misbehaves, and says what broke.

#include <iostream>

#include "platform/base/Concat.h"
#include "tools/monkey/Monkey.h"
#include "tools/session/DialogClasses.h"

using namespace platform;

namespace {

// The defaults in the brackets are written by hand: that of --minutes has to match `minutes` in
// main, the others those of SeedOptions.
constexpr char kUsage[] =
    R"(./monkey [--slow | --hostile] [--from 1] [--seeds 1] [--minutes 5] [--jobs 1] [--counts]
         [--log] [--shot FILE]
  --slow        every message is 1 to 3 s late
  --hostile     messages carry hostile values; without either, they come late, twice or never
  --from N      the first seed
  --seeds N     how many seeds in a row
  --minutes N   of play for each seed
  --jobs N      how many seeds are played at a time
  --counts      report how often each dialog was met, each request paid or hurried, and each message forged
  --log         print every input and every spoilt message
  --shot FILE   save a picture of the screen at a finding
CI=true plays under the sanitizers.
)";

/// A seed that takes so many real seconds for a minute of play is in an endless loop.
constexpr int kPatience = 60;

void report(const Tally& sum, monkey::Mode mode, bool tellsCounts) {
  std::string dialogs, messages;
  for (const auto& [what, count] : sum) {
    const bool isMessage = what.starts_with(monkey::kForged);
    // A forged entry with a count of zero stands for a message that was heard but never forged, so
    // it goes into the list at the end.
    if (isMessage && count == 0) messages += " " + what.substr(monkey::kForged.size());
    // Details are printed only with --counts, but the two closing lists are worked out from them
    // in either case.
    const bool isDetail = isMessage || what.starts_with(monkey::kMet) || what.starts_with(monkey::kHurried);
    if (tellsCounts || !isDetail) std::cout << count << ' ' << what << '\n';
  }
  // Starts from all known dialog classes, since a dialog that was never met has no entry in the
  // tally.
  for (const std::string& dialog : dialogClasses())
    if (!sum.contains(concat(monkey::kMet, dialog))) dialogs += " " + dialog;
  std::cout << "dialogs not met:" << dialogs << '\n';
  if (mode == monkey::Mode::Hostile) std::cout << "messages heard but not forged:" << messages << '\n';
}

}  // namespace

int main(int argc, char** argv) {
  SeedOptions seeds;
  int minutes = 5;
  bool isSlow = false, isHostile = false, tellsCounts = false;
  const bool isUnderstood = readOptions(argc, argv,
                                        {{"--slow", &isSlow},
                                         {"--hostile", &isHostile},
                                         {"--from", &seeds.from},
                                         {"--seeds", &seeds.seeds},
                                         {"--minutes", &minutes},
                                         {"--jobs", &seeds.jobs},
                                         {"--counts", &tellsCounts},
                                         {"--log", &seeds.logs},
                                         {"--shot", &seeds.shot}});
  // Exit code 2 tells a misread command line from a finding, which gives 1.
  if (!isUnderstood) return std::cerr << kUsage, 2;
  // With both flags given, --hostile wins.
  const auto mode = isHostile ? monkey::Mode::Hostile : isSlow ? monkey::Mode::Slow : monkey::Mode::Mishaps;
  // For 5 minutes a seed plays 300 seconds on the client's clock and may take 300 real seconds for
  // it.
  const Tally sum =
      playSeeds(seeds, kPatience * minutes, [=](Driver& driver, int seed, const Watcher& watcher) {
        return monkey::play(driver, mode, seed, minutes * 60, watcher);
      });
  report(sum, mode, tellsCounts);
  // at() throws if the entry is missing, so playSeeds has to enter it even when no seed failed.
  return sum.at("seeds failed") == 0 ? 0 : 1;
}
