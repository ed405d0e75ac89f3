#pragma once
#include "app/Common/Config/Cells.h"
#include "app/Common/Constants/RunResults.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Media/Visuals.h"
#include "platform/scene/Task.h"

namespace app {

/// The panels of the choice dialog, as the element rows number them.
enum class EventPanel {
  BloodSucker = 1,
  TreePeople = 2,
  Slime = 3,
  Mushroom = 4,
  Monkey = 5,
  CardGift = 6,
  BullHead = 15,
  Campfire = 16,
};

/// What an object of the maze offers. Every callback may be empty.
struct EventChoice {
  EventPanel panel = {};
  int giveTextID = 0;
  int killTextID = 0;
  int variant = 0;    ///< of a slime its room option, of a mushroom its colour
  Wholes notes = {};  ///< text ids
  Callback onGive = {};
  Callback onKill = {};
  Callback onGiveUp = {};  ///< the player has tapped the backdrop, which also closes the dialog
};

/// The choice of an event object, and the animation of its outcome. It sends nothing, and its buttons do not
/// close it: the object does both.
class TreeAndXixueDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(EventChoice choice);
  /// Enables or disables the give button.
  void setNoClick(bool enabled);

  /// The slime ate and gave nothing; the choice stays open.
  void PlayHungrEff();
  // Each of these takes the panel away and plays an outcome.
  Task PlayEatEffect();
  Task PlayMonkeyEffect(FeedingGain getType, int getValue);
  /// Ends when the player has tapped the dream away.
  Task PlayGouhuoEffect(int getNum);

 private:
  void showTexts();
  void showFigure();
  void give();
  void onBackdrop();
  /// For an outcome that no tap cuts short.
  void takePanelAway();

  EventChoice choice_;
  Handle<Layout> backdrop_;
  Handle<Layout> view_;  ///< while the choice is open
  Handle<Button> giveBtn_;
  Handle<Effect> dream_;
  std::string dreamClip_;
  Callback wakeUp_;
};

}  // namespace app
