/*
 * Keeps a numbered holder for each play or request that claims the hero, and derives his state
 * from those that remain. Holds and requests alike enter through `add`, whose token calls
 * `release` when it ends. Each change that may free him goes through `wake`, which resumes the
 * tasks from `free` and `settled`.
 */
#include "app/Battle/Shared/InputState.h"

#include <algorithm>
#include <ranges>

#include "app/ext/Command.h"
#include "platform/base/Concat.h"

namespace app {
namespace {

constexpr double kLongestReply = 10;

Input stateDuring(Awaited request) {
  return request == Awaited::Action || request == Awaited::FollowUp ? Input::Battle : Input::Wait;
}

}  // namespace

std::string_view nameOf(Input state) {
  // Indexed by the enum's value, so the names must keep the order of `Input`.
  constexpr std::string_view kNames[] = {"idle", "wait", "battle", "monsterStep", "skSeTag", "skSeTagToGrid"};
  return kNames[size_t(state)];
}

Input InputState::heroCurSate() const {
  for (const auto& [id, holder] : holders_ | std::views::reverse)
    if (holder.blocks()) return holder.kind;
  return choice;
}

bool InputState::isBlocked() const {
  return std::ranges::any_of(holders_ | std::views::values, &Holder::blocks);
}

bool InputState::isExpecting() const {
  return std::ranges::any_of(holders_ | std::views::values, [](const Holder& holder) {
    return !holder.gaveUp && holder.kind == Input::Idle;
  });
}

bool InputState::isAwaited(Awaited request) const {
  return std::ranges::any_of(holders_ | std::views::values, [=](const Holder& holder) {
    return !holder.gaveUp && holder.request == request;
  });
}

bool InputState::hasGivenUp() const {
  return !isBlocked() && std::ranges::any_of(holders_ | std::views::values, [](const Holder& holder) {
    return holder.gaveUp && holder.request != Awaited::Exit;
  });
}

Subscription InputState::hold(Input kind, Where where) {
  return add({kind, where});
}

Subscription InputState::holdForReply(Input kind, Where where) {
  return add({kind, where, /*awaitsReply=*/true});
}

Subscription InputState::add(Holder holder) {
  const int id = ++lastId_;
  // The holder is stored before its timer starts, because `giveUp` finds it by id. Rising ids keep
  // the map sorted by age.
  Holder& added = holders_.emplace(id, std::move(holder)).first->second;
  if (added.awaitsReply)
    added.patience = run(sequence(realDelay(kLongestReply), call([=, this] { giveUp(id); })));
  return Subscription([input = Handle<InputState>(*this), id] {
    if (input) input->release(id);
  });
}

void InputState::giveUp(int id) {
  // The holder stays in the map, only marked, until its token ends. `at` finds it because
  // `release` and `forgetRequests` stop the timer before they drop a holder.
  holders_.at(id).gaveUp = true;
  command.noteChange();  // what stood still for the reply is drawn again
  wake();
}

void InputState::release(int id) {
  const auto ended = holders_.extract(id);
  if (!ended) return;
  ended.mapped().patience.stop();
  wake();
}

void InputState::await(Awaited request, Where where) {
  awaited_[request] = add({stateDuring(request), where, /*awaitsReply=*/true, request});
}

Subscription InputState::answered(Awaited request, Where where) {
  // Erasing ends the request's hold before the new one begins. Nobody slips through the gap, as
  // `wake` checks again only later. A reply after `giveUp` still finds its entry and blocks the
  // hero for its play.
  return awaited_.erase(request) ? hold(stateDuring(request), where) : Subscription();
}

void InputState::forgetRequests() {
  awaited_.clear();
  // The room's parts still keep their tokens, and end them in vain.
  for (auto& [id, holder] : holders_) holder.patience.stop();
  std::erase_if(holders_, [](const auto& entry) { return entry.second.awaitsReply; });
  wake();
}

Task InputState::free() {
  return isBlocked() ? free_.wait() : Task();
}

Task InputState::settled() {
  return isExpecting() ? settled_.wait() : Task();
}

/// Not in the same call: whoever ends a hold may hand the turn to the next one, or find the hero dead.
void InputState::wake() {
  if (free_.empty() && settled_.empty()) return;
  after(0, [this] {
    // Checked anew at this point: a hold begun since `wake` was called keeps the waiters waiting.
    if (!isBlocked()) free_.wakeAll();
    if (!isExpecting()) settled_.wakeAll();
  });
}

std::string InputState::history() const {
  std::string lines;
  for (const auto& [id, holder] : holders_)
    lines += concat("\n  ", nameOf(holder.kind), " at ", holder.where.file_name(), ":", holder.where.line(),
                    holder.gaveUp ? ", without a reply" : "");
  return lines;
}

}  // namespace app
