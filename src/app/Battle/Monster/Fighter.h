#pragma once
#include <functional>

#include "app/Battle/Shared/Exchange.h"
#include "app/Network/messages/Monster.h"
#include "platform/scene/Node.h"
#include "platform/scene/Task.h"

namespace app {

class Monster;
struct RunParts;

/// A monster's side of the blows between it and the hero, and the ways in which it leaves the board. It dies
/// once, however many blows ask for it, and each of them ends.
class Fighter : public Node {
 public:
  explicit Fighter(Monster& monster);

  /// The hero strikes it. Ends after its hurt animation, after the hero's if it answers, or with its death.
  Task fighter(Exchange blow);
  /// The quick form, for area skills: hit and answer show at once. Ends at once, or with its death.
  Task fighterHurt(Exchange blow);
  /// It strikes the hero in its turn, and he may strike back.
  Task attByAcMonsterStep(Exchange blow);

  /// The hurt animation, then its hurt passives. Without hit points it is dying at once, and its death
  /// follows.
  Task playActionHurt();
  /// The same without waiting: a survivor fires its passives at once, and flinches only if nobody waits for
  /// another of its animations.
  Task playActionImHurt();
  /// It dies, whatever its hit points. Ends when it has left the team.
  Task playActionDead();
  /// It blows itself up: "dusi", the damage to the hero, then its death.
  Task monsterAttack(const MonsterSelfDestruct& blast);
  /// It goes without dying, since it fled or was replaced.
  void leave();

  bool isDying() const { return dying_; }

 private:
  Task flinch();
  Task die(std::function<void()> done, bool flinchesFirst);
  Task explode(MonsterSelfDestruct blast, std::function<void()> done);
  /// No setter: the last step of its death.
  void setFinishDead(const std::function<void()>& done);
  void monsterHurtShow(const SpellInfo& strike);
  void hurtPassives();
  Task answer(const SpellInfo& counter);
  Task strikeHero(const SpellInfo& blow);

  Monster& monster_;
  RunParts& run_;
  bool dying_ = false;
  Task death_;
};

}  // namespace app
