/*
 * Connects the client with its host application in both directions. Calls and questions go
 * straight to the connected answer function on the calling thread. Reports are put in a mailbox
 * instead, and a repeating timer hands them to the handlers registered by name. The answer is
 * guarded by a mutex, while the handlers belong to the client's thread.
 */
#include "platform/host/Host.h"

#include <map>
#include <mutex>
#include <utility>

#include "platform/base/Guard.h"
#include "platform/base/Log.h"
#include "platform/base/Mailbox.h"
#include "platform/base/Timers.h"

namespace platform {

Host host;

using Handler = std::function<void(const std::string&)>;

struct Report {
  std::string callback;
  std::string text;
};

struct Host::Inner {
  // What the host's own threads touch, too.
  std::mutex mutex;  ///< guards the answer
  Answer answer;
  Mailbox<Report> reports;

  // What only the client's thread touches.
  std::map<std::string, std::shared_ptr<Handler>, std::less<>> handlers;
  Subscription everyFrame;

  // Returns a copy, so the answer runs without the lock and survives a `connect` that replaces it
  // meanwhile.
  Answer currentAnswer() {
    const std::lock_guard lock(mutex);
    return answer;
  }

  void deliver() {
    for (const auto& [callback, text] : reports.takeAll()) {
      // Looked up for each report, so a handler that an earlier one added or removed already
      // counts.
      const auto found = handlers.find(callback);
      if (found == handlers.end()) {
        print("The host reports " + callback + ", which nobody waits for.");
        continue;
      }
      const auto handler = found->second;  // it may end itself while it runs
      guarded([&] { (*handler)(text); });
    }
  }
};

Host::Host() : inner_(std::make_shared<Inner>()) {}
Host::~Host() = default;

bool Host::present() const {
  return inner_->currentAnswer() != nullptr;
}

void Host::call(std::string_view method, Arguments arguments) {
  if (const Answer answer = inner_->currentAnswer()) answer(method, arguments, Result::Nothing);
}

int Host::ask(std::string_view method, Arguments arguments) {
  const Answer answer = inner_->currentAnswer();
  return answer ? answer(method, arguments, Result::Number) : 0;
}

Subscription Host::on(std::string_view callback, Handler handler) {
  // Started by the first registration; earlier reports wait in the mailbox. The timer gets a plain
  // pointer, because a shared one would make `Inner` keep itself alive through its own
  // subscription.
  if (!inner_->everyFrame) inner_->everyFrame = timers.every(0, [inner = inner_.get()] { inner->deliver(); });
  const auto kept = std::make_shared<Handler>(std::move(handler));
  inner_->handlers[std::string(callback)] = kept;
  return Subscription([weak = std::weak_ptr(inner_), name = std::string(callback), kept] {
    const auto inner = weak.lock();
    if (!inner) return;
    const auto current = inner->handlers.find(name);
    // Erases only its own handler: ending the subscription of a replaced one leaves the newer in
    // place.
    if (current != inner->handlers.end() && current->second == kept) inner->handlers.erase(current);
  });
}

void Host::connect(Answer answer) {
  const std::lock_guard lock(inner_->mutex);
  inner_->answer = std::move(answer);
}

void Host::report(std::string callback, std::string text) {
  inner_->reports.put({std::move(callback), std::move(text)});
}

}  // namespace platform
