/*
 * Turns the path of one finger into calls to nodes. down() collects the nodes under the point and
 * asks them in turn; claimOf() works out what a node takes, and grant() records it in claims_.
 * move() and up() go through claims_ and not the scene, so a node keeps its touch wherever the
 * finger goes. Handlers may change the scene or claims_ while they run, so loops go by index, a
 * lost claim only has its node set to null, and handlers are copied before they are called.
 */
#include "platform/scene/Touches.h"

#include <algorithm>

#include "platform/base/Guard.h"
#include "platform/scene/Node.h"
#include "platform/scene/StageInner.h"

namespace platform {

namespace {

/// A press this long is no tap any more: it belongs to a drag or to a look at the details.
constexpr double kLongestTap = 0.4;
constexpr double kRounding = 1e-6;  // of a clock that adds up frames

bool canBeTouched(const Node* node) {
  for (; node; node = node->parent())
    if (!node->visible() || !node->touchable()) return false;
  return true;
}

/// Nodes with a handler under a point, the topmost first.
void collect(Node& node, Vec2 inParent, std::vector<Node*>& found) {
  // A scale of zero would leave the placement without an inverse for the step below.
  if (!node.visible() || !node.touchable() || node.scale().x == 0 || node.scale().y == 0) return;
  const auto& children = node.drawnChildren();
  if (children.empty() && !node.touch()) return;
  const Vec2 inside = node.placement().inverse()(inParent);
  // Children go in before their parent and the last drawn first, which gives the topmost-first
  // order that down() relies on.
  if (node.showsChildrenAt(inside))
    for (size_t i = children.size(); i-- > 0;) collect(*children[i], inside, found);
  const NodeTouch* touch = node.touch();
  // A handler with `everywhere` skips only its own box: an ancestor that does not show its
  // children at this point still keeps the node out.
  if (touch && ((touch->raw && touch->raw->everywhere) || node.contains(inside))) found.push_back(&node);
}

}  // namespace

void takeOverTouch(Node& list) {
  Stage::inner().touches.takeOver(list);
}

void Touches::down(Node& scene, Vec2 point, double now) {
  if (isDown_) return;
  isDown_ = true;
  touch_ = {point, point, false};
  since_ = now;
  keeper_ = nullptr;
  std::vector<Node*> found;
  collect(scene, point, found);
  // A handler may take nodes out of the scene; they are valid until the frame ends.
  for (Node* node : found)
    if (node->isRunning()) ask(*node);
}

std::optional<Touches::Claim> Touches::claimOf(Node& node) const {
  const NodeTouch* touch = node.touch();
  if (!touch) return {};
  const auto& raw = touch->raw;
  // Once a node has swallowed the touch, only a watching node around it is still asked. With a
  // button in a list, the button becomes the keeper and the list still gets its claim.
  if (keeper_ && !(raw && raw->watches && keeper_->isIn(node))) return {};

  // A cell lets the finger through for the sake of a list below it, not for a second reaction to the press.
  const bool onCell = std::ranges::any_of(claims_, &Claim::tap);
  Claim claim{.node = &node,
              .click = touch->click && !onCell,
              .tap = touch->tap && !onCell,
              .raw = raw && (!raw->claims || raw->claims(touch_.point)),
              .rawVersion = touch->rawVersion};
  // This reads touch->click, not claim.click: below a tapped cell a click node still takes the
  // finger and by default blocks what lies under it, though its click will not run.
  claim.takes = touch->click || claim.tap || claim.raw;
  claim.swallows = claim.takes && touch->swallows.value_or(touch->click || (claim.raw && raw->swallows));
  return claim;
}

void Touches::grant(const Claim& claim) {
  if (!claim.takes) return;
  touch_.taken = true;
  // A node that its own `began` took out of the scene still blocks the nodes below, but gets no
  // further events.
  if (claim.swallows) keeper_ = claim.node;
  if (claim.node->isRunning()) claims_.push_back(claim);
}

void Touches::ask(Node& node) {
  const auto claim = claimOf(node);
  if (!claim) return;
  if (const auto& raw = node.touch()->raw; raw && node.reactsToTouch())
    if (const auto began = raw->began) guarded([&] { began(touch_); });
  grant(*claim);
  if (claim->takes && node.isRunning()) press(claims_.back(), true);
}

void Touches::press(Claim& claim, bool down) {
  if (!claim.click || claim.pressed == down) return;
  claim.pressed = down;
  claim.node->onPress(down);
}

void Touches::tell(const Claim& claim, Part part) {
  const NodeTouch* touch = claim.node->touch();
  if (!claim.raw || !touch || !touch->raw || touch->rawVersion != claim.rawVersion) return;
  if (!claim.node->reactsToTouch()) return;
  const TouchHandler& raw = *touch->raw;
  const auto handler = part == Part::Moved ? raw.moved : part == Part::Ended ? raw.ended : raw.cancelled;
  if (handler) guarded([&] { handler(touch_); });
}

void Touches::move(Vec2 point) {
  if (!isDown_) return;
  touch_.point = point;
  for (size_t i = 0; i < claims_.size(); ++i) {
    if (!claims_[i].node) continue;
    // The pressed look follows the finger: it goes when the finger slides off the node and returns
    // when it slides back.
    press(claims_[i], claims_[i].node->contains(claims_[i].node->fromScreen(point)));
    // Passed as a copy, since the handler may cancel the touch and clear claims_ while tell()
    // still uses the claim.
    tell(Claim(claims_[i]), Part::Moved);
  }
}

void Touches::up(Vec2 point, double now) {
  if (!isDown_) return;
  touch_.point = point;
  for (size_t i = 0; i < claims_.size(); ++i)
    if (claims_[i].node) finish(claims_[i], now - since_);
  claims_.clear();
  isDown_ = false;
}

void Touches::finish(Claim& at, double held) {
  press(at, false);
  const Claim claim = at;
  // From here on `at` must not be used: a handler may empty claims_. With the node set to null, a
  // handler that removes the node does not get a `cancelled` as well.
  at.node = nullptr;  // over for this node, whatever its handlers do now
  Node& node = *claim.node;
  tell(claim, Part::Ended);
  const auto call = [&](bool meant, std::function<void()> NodeTouch::* handler) {
    // Checked anew for each callback, because `ended` or the click may have removed, hidden or
    // disabled the node or an ancestor.
    if (!meant || !node.touch() || !node.isRunning() || !node.reactsToTouch() || !canBeTouched(&node)) return;
    answering_ = &node;
    if (const auto callback = node.touch()->*handler) guarded(callback);
    answering_ = nullptr;
  };
  const bool isOnNode = node.contains(node.fromScreen(touch_.point));
  call(claim.click && isOnNode, &NodeTouch::click);
  // The limit is 0.399999 s, so a hold of 0.4 s that the clock sums up to 0.39999999 is no tap.
  call(claim.tap && isOnNode && held < kLongestTap - kRounding, &NodeTouch::tap);
}

void Touches::cancel(Claim& at) {
  press(at, false);
  const Claim claim = at;
  at.node = nullptr;
  tell(claim, Part::Cancelled);
}

void Touches::cancel() {
  for (size_t i = 0; i < claims_.size(); ++i)
    if (claims_[i].node) cancel(claims_[i]);
  claims_.clear();
  isDown_ = false;
}

void Touches::leave(Node& node) {
  // The parent steps in so that lists around the removed node still count as around the keeper.
  // This needs the node to be still attached to its parent.
  if (keeper_ == &node) keeper_ = node.parent();
  for (size_t i = 0; i < claims_.size(); ++i)
    if (claims_[i].node == &node) cancel(claims_[i]);
}

void Touches::takeOver(Node& list) {
  for (size_t i = 0; i < claims_.size(); ++i) {
    Node* node = claims_[i].node;
    if (!node || node == &list) continue;
    // Another handler around the list that neither watches nor clicks keeps its touch.
    const bool isOuterList =
        node->touch() && node->touch()->raw && node->touch()->raw->watches && list.isIn(*node);
    const bool clicksAround = claims_[i].click && list.isIn(*node);
    if (node->isIn(list) || isOuterList || clicksAround) cancel(claims_[i]);
  }
}

std::vector<Node*> Touches::reachedAt(Node& scene, Vec2 point) {
  std::vector<Node*> found;
  collect(scene, point, found);
  // A separate Touches goes through the same claimOf() and grant(), so the answer follows the
  // rules of a real press. The `claims` predicates do run, which is one reason why they must
  // change nothing.
  Touches trial;
  trial.touch_ = {point, point, false};
  for (Node* node : found)
    if (const auto claim = trial.claimOf(*node)) trial.grant(*claim);
  std::vector<Node*> reached;
  // Leaves out nodes that would take the finger without reacting to it, such as a click node below
  // a tapped cell.
  for (const Claim& claim : trial.claims_)
    if ((claim.click || claim.tap || claim.raw) && claim.node->reactsToTouch()) reached.push_back(claim.node);
  return reached;
}

std::vector<Node*> Touches::claimed() const {
  std::vector<Node*> nodes;
  for (const Claim& claim : claims_)
    if (claim.node) nodes.push_back(claim.node);
  return nodes;
}

}  // namespace platform
