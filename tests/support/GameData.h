#pragma once
#include <string>

#include "app/ext/Command.h"

/// The data sheets for a test suite: those in `folder`, whose figures the tests work out by hand, so that
/// nobody who balances the game breaks them; all others are the shipped ones.
void loadSheets(const std::string& folder);

/// A message as the network brings it: whoever listens gets records of his own, not those of the test.
template <class Message>
void server(const Message& message) {
  app::command.receive(Message::id, platform::Codec<Message>::write(message));
}
