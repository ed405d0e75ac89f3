#pragma once
#include <memory>
#include <utility>
#include <vector>

#include "app/Common/Config/Cells.h"

namespace app {

/// Finds a row by its id at once. Of two rows with one id the first in the sheet wins.
class RowIndex {
 public:
  void reserve(size_t rows);
  void add(int id, size_t row);
  /// The row's position in the sheet, or -1.
  int find(int id) const;

 private:
  struct Slot {
    int id = 0;
    int row = -1;
  };
  size_t slotOf(int id) const;
  std::vector<Slot> slots_;  ///< at most half full, a power of two
};

/// All rows of a sheet in its order. A copy costs nothing and keeps the rows alive.
template <class R>
class Rows {
 public:
  struct Content {
    std::string text;  ///< of the sheet: the texts of its rows lie there
    std::vector<R> rows;
    RowIndex index;
  };

  Rows() = default;
  explicit Rows(std::shared_ptr<const Content> content) : content_(std::move(content)) {}

  size_t size() const { return content_ ? content_->rows.size() : 0; }
  bool empty() const { return size() == 0; }
  const R* begin() const { return content_ ? content_->rows.data() : nullptr; }
  const R* end() const { return begin() + size(); }
  /// One of these rows, to be kept beyond the next load.
  Row<R> share(const R& row) const { return Row<R>(content_, &row); }

 private:
  std::shared_ptr<const Content> content_;
};

/// The loaded tables, one for each kind of row.
class Tables {
 public:
  template <class R>
  void store(std::shared_ptr<const typename Rows<R>::Content> content) {
    const size_t place = placeOf<R>();
    if (tables_.size() <= place) tables_.resize(place + 1);
    tables_[place] = std::move(content);
  }

  /// No rows before the sheet was loaded.
  template <class R>
  Rows<R> all() const {
    const size_t place = placeOf<R>();
    if (tables_.size() <= place) return {};
    return Rows<R>(std::static_pointer_cast<const typename Rows<R>::Content>(tables_[place]));
  }

  /// Nothing for an id that no row has.
  template <class R>
  Row<R> find(int id) const {
    const R* row = peek<R>(id);
    return row ? Row<R>(tables_[placeOf<R>()], row) : nullptr;
  }
  /// As `find`, without ownership: the pointer is valid until the next load.
  template <class R>
  const R* peek(int id) const {
    const size_t place = placeOf<R>();
    if (tables_.size() <= place || !tables_[place]) return nullptr;
    const auto& content = *static_cast<const typename Rows<R>::Content*>(tables_[place].get());
    const int row = content.index.find(id);
    return row < 0 ? nullptr : &content.rows[size_t(row)];
  }

  void clear() { tables_.clear(); }

 private:
  static size_t nextPlace();
  template <class R>
  static size_t placeOf() {
    static const size_t place = nextPlace();
    return place;
  }

  std::vector<std::shared_ptr<const void>> tables_;
};

}  // namespace app
