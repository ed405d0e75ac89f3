#pragma once
#include <functional>

#include "app/Base/BaseSprite.h"
#include "platform/widgets/Button.h"

namespace app {

/// What the rows of daily and main tasks share: text, progress and the claim. The task must have a row in the
/// sheet.
class TaskBar : public BaseSprite {
 public:
  int taskid() const { return taskid_; }
  Button& finishBtn();
  /// Sends the claim and tells the owner.
  void onFinishedBtn();
  /// Keeps the row as it is, whatever happens to its task.
  void hold() { following_.stop(); }

 protected:
  TaskBar(std::string_view layout, std::string_view base, int taskid, std::function<void()> claimed);

  Layout& view() { return view_; }

 private:
  int taskid_;
  std::function<void()> claimed_;
  Layout& view_;
  Running following_;
};

}  // namespace app
