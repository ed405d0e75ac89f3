#pragma once
#include "app/Dlgs/Cards/CardCell.h"
#include "app/Dlgs/Cards/CardHost.h"
#include "app/Dlgs/Hosts/RoomDialog.h"
#include "app/Dlgs/Hosts/RoomHost.h"

namespace app {

/// Offers the three cards of the run's record as a reward, of which the player takes one.
class SelectSkillReward : public RoomDialog, public CardHost {
 public:
  using RoomDialog::RoomDialog;
  void show(Handle<RoomHost> host);

  void SendDuiHuanSkill(int nindex, int skillID) override;

 private:
  void showOffers();
  void OpenSkillCard(CardCell& cell, int place);
  void onTaken(int place, const TakeCardResult& reply);
  Task flyAway(int place, int skillID);
  void onRefreshed(const RefreshOfferResult& reply);

  Handle<RoomHost> host_;
  Handle<Layout> view_;
  CardSelection selected_;
  Task flight_;  ///< of the taken card
  DlgSlot curDlg_{*this};
};

}  // namespace app
