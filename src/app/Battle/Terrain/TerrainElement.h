#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "app/Battle/Terrain/TerrainTile.h"
#include "app/Common/Config/MapTables.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace platform {
class Effect;
}

namespace app {

/// An object on a cell, and the hooks through which the room drives it without knowing its class. As it
/// stands it is a pick-up, or a thing that only the server's replies remove; the other kinds are in
/// Elements/.
class TerrainElement : public TerrainTile {
 public:
  TerrainElement(TerrainCell& tc, Row<MazeElementRow> conf);

  const MazeElementRow& conf() const { return *conf_; }
  int id() const { return conf_->ID; }
  /// The first of the row's `types`.
  MazeElementType kind() const { return MazeElementType(conf_->types.nth(1)); }
  /// Whether the next tap acts, for objects that take one tap at a time.
  bool isArmed() const { return armed_; }
  bool hasWarning() const { return bool(warningDisplay_); }

  /// Builds the first look and state. `makeElement` calls it once.
  virtual void addCurEffect();
  /// The object was tapped. A pick-up flies to its counter and leaves.
  virtual void custom();
  /// Lights up a look that was built dark.
  void changeAnimation() override;
  /// The object's business is done: it leaves, after its closing animation if it has one.
  virtual void ClearTile() { leave(); }
  /// Leaves at once, under the board's puff.
  void destroyTitle();
  /// Shows the spent look.
  virtual void addOpenEffect() {}
  /// Plays the firing of a trap; the task ends when it strikes.
  virtual Task OnTriggerTrap(double delay);

  /// Arms an event object again.
  virtual void resetLock() {}
  /// The server's answer has changed nothing: what the player chose here can be chosen again.
  virtual void reopenChoice() {}
  /// Shows the marker of an event object that waits for a tap.
  virtual void addLockWarning();
  /// The object's business is done, but it stays: it takes no more taps.
  void retire();
  /// Takes that marker down. The object stays armed.
  void removeWarningNow() { warningDisplay_.remove(); }
  /// Closes the dialog that the object has opened.
  void CloseDlg() { curDlg_.close(); }

 protected:
  /// Whether it shows a marker while it waits for a tap.
  virtual bool showsWarning() const { return false; }

  /// Adds the row's effect on the cell's lower edge, playing its idle animation.
  Effect& addLook();
  /// Tints the look while the fog covers the cell.
  void dimUnderFog();
  /// Lets the look play an animation for good.
  void show(std::string_view clip);
  /// Lets the look play one pass and go over to `next`. When something else is played meanwhile, the task
  /// ends too, but not whole.
  Task playThen(std::string_view clip, std::string_view next);
  /// Plays one pass and leaves.
  Task playAndLeave(std::string clip);
  /// The n-th piece of the row's effect: 2 is the idle animation, 3 and 4 depend on the class.
  std::string clip(int n) const { return conf_->eEffNames.nth(n); }
  std::string idleClip() const { return clip(2); }

  /// Disarms the object. False if it was not armed.
  bool takeTap();
  /// Arms the object and shows its marker.
  void rearm();
  /// Asks whether to use the lake or the potion, which answer for the big object's cell.
  void offerBigObject();
  /// The text that the room's row has for its event.
  int roomTextID() const;
  /// The middle of the cell on the screen, and the icon that a flight from there carries.
  Vec2 screenPoint() const;
  std::string icon() const;

  /// `destroyTitle`, after the pause that follows a dialog.
  void makeDelayDestory();

  static constexpr double kPauseAfterDialog = 0.3;
  static constexpr std::string_view kSpentClip = "daiji2";

  Handle<Effect> eDisplay_;
  DlgSlot curDlg_{*this};
  bool armed_ = false;

 private:
  Row<MazeElementRow> conf_;
  Handle<Node> warningDisplay_;
};

}  // namespace app
