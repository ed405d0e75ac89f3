#pragma once
#include <string_view>

#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

class Monster;
struct EffectRef;
struct SpellInfo;

/// What pops up on a monster: effects, hit marks, names and rising numbers. Each removes itself, and nothing
/// waits for it.
class MonsterPopups : public Node {
 public:
  explicit MonsterPopups(Monster& monster);

  /// The effect of a blow; nothing for an empty reference.
  void showEffect(const EffectRef& effect);
  /// One pass of an effect's default animation; nothing for the id 0.
  void addEffectOnMonster(int effectId);
  /// The mark of a boss that is low on hit points.
  void addKBEffectOnMonster();
  /// Marks its cell as struck.
  void addHitAoePos();

  /// The marks and numbers of a strike of the hero.
  void monsterShowHurtImg(const SpellInfo& strike);
  /// Its counter was suppressed.
  void monsterBeiYazhi();

  // Pictures of names, by image id; one without a row shows nothing.
  void showBuffName(int imageId);
  void showBuffNameMove(int imageId);  ///< of a burst
  void showSpellSkillName(int imageId);

  /// A change of its hit points; the attack type picks the digits of a loss.
  void hpNumShowImg(int change, int attType);
  /// A change of its armour. Only losses are passed so far.
  void armorNumShowImg(int change);

  /// Whether a name, mark or number is shown, which a wall beside the monster would cut off.
  bool showWords() const { return words_.active(); }

 private:
  /// Keeps the monster in front of the walls until the words that now appear have gone.
  void comeForward();
  void AddEffectOnMonsterIcon(std::string_view animation);
  void monsterHurtImg(const SpellInfo& strike);
  Node* addName(int imageId);
  Node* addBuffName(int imageId);

  Monster& monster_;
  Handle<Node> hitMark_;
  Handle<Node> lowHpMark_;
  Running words_;
};

}  // namespace app
