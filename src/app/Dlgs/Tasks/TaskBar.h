#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Tasks.h"
#include "platform/widgets/Button.h"

namespace app {

/// What the rows of daily and main tasks share: text, progress and the claim. The task must have a row in the
/// sheet. A bar never changes; its list is built anew.
class TaskBar : public BaseSprite {
 public:
  const TaskInfo& taskInfo() const { return taskInfo_; }
  Button& finishBtn();
  /// Sends the claim.
  void onFinishedBtn();

 protected:
  TaskBar(std::string_view layout, std::string_view base, const TaskInfo& task);

  Layout& view() { return view_; }

 private:
  TaskInfo taskInfo_;
  Layout& view_;
};

}  // namespace app
