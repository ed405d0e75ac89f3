#pragma once
#include "app/Base/Screen.h"
#include "app/Common/Constants/RequestKinds.h"

namespace platform {
class Button;
class Text;
}  // namespace platform

namespace app {

struct EnterMapReply;

/// Starts runs for the screen that it is added to: it enters the run that the server grants, or tells the
/// player why there is none.
///
///   auto& runStart = add<RunStart>(RunMode::Daily);
///   view.button("kaishi").onClick([&runStart] { runStart.request(kDailyChallengeMapId); });
class RunStart : public Screen<Node> {
 public:
  explicit RunStart(RunMode mode);

  /// For a screen that shows the stamina: the screen is shielded until the answer, and the stamina that was
  /// spent flies to the button before the run begins. The other screens stay live.
  RunStart& payFrom(Text& stamina, Button& start);
  void request(int target);

  /// For a listener that comes after the start screens: enters a granted run that none of them has taken.
  static void enterUnlessTaken(const EnterMapReply& reply);

 private:
  void onReply(const EnterMapReply& reply);

  RunMode mode_;
  Handle<Text> stamina_;
  Handle<Button> start_;
  int unanswered_ = 0;
};

}  // namespace app
