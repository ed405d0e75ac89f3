#pragma once
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "platform/base/Color.h"
#include "platform/base/Math.h"
#include "platform/base/Subscription.h"
#include "platform/render/Transform.h"
#include "platform/scene/Action.h"
#include "platform/scene/Handle.h"

namespace platform {

class Canvas;
struct NodeTouch;
struct RunningAction;
struct Touch;
struct TouchHandler;

/// Defers a node's destruction to the end of the frame. So a node may be removed from
/// inside its own callback, and the lines after it still run on a valid object.
struct DeferredDelete {
  void operator()(Node* node) const;
};

/// Owns a node that has no parent yet, or no parent any more.
template <class T = Node>
using NodePtr = std::unique_ptr<T, DeferredDelete>;

template <class T, class... Args>
NodePtr<T> make(Args&&... args) {
  return NodePtr<T>(new T(std::forward<Args>(args)...));
}

/// A node of the scene graph: it has a place in its parent, children drawn over it, and
/// scheduled work. What belongs to a node ends with it: actions, timers, listeners, touch handlers.
///
/// A child's position counts from the lower-left corner of its parent's content box.
class Node {
 public:
  Node();
  Node(const Node&) = delete;
  Node& operator=(const Node&) = delete;
  virtual ~Node();

  // ---- The tree. A node belongs to its parent; any other reference to it is a `Handle`.

  /// Builds a child in place: `add<Image>("ui/kuang.png")`.
  template <class T, class... Args>
  T& add(Args&&... args) {
    auto child = make<T>(std::forward<Args>(args)...);
    const int order = static_cast<const Node&>(*child).order_;  // its constructor may have chosen one
    return adopt(std::move(child), order);
  }
  template <class T>
  T& adopt(NodePtr<T> child, int order = 0) {
    T& node = *child;
    insert(std::move(child), order);
    return node;
  }
  /// Takes the node out of the scene for good. Handles to it are empty from now on.
  void remove();
  void removeChildren();
  /// Takes the node out without destroying it: its actions and handlers pause until it is adopted again.
  [[nodiscard]] NodePtr<> detach();
  /// Gives a living node another parent. It keeps its place and its size on the screen, so that it can move
  /// on from there.
  void moveInto(Node& parent, int order = 0);

  Node* parent() const { return parent_; }
  /// Whether it is the other node or a descendant of it.
  bool isIn(const Node& other) const;
  /// In drawing order: by `order`, then by the order of adding. The list is a copy, so the caller may remove
  /// nodes while iterating.
  std::vector<Node*> children() const;
  /// True while the node is in the running scene.
  bool isRunning() const { return running_; }

  // ---- Place and look. Every setter returns the node, so that they chain.

  Node& setPosition(Vec2 position);
  /// The point of the box that stands at `position`; (0, 0) is its lower-left corner.
  Node& setAnchor(Vec2 anchor);
  Node& setSize(Vec2 size);
  Node& setScale(double scale) { return setScale(Vec2{scale, scale}); }
  Node& setScale(Vec2 scale);         ///< negative mirrors
  Node& fitWidth(double width);       ///< scales the node, as it is now, to a width in its parent
  Node& setRotation(double degrees);  ///< clockwise, about the anchor
  Node& setVisible(bool visible);     ///< a hidden node takes no touches, but its actions go on
  Node& setOpacity(int opacity);      ///< 0 to 255, passed on to all children
  Node& setTint(Color tint);          ///< multiplies the look of the node and of all children
  Node& setOrder(int order);          ///< among its siblings; a higher one is drawn later
  Node& setName(std::string name);
  Node& setTag(int tag);

  Vec2 position() const { return position_; }
  Vec2 anchor() const { return anchor_; }
  Vec2 size() const { return size_; }
  Vec2 scale() const { return scale_; }
  double rotation() const { return rotation_; }
  bool visible() const { return visible_; }
  bool touchable() const { return touchable_; }
  int opacity() const { return opacity_; }
  Color tint() const { return tint_; }
  int order() const { return order_; }
  const std::string& name() const { return name_; }
  int tag() const { return tag_; }

  // ---- Coordinates. "Screen" is the visible area in design units, its origin the lower-left corner.

  Vec2 toScreen(Vec2 inside) const;
  Vec2 fromScreen(Vec2 onScreen) const;
  /// The box around the node on the screen, and in its parent's coordinates.
  Rect screenBox() const;
  Rect box() const;
  /// Where another node lies in this one's coordinates: its centre, or another part of its box. To fly to a
  /// counter: `run(moveTo(0.3, parent()->placeOf(counter)))`.
  Vec2 placeOf(const Node& other, Vec2 part = {0.5, 0.5}) const;
  /// Puts a part of its box on the same part of its parent's, or of the screen if it has no parent yet:
  /// `dock({0, 1})` stands in the upper left corner.
  Node& dock(Vec2 part);
  Node& center() { return dock({0.5, 0.5}); }

