#pragma once
#include <optional>

#include "app/Battle/Shared/Held.h"
#include "app/Network/messages/Monster.h"
#include "platform/scene/Node.h"

namespace app {

class Monster;
struct SpellInfo;

/// A monster's hit points and armour, and the pushed hit points that wait for their moment.
class MonsterVitals : public Node {
 public:
  explicit MonsterVitals(Monster& monster);

  /// Holds a push until its moment.
  void UpdateMonHp(const MonsterHpChanged& push);
  /// Takes the oldest hit points held for the moment.
  std::optional<int> GetServerCurMonHp(eHP_When_Update when);

  /// Applies the hit points held for the moment, with their number and, for a loss, the hurt animation.
  void checkHpByWhenType(eHP_When_Update when);
  /// Applies a burst held for the moment; its number and name follow.
  void checkDirectHp(eHP_When_Update when);
  /// Poison, bleeding and burning at the start of its turn.
  void checkHpByBuffRoundStart();
  /// Shows and applies the amounts of a strike of the hero.
  void ckeckDirectSkillHp(const SpellInfo& strike);

  /// Changes the hit points and fires the moments that follow from it. It starts no animation.
  void hpNumShowM(int change);
  /// The armour of its last turn is gone.
  void cleanHudun_before();

 private:
  void fireDeathMoments();

  Monster& monster_;
  Held<MonsterHpChanged> monsterHpCache_;
  bool deathMomentsFired_ = false;
};

}  // namespace app
