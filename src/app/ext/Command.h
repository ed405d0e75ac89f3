#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "app/app.h"
#include "platform/base/Subscription.h"
#include "platform/net/Codec.h"

namespace app {

/// The event bus that dispatches server messages to their listeners.
///
/// Listeners of a lower priority hear a message first, those of an equal one in the order in which they were
/// added. The player's data listen with 1 since the start, so they are ahead of every screen.
class Command {
 public:
  /// The listener ends with what this returns.
  template <class Message>
  Subscription add(std::function<void(const Message&)> callback, int priority = 1) {
    return add(Message::id, priority, &Command::read<Message>,
               [callback = std::move(callback)](const void* message) {
                 callback(*static_cast<const Message*>(message));
               });
  }

  /// Tells every listener of the message before it returns.
  template <class Message>
  void response(const Message& message) {
    tell(Message::id, &message);
  }

  /// The same for a message that came over the wire. It is decoded once, so all listeners share its records.
  /// False when nobody has ever listened to such messages.
  bool receive(int id, std::string_view payload);
  /// The messages that somebody listens to just now.
  std::vector<int> heardIds() const;

 private:
  using Callback = std::function<void(const void*)>;
  using Reader = void (*)(Command& command, std::string_view payload);
  struct Listener;
  struct Channel {
    Reader read = nullptr;
    std::vector<std::shared_ptr<Listener>> listeners;
  };

  template <class Message>
  static void read(Command& command, std::string_view payload) {
    command.response(Codec<Message>::read(payload));
  }

  Subscription add(int id, int priority, Reader read, Callback callback);
  void tell(int id, const void* message);

  std::map<int, Channel> channels_;
};

extern Command command;

}  // namespace app
