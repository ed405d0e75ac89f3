/*
 * Prepares the role's lists of flags, sends the role when a player enters, and offers orders that
 * change what the family owns. Gold, gems, crystals and stamina share one template, and experience
 * goes through the same granting call, after which the replies read the new state back from the
 * account.
 */
#include "app/Common/Config/HeroTables.h"
#include "practice/Events.h"
#include "practice/Goods.h"
#include "practice/Server.h"

namespace practice {

namespace {

constexpr size_t kPrivileges = 9;
/// More than there are help hints and tutorials.
constexpr size_t kFlags = 100;

void complete(Account& account, const Config&) {
  // Resizing keeps the entries an account already has and adds zeroed ones up to the fixed length;
  // entries beyond that length would be cut off.
  account.role.payFlags.teuqans.resize(kPrivileges);
  account.role.bootInfo.resize(kFlags);
  account.role.yindaoFlags.resize(kFlags);
}

void enter(Player& player) {
  player.tell(player.account->role);
}

/// Grants what the order names; a negative number takes it away.
template <Amount (*kind)(int64_t)>
std::string earn(Player& player, Words& words) {
  const Amount amount = kind(number(words, 100));
  grant(player, {amount});
  return player.account->name + " has " + std::to_string(owned(*player.account, amount));
}

std::string earnExperience(Player& player, Words& words) {
  grant(player, {familyExp(number(words, 100))});
  return "the family is at level " + std::to_string(player.account->role.basicInfo.level);
}

std::string levelUp(Player& player, Words&) {
  // A reference, not a copy, so the reply below shows the level after the grant.
  const RoleBasicInfo& info = player.account->role.basicInfo;
  // Grants the full experience of the present level, whatever has been gathered towards it so far.
  // If the table has no row for the level, nothing is granted and the reply repeats the old level.
  if (const auto row = player.sheets().find<MainRow>(info.level)) grant(player, {familyExp(row->mainexp)});
  return "the family is at level " + std::to_string(info.level);
}

std::string passDay(Player& player, Words&) {
  // Nothing is changed here; the effects of a new day are up to those who hear the event.
  player.publish(DayPassed{});
  return "a new day has begun";
}

const Registration subject({
    .name = "role",
    .rank = 10,
    .complete = complete,
    .enter = enter,
    .orders = {{"gold 500", "the player earns gold; with a minus he spends it", toPlayer(earn<gold>)},
               {"gems 100", "the same with gems", toPlayer(earn<gems>)},
               {"crystals 10", "the same with the crystals of a run", toPlayer(earn<crystals>)},
               {"stamina 10", "the same with stamina", toPlayer(earn<stamina>)},
               {"exp 300", "the family earns experience, and rises with it", toPlayer(earnExperience)},
               {"levelup", "the family rises by one level", toPlayer(levelUp)},
               {"nextday", "a day passes", toPlayer(passDay)}},
});

}  // namespace

}  // namespace practice
