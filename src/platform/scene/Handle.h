#pragma once
#include <concepts>
#include <memory>

namespace platform {

class Node;

class HandleBase {
 protected:
  HandleBase() = default;
  explicit HandleBase(Node& node);
  Node* node() const { return link_ ? *link_ : nullptr; }
  /// Throws when the node is gone.
  void checkNode() const;

 private:
  std::shared_ptr<Node*> link_;
};

/// A weak reference to a node that goes empty when the node is removed. Dereferencing an empty one throws,
/// which ends the current callback.
///
/// `T` may also be an interface that the node implements: a dialog keeps its opener as a
/// `Handle<SettingOwner>`.
template <class T>
class Handle : HandleBase {
 public:
  Handle() = default;
  template <class Kind>
    requires std::convertible_to<Kind*, T*>
  Handle(Kind& node)  // NOLINT: implicit on purpose
      : HandleBase(node), target_(&node) {}

  T* get() const { return node() ? target_ : nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    checkNode();
    return *target_;
  }
  explicit operator bool() const { return node() != nullptr; }
  void reset() { *this = Handle(); }
  /// Removes the node, if it is still there, and goes empty.
  void remove() {
    if (T* it = get()) it->remove();
    reset();
  }

 private:
  T* target_ = nullptr;
};

}  // namespace platform
