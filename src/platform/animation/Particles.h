#pragma once
#include <memory>
#include <string_view>

#include "platform/scene/Node.h"

namespace platform {

class Skeletal;

/// Particles as a file describes them; docs/animations.md lists its fields. A missing file gives none and
/// is reported as a fault.
class Particles : public Node {
 public:
  explicit Particles(std::string_view file);
  ~Particles() override;

  bool empty() const { return !emitter_; }
  /// Lets the source follow a bone of the figure that this node was added to. Particles already emitted are
  /// not affected. Without that bone the source stays.
  void follow(Skeletal& figure, std::string_view bone);

  void draw(Canvas&) override;

 private:
  struct Emitter;
  std::unique_ptr<Emitter> emitter_;
};

}  // namespace platform
