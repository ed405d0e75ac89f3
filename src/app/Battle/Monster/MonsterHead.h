#pragma once
#include "app/app.h"
#include "platform/scene/Node.h"

namespace platform {
class Layout;
}

namespace app {

class IntentBubble;
class Monster;
struct SkillRow;

/// The panel on a monster: its numbers, its marks and its intent. The texts are named "gongjitxt" (attack),
/// "fanjitxt" (counter) and "hptxt" (hit points).
class MonsterHead : public Node {
 public:
  explicit MonsterHead(Monster& monster);

  /// Writes the damage of its intent and its counter.
  void updateAttackTexts();
  /// Writes its hit points; a boss that is low on them gets its mark.
  void initHpTxt();
  /// Writes its armour, which shows while it has any.
  void initHudunTxt();
  /// Shows that the armour has changed.
  void upDateHunDunTxt();

  /// Shows whether it is weak to the hero's skill; without a skill, to his normal attack.
  void updateKeZhiDun(const SkillRow* skill);
  /// The player has looked at it: the mark of a new kind goes, from all monsters of that kind.
  void setNewTishi();
  /// Shows or removes the key of the ordered-kill room.
  void initBaoXiangShow(bool shown);
  /// Shows the object that it has devoured.
  void initTunshiShow();

  IntentBubble& bubble() const { return *bubble_; }
  /// Where the icons of its buffs go.
  Node& buffRow() const;

 private:
  Monster& monster_;
  Layout& view_;
  IntentBubble* bubble_;
};

}  // namespace app
