#pragma once
#include "app/Battle/Shared/RunPart.h"

namespace app {

struct DigResult;

/// Plays the server's answer to a tap on a cell, by what the tap met.
class TapResults : public RunPart {
 public:
  explicit TapResults(RunParts& run);

 private:
  /// The answer to a tap on a wall or an object.
  void onCmdFix(const DigResult& reply);
  void refuseExit();
  void wallDug(int grid);
  void clearObject(int grid);
};

}  // namespace app
