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

  void buyItem();
  void reviveWithItem();
  void reviveForFree();
  void onCmdReliveResult(const ReviveHeroResult& reply);
  Task standUp();
  Task giveUp();
  Task play(std::string_view animation);

  Handle<Layout> view_;
  Running price_;  ///< its text and the way to buy an item follow the warehouse until he stands up
  Handle<Figure> heroDisplay_;
  DlgSlot curDlg_{*this};  ///< the advert, the purchase or the help book
  State state_ = State::Open;
};

}  // namespace app
