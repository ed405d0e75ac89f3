#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace platform {

/// A number or a text of a row.
struct JsonCell {
  std::string_view text;  ///< of a number its characters, unchecked
  bool isNumber = false;
};

/// Reads a JSON list of flat objects, the rows of a table, in one pass. It builds no values in between, so
/// large files take half the time that `Json` needs.
///
///     JsonRows rows(text);
///     while (rows.nextRow()) {
///       while (rows.nextCell()) use(rows.name(), rows.cell());
///     }
///     if (rows.areBroken()) ...
class JsonRows {
 public:
  /// The cells are parts of `text` and live as long as it does. What is escaped in it gets decoded in place.
  explicit JsonRows(std::string& text);
  JsonRows(const JsonRows&) = delete;
  ~JsonRows();

  /// False after the last row, and when the text is not a valid JSON list of objects.
  bool nextRow();
  /// The next number or text of the row; anything else is skipped.
  bool nextCell() { return ++at_ < count_; }
  bool areBroken() const { return broken_; }

  const JsonCell& cell() const { return cells_[at_].value; }
  std::string_view name() const;
  /// A number for the name, the same in all rows: the first name that appears has 0, the next new one 1.
  size_t column() const { return cells_[at_].column; }

  /// An upper bound of the number of rows, known before reading them.
  size_t mostRows() const;

 private:
  static constexpr size_t kBeforeFirst = -1;

  struct Cursor;
  struct Name {
    const char* text;
    uint64_t start;  ///< its first eight bytes
    uint64_t mask;   ///< those of them that count
    uint32_t size;   ///< with the quote that ends it
    uint32_t column;

    bool is(const char* name) const;
  };
  struct Cell {
    JsonCell value;
    uint32_t column;
  };
  void readCell(const char* name, std::string_view token);
  void decode(JsonCell& cell);
  uint32_t columnOf(const char* name);
  void findName(const char* name);

  std::string& text_;
  std::unique_ptr<Cursor> cursor_;
  std::vector<Name> names_;  ///< in the order of the cells
  size_t nextName_ = 0;
  std::vector<Cell> cells_;  ///< the first `count_` are the row's
  size_t count_ = 0;
  size_t at_ = kBeforeFirst;
  bool escapes_ = false;
  bool broken_ = false;
};

}  // namespace platform
