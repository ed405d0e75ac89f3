#pragma once
#include <memory>

namespace platform {

class Node;

class HandleBase {
 protected:
  HandleBase() = default;
  explicit HandleBase(Node& node);
  Node* node() const { return link_ ? *link_ : nullptr; }
  Node& existing() const;

 private:
  std::shared_ptr<Node*> link_;
};

/// Talks to a node without owning it, and goes empty when the node is removed. To talk to an empty one is an
/// error of the callback that does it: it ends there, and the game goes on.
template <class T>
class Handle : HandleBase {
 public:
  Handle() = default;
  Handle(T& node) : HandleBase(node) {}  // NOLINT: a node is all that a handle needs

  T* get() const { return static_cast<T*>(node()); }
  T* operator->() const { return &**this; }
  T& operator*() const { return static_cast<T&>(existing()); }
  explicit operator bool() const { return node() != nullptr; }
  void reset() { *this = Handle(); }
  /// Removes the node, if it is still there, and goes empty.
  void remove() {
    if (T* it = get()) it->remove();
    reset();
  }
};

}  // namespace platform
