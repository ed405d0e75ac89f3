#pragma once
#include "app/Base/Screen.h"

namespace platform {
class Button;
class Text;
}  // namespace platform

namespace app {

struct EnterMapReply;

/// The kinds of run, and what each takes as its target.
enum class RunMode {
  FirstHero = 0,  ///< the tutorial gate
  Training = 2,   ///< the map of a lesson
  Gate = 3,       ///< a gate of a chapter
  Daily = 4,      ///< `kDailyChallengeMapId`
  Temple = 5,     ///< `kTempleMapId`
  Tower = 6,      ///< a checkpoint, or 0
};

/// Starts runs for the screen that it is added to: it enters the run that the server grants, or tells the
/// player why there is none.
///
///   auto& runStart = add<RunStart>(RunMode::Daily);
///   view.button("kaishi").onClick([&runStart] { runStart.request(kDailyChallengeMapId); });
class RunStart : public Screen<Node> {
 public:
  explicit RunStart(RunMode mode);

  /// For a screen that shows the stamina: the button waits for the answer, and the stamina that was spent
  /// flies to it before the run begins.
  RunStart& payFrom(Text& stamina, Button& start);
  void request(int target);

 private:
  void onReply(const EnterMapReply& reply);
  void onRefusal(const EnterMapReply& reply);

  RunMode mode_;
  Handle<Text> stamina_;
  Handle<Button> start_;
  int unanswered_ = 0;
  bool granted_ = false;
};

}  // namespace app
