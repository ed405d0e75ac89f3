#pragma once
#include "app/Battle/Shared/RunPart.h"

namespace app {

/// The music of a run and its double speed. The speed is normal again when the run is left.
class RunPace : public RunPart {
 public:
  explicit RunPace(RunParts& run);

  /// Plays the music of the run's gate, looping.
  void ResumeMusic();
  /// Plays the track that was drawn when the screen was built, which lasts until the next room.
  void playOpeningTrack();
  /// With true, applies the speed that the player chose; with false, plays at normal speed for now.
  void ResetTimeScale(bool bScale);

  bool bDouble() const { return bDouble_; }

 private:
  void onDoubleBtn();
  void onCleanup() override;

  int curMusicID_;
  bool bDouble_ = false;
  Handle<Node> doubleDisplay_;
};

}  // namespace app
