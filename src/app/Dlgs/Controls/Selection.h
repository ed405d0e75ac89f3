#pragma once
#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

/// The one cell of a screen that is selected. It switches that cell's mark, and goes empty when the cell is
/// removed. A member of the screen:
///
///   Selection<CardCell, &CardCell::setSelectFlag> selected_;
template <class Cell, void (Cell::*setMark)(bool)>
class Selection {
 public:
  void select(Cell& cell) {
    clear();
    cell_ = cell;
    (cell.*setMark)(true);
  }
  void clear() {
    if (Cell* cell = cell_.get()) (cell->*setMark)(false);
    cell_.reset();
  }

  bool is(const Cell& cell) const { return cell_.get() == &cell; }
  explicit operator bool() const { return bool(cell_); }
  Cell& operator*() const { return *cell_; }
  Cell* operator->() const { return &*cell_; }

 private:
  Handle<Cell> cell_;
};

}  // namespace app
