#include "app/Battle/Shared/InputState.h"

#include <stdexcept>

#include "platform/base/Concat.h"
#include "platform/time/Task.h"

namespace app {
namespace {

constexpr int kHangSeconds = 10;
constexpr size_t kRememberedChanges = 8;

}  // namespace

std::string_view nameOf(Input state) {
  constexpr std::string_view kNames[] = {"idle", "wait", "battle", "monsterStep", "skSeTag", "skSeTagToGrid"};
  return kNames[size_t(state)];
}

InputState::InputState(std::function<bool()> mayStayBlocked) : mayStayBlocked_(std::move(mayStayBlocked)) {
  setName("input");
  every(1, [this] { watch(); });
}

void InputState::set(Input state, Where where) {
  state_ = state;
  ++changeCount_;
  stalledSeconds_ = 0;
  lastChanges_.push_back({state, where});
  if (lastChanges_.size() > kRememberedChanges) lastChanges_.pop_front();
  if (state == Input::Idle && onIdle) onIdle();
}

InputState::Wait InputState::beginWait(Where where) {
  const Input before = state_;
  set(Input::Wait, where);
  return Wait(*this, before);
}

void InputState::Wait::end(Where where) const {
  if (input_ && input_->changeCount_ == change_)
    input_->set(before_ == Input::Wait ? Input::Idle : before_, where);
}

void InputState::watch() {
  const bool tasksWentOn = std::exchange(taskSteps_, taskSteps()) != taskSteps();
  if (!isBlocked() || tasksWentOn || mayStayBlocked_())
    stalledSeconds_ = 0;
  else if (++stalledSeconds_ == kHangSeconds)
    reportHang();
}

void InputState::reportHang() const {
  std::string report = concat("the input has been blocked for ", kHangSeconds, " s; its last changes:");
  for (const auto& [state, where] : lastChanges_)
    report += concat("\n  ", nameOf(state), " at ", where.file_name(), ":", where.line());
  report += "\ntasks wait at:";
  for (const std::string& place : openTasks()) report += concat("\n  ", place);
  throw std::logic_error(report);
}

}  // namespace app
