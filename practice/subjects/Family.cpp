/*
 * Fills gaps in an account's family records from the config tables, so that other code finds an
 * entry for every table row, and sends the records when the player enters.
 */
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "practice/Gear.h"
#include "practice/Server.h"

// What the family has built up beside its heroes: its road, spouses, bloodlines, the bestiary.
namespace practice {

namespace {

// Must cover the highest place that the family page counts in: heroes start at 8 and have five
// qualities, so the last is 13.
constexpr size_t kCounters = 14;

void complete(Account& account, const Config& sheets) {
  // Naming a key creates a missing entry and leaves an existing one as it is.
  for (const MainRow& level : sheets.rows<MainRow>()) account.road.getAwardFlags[level.level];
  for (const MonsterRow& monster : sheets.rows<MonsterRow>())
    if (monster.ID2 > 0) account.bestiary.monsterNotes[monster.ID2];
  account.family.countInfos.resize(kCounters);
  for (auto& spouse : account.spouses.spouseInfos) completeOnlyID(spouse->onlyID);

  for (const XueMaiCTRow& row : sheets.rows<XueMaiCTRow>())
    if (!account.bloodline(row.ID)) account.bloodlines.allXuemais.push_back({.id = row.ID});
}

void enter(Player& player) {
  const Account& account = *player.account;
  player.tell(account.spouses);
  player.tell(account.road);
  player.tell(account.family);
  player.tell(account.bestiary);
  player.tell(account.bloodlines);
}

const Registration subject({
    .name = "family",
    .rank = 50,
    .complete = complete,
    .enter = enter,
});

}  // namespace

}  // namespace practice
