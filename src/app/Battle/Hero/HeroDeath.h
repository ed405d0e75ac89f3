#pragma once
#include <cstdint>
#include <optional>

#include "app/Battle/Shared/RunPart.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace app {

/// The hero's death, and what he is offered then: a revive, or the end of the run.
class HeroDeath : public RunPart {
 public:
  explicit HeroDeath(RunParts& run);

  /// The death check, whatever the name says: true while he has no hit points. The first such check starts
  /// the death sequence.
  bool createFuhuoDlg();
  /// The hero whose death the server last announced. Nothing reads it: the check goes by his hit points.
  std::optional<uint32_t> heroDeadId() const { return heroDeadId_; }

 private:
  Task die();
  void revive();

  /// From the start of the sequence until a revive, or until the player accepts the end.
  bool dying_ = false;
  Subscription hold_;  ///< of the input
  std::optional<uint32_t> heroDeadId_;
  DlgSlot offer_{*this};  ///< a slot of its own, so that no other dialog of the run can replace it
};

}  // namespace app
