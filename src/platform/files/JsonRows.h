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
  bool nextCell();
  bool areBroken() const { return broken_; }

  const JsonCell& cell() const { return cell_; }
  std::string_view name() const;
  /// A number for the name, the same in all rows: the first name that appears has 0, the next new one 1.
  size_t column() const { return column_; }

  /// An upper bound of the number of rows, known before reading them.
  size_t mostRows() const;

 private:
  struct Scanner;
  struct Name {
    const char* text;
    uint64_t start;  ///< its first eight bytes
    uint64_t mask;   ///< those of them that count
    uint32_t size;   ///< with the quote that ends it
    uint32_t column;

    bool is(const char* name) const;
  };
  const char* take();
  const char* takeEntry(char start, char end);
  void skip(const char* value);
  bool readCell();
  void decode();
  void readName(const char* name);
  void findName(const char* name);

  std::string& text_;
  std::unique_ptr<Scanner> scanner_;
  const char* bytes_ = nullptr;     ///< of `text_`
  const uint32_t* next_ = nullptr;  ///< where in it the next bracket, comma, colon or value stands
  std::vector<Name> names_;         ///< in the order of the cells
  size_t nextName_ = 0;
  uint32_t column_ = 0;
  JsonCell cell_;
  bool escapes_ = false;
  bool broken_ = false;
};

}  // namespace platform
