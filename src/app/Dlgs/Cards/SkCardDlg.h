#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/CardHost.h"
#include "platform/time/Task.h"

namespace app {

/// How the detail of a card comes up.
enum class CardEntrance { Plain, MergeToLevel2, MergeToLevel3 };

struct CardDetail {
  CardUse use = CardUse::View;
  Card card;
  int nindex = 0;      ///< the place of an offer, handed back when it is taken
  bool model = false;  ///< opened by the run's card pack: nothing is sold, and an offer takes one crystal
  CardEntrance entrance = CardEntrance::Plain;
};

/// A card at full size with its set bonuses and what can be done with it. A tap beside its buttons closes it.
///
///   detail_.open<SkCardDlg>(Shade::Dark, CardDetail{cell.use(), cell.card()}, *this).onClosed(...);
class SkCardDlg : public BaseDlg {
 public:
  /// Its shade is always dark.
  explicit SkCardDlg(Shade) : BaseDlg(Shade::Dark) {}
  void show(const CardDetail& detail, Handle<CardHost> host = {});

 private:
  void presentMerge();
  Node& showCard();
  void showSetBonuses();
  void showButtons();
  void showPackButtons();
  void showTakeButton();
  Button& offer(std::string_view name, std::function<void(CardHost&)> action);

  CardDetail detail_;
  Handle<CardHost> host_;
  Handle<Layout> view_;
};

/// Presents a card that was merged up to level 2 or 3, level by level. Ends when the player has closed the
/// last view, or at once for a lower level.
Task showMergeViews(Node& owner, int skillID, int level);

}  // namespace app
