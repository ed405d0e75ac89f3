#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/Card.h"

namespace app {

struct DriftingParcel;

/// A parcel of cards that other families have left, of which the player may take one.
class PresentCardDlg : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit PresentCardDlg(Shade) : BaseDlg(Shade::Dark) {}

  void show(int mapID, const DriftingParcel& parcel);

 private:
  void showCards(const DriftingParcel& parcel);
  void OpenSkillCard(int slot, const Card& card);
  void deselect();

  Handle<Layout> view_;
  int selected_ = 0;  ///< a slot from 1
};

}  // namespace app
