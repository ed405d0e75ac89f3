/*
 * Makes up the families that the player meets on the boards and in the arena, and ranks him among
 * them. The table gives each family a few numbers, from which heroes, equipment and power are
 * worked out anew at each call, so an unchanged row yields the same heroes with the same ids. A
 * family's power is the sum over its defence, and a board shows it beside the family's present
 * score before the player is sorted in. The table is the only state here, one copy for each
 * account.
 */
#include "practice/Rivals.h"

namespace practice {

namespace {

/// None has a name that the client offers to a new family, nor that of an account in practice/accounts.
struct Rivals {
  // clang-format off
  std::vector<Rival> all{
      // id   name    badge level gold    maze tower score formation heroes power
      {70001, "慕容", 1,    38,   2480000, 24,  29,   1260, 3,        6,     3900},
      {70002, "长孙", 2,    33,   912000,  23,  30,   1232, 6,        6,     3100},
      {70003, "白石", 4,    35,   1350000, 21,  27,   1214, 1,        6,     2500},
      {70004, "青崖", 5,    27,   264000,  19,  23,   1197, 4,        5,     2200},
      {70005, "北原", 6,    24,   530500,  17,  25,   1188, 2,        5,     1700},
      {70006, "赤松", 7,    21,   88200,   14,  19,   1183, 5,        4,     1500},
      {70007, "南风", 8,    18,   121000,  12,  21,   1178, 3,        4,     1250},
      {70008, "寒山", 9,    15,   45300,   11,  12,   1150, 1,        3,     1150},
      {70009, "落霞", 10,   13,   19800,   8,   9,    1104, 2,        3,     900},
      {70010, "听雨", 11,   10,   26400,   6,   4,    1061, 1,        2,     600},
      {70011, "石桥", 12,   7,    5200,    4,   2,    1022, 4,        2,     350},
      {70012, "小满", 3,    4,    860,     2,   1,    1003, 1,        1,     120},
  };
  // clang-format on
};

// The count of these names is also the count of slots in `lineupOf`, so a family shows six heroes
// at most.
constexpr std::string_view kGivenNames[] = {"长庚", "晚晴", "铁衣", "青禾", "望舒", "采薇"};
/// The first weapon and the first coat of the equipment sheet; a quality adds 10, a kind of weapon 1.
constexpr int kWeapons = 21111, kCoats = 21311;

/// His heroes differ by their number and by the family's, and each is a twentieth weaker than the last.
std::shared_ptr<HallHero> heroOf(const Rival& rival, int number) {
  const int variant = int(rival.roleID) + number;
  // Eight levels raise the quality by one, and the heroes from number 3 on are one lower. At level
  // 38 the first three get 1 + 4 = 5 and the others 4; at level 4 the clamp lifts the later ones
  // from 0 to 1.
  const int quality = std::clamp(1 + rival.level / 8 - number / 3, 1, 5);
  const auto worn = [&](int first) {
    return std::make_shared<WornEquip>(WornEquip{.equipID = first + 10 * (quality - 1)});
  };
  // Ten ids for each family keep its heroes apart: 70001 has 700010 to 700015. The power falls in
  // steps of the first hero's, so 3900 is followed by 3705 and 3510.
  return std::make_shared<HallHero>(HallHero{.onlyID = rival.roleID * 10 + uint32_t(number),
                                             .heroID = 1 + number % 4,
                                             .heroName = rival.nickName + std::string(kGivenNames[number]),
                                             .heroArm = 1 + variant % 12,
                                             .pinzhi = quality,
                                             .avatars = {1 + variant % 4, 11 + variant % 3, 21 + number % 3},
                                             .equips = {worn(kWeapons + variant % 6), worn(kCoats)},
                                             .zhanli = rival.power - rival.power * number / 20});
}

// The player joins behind the rivals and the sort is stable, so at equal values he stands after
// them.
HallRanks boardOf(Account& account, int ownPower, int HallRankInfo::* value) {
  HallRanks board;
  for (const Rival& rival : rivalsOf(account)) board.valhallaRanks.push_back(arenaEntryOf(rival));
  const RoleRecord& role = account.role;
  const HallRankInfo own{
      role.roleID, role.huizhangID, role.nickName, role.basicInfo.level, account.hall.vahallaInfo.score,
      ownPower};
  // Only this answer carries the place as its id; his entry on the board keeps the real one.
  board.valRankInfo = rank(board.valhallaRanks, own, value);
  return board;
}

}  // namespace

std::vector<Rival>& rivalsOf(Account& account) {
  return account.own<Rivals>().all;
}

// The pointer leads into the account's own table: a changed score stays, but adding or removing
// families would leave it dangling.
Rival* findRival(Account& account, uint32_t roleID) {
  auto& rivals = rivalsOf(account);
  const auto found = std::ranges::find(rivals, roleID, &Rival::roleID);
  return found == rivals.end() ? nullptr : &*found;
}

OpponentLineup lineupOf(const Rival& rival) {
  OpponentLineup lineup{
      .vahallaInfo = {rival.nickName, rival.huizhangID, rival.level, rival.score, rival.zhenxing}};
  // Slots count from 1, and an empty one is written as 0. With a single hero, 70012 gets 700120 in
  // slot 1 and 0 in slots 2 to 6.
  for (int number = 0; number < std::ssize(kGivenNames); ++number) {
    const auto hero = number < rival.heroes ? heroOf(rival, number) : nullptr;
    lineup.vahallaGroup[number + 1] = hero ? hero->onlyID : 0;
    if (hero) lineup.vahallaHeroInfo[hero->onlyID] = hero;
  }
  return lineup;
}

int powerOf(const OpponentLineup& lineup) {
  int sum = 0;
  for (const auto& [onlyID, hero] : lineup.vahallaHeroInfo) sum += hero->zhanli;
  return sum;
}

// An id that no hero of the hall has adds nothing.
int powerOf(const OrderedMap<int, uint32_t>& group, const HallRecord& hall) {
  int sum = 0;
  for (const auto& hero : hall.valhallaHeroInfo)
    for (const auto& [slot, onlyID] : group)
      if (onlyID == hero->onlyID) sum += hero->zhanli;
  return sum;
}

HallRankInfo arenaEntryOf(const Rival& rival) {
  return {rival.roleID, rival.huizhangID, rival.nickName, rival.level, rival.score, powerOf(lineupOf(rival))};
}

HallRanks ladderOf(Account& account) {
  return boardOf(account, powerOf(account.hall.valhallaGroup, account.hall), &HallRankInfo::score);
}

// The rivals need no other sum here, since all their heroes defend.
HallRanks hallBoardOf(Account& account) {
  int power = 0;
  for (const auto& hero : account.hall.valhallaHeroInfo) power += hero->zhanli;
  return boardOf(account, power, &HallRankInfo::zhanli);
}

}  // namespace practice
