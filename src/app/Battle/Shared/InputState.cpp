#include "app/Battle/Shared/InputState.h"

#include "platform/base/Concat.h"

namespace app {
namespace {

constexpr size_t kRememberedChanges = 8;

}  // namespace

std::string_view nameOf(Input state) {
  constexpr std::string_view kNames[] = {"idle", "wait", "battle", "monsterStep", "skSeTag", "skSeTagToGrid"};
  return kNames[size_t(state)];
}

void InputState::set(Input state, Where where) {
  state_ = state;
  ++changeCount_;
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

std::string InputState::history() const {
  std::string lines;
  for (const auto& [state, where] : lastChanges_)
    lines += concat("\n  ", nameOf(state), " at ", where.file_name(), ":", where.line());
  return lines;
}

}  // namespace app
