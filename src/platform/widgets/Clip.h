#pragma once
#include "platform/scene/Node.h"

namespace platform {

/// Shows its children only where a stencil is drawn, or only where it is not. Every pixel of the
/// stencil with an opacity above 0 belongs to it. Clips may stand in one another and in scroll views.
class Clip : public Node {
 public:
  enum Keep { Inside, Outside };

  /// The stencil is any node: a picture, a shape, a number. It stands in the clip's coordinates.
  explicit Clip(NodePtr<> stencil, Keep keep = Inside);
  Node& stencil() { return *stencil_; }

  void drawChildren(Canvas&) override;

 private:
  NodePtr<> stencil_;
  Keep keep_;
};

}  // namespace platform
