#pragma once
#include "app/Dlgs/Deck/DeckDialog.h"
#include "app/Dlgs/Hosts/RunHost.h"

namespace app {

/// The card pack before a room: the player buys cards with crystals, then sets his deck. He can't leave while
/// crystals and offers remain.
class TakeFromMainPackDlg : public DeckDialog {
 public:
  using DeckDialog::DeckDialog;

  /// With `delay`, as after a room, the cards are dealt with their animation.
  void show(Handle<RunHost> host, bool delay);

  int curTabIndex() const override { return page_; }
  void SendDuiHuanSkill(int nindex, int skillID) override;

 private:
  void showHero();
  void wireButtons();
  void startTutorial();
  void SetTabIndex(Page page);
  void InitXuankaUI(bool animated);
  void initSkillUnitBg();
  void updateZhiyeBtn();
  void updateBackBtn();
  void allowLeaving();

  CardCell* AddXuanKaDlg(Node& place, int skillID) override;
  void OpenSkillCard(CardCell& cell) override;
  void onDeckChanged() override { updateZhiyeBtn(); }
  void onTaken(const TakeCard& request, const TakeCardResult& reply) override;
  Task finishTake(TakeCardResult reply);
  void forgetOffer(int place, int skillID);
  void onShauxinBtn();
  void onRefreshed(const RefreshOfferResult& reply);
  void onBackBtn();
  void leave();

  Handle<RunHost> host_;
  int page_ = 0;
  bool curDuiHuan_ = false;  ///< no take is sent: no card of the deal lies yet
  Task finishing_;           ///< from a take until the next deal; nothing is paid for meanwhile
  bool selectBtn_ = false;   ///< the deck has unlocked a profession for a hero without one
  DlgSlot curDlg_{*this};
};

}  // namespace app
