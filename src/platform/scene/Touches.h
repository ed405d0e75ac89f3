#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "platform/scene/Touch.h"

namespace platform {

class Node;

/// Gives the touch to `list`, which starts to drag. It is cancelled for every node inside the list, and for
/// the lists and clicks around it.
void takeOverTouch(Node& list);

/// Everything that a node does with touches.
struct NodeTouch {
  std::function<void()> click;
  std::function<void()> tap;
  std::optional<TouchHandler> raw;
  std::optional<bool> swallows;  ///< overrides the default of its handlers
  int rawVersion = 0;            ///< a replaced handler gets no more events of the current touch
};

/// Dispatches touches to nodes: one finger at a time, the topmost node first.
class Touches {
 public:
  void down(Node& scene, Vec2 point, double now);
  void move(Vec2 point);
  void up(Vec2 point, double now);
  void cancel();

  /// The node went out of the scene.
  void leave(Node& node);
  void takeOver(Node& list);

  /// The nodes that claimed the finger that is down, the topmost first.
  std::vector<Node*> claimed() const;
  /// The node whose click or tap is being answered, or null.
  Node* answering() const { return answering_; }
  /// The nodes that a finger on a point would reach, the topmost first. No handler is called.
  static std::vector<Node*> reachedAt(Node& scene, Vec2 point);

 private:
  struct Claim {
    Node* node;  ///< nothing once the finger was taken from it
    bool click;
    bool tap;
    bool raw;
    int rawVersion;
    bool takes;  ///< false: the finger only passes the node
    bool swallows;
    bool pressed;
  };
  enum class Part { Moved, Ended, Cancelled };

  /// How a node responds to a new touch; nothing if a node above blocks it.
  std::optional<Claim> claimOf(Node& node) const;
  void grant(const Claim& claim);
  void ask(Node& node);
  void press(Claim& claim, bool down);
  void tell(const Claim& claim, Part part);
  void finish(Claim& claim, double held);
  void cancel(Claim& claim);

  std::vector<Claim> claims_;
  Touch touch_;
  double since_ = 0;
  Node* answering_ = nullptr;
  Node* keeper_ = nullptr;  ///< swallowed the touch while it came down
  bool isDown_ = false;
};

}  // namespace platform
