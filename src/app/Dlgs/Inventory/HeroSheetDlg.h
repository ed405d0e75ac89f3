#pragma once
#include <optional>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"
#include "app/Dlgs/Inventory/SheetItems.h"
#include "app/Dlgs/Items/ItemTipsFrame.h"
#include "app/Dlgs/Portraits/HeroTexts.h"

namespace app {

class HeroFigure;

/// The sheet of the current hero: his figure and numbers, what he wears, and the items that he could wear.
/// The hub shows it as `HeroInfoDlg`, a run as `MazeePacketDlg`.
class HeroSheetDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

 protected:
  /// Where the equipment requests say that a piece comes from or goes to.
  enum class Source { Pack = 1, Warehouse = 2 };

  /// Opens the sheet and asks for the warehouse. The list is empty until that has come.
  void open(Source source, HitPoints hitPoints);
  void showProfession();
  /// What the hero wears, and his numbers.
  void showEquipment();
  void equipBest();

  Layout& view() { return *view_; }
  SheetItems& items() { return *items_; }
  /// The one dialog that the sheet keeps open above itself.
  DlgSlot& curDlg() { return curDlg_; }

  virtual BagData::Items listedItems() const = 0;
  /// The warehouse has come, and the first page is built.
  virtual void onListed() = 0;
  /// A piece can't be taken off, because the warehouse is full.
  virtual void onWarehouseFull() = 0;
  virtual void onPageShown() {}
  /// Opens the detail of the hero's profession.
  virtual void onArmDetain();
  virtual WorkshopActions workshopFor(const ItemInfo&) { return {}; }
  virtual void onTipsShown(ItemTipsFrame&, const ItemInfo&) {}

 private:
  void showHero();
  void showInheritance();
  void showPage();
  void wirePanels();
  void showGrowthPanel(bool shown);
  void listenToReplies();

  void showListedTips(const ItemInfo& item);
  void showWornTips(const ItemInfo& piece);
  /// `shown` reads the items that the description is about.
  void showTips(const ItemInfo& item, TipsOptions options, std::function<std::vector<ItemValues>()> shown);
  /// Plays the sound of equipping and clears the selection.
  void ResumBtnState();
  void onCmdEquip(uint32_t onlyID, const EquipItemResult& reply);
  void onCmdUnequip(const UnequipItemResult& reply);
  void onCmdEquipBest(const EquipBestResult& reply);

  Source source_ = Source::Warehouse;
  HitPoints hitPoints_ = HitPoints::Maximum;
  Handle<Layout> view_;
  Handle<HeroFigure> figure_;
  Handle<ItemTipsFrame> tips_;
  std::optional<SheetItems> items_;
  Tabs tabs_;
  DlgSlot curDlg_{*this};
  bool listed_ = false;
};

}  // namespace app