  // ---- Actions and timers. They run only while the node is in the running scene, and with the stage's
  // speed.

  /// Runs a timed action; several run side by side. See Action.h for the vocabulary.
  Running run(Action action);
  Running after(double seconds, std::function<void()> call);
  Running every(double seconds, std::function<void()> tick);
  /// Once a frame, with the seconds since the last one.
  Running everyFrame(std::function<void(double)> tick);
  /// Stops all of the above, and the node's tasks that are waiting for `seconds`.
  virtual void stopActions();
  /// Once a frame, too, but no action: it goes on until it is stopped by itself, or the node is removed.
  Running watch(std::function<void()> look);

  /// Ends the subscription when the node is removed for good. It outlasts `detach`.
  void hold(Subscription subscription);

  /// Wraps a callback that may outlive this node: once the node is gone, it does nothing.
  template <class F>
  auto whileAlive(F call) {
    return [self = Handle<Node>(*this), call = std::move(call)](auto&&... args) mutable {
      if (self) call(std::forward<decltype(args)>(args)...);
    };
  }

  // ---- Touch. The topmost node under the finger is asked first.

  /// Pressed and released on the node. Setting a handler again replaces it.
  Node& onClick(std::function<void()> click);
  /// The tap of a list cell: pressed and released on the cell within 0.4 s; a list that takes the drag over
  /// cancels it. A list below still scrolls, but no click or tap below is fired.
  Node& onTap(std::function<void()> tap);
  /// The raw touch, for whoever needs more than the two above.
  Node& onTouch(TouchHandler handler);
  /// Whether nodes below still get a touch that this one took. `onClick` swallows unless told otherwise.
  Node& setSwallowsTouches(bool swallows);
  /// False switches touch off for the node and all that is in it.
  Node& setTouchable(bool touchable);

  /// The node's touch handlers, or null.
  const NodeTouch* touch() const { return touch_.get(); }

  // ---- For the engine's own kinds of node.

  /// What a player reads on the node itself; the driver and the tests ask for it.
  virtual std::string shownText() const { return {}; }
  /// The node that holds the added children: for a list, its content.
  virtual const Node& holder() const { return *this; }

  /// The children in drawing order, without a copy; they must not be added or removed while iterating.
  const std::vector<NodePtr<>>& drawnChildren() const;
  /// Maps the node's coordinates to its parent's.
  Transform placement() const;
  /// Draws the node and its children, placed in the parent's coordinates.
  void drawTree(Canvas&);

  /// Draws the node itself, its box's lower-left corner at the origin; the children are drawn afterwards.
  virtual void draw(Canvas&) {}
  /// Draws the children over the node, in its coordinates. Nodes that clip or recolour them override it.
  virtual void drawChildren(Canvas&);
  /// Whether a point in the node's own coordinates is on it.
  virtual bool contains(Vec2 inside) const;
  /// Whether children can be touched at a point in the node's own coordinates. Clipping nodes override it.
  virtual bool showsChildrenAt(Vec2) const { return true; }

 protected:
  /// The node joined or left the running scene. Leaving also comes when the scene is replaced.
  virtual void onEnter() {}
  virtual void onExit() {}
  /// The pressed state has changed; for the node's look. Only for nodes with a click.
  virtual void onPress(bool /*down*/) {}
  /// A node that returns false still keeps its touches from what lies below, but does nothing with them.
  virtual bool reactsToTouch() const { return true; }
  /// The stage redraws only when something changed; every visible change calls this.
  void changed();

 private:
  friend class Actions;
  friend class HandleBase;
  friend class Stage;
  friend class Tasks;
  friend class Touches;
  friend struct DeferredDelete;

  void insert(NodePtr<> child, int order);
  NodePtr<> leaveParent();
  void enter();
  void exit();
  void die();
  NodeTouch& makeTouch();

  Node* parent_ = nullptr;
  mutable std::vector<NodePtr<>> children_;
  mutable bool sorted_ = true;
  bool running_ = false;
  bool leaving_ = false;  ///< out of the scene, but `onExit` is still to come
  bool dead_ = false;
  bool ownsTasks_ = false;
  bool visible_ = true;
  bool touchable_ = true;
  uint8_t opacity_ = 255;
  Color tint_;
  int order_ = 0;
  int tag_ = -1;
  Vec2 position_;
  Vec2 anchor_;
  Vec2 size_;
  Vec2 scale_{1, 1};
  double rotation_ = 0;
  std::string name_;
  std::shared_ptr<Node*> self_;
  std::unique_ptr<NodeTouch> touch_;
  std::vector<std::shared_ptr<RunningAction>> actions_;
  std::vector<Subscription> held_;
};

/// The root node of what is shown, as large as the screen.
class Scene : public Node {
 public:
  Scene();
};

}  // namespace platform
