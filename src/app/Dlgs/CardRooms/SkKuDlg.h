#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/CardGrid.h"
#include "app/Dlgs/Cards/CardHost.h"
#include "app/Dlgs/Hosts/RunHost.h"

namespace app {

/// The cards of a run: those that the hero has learned, or a pile.
class SkKuDlg : public BaseDlg, public CardHost {
 public:
  /// Its shade is always dark.
  explicit SkKuDlg(Shade) : BaseDlg(Shade::Dark) {}

  /// When a card is to be given away, `chosen` gets its unique id.
  void show(LibraryKind kind, std::function<void(uint32_t onlyID)> chosen);

  void sendGiveToSkill(const Card& card) override;

 private:
  void fillGrid();
  void sortBy(int order);
  Task OpenSkillCard(Handle<CardCell> cell);

  LibraryKind kind_ = LibraryKind::Library;
  std::function<void(uint32_t)> chosen_;
  Handle<Layout> view_;
  Handle<CardGrid> grid_;
  int order_ = 0;  ///< the number of a sort button; 0: as the list is
  Task looking_;   ///< from a tap until its detail has closed
  DlgSlot detail_{*this};
};

}  // namespace app
