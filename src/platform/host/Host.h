#pragma once
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

#include "platform/base/Subscription.h"

namespace platform {

/// The device's own program around the client. On a phone it is an activity whose static methods are
/// called by name; elsewhere there is none, calls do nothing and queries answer 0.
class Host {
 public:
  using Argument = std::variant<int, bool, std::string>;

  bool present() const;
  void call(std::string_view method, std::initializer_list<Argument> arguments = {});
  int ask(std::string_view method, std::initializer_list<Argument> arguments = {});

  /// What the host calls back by name, with one text; it arrives between frames on the client's thread.
  Subscription on(std::string_view callback, std::function<void(const std::string&)> handler);
  /// Delivers what came in since the last frame; the stage calls it.
  void poll();
};

extern Host host;

}  // namespace platform
