#pragma once
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Common/Constants/RunResults.h"

namespace app {

class TreeAndXixueDlg;
struct EventChoice;

/// An object that offers its choice in a `TreeAndXixueDlg`, which then plays the server's answer. When the
/// player has left the dialog, nothing plays and the tasks end at once.
class ChoiceElement : public TerrainElement {
 public:
  using TerrainElement::TerrainElement;

  /// Armed, with its marker.
  void addCurEffect() override;
  void resetLock() override { rearm(); }
  void reopenChoice() override;

  /// The creature ate and gave nothing.
  void PlayHungrEff();
  Task PlayEatEffect();
  Task PlayMonkeyEffect(FeedingGain getType, int getValue);
  /// The dream at the campfire, until the player has tapped it away.
  Task PlayGouhuoEffect(int getNum);

 protected:
  bool showsWarning() const override { return true; }
  /// Opens the dialog. Giving up there arms the object again.
  void offer(EventChoice choice);
  /// The player has left without a choice, unless one has been sent: the object takes a tap again.
  void giveUp();
  /// A choice has been sent. The object takes no more taps, also if the player leaves its dialog.
  void awaitAnswer();

 private:
  Handle<TreeAndXixueDlg> choiceDlg_;
  bool chosen_ = false;
};

}  // namespace app
