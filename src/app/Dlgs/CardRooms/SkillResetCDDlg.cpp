#include "app/Dlgs/CardRooms/SkillResetCDDlg.h"

#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "platform/widgets/Button.h"

namespace app {

constexpr int kPlaces = 8;

void SkillResetCDDlg::show(const std::vector<std::shared_ptr<SkillCardInfo>>& cooling) {
  BaseDlg::show();
  Layout& view = addBackdrop().show("xuanka");
  const auto tap = [this](CardCell& cell) { selected_.select(cell); };
  for (int place = 1; place <= std::min<int>(kPlaces, cooling.size()); ++place)
    view.panel(concat("ka", place)).add<SkUnit>(CardUse::Pack, Card::of(*cooling[place - 1]), tap).center();
  view.button("queding").onClick([this] {
    if (selected_) sendCooldownReset(selected_->card().skillID);
    close();
  });
}

}  // namespace app
