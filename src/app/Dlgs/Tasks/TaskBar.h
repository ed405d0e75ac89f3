#pragma once
#include <functional>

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
  /// Sends the claim and tells the owner.
  void onFinishedBtn();

 protected:
  TaskBar(std::string_view layout, std::string_view base, const TaskInfo& task,
          std::function<void()> claimed);

  Layout& view() { return view_; }

 private:
  TaskInfo taskInfo_;
  std::function<void()> claimed_;
  Layout& view_;
};

}  // namespace app
