/*
 * Lets the player choose one of the learned cards and asks the server to leave it in the room. A
 * tap in the grid stores the cell in selected_, from which send takes the card when the player
 * confirms. The window closes when LeaveCard is answered.
 */
#include "app/Dlgs/CardRooms/PresentSendDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/TextTables.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Dlgs/Cards/CardGrid.h"
#include "app/Dlgs/Cards/SkUnit.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Network/messages/RunEvents.h"
#include "app/Toast/Toast.h"
#include "platform/base/Random.h"
#include "platform/widgets/Button.h"

namespace app {

// Picks a random row id between 201 and 216. A missing row gives an empty text.
std::string drawFarewell() {
  constexpr int kFirstRow = 201, kLastRow = 216;
  const auto row = config.find<DuihuaRow>(random(kFirstRow, kLastRow));
  return row ? std::string(row->chinese) : std::string();
}

void PresentSendDlg::show(int mapID) {
  BaseDlg::show();
  addBackdrop();
  view_ = addLayout("ui/kuizengUI.json");
  popIn(*view_);
  CreateItemList();

  // Only exchanges the text on show; the chosen card stays.
  view_->button("suiji").onClick([this] { view_->text("zengyan").set(drawFarewell()); });
  view_->button("quedin").onClick([this, mapID] { send(mapID); });
  closeOn(view_->button("fanhui"));
  onAnswer<LeaveCard>([this](const auto&, const auto&) { close(); });
}

void PresentSendDlg::CreateItemList() {
  Panel& holder = view_->panel("kabao");
  auto& grid =
      holder.add<CardGrid>(holder.size(), CardUse::View, [this](CardCell& cell) { OpenSkillCard(cell); });
  grid.show(learnedCards());
  grid.slideIn();
}

void PresentSendDlg::OpenSkillCard(CardCell& cell) {
  // This selection is what send reads; the larger card and the text below are for display.
  selected_.select(cell);
  showIn<SkUnit>(view_->panel("ka"), CardUse::View, cell.card());
  view_->text("zengyan").set(drawFarewell());
}

void PresentSendDlg::send(int mapID) {
  // Without a choice there is no cell to read, so the player gets a message and no request goes
  // out.
  if (!selected_) return toast.say("请先选择一张技能卡");
  // Names the card by its onlyID, not by its skill.
  ask(LeaveCard{mapID, selected_->card().onlyID});
}

}  // namespace app
