/*
 * Completes the records of the hall, its formations and guardians, and sends all three when the
 * player enters.
 */
#include <algorithm>

#include "practice/Gear.h"
#include "practice/Server.h"

// The hall of heroes with its line-ups, formations and guardians.
namespace practice {

namespace {

constexpr int kPlaces = 6;
constexpr int kHallAttributes = 6;

void complete(Account& account, const Config& sheets) {
  HallRecord& hall = account.hall;
  // The hall carries its own copies of name, badge and level, so they are brought in line with the
  // role here.
  hall.vahallaInfo.nickName = account.role.nickName;
  hall.vahallaInfo.huizhangID = account.role.huizhangID;
  hall.vahallaInfo.roleLevel = account.role.basicInfo.level;
  for (int place = 1; place <= kPlaces; ++place) {
    // Naming the key is enough to create an empty group where one is missing.
    hall.valhallaGroup[place];
    hall.valhallaOwnGroup[place];
  }
  for (auto& hero : hall.valhallaHeroInfo)
    for (auto& piece : hero->equips) completeWorn(*piece, sheets);

  auto& formations = account.formations.allZhenxings;
  // Assumes that the formations present are numbered without gaps: with two of them, the ids from
  // 3 on are added.
  for (int id = int(formations.size()) + 1; id <= kFormations; ++id) formations.push_back({.id = id});
  for (int attribute = 1; attribute <= kHallAttributes; ++attribute) account.guardians.feiwuMap[attribute];
}

void enter(Player& player) {
  player.tell(player.account->hall);
  player.tell(player.account->formations);
  player.tell(player.account->guardians);
}

const Registration subject({
    .name = "hall",
    .rank = 60,
    .complete = complete,
    .enter = enter,
});

}  // namespace

}  // namespace practice
