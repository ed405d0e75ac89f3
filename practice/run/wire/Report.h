#pragma once
#include <optional>
#include <vector>

#include "app/Common/Constants/Moments.h"
#include "app/Network/messages/Board.h"
#include "practice/Player.h"
#include "practice/run/Blow.h"
#include "practice/run/Run.h"

namespace practice::run {

using HpMoment = eHP_When_Update;
using BuffMoment = eBuff_How_Add;
using EndMoment = eBuff_How_End;
using ExpMoment = eExp_And_LevelUp;
using Trigger = Passive_Skill_Type;
using Items = std::vector<std::shared_ptr<ItemInfo>>;

/// How a monster leaves its cell, or changes another.
enum class Move { Stay = 1, Break = 2, Eat = 3, Jump = 4, Flee = 5 };

/// Turns what the rules have done into pushes. Values are read from the model, so call after the change.
class Report {
 public:
  explicit Report(Player& player) : player_(player), account_(*player.account), run_(account_.own<Run>()) {}

  // The hero
  void heroHp(HpMoment moment);
  void heroShield(HpMoment moment);
  void heroVitals();
  void heroBuff(const tagBuff& buff, BuffMoment moment);
  void heroBuffEnded(int buffID, EndMoment moment);
  void heroBuffList();
  void heroList();
  void inheritance(eEffect_Attribute attribute = {}, int gain = 0);
  /// `gains`: what a new level brought.
  void experience(const std::vector<int>& gains);
  void experienceFlies(int num, int grid, ExpMoment moment);
  void bloodlines(Trigger trigger, const std::vector<int>& entries);
  void passiveSkill(Trigger trigger, int skillID);
  void energy(EnergyMoment moment = {});
  /// Only one push of the gauges goes out, with the reply; the last call names its moment.
  void gauges(HpMoment moment = HpMoment::HP_Direct_Update, int grid = kNoGrid);
  void counter(int key);

  // Cards
  void cards();
  void cooldowns();
  void offers(bool reshuffled = false);

  // Monsters
  void monsterHp(const Monster& monster, HpMoment moment);
  void monsterBuff(const Monster& monster, const tagBuff& buff, BuffMoment moment, int caster);
  void monsterBuffEnded(const Monster& monster, int buffID, EndMoment moment);
  void monsterState(const Monster& monster);
  void monsterIntent(const Monster& monster, int before);
  void monsterAttack(const Clash& clash);
  void monsterMoved(int from, int skill, Move move, int to);
  void monsterExploded(const Blow& blow);
  void monstersAdded(int caster, const Monsters& monsters);
  /// `crier`: the monster that wakes them; none when they break out by themselves.
  void alarm(int crier, const Grids& woken);
  void actingOrder(const Grids& grids);

  // The board
  void wallsLaid(int caster, int skill, const Grids& grids, int wall);
  void wallsDevoured(const Monster& monster, int skill, const Grids& grids);
  /// Element 0: the cells were cleared.
  void elementsLaid(int caster, int skill, const Grids& grids, int element);
  void marks();
  void digDrop(int grid);
  void roomCleared(int reward, int grid);
  void loot(int grid, int gold, const Items& items, bool warehouseFull);
  /// From now on loot follows the reply.
  void deferLoot() { deferredLoot_.emplace(); }
  void tombstoneItems(int grid, const Items& items, bool warehouseFull);

  // Puzzles and events, with the codes of their messages
  void killOrder(int code, int grid, int next = kNoGrid);
  void slab(int code, int first, int grid);
  void lampSequence();
  void chestOpened(int code, int grid, int amount);
  void wheelPrize(int code, int type, int grid, const ItemInfo& prize);
  void rested(int grid, int value);
  void campFinished();
  void answerDrop(const ItemInfo& item);
  void goods();

  // The run
  void layer();
  void statistics();
  void progress();
  void grave();
  void trainingRecord();
  void templeRecord();
  void towerRecord();

  void beforeReply();
  void afterReply();

 private:
  const HeroInfo& hero() const { return *account_.hero(); }

  Player& player_;
  Account& account_;
  Run& run_;
  std::optional<std::pair<HpMoment, int>> gauges_;
  std::optional<std::vector<LootDrop>> deferredLoot_;
};

}  // namespace practice::run
