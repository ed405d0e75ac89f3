#pragma once
#include "app/Base/BaseLayer.h"
#include "app/Dlgs/SettingDlg.h"
#include "platform/widgets/Layout.h"

namespace app {

/// The hub. For now it shows whose data the client holds: the family and the current hero with his numbers.
/// A button starts a run on the furthest gate.
class MainLayer : public BaseLayer, public SettingOwner {
 public:
  MainLayer();

  void ResumeMusic() override;
  void DisMijingItems(const std::vector<RewardItem>& items, Node& parent, std::string_view text) override;

 private:
  void addCommand() override;
  void showFamily();
  void showHero();
  void showFigure();

  Layout& view_;
  DlgSlot curDlg_;
};

}  // namespace app
