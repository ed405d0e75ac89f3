#include "install/StartUp.h"

#include <vector>

#include "app/Battle/BattleScene.h"
#include "app/Common/Config/Config.h"
#include "app/Data/AccountData.h"
#include "app/Data/EffectCache.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Jni/JniUtil.h"
#include "app/Login/ReturnToLogin.h"
#include "app/Main/MainScene.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Chat.h"
#include "app/Network/messages/Connection.h"
#include "app/Toast/Toast.h"
#include "app/ext/Command.h"
#include "config/Settings.h"
#include "install/InstallScene.h"
#include "install/StandInArt.h"
#include "platform/base/Log.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "platform/scene/Stage.h"
#include "platform/update/UpdateFolder.h"

namespace app {

namespace {

constexpr const char* kPackaged[] = {
    "src/", "res/", "res/develop/", "res/version/", "res/develop/images/", "res/develop/images/ui/"};
constexpr const char* kUpdated[] = {
    "res/", "res/develop/", "res/develop/images/", "res/develop/images/ui/", "src/", ""};

/// Process-wide listeners.
std::vector<Subscription> listeners;

/// Sets up the return to the login and the reload after an update. A lost connection tells the player once he
/// is in the game; until then the login and the loading screen see to it themselves.
void wireReturnToLogin() {
  listeners.push_back(command.add<ConnectionLost>([](const ConnectionLost&) {
    if (client.isEnterGameScence) showDisconnectionNotice();
  }));
  listeners.push_back(
      command.add<ServerUnreachable>([](const ServerUnreachable&) { showMaintenanceNotice(); }));
  returnToLogin = [] { stage.replaceScene<InstallScene>(false); };
  reloadScript = [] {
    if (auto* scene = dynamic_cast<InstallScene*>(&stage.scene())) scene->ReloadScript();
  };
}

/// An animation may end in a change of scene after the connection was lost. The notice goes along.
template <class Next, class... Args>
void changeScene(Args... args) {
  const bool isCutOff = showsDisconnectionNotice();
  stage.replaceScene<Next>(args...);
  if (isCutOff) showDisconnectionNotice();
}

void wireSceneChanges() {
  enterRun = [] { changeScene<BattleScene>(Battle::Type::PVE, playerdata.pveMapInfo.mapID, false); };
  enterArenaFight = [] { changeScene<BattleScene>(Battle::Type::PVP, kArenaMapId, false); };
  enterHub = [] { changeScene<MainScene>(false); };
}

/// Server tips that are shown on any screen.
void showServerTips() {
  listeners.push_back(command.add<ChatRefused>([](const ChatRefused& push) {
    constexpr std::string_view kTooOftenTip = "j153";
    constexpr std::string_view kMutedTip = "j154";
    using enum ChatRefusal;
    toast.tipFor(push.result, {{TooOften, kTooOftenTip}, {Muted, kMutedTip}});
  }));
}

/// A package has a list of its files, which tells the version, too; a checkout has only the version.
std::string packagedVersion() {
  Files package;
  for (const char* folder : kPackaged) package.searchLast(folder);
  const std::string list = package.read("project.manifest");
  return Json::parse(list.empty() ? package.read("version.manifest") : list)["version"].text();
}

}  // namespace

void setSearchPaths() {
  const std::string updates = files.writableFolder() + "vostrel/";
  UpdateFolder(updates).clearUnlessNewer(packagedVersion());

  for (const char* folder : kPackaged) files.searchLast(folder);
  // Put in front one after another: the last is searched first.
  for (const char* folder : kUpdated) files.searchFirst(updates + folder);
  searchStandInArt();
}

void startModules(Settings start) {
  settings = std::move(start);
  setVerbosity(settings.DEBUG);
  wireReturnToLogin();
  wireSceneChanges();
  showServerTips();
  initData();
  jniutil.init(returnToLogin);
  userdefault.init();
  client.init();
}

void startUp(Settings start) {
  startModules(std::move(start));
  stage.replaceScene<InstallScene>(true);
}

void shutDown() {
  listeners.clear();
  jniutil = JniUtil();
  client.close();
  client = Client();
  config = Config();
  dbEDate = EffectCache();
  clearAccountData();
}

void restartModules() {
  client = Client();
  config = Config();
  userdefault = UserDefault();
  userdefault.init();
  client.init();
}

}  // namespace app
