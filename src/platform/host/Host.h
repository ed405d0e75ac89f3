#pragma once
#include <functional>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "platform/base/Subscription.h"

namespace platform {

/// The host application around the client. On a phone it is an activity whose static methods are
/// called by name; elsewhere there is none, calls do nothing and queries return 0.
class Host {
 public:
  using Argument = std::variant<int, bool, std::string>;
  using Arguments = std::initializer_list<Argument>;

  Host();
  ~Host();

  bool present() const;
  /// A method that returns nothing.
  void call(std::string_view method, Arguments arguments = {});
  /// A method that returns a whole number. The two are different methods to the host, even if nobody reads
  /// the number.
  int ask(std::string_view method, Arguments arguments = {});

  /// What the host calls back by name, with one text; it arrives between frames on the client's thread. One
  /// handler a name: a new one replaces the old.
  Subscription on(std::string_view callback, std::function<void(const std::string&)> handler);

  // ---- The host's side, callable from any thread: the activity on a phone, a stand-in in a test.

  enum class Result { Nothing, Number };
  using Answer = std::function<int(std::string_view method, Arguments arguments, Result result)>;
  void connect(Answer answer);  ///< an empty function disconnects
  void report(std::string callback, std::string text);

 private:
  struct Inner;
  std::shared_ptr<Inner> inner_;
};

extern Host host;

}  // namespace platform
