#pragma once
#include "platform/scene/Node.h"

namespace platform {

/// The black sheet over a scene while it fades out or in. It keeps touches and keys from the scene.
class Curtain : public Node {
 public:
  /// Closes over the running scene, replaces it by `next`, and opens over that: each half takes `seconds`.
  /// It goes with its scene, so another change of the scene drops `next`.
  static void changeScene(NodePtr<Scene> next, double seconds);

  explicit Curtain(int opacity);

  void draw(Canvas& canvas) override;

 private:
  void onEnter() override;
  void openOnNext(double seconds);

  NodePtr<Scene> next_;
};

}  // namespace platform
