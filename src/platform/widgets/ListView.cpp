/*
 * Places cells in rows from the top down, in a content whose y runs upward, so every position
 * depends on the content's height. arrange() therefore sizes the content first, then places the
 * cells, then restores the scroll distance from the top; a cell that merely continues a row skips
 * that pass. showCells() finds existing cells by their tags and reorders them before arranging.
 */
#include "platform/widgets/ListView.h"

#include <algorithm>

namespace platform {

double Grid::height(int count) const {
  // Rounds up: 7 cells in 3 columns give (7 + 2) / 3 = 3 rows. `columns` must be at least 1.
  const int rows = (count + columns - 1) / columns;
  return rows == 0 ? 0 : margin.y + rows * (cell.y + gap.y) - gap.y;
}

Vec2 Grid::place(int index, double contentHeight) const {
  const int row = index / columns, column = index % columns;
  return {margin.x + column * (cell.x + gap.x) + cell.x / 2,
          contentHeight - margin.y - row * (cell.y + gap.y) - cell.y / 2};
}

ListView::ListView(Vec2 size, Grid grid) : ScrollView(size), grid_(grid) {}

ListView& ListView::setGrid(Grid grid) {
  grid_ = grid;
  arrange();
  return *this;
}

void ListView::place(NodePtr<> cell) {
  Node& it = content().adopt(std::move(cell));
  const int count = int(content().drawnChildren().size());
  // A cell that starts a row makes the content higher and so shifts all the others: in 3 columns
  // the third cell fits in, the fourth needs arrange().
  const bool sameRow = count == arranged_ + 1 && grid_.height(count) == grid_.height(count - 1);
  if (!sameRow) return arrange();
  place(count - 1, it);
  arranged_ = count;
}

void ListView::place(int index, Node& cell) {
  const Vec2 size = cell.size();
  const Vec2 fromCenter{size.x * (cell.anchor().x - 0.5), size.y * (cell.anchor().y - 0.5)};
  cell.setPosition(grid_.place(index, content().size().y) + (size == Vec2{} ? grid_.cell / -2 : fromCenter));
}

void ListView::arrange() {
  const auto& cells = content().drawnChildren();
  arranged_ = int(cells.size());
  // The cells count from the top, so the view keeps its distance from there.
  const double fromTop = offset() + content().size().y;
  content().setSize({size().x, grid_.height(arranged_)});
  for (int i = 0; i < arranged_; ++i) place(i, *cells[i]);
  setOffset(fromTop - content().size().y);
}

void ListView::refill(const std::function<void()>& fill) {
  // Must be measured before clear(), which shrinks the content and lets setOffset() clamp the old
  // place away.
  const double fromTop = offset() + content().size().y;
  clear();
  fill();
  setOffset(fromTop - content().size().y);
}

void ListView::showCells(const std::vector<int>& keys, const std::function<Node&(int)>& add) {
  for (Node* cell : content().children())
    if (!std::ranges::count(keys, cell->tag())) cell->remove();
  for (int place = 0; const int key : keys) {
    // Looked up afresh for each key, so a key given twice finds the cell just added and only
    // changes its order.
    const auto cells = content().children();
    const auto known = std::ranges::find(cells, key, &Node::tag);
    Node& cell = known == cells.end() ? add(key).setTag(key) : **known;
    cell.setOrder(place++);
  }
  arrange();
}

void ListView::clear() {
  content().removeChildren();
  arrange();
}

}  // namespace platform
