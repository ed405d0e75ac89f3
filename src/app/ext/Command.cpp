/*
 * Delivers messages to listeners kept by message id and sorted by ListenOrder. A message from the
 * wire goes to the reader that add() stored for its id, which decodes it and passes it through
 * response() to tell(). Ending a subscription only marks its listener; the entry is dropped at the
 * next add() for that id.
 */
#include "app/ext/Command.h"

#include <algorithm>

#include "platform/base/Guard.h"

namespace app {

Command command;

struct Command::Listener {
  ListenOrder order;
  Callback callback;
  bool ended = false;
};

Subscription Command::add(int id, ListenOrder order, Reader read, Callback callback) {
  const auto listener = std::make_shared<Listener>(Listener{order, std::move(callback)});
  Channel& channel = channels_[id];
  channel.read = read;
  auto& listeners = channel.listeners;
  std::erase_if(listeners, [](const auto& listener) { return listener->ended; });
  // Finds the place behind all listeners of the same or an earlier order, so a new Data listener
  // follows the existing Data ones and precedes Screens.
  const auto place =
      std::upper_bound(listeners.begin(), listeners.end(), order,
                       [](ListenOrder order, const auto& listener) { return order < listener->order; });
  listeners.insert(place, listener);
  return Subscription([weak = std::weak_ptr(listener)] {
    if (const auto listener = weak.lock()) listener->ended = true;
  });
}

bool Command::receive(int id, std::string_view payload) {
  const auto channel = channels_.find(id);
  if (channel == channels_.end()) return false;
  channel->second.read(*this, payload);
  return true;
}

bool Command::hears(int id) const {
  const auto channel = channels_.find(id);
  return channel != channels_.end() && !std::ranges::all_of(channel->second.listeners, &Listener::ended);
}

std::vector<int> Command::heardIds() const {
  std::vector<int> ids;
  for (const auto& [id, channel] : channels_)
    if (hears(id)) ids.push_back(id);
  return ids;
}

void Command::tell(int id, const void* message) {
  // Counts before the lookup, so a message passed to response() counts even if nobody listens.
  noteChange();
  const auto channel = channels_.find(id);
  if (channel == channels_.end()) return;
  // Walk a copy: a listener may add others or end itself during the call.
  const auto listeners = channel->second.listeners;
  // The mark is read just before each call, so a listener ended by an earlier callback is skipped.
  for (const auto& listener : listeners)
    if (!listener->ended) guarded([&] { listener->callback(message); });
}

}  // namespace app
