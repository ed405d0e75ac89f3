/*
 * Fills in what a saved account may lack about heroes and professions, sends both records on
 * entry, and offers orders that edit the current hero. Each order runs through toHero, which finds
 * the hero, calls the edit and publishes HeroEdited. The edits change the account's own data first
 * and then tell the client the new state.
 */
#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/Hero.h"
#include "practice/Offspring.h"
#include "practice/Server.h"
#include "practice/run/rules/Buffs.h"

// The living heroes and what they can learn: professions.
namespace practice {

namespace {

// Professions are numbered from 1 to this.
constexpr int kProfessions = 12;
/// The entries that a specialisation opens star by star.
constexpr int kSpecialisation[] = {301, 302, 303, 305, 304, 306, 307, 308, 301, 302};

// The map key decides a hero's id, and whatever the record itself held is overwritten. The living
// and the not yet selected heroes get the same treatment.
void completeHeroes(OrderedMap<uint32_t, std::shared_ptr<HeroInfo>>& heroes, const Config& sheets) {
  for (auto& [id, hero] : heroes) {
    hero->onlyID = id;
    hero->liveupPoints.resize(kGrowthPoints);
    for (auto& piece : hero->equips) completeWorn(*piece, sheets);
    for (auto& card : hero->zhuanJingInfo) completeOnlyID(card->onlyID);
  }
}

void complete(Account& account, const Config& sheets) {
  completeHeroes(account.heroes.heros, sheets);
  completeHeroes(account.heroes.unSelectHeros, sheets);
  // Afterwards each profession has a record with its own id, a specialisation of level 1 or more
  // and a list of entries. Values already saved are kept: the level is only raised to 1, and the
  // entries are added at 0 only where the list is empty.
  for (int id = 1; id <= kProfessions; ++id) {
    auto& profession = account.professions.arms[id];
    if (!profession) profession = std::make_shared<ArmInfo>();
    profession->armID = id;
    ArmZjInfo& specialisation = profession->zjInfo;
    specialisation.zjLevel = std::max(specialisation.zjLevel, 1);
    if (specialisation.zjAttrs.empty())
      for (const int entry : kSpecialisation) specialisation.zjAttrs.push_back({entry, 0});
  }
}

void enter(Player& player) {
  player.tell(player.account->heroes);
  player.tell(player.account->professions);
}

/// An order about the current hero.
template <std::string (*run)(Player&, HeroInfo&, Words&)>
std::string toHero(Player& player, Words& words) {
  HeroInfo* hero = player.account->hero();
  if (!hero) return player.account->name + " has no hero";
  const std::string outcome = run(player, *hero, words);
  player.publish(HeroEdited{});
  return outcome;
}

// Without a number the hero earns 10. The gains are told only if there are any, and the experience
// and the record follow in either case.
std::string earnExperience(Player& player, HeroInfo& hero, Words& words) {
  if (const auto gains = gainExperience(hero, number(words, 10), *player.account, player.sheets());
      !gains.empty())
    player.tell(LevelUpGains{gains});
  player.tell(HeroExpChanged{.onlyID = hero.onlyID, .exp = hero.curExp, .lev = hero.curLevel});
  // A run sees the level rise by the message before this one, so the record has to come last.
  player.tell(HeroRecordChanged{.heroID = hero.onlyID, .info = std::make_shared<HeroInfo>(hero)});
  // Levels are stored from 0 and shown from 1: a curLevel of 4 reads as level 5.
  return hero.heroName + " is at level " + std::to_string(hero.curLevel + 1);
}

std::string setHitPoints(Player& player, HeroInfo& hero, Words& words) {
  // A negative number becomes 0; no upper limit is applied here.
  hero.curHP = std::max(0, number(words, 1));
  player.tell(HeroHpSet{hero.curHP});
  return hero.heroName + " has " + std::to_string(hero.curHP) + " hit points";
}

std::string wear(Player& player, HeroInfo& hero, Words& words) {
  const Config& sheets = player.server.sheets;
  const auto row = sheets.find<EquipmentRow>(number(words, 0));
  if (!row) return "that is no equipment; res/configs/equipment_Sheet1.json lists it";
  // One piece per position: whatever sits where the new one goes is dropped, along with pieces the
  // table doesn't know. Unlike in the hall, the old piece doesn't return to the warehouse. The row
  // was checked before this, so an unknown id leaves the equipment as it was.
  std::erase_if(hero.equips, [&](const auto& piece) {
    const auto worn = sheets.find<EquipmentRow>(piece->equipID);
    return !worn || worn->position == row->position;
  });
  const auto piece = std::make_shared<WornEquip>(WornEquip{.equipID = row->ID});
  completeWorn(*piece, sheets);
  hero.equips.push_back(piece);
  player.tell(HeroEquipsChanged{.heroID = hero.onlyID, .updateEquips = hero.equips});
  return hero.heroName + " wears " + row->name;
}

std::string addBuff(Player& player, HeroInfo& hero, Words& words) {
  const int id = number(words, 0);
  // Checked before makeBuff, so that only ids from the table reach it.
  if (!player.server.sheets.find<SkBuffRow>(id))
    return "there is no buff " + std::to_string(id) + "; res/configs/skillbuff_Sheet1.json lists them";
  auto& buffs = player.account->heroes.heroBuffs;
  tagBuff buff = run::makeBuff(id);
  // Words left out keep the values from makeBuff. The order "buff 207 3 5" sets buffCd to 3 and
  // effectVal to 5, while "buff 207" changes neither.
  buff.buffCd = number(words, buff.buffCd);
  buff.effectVal = number(words, buff.effectVal);
  run::put(buffs, buff);
  player.tell(HeroBuffList{buffs});
  return hero.heroName + " has " + std::to_string(buffs.size()) + " buffs";
}

const Registration subject({
    .name = "heroes",
    .rank = 20,
    .complete = complete,
    .enter = enter,
    .orders = {{"heroexp 50", "the hero earns experience, and rises with it",
                toPlayer(toHero<earnExperience>)},
               {"hp 20", "the hero has so many hit points left", toPlayer(toHero<setHitPoints>)},
               {"wear 21132", "the hero puts on a new piece of equipment", toPlayer(toHero<wear>)},
               {"buff 207 3 5", "the hero gets a buff for so many rounds, with an amount",
                toPlayer(toHero<addBuff>)}},
});

}  // namespace

}  // namespace practice
