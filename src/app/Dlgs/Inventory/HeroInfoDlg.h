#pragma once
#include "app/Dlgs/Hosts/HubHost.h"
#include "app/Dlgs/Inventory/HeroSheetDlg.h"

namespace app {

/// The hero sheet of the hub. It lists the equipment of the warehouse and leads to the workshop.
class HeroInfoDlg : public HeroSheetDlg {
 public:
  using HeroSheetDlg::HeroSheetDlg;

  void show(Handle<HubHost> hub);

 private:
  BagData::Items listedItems() const override;
  void onListed() override;
  void onWarehouseFull() override;
  WorkshopActions workshopFor(const ItemInfo& piece) override;
  void onTipsShown(ItemTipsFrame& tips, const ItemInfo& piece) override;

  Handle<HubHost> hub_;
};

}  // namespace app
