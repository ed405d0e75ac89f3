#pragma once
#include <memory>
#include <string_view>

#include "platform/scene/Node.h"

namespace platform {

/// Particles as a file describes them. A missing file gives none, and is no error.
class Particles : public Node {
 public:
  explicit Particles(std::string_view file);
  ~Particles() override;

  bool empty() const;
  /// Particles that fly stay where they are when the source moves on.
  void follow(class Skeletal& figure, std::string_view bone);

  void draw(Canvas&) override;

 private:
  struct Swarm;
  std::unique_ptr<Swarm> swarm_;
};

}  // namespace platform
