#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "app/Dlgs/Hosts/SuccessionHost.h"

namespace app {

struct HallOffer;

/// Lets a question about the waiting children go once there are none any more.
void closeWithoutChildren(Node& question);

/// The hub's part in a change of generation: it opens the spouse choice, the hall offer and the heir choice
/// in the hub's slot, one after the other.
class Succession : public Screen<Node>, public SuccessionHost {
 public:
  Succession(Handle<HubHost> hub, DlgSlot& slot, Callback heirChosen);

  /// Opens the choice that the server is waiting for, if there is one.
  void resume();
  /// Opens the heir choice if children wait, and returns whether they do. During a hand-over it opens
  /// nothing: the hall comes first, and leads on to them.
  bool offerWaitingChildren();
  /// Children wait, and the player has not just chosen one of them.
  bool needsHeir() const;
  /// True between two dialogs of a succession.
  bool isHandingOver() const { return handingOver_; }

  void OpenNewYinglingDlg(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse) override;
  void openDismissal(const HallHero& hero) override;
  void DelayOpenChildDisplay(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse) override;

 private:
  void addCommand() override;
  void onNewVahallaInfo(const HallOffer& offer);
  void openHeirChoice(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse);

  Handle<HubHost> hub_;
  DlgSlot& slot_;
  Callback heirChosen_;
  // Kept for the hall offer: the player's record may have dropped both by then.
  std::shared_ptr<HeroData> tmpCurHero_;
  std::shared_ptr<SpouseInfo> tmpClickSpouseInfo_;
  bool handingOver_ = false;
  Running settling_;  ///< after the choice of an heir: the record may not know of it yet
};

}  // namespace app
