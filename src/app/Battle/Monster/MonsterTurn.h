#pragma once
#include <vector>

#include "app/Battle/Monster/BaseSkill.h"
#include "app/app.h"
#include "platform/scene/Node.h"
#include "platform/scene/Task.h"

namespace app {

class Monster;
struct RunParts;

/// A monster's skills, its intent, and its turn in the monster phase.
class MonsterTurn : public Node {
 public:
  explicit MonsterTurn(Monster& monster);

  /// Its whole turn. Ends after its last skill, or when it dies or leaves; at once while a turn of it runs.
  Task updateRound();
  /// Takes its next intent, if the server has sent one.
  void changeAcSkill_endStep();
  /// Draws the bubble of its present intent.
  void showIntent(bool wakesUp = false) const;

  /// Active and passive ones, in the order in which they act.
  const std::vector<BaseSkill>& skills() const { return m_skills; }
  /// Its intent: the id of its active skill, 0 without one.
  int curAcSk_Id() const { return curAcSk_Id_; }
  bool isActing() const { return bool(marker_); }

 private:
  /// Whether it has plating, by a skill or by a buff.
  bool IsHasZhuangjiaSkill() const;
  void addCurRoundEffect();
  void removeCurRoundEffect();
  /// Plays its active skills, one after the other.
  Task updateSK_round();
  void endTurn();
  void changeActiveSkill(int from, int to);

  Monster& monster_;
  RunParts& run_;
  std::vector<BaseSkill> m_skills;
  int curAcSk_Id_ = 0;
  Handle<Node> marker_;
};

}  // namespace app
