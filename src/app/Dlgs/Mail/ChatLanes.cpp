/*
 * On each tick, feed hands waiting messages to the free lanes from the top down, and launch sets
 * each off as a label in the area. A lane is free while its handle is empty: after its label has
 * removed itself, or once freeLanes has dropped the handle.
 */
#include "app/Dlgs/Mail/ChatLanes.h"

#include "app/Data/PlayerData.h"
#include "app/Dlgs/Mail/ChatText.h"
#include "platform/base/Random.h"
#include "platform/widgets/RichText.h"

namespace app {

namespace {

constexpr double kFeedTick = 0.03;
constexpr double kScreenWidth = 720;
constexpr double kLaneHeight = 50;
constexpr int kShortestCrossing = 3000;  // milliseconds
constexpr int kLongestCrossing = 4000;
constexpr double kPauseAfter = 0.02;

TextStyle messageStyle() {
  return {.size = 30, .color = {255, 251, 208}, .outline = {0, 0, 0}, .outlineWidth = 1};
}

}  // namespace

ChatLanes::ChatLanes(Node& area) : area_(area) {
  every(kFeedTick, [this] { feed(); });
}

void ChatLanes::setLanes(int count) {
  // A lane that is cut loses only its handle; its label finishes the run.
  crossing_.resize(size_t(count));
}

void ChatLanes::freeLanes() {
  crossing_.assign(crossing_.size(), {});
}

void ChatLanes::setMuted(bool muted) {
  if (area_) area_->setVisible(!muted);
}

void ChatLanes::feed() {
  for (size_t lane = 0; area_ && lane < crossing_.size(); ++lane) {
    if (crossing_[lane]) continue;
    const auto message = playerdata.getAChatMsg();
    // An empty queue has nothing for the lanes below either.
    if (!message) return;
    crossing_[lane] = launch(message->text, int(lane));
  }
}

Node& ChatLanes::launch(std::string_view message, int lane) {
  RichText& label = area_->add<RichText>(messageStyle(), kScreenWidth);
  label.setRuns(chatRuns(message, messageStyle()));
  label.setAnchor({0, 1}).setPosition({kScreenWidth, area_->size().y - lane * kLaneHeight});
  const double crossing = random(kShortestCrossing, kLongestCrossing) / 1000.0;
  // A label 280 wide moves 1000 to the left, from x = 720 to -280, where it is just out of view.
  // The time doesn't depend on the length, so longer messages tend to move faster.
  label.run(
      sequence(moveBy(crossing, {-label.size().x - kScreenWidth, 0}), delay(kPauseAfter), removeSelf()));
  return label;
}

}  // namespace app
