#pragma once
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Deck/DeckDialog.h"

namespace app {

/// The deck before a run: cards are bought and sold at their prices, and one slot opens with each layer. It
/// closes when the server has answered its start button. No screen opens it.
class TakeFromMainPackDlg2 : public DeckDialog {
 public:
  using DeckDialog::DeckDialog;

  /// With `delay` the cards are dealt with their animation.
  void show(bool delay);

  DeckRoom CanZhuangBeiSkillBar(int skillID) const override;
  int curTabIndex() const override { return tabs_.current(); }

 private:
  void wireButtons();
  void showPage(int page);
  void deal(bool animated);
  /// The crystals, the lock, and what a refresh costs.
  void showPurse();

  std::vector<int> countedSkills() const override;
  void OpenSkillCard(CardCell& cell) override;
  Task openDetailShortly();
  void onTaken(const TakeCard& request, const TakeCardResult& reply) override;
  Task finishMerge(TakeCardResult reply);
  void onShuaXinBtn();
  void onCmdUpdateSkillSel(const RefreshOfferResult& reply);
  void onStartBtn();

  Tabs tabs_;
  Task opening_;
  DlgSlot curDlg_{*this};
};

}  // namespace app
