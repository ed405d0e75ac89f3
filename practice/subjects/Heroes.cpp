#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/SkillTables.h"
#include "practice/Gear.h"
#include "practice/Server.h"

// The living heroes and what they can learn: professions.
namespace practice {

namespace {

constexpr int kProfessions = 12;
constexpr size_t kGrowthPoints = 6;
/// The entries that a specialisation opens star by star.
constexpr int kSpecialisation[] = {301, 302, 303, 305, 304, 306, 307, 308, 301, 302};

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
  const auto& heroes = player.account->heroes.heros;
  if (heroes.empty()) return player.account->name + " has no hero";
  return run(player, *heroes.begin()->second, words);
}

/// What a level brings a hero. It is kept with what he inherited, where his numbers are made from.
void grow(Player& player, HeroInfo& hero) {
  constexpr std::pair<eEffect_Attribute, int> kGains[] = {
      {eEffect_Attribute::EFFECT_ATTRIBUTE_HP, 3}, {eEffect_Attribute::EFFECT_ATTRIBUTE_ALL_ATTACK, 1}};
  for (const auto& [attribute, gain] : kGains) hero.jichengAttrs.jichengAttrs[attribute] += gain;
  player.tell(LevelUpGains{{kGains[0].second, kGains[1].second, 0, 0, 0, 0}});
}

std::string earnExperience(Player& player, HeroInfo& hero, Words& words) {
  hero.curExp += number(words, 10);
  // A hero of level k, counted from 0, is measured by the row k + 1.
  for (auto row = player.server.sheets.getMain(hero.curLevel + 1); row && hero.curExp >= row->clevelexp;
       row = player.server.sheets.getMain(hero.curLevel + 1)) {
    hero.curExp -= row->clevelexp;
    ++hero.curLevel;
    grow(player, hero);
  }
  player.tell(HeroExpChanged{.onlyID = hero.onlyID, .exp = hero.curExp, .lev = hero.curLevel});
  // A run sees the level rise by the message before this one, so the record has to come last.
  player.tell(HeroRecordChanged{.heroID = hero.onlyID, .info = std::make_shared<HeroInfo>(hero)});
  return hero.heroName + " is at level " + std::to_string(hero.curLevel + 1);
}

std::string setHitPoints(Player& player, HeroInfo& hero, Words& words) {
  hero.curHP = std::max(0, number(words, 1));
  player.tell(HeroHpSet{hero.curHP});
  return hero.heroName + " has " + std::to_string(hero.curHP) + " hit points";
}

std::string wear(Player& player, HeroInfo& hero, Words& words) {
  const Config& sheets = player.server.sheets;
  const auto row = sheets.getEquipment(number(words, 0));
  if (!row) return "that is no equipment; res/configs/equipment_Sheet1.json lists it";
  std::erase_if(hero.equips, [&](const auto& piece) {
    const auto worn = sheets.getEquipment(piece->equipID);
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
  if (!player.server.sheets.getTheSkBuff(id))
    return "there is no buff " + std::to_string(id) + "; res/configs/skillbuff_Sheet1.json lists them";
  auto& buffs = player.account->heroes.heroBuffs;
  buffs.push_back({.buffId = id, .buffCd = number(words, 3), .effectVal = -1});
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
               {"buff 207 3", "the hero gets a buff for so many rounds", toPlayer(toHero<addBuff>)}},
});

}  // namespace

}  // namespace practice
