#pragma once
#include "app/Network/messages/Message.h"

// What players write, and what the game announces.
namespace app {

struct SendChat {
  static constexpr int id = 10002;
  std::string text;
};

struct ChatMessage {
  static constexpr int id = 10001;
  std::string text;
};

struct ChatRefused {
  static constexpr int id = 10006;
  ChatRefusal result{kAbsent};
};

/// Runs across the top of the hub.
struct Announcement {
  static constexpr int id = 10010;
  std::string text;
};

}  // namespace app
