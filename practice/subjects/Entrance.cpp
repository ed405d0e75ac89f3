/*
 * Takes a client from login to the running game. A successful login files the account in
 * `server.expected` under the keys made from the reply; the gateway request must bring the same
 * keys, which binds the account to the connection. Entering the game then lets the subjects send
 * their data. The orders change the state that these checks read: maintenance, the permitted
 * version and bans.
 */
#include "app/Network/Handshake.h"
#include "app/Network/messages/Login.h"
#include "platform/base/Clock.h"
#include "platform/storage/Digest.h"
#include "practice/Server.h"

namespace practice {

namespace {

/// Whoever gives no name plays the family that has most to show.
constexpr char kWithoutName[] = "linhai";
/// The client knows no word for keys that don't fit; then the gateway hangs up.
constexpr GatewayResult kWrongKeys{2};

// The first obstacle decides the answer, so a banned account with a wrong password hears of the
// ban. An empty `onlyVersion` or an empty account password switches that check off. `openKey` is
// compared with the MD5 digest of the password, not with the password itself.
LoginResult judge(const Server& server, const Account& account, const Login& login) {
  // The client puts "v " before its version: the order's 1.3.0 matches a login with "v 1.3.0".
  if (!server.onlyVersion.empty() && login.version != "v " + server.onlyVersion)
    return LoginResult::Version_No_Same;
  if (account.banned) return LoginResult::Feng_Hao;
  if (!account.password.empty() && login.openKey != md5(account.password)) return LoginResult::WrongPassword;
  return LoginResult::Success;
}

void onLogin(Player& player, const Login& login) {
  Server& server = player.server;
  const auto account = server.accounts.find(login.openId.empty() ? kWithoutName : login.openId);
  LoginReply reply{.result = judge(server, *account, login)};
  if (reply.result == LoginResult::Success) {
    reply.mapID = account->map.mapID;
    reply.roleID = account->role.roleID;
    reply.openID = account->name;
    reply.timeStamp = now();
    reply.gwIP = server.endpoint().address;
    reply.gwPort = server.gatewayPort();
    // The keys are made from the reply, so its fields must be filled in before this. Changing one
    // of them afterwards would leave the client with keys that don't match.
    server.expected[connectGameKeys(reply, buildSettings().signingKey)] = account;
  }
  player.tell(reply);
}

void onConnectGame(Player& player, const ConnectGame& request) {
  Server& server = player.server;
  // Checked before the keys are looked up, so a client turned away here doesn't use up its login.
  if (server.maintenance) {
    player.tell(ConnectGameResult{GatewayResult::Maintenance});
    return player.leave();
  }
  // `extract` removes the entry, so one login admits one connection; a second try with the same
  // keys gets `kWrongKeys`.
  const auto login = server.expected.extract(request.keys);
  if (!login) {
    player.tell(ConnectGameResult{kWrongKeys});
    return player.leave();
  }
  player.account = login.mapped();
  player.tell(ConnectGameResult{GatewayResult::Accepted});
}

void onEnterGame(Player& player, const EnterGame&) {
  // `enter` is optional, and subjects without one are skipped. They run in the order of
  // `server.subjects`.
  for (const Subject& subject : player.server.subjects)
    if (subject.enter) subject.enter(player);
}

void onFinishLoading(Player&, const FinishLoading&) {}

std::string setMaintenance(Server& server, Words& words) {
  std::string off;
  words >> off;
  // Every word but "off" closes the gateway, and so does no word at all.
  server.maintenance = off != "off";
  return server.maintenance ? "the gateway is closed for maintenance" : "the gateway is open";
}

std::string setVersion(Server& server, Words& words) {
  // Cleared first, so that an order without a version leaves the string empty, which `judge` takes
  // as no restriction.
  server.onlyVersion.clear();
  words >> server.onlyVersion;
  return server.onlyVersion.empty() ? "every client may log in"
                                    : "only clients of version " + server.onlyVersion + " may log in";
}

std::string ban(Server& server, Words& words) {
  std::string name;
  words >> name;
  Account& account = *server.accounts.find(name);
  // The order is a switch: given twice, it restores the account.
  account.banned = !account.banned;
  return name + (account.banned ? " is banned" : " may log in again");
}

const Registration subject({
    .name = "entrance",
    .answers = {answerAtTheDoor(onLogin), answerAtTheDoor(onConnectGame), answer(onEnterGame),
                answer(onFinishLoading)},
    .orders = {{"maintenance off", "close the gateway; off opens it again", setMaintenance},
               {"version 1.3.0", "let only clients of this version in; without one, all", setVersion},
               {"ban linhai", "ban an account, or pardon it", ban}},
});

}  // namespace

}  // namespace practice
