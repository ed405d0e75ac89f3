#pragma once

// Results that more than one screen knows by name. Every other result is a plain number, explained at its
// message.
namespace app {

/// What a reply cut short holds in place of its result.
inline constexpr int kAbsent = -1;

enum class LoginResult {
  Success = 0,
  Feng_Hao = 1,         ///< banned
  Version_No_Same = 2,  ///< the client is too old
  WrongPassword = 3,    ///< so is any other value
};

/// The gateway's answer to a login.
enum class GatewayResult {
  Accepted = 1,
  Maintenance = 4,
};

/// The naming of the first hero and of the family.
enum class RoleReNameResult {
  Success = 0,
  NameNoneError = 1,
  NameRepeatError = 2,
  NameSpaceError = 3,
  NameCharError = 4,
  NameShortError = 5,
  NameLongError = 6,
  NameError = 7,
};

enum class EnterNewMapResult {
  Success = 0,
  Refused = 1,
  NoStamina = 5,  ///< or no tries left
  WarehouseFull = 6,
};

}  // namespace app
