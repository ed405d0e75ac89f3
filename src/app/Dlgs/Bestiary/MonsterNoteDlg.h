#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"

namespace app {

struct TushuGuanRow;

/// The bestiary: a first page that leads to the monsters, the cards and the effects.
class MonsterNoteDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void showPage(std::string_view page);
  void onBackBtn();

  void listMonsters(int filter);
  void listCards(int filter);
  void listEffects();

  void select(Node& frame);
  void OpenSkillCard(int skillID);
  void showNote(const TushuGuanRow& effect);

  Handle<Layout> view_;
  Tabs monsterFilters_;
  Tabs cardFilters_;
  Handle<Node> selectionFrame_;  ///< of the monster or effect that was opened last
  Handle<Layout> note_;
  DlgSlot cardDetail_{*this};
};

}  // namespace app
