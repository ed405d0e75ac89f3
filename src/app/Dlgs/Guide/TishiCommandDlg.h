#pragma once
#include "app/Dlgs/BaseDlg.h"

namespace app {

/// The features that have a story panel.
enum class Story {
  Game = 1,
  Deck,
  Guardians,
  Heir,
  Bestiary,
  Professions,
  Dismissal,
  FamilyHall,
  Lineup,
  Arena,
  HallRoster,
  Merging,
  Spouse,
  Tower,
  TrialTemple,
  DailyRealm,
  Mall,
};

/// Explains a feature with the panel that its layout holds for it.
class TishiCommandDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show(Story ntype);
};

/// Makes a button open a story panel.
void tellStoryOn(Node& button, Story story, Shade shade = Shade::None);

}  // namespace app
