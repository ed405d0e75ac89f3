#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Run.h"
#include "platform/scene/Task.h"

namespace app {

class GoldCounter;

/// What both settlements of a run share: they list the items that were won, count up the gold and add the
/// experience to the family's. Only then a button appears, which closes the dialog.
class SettlementDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

 protected:
  /// The experience is added in about so many steps, each of at least so much.
  struct ExpPace {
    int steps;
    int leastStep;
  };

  /// Ends the run in the player's record. `goldCounted` is called when the gold has stopped rolling.
  void show(const tagAdventrueCountInfo& statistics, Callback goldCounted);
  /// Adds the panel, with nothing counted yet.
  Layout& addPanel(std::string_view file, std::string_view levelText);
  Task count(ExpPace pace);

 private:
  void listItems();
  Task addExperience(ExpPace pace);
  void showLevel();

  tagAdventrueCountInfo statistics_;
  Callback goldCounted_;
  Handle<Layout> view_;
  Handle<Text> level_;
  Handle<GoldCounter> gold_;
  DlgSlot help_{*this};
};

}  // namespace app
