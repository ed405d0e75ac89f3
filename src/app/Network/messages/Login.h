#pragma once
#include "app/Common/Constants/Results.h"
#include "app/Network/messages/Message.h"

// The way into the game: first the login server, then the gateway that it names.
namespace app {

/// Signs in at the login server. Answer: LoginReply.
struct Login {
  static constexpr int id = 100;
  std::string version;  ///< "v " and the version of the client
  std::string openId;
  std::string openKey;  ///< MD5 of the password
  std::string servId = "1";
  std::string platId;
};

struct LoginReply {
  static constexpr int id = 101;
  LoginResult result{kAbsent};
  int mapID = 0;  ///< above 0: a run waits to be finished
  uint32_t roleID = 0;
  std::string openID;
  int64_t timeStamp = 0;
  std::string gwIP;
  int gwPort = 0;
};

/// Proves the login to the gateway. Answer: ConnectGameResult.
struct ConnectGame {
  static constexpr int id = 103;
  std::string keys;  ///< MD5 of the open id, the role id, the time stamp and the signing key
};

struct ConnectGameResult {
  static constexpr int id = 106;
  GatewayResult result{kAbsent};
};

/// Asks for the twelve first replies. They come in any order, each once: RoleRecord, HeroList,
/// ProfessionList, CurrentMap, CurrentRunBars, EndlessMode, MonsterNotes, WarehouseRecord, ShopRecord,
/// SpouseRecord, FamilyRoad and OwnFamily.
struct EnterGame {
  static constexpr int id = 104;
};

/// Sent once everything has been loaded.
struct FinishLoading {
  static constexpr int id = 1902;
};

}  // namespace app
