/*
 * Parks a parentless node in `idle`; showing it passes that ownership on to the parent's list of
 * children.
 */
#include "platform/scene/Kept.h"

namespace platform {

// `node` is declared before `idle`, so the reference is bound before `it` is moved from.
NodeHome::NodeHome(NodePtr<> it) : node(*it), idle(std::move(it)) {
  node.home_ = this;
}

NodeHome::~NodeHome() {
  node.home_ = nullptr;
  node.remove();
}

KeptBase::KeptBase(NodePtr<> node) : home_(std::make_unique<NodeHome>(std::move(node))) {}

Node* KeptBase::node() const {
  return home_ ? &home_->node : nullptr;
}

void KeptBase::showIn(Node& parent, int order) {
  if (home_->node.parent()) home_->node.remove();
  parent.adopt(std::move(home_->idle), order);
}

}  // namespace platform
