#pragma once
#include "app/Common/Config/Cells.h"
#include "app/Dlgs/BaseDlg.h"
#include "platform/scene/Task.h"

namespace app {

struct MakeOfferingResult;
struct MazeElementRow;
struct ShendianRow;

/// The offering at a shrine, which buys the hero a buff: a fixed one, a random one, or one of seven.
class ShendianDlg : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit ShendianDlg(Shade) : BaseDlg(Shade::Dark) {}

  /// `onEnd` is called once, as the dialog closes.
  void show(const MazeElementRow& shrine, std::function<void(bool offered)> onEnd);

 private:
  void showOffer();
  void onCmdOfferingResult(const MakeOfferingResult& reply);
  Task showPricePaid();
  void showChoice();
  void select(Widget& box, int buffId);
  void showGain(int buffId);
  void leave();

  Row<ShendianRow> shendianConf_;
  std::function<void(bool)> onEnd_;
  Handle<Layout> view_;
  Handle<Node> mark_;
  int select_buffId_ = 0;
  bool isOped_ = false;  ///< the price has been taken
};

}  // namespace app
