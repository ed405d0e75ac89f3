#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "app/app.h"
#include "platform/base/Subscription.h"
#include "platform/net/Codec.h"

namespace app {

/// Who hears a message before whom. Those with the same order hear it in the order in which they were added.
enum class ListenOrder {
  Requests,  ///< the pending request is settled, so whoever comes next may ask again
  Data,      ///< the player's records
  Screens,
  LaterScreens,  ///< those that build on what another screen makes of the message
  Hub,           ///< what the hub does unless a screen has done it
  End,           ///< the answered request is forgotten
};

/// The event bus that dispatches server messages to their listeners.
class Command {
 public:
  /// The listener ends with what this returns.
  template <class Message>
  Subscription add(std::function<void(const Message&)> callback, ListenOrder order = ListenOrder::Screens) {
    return add(Message::id, order, &Command::read<Message>,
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
  /// While this number stays the same, no record has changed.
  uint64_t changes() const { return changes_; }
  /// For whoever changes a record without a message. Each message counts by itself.
  void noteChange() { ++changes_; }
  /// Whether somebody listens to such messages just now.
  bool hears(int id) const;
  /// All messages that somebody listens to just now.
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

  Subscription add(int id, ListenOrder order, Reader read, Callback callback);
  void tell(int id, const void* message);

  std::map<int, Channel> channels_;
  uint64_t changes_ = 0;
};

extern Command command;

}  // namespace app
