#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace platform {
class Figure;
}

namespace app {

struct ReviveHeroResult;

/// Offers the fallen hero a revive, for an item or after an advert. It closes only once he stands again; if
/// the player gives up, it stays until the run's scene goes.
class fuhuoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;
  void show();

 private:
  enum class State { Open, Asking, Reviving, GivingUp };

  /// Shows the revive items that the player holds, and the way to buy one if he has none.
  void updateFlushItemNum();
  void buyItem();
  void reviveWithItem();
  void reviveForFree();
  void onCmdReliveResult(const ReviveHeroResult& reply);
  Task standUp();
  Task giveUp();
  Task play(std::string_view animation);

  Handle<Layout> view_;
  Handle<Figure> heroDisplay_;
  DlgSlot curDlg_{*this};  ///< the advert, the purchase or the help book
  State state_ = State::Open;
};

}  // namespace app
