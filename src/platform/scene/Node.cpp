/*
 * Builds the scene graph: ownership runs down through `children_`, while `parent_` and handles
 * only point. A node that joins a running parent enters, top down, and one that goes exits, bottom
 * up, before it is cut from its parent. Removal then calls `die`, which ends the node's work at
 * once, and the deleter queues the memory for later. Hooks may change the tree at each of these
 * steps, so the code walks over copied lists and checks the state again after callbacks. Setters
 * report real changes to the stage, and drawing sorts the children when it needs them.
 */
#include "platform/scene/Node.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "platform/base/Guard.h"
#include "platform/render/Canvas.h"
#include "platform/scene/Actions.h"
#include "platform/scene/StageInner.h"
#include "platform/scene/Touches.h"

namespace platform {

// ---- Life

HandleBase::HandleBase(Node& node) {
  // All handles to a node share this one cell, so `die` empties them with a single write. A handle
  // made from a dead node starts out empty.
  if (!node.self_) node.self_ = std::make_shared<Node*>(node.dead_ ? nullptr : &node);
  link_ = node.self_;
}

void HandleBase::checkNode() const {
  if (!node()) throw std::logic_error("the node behind a handle is gone");
}

Node::Node() = default;

Node::~Node() {
  die();
}

/// From now on nothing reaches the node or what is in it, though it stays valid until the frame ends.
void Node::die() {
  // Runs more than once for a node: from `remove`, from the deleter and from the destructor. Only
  // the first call has an effect.
  if (dead_) return;
  dead_ = true;
  // Handles go empty first, so whatever the steps below set off already finds the node gone.
  if (self_) *self_ = nullptr;
  const Tasks::Removal removal;
  if (ownsTasks_) Stage::inner().tasks.endAll(*this);
  // The list is moved out before it is cleared, so a subscription that reaches this node while
  // ending does not meet a half-cleared list.
  std::exchange(held_, {}).clear();
  Stage::inner().actions.stopAll(*this, Actions::Watches::End);
  for (Node* child : children())
    if (child->parent_ == this) child->die();
}

// ---- The tree

void Node::insert(NodePtr<> child, int order) {
  Node& node = *child;
  // An exit hook may adopt a node whose own `onExit` is still due. That exit is finished here, so
  // it comes before a new `onEnter`.
  if (node.leaving_) node.exit();
  node.order_ = order;
  node.parent_ = this;
  // Adding at the end keeps the order unless the last child ranks higher: after a last order of 5,
  // another 5 is fine, but a 3 calls for sorting.
  sorted_ = sorted_ && (children_.empty() || children_.back()->order_ <= order);
  children_.push_back(std::move(child));
  changed();
  if (running_ && !node.running_) node.enter();
}

NodePtr<> Node::leaveParent() {
  if (!parent_) return nullptr;
  auto& siblings = parent_->children_;
  const auto place =
      std::find_if(siblings.begin(), siblings.end(), [this](const auto& it) { return it.get() == this; });
  // Ownership is moved out before the slot is erased; erasing a filled slot would run the deleter
  // and end the node.
  NodePtr<> self = std::move(*place);
  siblings.erase(place);
  parent_ = nullptr;
  changed();
  return self;
}

void Node::remove() {
  if (dead_) return;
  // The running scene has no parent to be cut from, so an empty scene takes its place, and the
  // swap ends this one.
  if (this == Stage::inner().scene.get()) {
    stage.replaceScene<Scene>();
    return;
  }
  exit();
  if (dead_) return;  // an exit hook has removed it already
  // `self` holds the node until the function returns; its deleter then queues the deletion.
  // Without a parent it is null, and whoever owns the node still does.
  const NodePtr<> self = leaveParent();
  die();
}

void Node::removeChildren() {
  for (Node* child : children())
    if (child->parent_ == this) child->remove();
}

NodePtr<> Node::detach() {
  // Exiting pauses the actions, whereas `die` would end them. The result is null if the node had
  // no parent.
  exit();
  return leaveParent();
}

static Vec2 scaleOnScreen(const Node& node) {
  Vec2 scale{1, 1};
  for (const Node* it = &node; it; it = it->parent())
    scale = {scale.x * it->scale().x, scale.y * it->scale().y};
  return scale;
}

void Node::moveInto(Node& parent, int order) {
  if (!parent_) return;
  // Keeps the product of all scales: 0.5 inside a parent at 2 shows as 1, so under a new parent at
  // 0.5 the node's own scale becomes 2. Rotation is not carried over.
  const Vec2 mine = scaleOnScreen(*this), around = scaleOnScreen(parent);
  if (around.x != 0 && around.y != 0) setScale({mine.x / around.x, mine.y / around.y});
  // `position_` is in the old parent's coordinates, so this must happen while `parent_` is still
  // set.
  setPosition(parent.fromScreen(parent_->toScreen(position_)));
  // Between two running parents the node stays running, so neither `onExit` nor `onEnter` is
  // called.
  if (!parent.running_) exit();
  if (NodePtr<> self = leaveParent()) parent.insert(std::move(self), order);  // or a hook has taken it out
}

bool Node::isIn(const Node& other) const {
  const Node* node = this;
  while (node && node != &other) node = node->parent_;
  return node != nullptr;
}

std::vector<Node*> Node::children() const {
  std::vector<Node*> all;
  for (const auto& child : drawnChildren()) all.push_back(child.get());
  return all;
}

const std::vector<NodePtr<>>& Node::drawnChildren() const {
  if (!sorted_) {
    // Nearly in order already, equal ones keep theirs, and nothing is allocated.
    for (size_t i = 1; i < children_.size(); ++i)
      for (size_t k = i; k > 0 && children_[k]->order_ < children_[k - 1]->order_; --k)
        std::swap(children_[k], children_[k - 1]);
    sorted_ = true;
  }
  return children_;
}

/// The hooks may change the tree, so the way through it is fixed first. What left meanwhile is skipped.
static void listTree(Node& node, std::vector<Node*>& all) {
  all.push_back(&node);
  for (const auto& child : node.drawnChildren()) listTree(*child, all);
}

void Node::enter() {
  std::vector<Node*> all;
  listTree(*this, all);
  for (Node* node : all) {
    // Parents are listed before their children, so a parent's flag is settled by now. A node that
    // an earlier hook took out, or whose parent it took out, is skipped.
    const bool belongs = node->parent_ ? node->parent_->running_ : node == Stage::inner().scene.get();
    if (node->running_ || node->dead_ || !belongs) continue;
    node->running_ = true;
    ++Stage::inner().nodesEntered;
    Stage::inner().actions.resume(*node);
    guarded([node] { node->onEnter(); });
  }
}

void Node::exit() {
  // `leaving_` counts too: a hook may remove a node that is marked as out but has not had its own
  // `onExit` yet.
  if (!running_ && !leaving_) return;
  const Tasks::Removal removal;
  std::vector<Node*> all;
  listTree(*this, all);
  // First all are out: what a hook adds to one of them must not enter any more.
  for (Node* node : all) {
    node->leaving_ |= node->running_;
    node->running_ = false;
  }
  // Backwards through the list, so children get `onExit` before their parents.
  for (size_t i = all.size(); i-- > 0;) {
    Node* node = all[i];
    if (!std::exchange(node->leaving_, false)) continue;  // the hook of another node took it out already
    Stage::inner().actions.pause(*node);
    Stage::inner().touches.leave(*node);
    if (hasKeyboard(*node)) Stage::inner().loseKeyboard();
    guarded([node] { node->onExit(); });
  }
}

// ---- Place and look

void Node::changed() {
  Stage::inner().changed = true;
}

template <class T, class U>
static bool update(T& value, const U& next) {
  // An equal value reports no change, so setting the same look again asks for no redraw.
  if (value == next) return false;
  value = next;
  return true;
}

Node& Node::setPosition(Vec2 position) {
  if (update(position_, position)) changed();
  return *this;
}
Node& Node::setAnchor(Vec2 anchor) {
  if (update(anchor_, anchor)) changed();
  return *this;
}
Node& Node::setSize(Vec2 size) {
  if (update(size_, size)) changed();
  return *this;
}
Node& Node::setScale(Vec2 scale) {
  if (update(scale_, scale)) changed();
  return *this;
}
Node& Node::fitWidth(double width) {
  // Sets both axes alike: a size of 200 fitted to 50 gives a scale of 0.25. Without a width there
  // is nothing to divide by, and the scale stays.
  return size_.x > 0 ? setScale(width / size_.x) : *this;
}
Node& Node::setRotation(double degrees) {
  if (update(rotation_, degrees)) changed();
  return *this;
}
Node& Node::setVisible(bool visible) {
  if (update(visible_, visible)) changed();
  return *this;
}
Node& Node::setOpacity(int opacity) {
  // Clamped before it is stored in eight bits, where 256 would wrap round to 0.
  if (update(opacity_, std::clamp(opacity, 0, 255))) changed();
  return *this;
}
Node& Node::setTint(Color tint) {
  if (update(tint_, tint)) changed();
  return *this;
}
Node& Node::setOrder(int order) {
  if (!update(order_, order)) return *this;
  // Only marks the siblings; they are sorted when `drawnChildren` is next asked for.
  if (parent_) parent_->sorted_ = false;
  changed();
  return *this;
}
Node& Node::setName(std::string name) {
  name_ = std::move(name);
  return *this;
}
Node& Node::setTag(int tag) {
  tag_ = tag;
  return *this;
}

// ---- Coordinates

Transform Node::placement() const {
  Transform to = Transform::placing({}, rotation_, scale_);
  // Shifts the turned and scaled box so that its anchor lands on `position_`. A box of 100 by 40
  // at scale 2, anchored at its centre, has its hook at (100, 40); at position (300, 200) its
  // corner goes to (200, 160).
  const Vec2 hook = to({anchor_.x * size_.x, anchor_.y * size_.y});
  to.tx = position_.x - hook.x;
  to.ty = position_.y - hook.y;
  return to;
}

static Transform toScreenOf(const Node& node) {
  Transform to = node.placement();
  // Each parent is multiplied on the left, so a point passes through the innermost placement
  // first.
  for (const Node* parent = node.parent(); parent; parent = parent->parent()) to = parent->placement() * to;
  return to;
}

Vec2 Node::toScreen(Vec2 inside) const {
  return toScreenOf(*this)(inside);
}
Vec2 Node::fromScreen(Vec2 onScreen) const {
  return toScreenOf(*this).inverse()(onScreen);
}
Rect Node::screenBox() const {
  return toScreenOf(*this).boxAround({{}, size_});
}
Rect Node::box() const {
  return placement().boxAround({{}, size_});
}
Vec2 Node::placeOf(const Node& other, Vec2 part) const {
  return fromScreen(other.toScreen({other.size_.x * part.x, other.size_.y * part.y}));
}

Node& Node::dock(Vec2 part) {
  // Reads the size as it is now; a parent resized later does not move the node. In 720 by 1600,
  // `{0, 1}` gives the position (0, 1600).
  const Vec2 room = parent_ ? parent_->size_ : stage.size();
  return setAnchor(part).setPosition({room.x * part.x, room.y * part.y});
}

// ---- Later

Running Node::run(Action action) {
  return Stage::inner().actions.run(*this, std::move(action));
}
Running Node::after(double seconds, std::function<void()> callback) {
  // The wait is itself an action, so it pauses with the node and `stopActions` cancels it.
  return run(sequence(delay(seconds), call(std::move(callback))));
}
Running Node::every(double seconds, std::function<void()> tick) {
  return run(ticker(seconds, std::move(tick)));
}
Running Node::everyFrame(std::function<void(double)> tick) {
  return run(eachFrame(std::move(tick)));
}
void Node::stopActions() {
  // Watches outlive this call; `die` passes `End` instead.
  Stage::inner().actions.stopAll(*this, Actions::Watches::Stay);
}
Running Node::watch(std::function<void()> look) {
  return Stage::inner().actions.watch(*this, std::move(look));
}

void Node::hold(Subscription subscription) {
  // A dead node has already emptied its list, so a late subscription is not stored.
  if (!dead_) held_.push_back(std::move(subscription));
}

// ---- Touch

NodeTouch& Node::makeTouch() {
  if (!touch_) touch_ = std::make_unique<NodeTouch>();
  return *touch_;
}

Node& Node::onClick(std::function<void()> click) {
  makeTouch().click = std::move(click);
  return *this;
}
Node& Node::onTap(std::function<void()> tap) {
  makeTouch().tap = std::move(tap);
  return *this;
}
Node& Node::onTouch(TouchHandler handler) {
  makeTouch().raw = std::move(handler);
  ++makeTouch().rawVersion;
  return *this;
}
Node& Node::setSwallowsTouches(bool swallows) {
  makeTouch().swallows = swallows;
  return *this;
}
Node& Node::setTouchable(bool touchable) {
  touchable_ = touchable;
  return *this;
}

bool Node::contains(Vec2 inside) const {
  return Rect{{}, size_}.contains(inside);
}

// ---- Drawing

void Node::drawTree(Canvas& canvas) {
  // Opacity is passed down, so at 0 the whole subtree can be skipped.
  if (!visible_ || opacity_ == 0) return;
  canvas.push(placement(), {tint_.r, tint_.g, tint_.b, opacity_});
  draw(canvas);
  drawChildren(canvas);
  canvas.pop();
}

void Node::drawChildren(Canvas& canvas) {
  for (const auto& child : drawnChildren()) child->drawTree(canvas);
}

}  // namespace platform
