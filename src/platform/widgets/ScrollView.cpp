#include "platform/widgets/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "platform/render/Canvas.h"
#include "platform/scene/Touch.h"
#include "platform/scene/Touches.h"

namespace platform {

namespace {

constexpr double kSlack = 12;        // a finger trembles that far without dragging
constexpr double kGivesWay = 0.4;    // of a drag beyond the ends
constexpr double kFriction = 2.6;    // a second; what is left of the speed falls with it
constexpr double kSpring = 11;       // a second; how soon the content is back at its end
constexpr double kStandsStill = 12;  // units a second

/// Draws only the cells in view. What has no size may draw anywhere and is drawn always.
class Content : public Node {
 public:
  void drawChildren(Canvas& canvas) override {
    const Vec2 margin{60, 60};  // effects reach over the edges of their cells
    for (const auto& child : drawnChildren()) {
      const Rect box = child->box();
      if (child->size() == Vec2{} || canvas.sees({box.origin - margin, box.size + margin * 2}))
        child->drawTree(canvas);
    }
  }
};

}  // namespace

ScrollView::ScrollView(Vec2 size) : Panel(size) {
  setClips(true);
  onTouch({.began = [this](const Touch& touch) { begin(touch); },
           .moved = [this](const Touch& touch) { drag(touch); },
           .ended = [this](const Touch&) { release(); },
           .cancelled = [this](const Touch&) { release(); },
           .watches = true});
}

Node& ScrollView::content() {
  if (!content_) {
    content_ = add<Content>();
    content_->setSize(size());
  }
  return *content_;
}

ScrollView& ScrollView::setContentHeight(double height) {
  content().setSize({size().x, height});
  return setOffset(offset());
}

double ScrollView::lowest() const {
  return content_ ? size().y - content_->size().y : 0;
}
double ScrollView::highest() const {
  return std::max(0.0, lowest());
}

ScrollView& ScrollView::setOffset(double y) {
  if (!held_) moving_.stop();
  speed_ = 0;
  const double before = content().position().y;
  place(std::clamp(y, lowest(), highest()));
  grip_ += offset() - before;  // a finger goes on dragging from here
  lastSeen_ = offset();
  return *this;
}

double ScrollView::offset() const {
  return content_ ? content_->position().y : 0;
}
ScrollView& ScrollView::scrollToTop() {
  return setOffset(lowest());
}

void ScrollView::scrollBy(double way) {
  if (!held_) setOffset(offset() + way);
}

void ScrollView::place(double y) {
  placed_ = y;
  content().setPosition({content().position().x, y});
}

void ScrollView::begin(const Touch& touch) {
  held_ = true;
  dragging_ = false;
  grip_ = lastSeen_ = offset();
  gripPoint_ = fromScreen(touch.point).y;
  if (std::abs(speed_) > kStandsStill) takeOverTouch(*this);  // this finger only stops the list
  speed_ = 0;
  placed_ = offset();
  moving_.stop();
  moving_ = everyFrame([this](double seconds) { move(seconds); });
}

void ScrollView::drag(const Touch& touch) {
  if (offset() != placed_) return;  // somebody else moves the content
  double way = fromScreen(touch.point).y - gripPoint_;
  if (!dragging_) {
    if (std::abs(way) < kSlack) return;
    dragging_ = true;
    gripPoint_ += way > 0 ? kSlack : -kSlack;
    way = fromScreen(touch.point).y - gripPoint_;
    takeOverTouch(*this);
  }
  const double wished = grip_ + way;
  const double allowed = std::clamp(wished, lowest(), highest());
  place(allowed + (wished - allowed) * kGivesWay);
}

void ScrollView::release() {
  held_ = false;
  if (!dragging_) speed_ = 0;
  dragging_ = false;
}

/// Once a frame from the touch until everything stands still.
void ScrollView::move(double seconds) {
  if (seconds <= 0 || !content_) return;
  if (offset() != placed_) return moving_.stop();  // somebody else moves the content
  if (held_) {
    const double now = (offset() - lastSeen_) / seconds;
    speed_ += (now - speed_) * 0.5;
    lastSeen_ = offset();
    return;
  }

  const double end = std::clamp(offset(), lowest(), highest());
  const bool beyond = end != offset();
  double y = offset() + speed_ * seconds;
  speed_ *= std::exp(-(beyond ? kSpring : kFriction) * seconds);
  if (beyond) y += (end - y) * (1 - std::exp(-kSpring * seconds));
  if (std::abs(speed_) < kStandsStill && std::abs(end - y) < 0.5) {
    y = std::clamp(std::round(y), lowest(), highest());
    speed_ = 0;
    moving_.stop();
  }
  place(y);
}

}  // namespace platform
