#pragma once
#include <string>

namespace app {

struct Endpoint {
  std::string address;
  int port = 0;
};

/// Where the client runs. It decides who asks for the account and whether updates are looked for.
enum class Device { Phone, WindowsDesktop, Desktop };

/// The start-up settings: read once at start and left alone while the process runs.
struct Settings {
  int DEBUG = 2;  ///< 0 silent, 1 less, 2 verbose
  bool showFrameRate = false;
  std::string DEFAULT_LANGUAGE = "chinese";
  std::string CUR_SDK_CHANELL;  ///< "quicksdk", "tapsdk", "quickgame" or "nosdk": who asks for the account
  Endpoint loginServer;         ///< by channel
  Endpoint devServer;           ///< what desktop builds log in to
  std::string chatGroup;
  std::string signingKey;
  std::string settingsKey;
  Device device = Device::Desktop;

  bool hostLogin() const { return CUR_SDK_CHANELL != "nosdk"; }
};

/// In the environment: another port for `devServer`, so that two practice servers fit on one machine.
inline constexpr char kDevPortVariable[] = "VOSTREL_DEV_PORT";

/// The settings of this build.
Settings buildSettings();

extern Settings settings;

}  // namespace app
