#pragma once
#include "app/Network/Client.h"

/// A slow network: all that the practice server sends waits, in its order, until `arrive` or the end of this
/// object. The server itself gets each request at once. Scripted messages (`server(...)`) do not wait.
///
///   LateReplies late;
///   tap("lingqu");
///   wait(LateReplies::kPastTheShield);
///   tap("likai");
///   late.arrive();
class LateReplies {
 public:
  /// Seconds after which a request's shield has given the touches back.
  static constexpr double kPastTheShield = 5.2;

  /// Delivers what has waited. From then on the server is prompt again.
  void arrive() { held_.end(); }

 private:
  platform::Subscription held_ = app::client.holdBack([](int) { return true; });
};
