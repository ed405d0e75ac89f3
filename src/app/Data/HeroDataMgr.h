#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "app/Data/HeroData.h"
#include "app/Network/messages/Arena.h"
#include "app/Network/messages/Hall.h"
#include "app/Network/messages/RunEvents.h"

namespace app {

/// Whom the player challenged in the arena, and how the fight ended.
struct ArenaOpponent {
  ArenaInfo vahallaInfo;
  OrderedMap<int, uint32_t> vahallaGroup;                        ///< line-up of defence
  OrderedMap<uint32_t, std::shared_ptr<HallHero>> vahallaHeros;  ///< by unique id
  ArenaOutcome result = ArenaOutcome::Lost;
  int rankID = 0;
  int rank = 0;  ///< places won or lost

  bool playerWon() const { return result == ArenaOutcome::Won; }
};

/// The heroes of the family: the living one, the children, the hall; and the buffs of the current hero.
class HeroDataMgr {
 public:
  using Heros = std::vector<std::shared_ptr<HeroData>>;

  Heros heros;          ///< the first is the current hero; empty before the very first is created
  Heros unSelectHeros;  ///< children, one of them becomes the next hero
  std::vector<tagBuff> HeroBuffs;

  std::vector<std::shared_ptr<HallHero>> vahallaHeros;
  ArenaInfo vahallaInfo;
  OrderedMap<int, uint32_t> vahallaGroup;     ///< line-up of defence: place 1 to 6 -> unique id, 0: empty
  OrderedMap<int, uint32_t> vahallaOwnGroup;  ///< line-up of attack

  // What the arena's screens keep for one another.
  std::optional<ArenaOpponent> EmenyInfo;  ///< none before the first challenge
  std::optional<HallRankInfo> rankInfo;    ///< the player's own line of the ladder, none before it was opened

  // Kept, read by no screen: questions, and the latest gain of strength, intelligence, agility and stamina.
  std::vector<int> qList;
  std::vector<int> addFirstAttri;

  std::shared_ptr<HeroData> currentHero() const { return heros.empty() ? nullptr : heros.front(); }
  std::shared_ptr<HeroData> getHeroData(uint32_t id) const;
  /// Puts the current hero behind the others, unless he is a training hero.
  void changeHeroPos();
  bool isTrainHeroInFront() const { return !heros.empty() && heros.front()->isTrainHero(); }
  /// Removes the first hero unconditionally: check `isTrainHeroInFront` first.
  void removeTrainHero();
  /// Puts him back in front, unless a training hero stands there.
  void returnTrainHero(std::shared_ptr<HeroData> hero);

  std::shared_ptr<HallHero> getVahallaHeroData(uint32_t onlyID) const;
  /// What he is worth in a guardian slot: 1 to 6 are the places of `Quantity`. 0 for a number that is no
  /// slot.
  static int getVahallaTheArrVal(const HallHero& hero, int attribute);

  std::vector<tagBuff> getBuffs_Show() const { return HeroBuffs; }
  /// The first buff with this id, or nothing. Valid until the buffs change.
  const tagBuff* getBuffById(int buffId) const;
  int getBuffIndexById(int buffId) const;  ///< its place from 1, 0: none; no screen calls it
  bool hasBuffDebuf() const;               ///< whether one of them harms
  void updateABuff(const tagBuff& buff);
  void addABuff(const tagBuff& buff);
  void removeBuffs(const std::vector<int>& buffIds);

  void apply(const HeroList& reply);
  void apply(const QuestionList& push);
  void apply(const AppearanceChanged& push);
  void apply(const HallRecord& push);
  void apply(const HallHeroChanged& push);
  void apply(const LineupsChanged& push);
  void apply(const HeroExpChanged& push);
  void apply(const HeroEquipsChanged& push);
  void apply(const InheritedAttrsChanged& push);
  void apply(const HeroHpAndArmorSet& push);
  void apply(const HeroRecordChanged& push);
  void apply(const HeroCardsChanged& push);
  void apply(const HeroBasicAttrsChanged& push);
  void apply(const HeroCardEntriesChanged& push);
  void apply(const GrowthPointsChanged& push);
  void apply(const HeroHpSet& push);
  void apply(const HeroBuffList& push);
};

extern HeroDataMgr herodatamgr;

}  // namespace app
