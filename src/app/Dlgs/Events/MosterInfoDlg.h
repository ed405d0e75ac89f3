#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Selection.h"
#include "app/Dlgs/Events/MonsterSkillCard.h"
#include "app/Dlgs/Events/MonsterSummary.h"

namespace app {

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

  void explainSkill(int skillID);
  void explainBuff(const SkBuffRow& buff, int effectVal);

  MonsterSummary monster_;
  Handle<Layout> view_;
  Handle<Layout> detail_;
  Selection<MonsterSkillCard, &MonsterSkillCard::SetSelectedVisible> framed_;
};

}  // namespace app
