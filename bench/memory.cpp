// Resident memory over an hour of play in one session: a visit to every place of the hub and a run of the
// automatic player, in turns. The practice server and the graphics live in the same process and count too.
// With any argument it lists every round.
#include <cstdio>

#include "app/Data/BagData.h"
#include "app/Main/MainScene.h"
#include "bench/FrameMeter.h"
#include "bench/HubTour.h"
#include "platform/base/Concat.h"
#include "platform/base/Random.h"
#include "practice/Goods.h"
#include "practice/Server.h"
#include "tools/player/AutoPlayer.h"
#include "tools/player/RunPlan.h"

using namespace app;

namespace {

constexpr double kEarlyMinutes = 5, kLateMinutes = 60;
constexpr int kEarlyRooms = 10, kLateRooms = 200;
constexpr double kBetweenDraws =
    10;                      ///< seconds: the processor draws here, which takes too long for every frame
constexpr double kStay = 2;  ///< seconds at a place of the hub

/// Taken in the hub on the return from a run, so that samples compare like with like.
struct Sample {
  double minutes;
  int rooms;
  double megabytes, peak;

  void print(const std::string& what) const {
    std::printf("%-20s %5.1f MB, peak so far %5.1f MB (minute %.0f, %d rooms)\n", what.c_str(), megabytes,
                peak, minutes, rooms);
    std::fflush(stdout);
  }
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
    driver_.wait(kStay);
    drawAll(driver_.window());
    return {seconds_ / 60, rooms_, megabytesInUse(), megabytesInUse("VmHWM:")};
  }

 private:
  void visitHub() {
    for (const HubPlace place : allPlaces()) {
      waitForHub(driver_).open(place);
      driver_.wait(kStay);
      seconds_ += kStay;
      drawAll(driver_.window());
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
      drawAll(driver_.window());
    };
    const auto showScreen = [this] { std::fputs(driver_.texts().c_str(), stderr); };
    const player::Outcome outcome =
        player::playRun(driver_, session_, plan, {.onFrame = drawSometimes, .onFailure = showScreen});
    if (!outcome.failure.empty()) throw std::runtime_error(outcome.failure);
    rooms_ += outcome.rooms;
  }

  Driver& driver_;
  Session session_{driver_, {.account = "baihe"}};
  double seconds_ = 0;
  double nextDraw_ = 0;
  int rooms_ = 0;
};

}  // namespace

int main(int argc, char**) {
  Driver driver;
  LongPlay play(driver);
  std::vector<Sample> samples;
  for (uint32_t seed = 1;
       samples.empty() || samples.back().minutes < kLateMinutes || samples.back().rooms < kLateRooms;
       ++seed) {
    samples.push_back(play.playRound(seed));
    if (argc > 1) samples.back().print(concat("round ", seed));
  }
  for (const double minutes : {kEarlyMinutes, kLateMinutes})
    std::ranges::lower_bound(samples, minutes, {}, &Sample::minutes)
        ->print(concat("after ", minutes, " minutes"));
  for (const int rooms : {kEarlyRooms, kLateRooms})
    std::ranges::lower_bound(samples, rooms, {}, &Sample::rooms)->print(concat("after ", rooms, " rooms"));
}
