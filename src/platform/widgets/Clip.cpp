/*
 * Draws the children into a mask, which the stencil, drawn last, then cuts to its inside or
 * outside.
 */
#include "platform/widgets/Clip.h"

#include "platform/render/Canvas.h"

namespace platform {

Clip::Clip(NodePtr<> stencil, Keep keep) : stencil_(std::move(stencil)), keep_(keep) {}

void Clip::drawChildren(Canvas& canvas) {
  canvas.beginMask();
  Node::drawChildren(canvas);
  canvas.endMask(keep_ == Outside, [&] { stencil_->drawTree(canvas); });
}

}  // namespace platform
