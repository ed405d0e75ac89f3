#pragma once
#include "app/Dlgs/Lineups/Lineup.h"
#include "app/Dlgs/Portraits/VahallaModel.h"
#include "platform/widgets/Widget.h"

namespace app {

/// One side of a field: a figure and its power for each slot. The opponent's side uses the holders 7 to 12,
/// and its figures are mirrored.
class LineupFigures {
 public:
  using Side = VahallaModel::Side;

  LineupFigures() = default;
  /// The figures stand `lift` above the lower edge of their holders.
  LineupFigures(Widget& view, Side side, const Lineup& lineup, double lift = 0);

  /// Shows the line-up as it is now. Whoever keeps his slot stays the same figure.
  void show(const Lineup& lineup);
  /// Hides the holders and labels of all slots but these.
  void showOnly(const std::vector<int>& slots);

  bool holds(uint32_t onlyID) const;
  /// Nothing for a slot without a figure.
  VahallaModel* figure(int slot) const;

 private:
  struct Stand {
    Handle<VahallaModel> figure;
    uint32_t onlyID = 0;
  };

  void place(int slot, const HallHero* hero);
  std::string nameOf(std::string_view widget, int slot) const;

  Handle<Widget> view_;
  Side side_ = Side::Own;
  double lift_ = 0;
  std::array<Stand, Lineup::kSlots> stands_;
};

/// Puts a family's badge into a holder, if it has one.
void addFamilyBadge(Node& holder, int huizhangID);

}  // namespace app
