// Resident memory over an hour of play in one session: a visit to every place of the hub and a run of the
// automatic player, in turns. The practice server, the graphics driver and the sound live in the same process
// and count too. An argument gives other minutes. Ends with 1 if a goal is missed.
#include <cmath>
#include <cstdio>

#include "app/Data/BagData.h"
#include "app/Main/MainScene.h"
#include "bench/FrameMeter.h"
#include "bench/HubTour.h"
#include "platform/base/Random.h"
#include "practice/Goods.h"
#include "practice/Server.h"
#include "tools/player/AutoPlayer.h"
#include "tools/player/RunPlan.h"

using namespace app;

namespace {

constexpr double kEarlyMinutes = 5, kLateMinutes = 60;
constexpr double kMostMegabytes = 250, kMostPercent = 5;
constexpr uint32_t kFirstSeed = 4;  ///< a short run, which ends near minute five
/// Seconds. The processor draws here, which takes too long for every frame.
constexpr double kBetweenDraws = 10;
constexpr double kStay = 2;  ///< seconds at a place of the hub

/// Taken in the hub on the return from a run, so that samples compare like with like.
struct Sample {
  double minutes;
  int rooms;
  double megabytes;
  double highest;  ///< on any screen that was drawn since the sample before
};

class LongPlay {
 public:
  explicit LongPlay(Driver& driver) : driver_(driver) {
    stage.replaceScene<MainScene>(false);
    waitForHub(driver_);
  }

  Sample playRound(uint32_t seed) {
    visitHub();
    playRun(seed);
    waitForHub(driver_);
    removeDialogs();
    // Enough frames for the pictures that the hub reads ahead: one that is being uploaded is there twice.
    constexpr int kFrames = 60;
    for (int i = 0; i < kFrames; ++i) stay(kStay / kFrames);
    return {seconds_ / 60, rooms_, megabytesInUse(), std::exchange(highest_, 0)};
  }

 private:
  void draw() {
    drawAll(driver_.window());
    highest_ = std::max(highest_, megabytesInUse());
  }

  void stay(double seconds) {
    driver_.wait(seconds);
    seconds_ += seconds;
    draw();
  }

  void visitHub() {
    for (const HubPlace place : allPlaces()) {
      waitForHub(driver_).open(place);
      stay(kStay);
      removeDialogs();
    }
  }

  void playRun(uint32_t seed) {
    seedRandom(seed);
    // The automatic player sells nothing, so the warehouse grows instead. Only a login would tell the client.
    constexpr int kRoomForFinds = 100;
    practice::Player& peer = *session_.server().playing();
    bagdata.bagSize = peer.account->warehouse.bagSize = int(bagdata.items.size()) + kRoomForFinds;
    practice::tellWarehouse(peer);
    session_.order("stamina 100");
    player::RunPlan plan(seed);
    plan.tightWarehouse = false;
    const double frame = 1.0 / plan.framesPerSecond;
    const auto drawSometimes = [&] {
      seconds_ += frame;
      if (seconds_ < nextDraw_) return;
      nextDraw_ = seconds_ + kBetweenDraws;
      draw();
    };
    const auto showScreen = [this] { std::fputs(driver_.texts().c_str(), stderr); };
    const Outcome outcome =
        player::playRun(driver_, session_, plan, {.onFrame = drawSometimes, .onFailure = showScreen});
    if (!outcome.failure.empty()) throw std::runtime_error(outcome.failure);
    rooms_ += outcome.tally.at("rooms");
  }

  Driver& driver_;
  Session session_{driver_, {.account = "baihe"}};
  double seconds_ = 0;
  double nextDraw_ = 0;
  double highest_ = 0;
  int rooms_ = 0;
};

/// Holds the sample nearest to minute five against the highest of all later ones, and the peak against its
/// limit.
bool report(const std::vector<Sample>& samples) {
  const auto early = std::ranges::min_element(
      samples, {}, [](const Sample& it) { return std::abs(it.minutes - kEarlyMinutes); });
  const Sample& worst = *std::ranges::max_element(early, samples.end(), {}, &Sample::megabytes);
  const auto growth = [&](const Sample& sample) { return 100 * (sample.megabytes / early->megabytes - 1); };
  const auto print = [&](const char* what, const Sample& sample) {
    std::printf("%-6s %5.1f MB in minute %.1f, %+.1f %%\n", what, sample.megabytes, sample.minutes,
                growth(sample));
  };
  print("early", *early);
  print("last", samples.back());
  print("worst", worst);
  const double peak = megabytesInUse("VmHWM:");
  const bool isMet = growth(worst) <= kMostPercent && peak < kMostMegabytes;
  std::printf("peak   %5.1f MB\nwithin %.0f %% and below %.0f MB: %s\n", peak, kMostPercent, kMostMegabytes,
              isMet ? "met" : "MISSED");
  return isMet;
}

}  // namespace

int main(int argc, char** argv) {
  const double minutes = argc > 1 ? std::atof(argv[1]) : kLateMinutes;
  setenv("SDL_AUDIODRIVER", "dummy", false);  // mixes without a sound card
  Driver driver({720, 1600}, true);
  LongPlay play(driver);
  std::vector<Sample> samples;
  std::puts("minute  rooms  hub, MB  highest screen, MB");
  for (uint32_t seed = kFirstSeed; samples.empty() || samples.back().minutes < minutes; ++seed) {
    const Sample& sample = samples.emplace_back(play.playRound(seed));
    std::printf("%6.1f  %5d  %7.1f  %7.1f\n", sample.minutes, sample.rooms, sample.megabytes, sample.highest);
    std::fflush(stdout);
  }
  return report(samples) ? 0 : 1;
}
