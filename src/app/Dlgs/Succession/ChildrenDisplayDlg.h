#pragma once
#include <memory>
#include <vector>

#include "app/Dlgs/BaseDlg.h"

namespace app {

class ChildUnit;
class HeroData;
struct RefreshOfferResult;
struct SpouseInfo;

/// The choice of the heir. It closes when one is chosen, or at once if no child waits.
class ChildrenDisplayDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// Without parents when the choice was left over from an earlier visit.
  void show(std::shared_ptr<HeroData> hero, std::shared_ptr<SpouseInfo> spouse);

 private:
  struct Child {
    std::shared_ptr<HeroData> hero;
    Handle<ChildUnit> cell;
  };

  Node& showChildren();
  void showParents(const HeroData& hero, const SpouseInfo* spouse);
  void selectAChild(size_t index);
  void FillBaseCards(const std::vector<int>& skillIDs);
  void refreshCards();
  void onRefreshed(const RefreshOfferResult& reply);
  void onSelectAChild();

  Handle<Layout> view_;
  DlgSlot cardDetail_{*this};
  DlgSlot quickPurchase_{*this};
  std::vector<Child> children_;
  size_t selected_ = 0;
};

}  // namespace app
