#pragma once

// What the replies tell of their requests. A `result` that only says whether the request was granted is a
// plain number: 0 if it was. RunResults.h has what is told in a run.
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

/// A claim in the tasks, the daily challenge, the sign-in, the family road and the funds.
enum class ClaimOutcome { Claimed = 0, Refused = 1, ClaimedBefore = 2, NoRoom = 3 };

/// A claim of gifts, mails and codes.
enum class GiftOutcome { Claimed = 0, Refused = 1, NoRoom = 2 };

// Purchases

enum class BuyStaminaOutcome { Bought = 0, LacksGems = 1, NoneLeft = 2 };  ///< any other value: none left
enum class BuyGoldOutcome { Bought = 0, LacksGems = 1 };
enum class PrivilegeOutcome { Bought = 0, NotForSale = 1, LacksGems = 2, NoRoom = 3 };
enum class DrawOutcome { Drawn = 0, LacksTokens = 1, LacksGems = 2, NoRoom = 3, NoSuchDraw = 4 };
enum class RefreshShopOutcome { Done = 0, NoSuchTab = 1, LacksGems = 3 };
enum class ShopOutcome {
  Bought = 0,
  NotForSale = 1,
  LacksGold = 3,
  LacksGems = 4,
  NoRoom = 5,
  LacksTempleCoins = 6,
};

// Idle play

enum class QuickIdleOutcome { Done = 0, NoneLeft = 1, LacksGems = 2 };
enum class SweepOutcome { Done = 0, LacksStamina = 1, Refused = 2 };

// Equipment and professions

enum class EquipOutcome { Done = 0, Refused = 1, WrongProfession = 3 };
enum class UnequipOutcome { Done = 0, Refused = 1, PackFull = 2, WarehouseFull = 3 };
enum class EnhanceOutcome { Done = 0, Refused = 1, LacksMaterials = 2, LacksGold = 3, AtCap = 4 };
enum class MergeOutcome { Done = 0, Refused = 1, LacksGold = 6 };
enum class RerollOutcome { Done = 0, Refused = 1, AllLocked = 2, LacksGold = 3 };
enum class AwakenOutcome { Done = 0, Refused = 1, LacksGold = 2, LacksMaterials = 3 };
enum class StarUpOutcome { Done = 0, LacksGold = 1, LacksShards = 2, NoSuchStar = 3 };

// The hall and the arena

enum class HallOfferOutcome { Done = 0, HallFull = 1, NoProfession = 2, TooFewHeroes = 3 };
enum class DismissalOutcome { Done = 0, Refused = 1, NoRoom = 2 };
enum class EquipHallHeroOutcome { Done = 0, Refused = 1, NoRoom = 2 };
enum class EquipHallSlotOutcome { Done = 0, Refused = 1, NoRoom = 3 };
enum class LineupOutcome { Unchanged = 0, PutIn = 1, TakenOut = 2, AllTakenOut = 3 };
enum class ArenaOutcome { Won = 1, Lost = 2, NoFight = 3 };  ///< any other value: lost

enum class ChatRefusal { TooOften = 1, Muted = 2 };

}  // namespace app
