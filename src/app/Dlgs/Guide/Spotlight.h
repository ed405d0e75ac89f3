#pragma once
#include <string_view>

#include "app/Base/BaseLayer.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Guide/TutorialSteps.h"

namespace platform {
class Layout;
}

namespace app::tutorial {

/// Darkens the screen but for a target, points at that, and takes one tap on it; all other touches end here.
/// It follows a target that moves, and removes itself if the target goes before the tap.
class Spotlight : public BaseLayer {
 public:
  Spotlight(const Stage& stage, std::string_view caption, const Target& target, std::function<void()> tapped);

 private:
  void addCommand() override;
  void onCleanup() override;
  void follow();
  void cover(Rect box);
  void placeCaption(double bottom, double top);

  Stage stage_;
  Target target_;
  Node* hole_;
  Layout* dark_;
  Node* catcher_;
  Node* finger_;
  double captionHome_ = 0;
  std::optional<Rect> covered_;
  Running following_;
};

}  // namespace app::tutorial
