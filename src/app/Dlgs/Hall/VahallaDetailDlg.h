#pragma once
#include <memory>
#include <optional>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Items/WornSlots.h"

namespace app {

class HeroFigure;
struct HallHero;

/// One hero of the hall with his numbers, duties and equipment. Here he is equipped from the warehouse, or
/// dismissed.
class VahallaDetailDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(std::shared_ptr<HallHero> hero);

 private:
  void showHero();
  void refresh();

  void openSlot(int position, const std::shared_ptr<ItemInfo>& piece);

  void askDismissal();
  void onDismissalResult(DismissalOutcome outcome);

  Handle<Layout> view_;
  std::shared_ptr<HallHero> vahallaInfo_;
  Handle<HeroFigure> figure_;
  std::optional<WornSlots> equips_;
  Handle<Node> tips_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
