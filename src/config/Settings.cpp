/*
 * Gathers the build's constants, a table of login servers by channel, one environment variable and
 * a look at the host into a Settings value. buildSettings() only returns it; the global `settings`
 * keeps its defaults until startModules() assigns it.
 */
#include "config/Settings.h"

#include <cstdlib>

#include "BuildSettings.h"
#include "platform/host/Host.h"

namespace app {

Settings settings;

namespace {

constexpr int kMainPort = 8233;
constexpr int kQuickPort = 9233;
constexpr int kDevPort = 9233;

struct ChannelServer {
  std::string_view channel;
  const char* address;
  int port;
};
constexpr ChannelServer kLoginServers[] = {
    {"quicksdk", build::kMainServer, kQuickPort},
    {"quickgame", build::kMainServer, kMainPort},
    {"tapsdk", build::kMainServer, kMainPort},
    {"nosdk", build::kSecondServer, kMainPort},
};

int devPort() {
  // Text that is no number gives port 0, as atoi does.
  const char* const chosen = std::getenv(kDevPortVariable);
  return chosen ? std::atoi(chosen) : kDevPort;
}

Device thisDevice() {
  // Asked first, so a present host counts as Phone even on Windows.
  if (platform::host.present()) return Device::Phone;
#ifdef _WIN32
  return Device::WindowsDesktop;
#else
  return Device::Desktop;
#endif
}

}  // namespace

Settings buildSettings() {
  Settings built;
  built.DEBUG = build::kDebug;
  built.showFrameRate = build::kShowFrameRate;
  built.CUR_SDK_CHANELL = build::kChannel;
  // Stays in force for a channel that the table doesn't list.
  built.loginServer = {build::kMainServer, kMainPort};
  for (const ChannelServer& server : kLoginServers) {
    if (server.channel == built.CUR_SDK_CHANELL) built.loginServer = {server.address, server.port};
  }
  built.devServer = {build::kDevServer, devPort()};
  built.chatGroup = build::kChatGroup;
  built.signingKey = build::kSigningKey;
  built.settingsKey = build::kSettingsKey;
  built.device = thisDevice();
  return built;
}

}  // namespace app
