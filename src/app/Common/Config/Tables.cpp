#include "app/Common/Config/Tables.h"

#include <bit>

#include <stdexcept>

namespace app {

void throwMissingRow() {
  throw std::out_of_range("a data sheet has no row with this id");
}

void RowIndex::reserve(size_t rows) {
  slots_.assign(std::bit_ceil(rows * 2 + 1), {});
}

size_t RowIndex::slotOf(int id) const {
  const size_t last = slots_.size() - 1;
  // Ids that follow one another stay side by side; each further run of them starts elsewhere.
  size_t slot = (size_t(id) + size_t(id >> 6) * 37) & last;
  while (slots_[slot].row >= 0 && slots_[slot].id != id) slot = (slot + 1) & last;
  return slot;
}

void RowIndex::add(int id, size_t row) {
  Slot& slot = slots_[slotOf(id)];
  if (slot.row < 0) slot = {id, int(row)};
}

int RowIndex::find(int id) const {
  return slots_.empty() ? -1 : slots_[slotOf(id)].row;
}

size_t Tables::nextPlace() {
  static size_t places = 0;
  return places++;
}

}  // namespace app
