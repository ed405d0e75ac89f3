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
  using Changed = std::function<void(const std::shared_ptr<HallHero>& hero)>;
  using Dismissed = std::function<void(const HallHero& hero)>;

  /// `changed` gets his new record after each change of equipment; `dismissed` is called once the dialog has
  /// closed for that reason.
  void show(std::shared_ptr<HallHero> hero, Changed changed, Dismissed dismissed);

 private:
  void showHero();
  void showNumbers();
  void refresh();

  void openSlot(int position, const std::shared_ptr<ItemInfo>& piece);
  void equipAll(int flag);
  void enableOneKey(bool enabled);
  void onEquipResult(int result, int noRoom);

  void askDismissal();
  void onDismissalResult(int result);

  Handle<Layout> view_;
  std::shared_ptr<HallHero> vahallaInfo_;
  Changed changed_;
  Dismissed dismissed_;
  Handle<HeroFigure> figure_;
  std::optional<WornSlots> equips_;
  Handle<Node> tips_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
