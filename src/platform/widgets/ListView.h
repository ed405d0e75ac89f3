#pragma once
#include <vector>

#include "platform/widgets/ScrollView.h"

namespace platform {

/// How cells stand in a list: in rows of `columns`, the first at the top left.
struct Grid {
  int columns = 1;
  Vec2 cell;
  Vec2 gap;
  Vec2 margin;  ///< left of the first column, above the first row

  double height(int count) const;
  /// The centre of a cell, counted from 0, in a content that is `contentHeight` high.
  Vec2 place(int index, double contentHeight) const;
};

/// A scroll view that places its cells by a grid, from the top down.
class ListView : public ScrollView {
 public:
  explicit ListView(Vec2 size = {}, Grid grid = {});

  ListView& setGrid(Grid grid);
  const Grid& grid() const { return grid_; }
  /// A cell with a size stands with its centre in the middle of its place, one without a size with its origin
  /// in the place's lower-left corner.
  template <class T, class... Args>
  T& addCell(Args&&... args) {
    return addCell(make<T>(std::forward<Args>(args)...));
  }
  template <class T>
  T& addCell(NodePtr<T> cell) {
    T& it = *cell;
    place(std::move(cell));
    return it;
  }
  /// Shows one cell for each key, in this order. `add` adds those that are new; the others stay, wherever
  /// they stand now.
  void showCells(const std::vector<int>& keys, const std::function<Node&(int key)>& add);
  void clear();
  /// Clears the list and lets `fill` add the new cells. The view keeps its distance from the top.
  void refill(const std::function<void()>& fill);
  /// Closes the gaps that removed cells left.
  void arrange();

 private:
  void place(NodePtr<> cell);
  void place(int index, Node& cell);
  Grid grid_;
  int arranged_ = 0;
};

}  // namespace platform
