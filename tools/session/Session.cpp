/*
 * Brings up a practice server and the client's global state in one process, then signs in by
 * sending the client's own messages and pumping both sides until the replies are there. The
 * constructor's order matters: the server must be open before its settings start the modules, and
 * the account data is cleared before signIn() fills it. Orders follow the login, and the scene's
 * effects are loaded last. exchange() is the single round on which signIn() and order() are built.
 */
#include "tools/session/Session.h"

#include <map>
#include <optional>
#include <stdexcept>
#include <utility>

#include "app/Common/Config/Config.h"
#include "app/Common/Constants/Battle.h"
#include "app/Data/AccountData.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Loading/FirstReplies.h"
#include "app/Network/Client.h"
#include "app/Network/Handshake.h"
#include "app/Network/messages/Login.h"
#include "app/ext/Command.h"
#include "install/InstallScene.h"
#include "install/StartUp.h"
#include "platform/base/Timers.h"
#include "platform/net/Connection.h"
#include "practice/Server.h"
#include "tools/session/Delivery.h"

using namespace app;

const Config& sheetsOf(const std::string& folder) {
  static std::map<std::string, Config> parsed;
  // Entries of a std::map stay where they are, so a returned reference holds while other folders
  // are added.
  const auto [entry, isNew] = parsed.try_emplace(folder);
  if (!isNew) return entry->second;
  const Files before = files;
  if (!folder.empty()) files.searchFirst(folder);
  const bool loaded = entry->second.parseAll();
  // Put back before the result is looked at, so the throw below leaves the global search order as
  // it was.
  files = before;
  if (!loaded) {
    // Left in the map, the failed entry would be returned as parsed by the next call.
    parsed.erase(entry);
    throw std::runtime_error("the data sheets can't be read");
  }
  return entry->second;
}

void showFirstFrame() {
  restartModules();
  dbEDate = EffectCache();
  stage.replaceScene<InstallScene>(true);
}

Session::Session(Driver& driver, const SessionSetup& setup)
    : driver_(driver), server_(std::make_unique<practice::Server>()) {
  setSearchPaths();
  // The server keeps the shipped sheets even when `setup.sheets` gives the client others.
  server_->sheets = sheetsOf({});
  if (!server_->open()) throw std::runtime_error("the practice server can't be opened");
  polling_ = timers.every(0, [this] { serve(*server_); });

  userdefault = UserDefault();
  startModules(server_->clientSettings());
  config = sheetsOf(setup.sheets);
  clearAccountData();
  if (!setup.account.empty()) signIn(setup.account);
  client.isEnterGameScence = true;
  // The client takes the role record only at a login, but an order may send a new one.
  const Subscription role =
      command.add<RoleRecord>([](const RoleRecord& record) { playerdata.updateRoleInfo(record); });
  for (const std::string& line : setup.orders) order(line);
  dbEDate = EffectCache();
  dbEDate.loadAll(setup.scene);
}

Session::~Session() {
  // Runs while all members still exist; afterwards they go in reverse order, the timer's
  // subscription before the server that it calls.
  driver_.reset();
  shutDown();
}

std::string Session::order(const std::string& line) {
  std::string answer = server_->obey(line);
  exchange();
  return answer;
}

void Session::deliver() {
  deliverBothWays(*server_);
}

void Session::signIn(const std::string& account) {
  std::optional<LoginReply> login;
  std::optional<GatewayResult> gateway;
  // In place before anything is sent, since the replies arrive during the exchanges below.
  // Declared after the optionals that they fill, the listeners are also destroyed before them.
  const Subscription listeners[] = {
      command.add<LoginReply>([&](const LoginReply& reply) { login = reply; }),
      command.add<ConnectGameResult>([&](const ConnectGameResult& reply) { gateway = reply.result; })};

  const auto known = server_->accounts.find(account);
  if (!known) throw std::runtime_error("the practice server has no account " + account);
  sendLogin(server_->endpoint(), account, known->password, {});
  exchangeUntil([&] { return login.has_value(); }, "the login of " + account);
  if (login->result != LoginResult::Success) throw std::runtime_error(account + " may not log in");
  client.roleId = login->roleID;
  userdefault.saveUserAccount(login->roleID);
  // Without a map above 0, mode and selection stay as they are.
  if (login->mapID > 0) {
    playerdata.mapMode = int(AdventureMode::WORLD_MAP_MODE);
    playerdata.selMapId = login->mapID;
  }
  client.connect(login->gwIP, login->gwPort);
  client.sendMsg(ConnectGame{connectGameKeys(*login, settings.signingKey)});
  // Any result but Accepted leaves the condition unmet, so a refusal shows up as a time-out.
  exchangeUntil([&] { return gateway == GatewayResult::Accepted; }, "the gateway");

  FirstReplies replies([] {});
  client.sendMsg(EnterGame{});
  exchangeUntil(
      [&] {
        // Applied on each try, as the replies may come in over several exchanges.
        replies.apply();
        return replies.complete();
      },
      "the first replies");
  client.sendMsg(FinishLoading{});
  replies.end();
  exchange();
}

// The client's messages go first, so that the server's turn can answer them within the same round.
// While the server has no player, neither delivery does anything, and the two plain polls carry
// the login; that is why exchangeUntil() repeats the round.
void Session::exchange() {
  deliverToServer(*server_);
  server_->poll();
  connection.poll();
  deliverToClient(*server_);
}

void Session::exchangeUntil(const std::function<bool()>& done, const std::string& what) {
  waitUntil(
      [&] {
        if (done()) return true;
        exchange();
        return false;
      },
      what);
}
