#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Events/MonsterSummary.h"

namespace app {

class MonsterSkillCard;
struct MonsterRow;
struct SkBuffRow;

/// What the player learns about a monster that he taps: its numbers, weak points, buffs and skills.
class MosterInfoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(const MonsterSummary& monster);

 private:
  void showPortrait();
  void showFacts(const MonsterRow& row);
  void showBuffs();
  void showSkills(const MonsterRow& row);

  /// Frames a card and no other; without one, none.
  void frameCard(MonsterSkillCard* card);
  void explainSkill(int skillID);
  void explainBuff(const SkBuffRow& buff, int effectVal);

  MonsterSummary monster_;
  Handle<Layout> view_;
  Handle<Layout> detail_;
  Handle<MonsterSkillCard> framed_;
};

}  // namespace app
