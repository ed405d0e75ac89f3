#pragma once
#include "platform/scene/Node.h"

namespace platform {

/// Owns a kept node while it has no parent.
struct NodeHome {
  explicit NodeHome(NodePtr<> it);
  ~NodeHome();

  Node& node;
  NodePtr<> idle;
};

class KeptBase {
 protected:
  KeptBase() = default;
  explicit KeptBase(NodePtr<> node);
  Node* node() const;
  void showIn(Node& parent, int order);

 private:
  std::unique_ptr<NodeHome> home_;
};

/// Keeps a node for as long as the keeper lives, whether it is shown or not: a panel of details that moves
/// from place to place, a figure that leaves the board. Whoever removes it, or what it stands in, only sends
/// it back.
template <class T = Node>
class Kept : KeptBase {
 public:
  Kept() = default;  ///< nothing yet
  explicit Kept(NodePtr<T> node) : KeptBase(std::move(node)) {}

  T* get() const { return static_cast<T*>(node()); }
  T* operator->() const { return get(); }
  T& operator*() const { return *get(); }
  explicit operator bool() const { return node() != nullptr; }

  /// Takes it from where it was. `remove` hides it again.
  T& showIn(Node& parent, int order = 0) {
    KeptBase::showIn(parent, order);
    return **this;
  }
};

}  // namespace platform
