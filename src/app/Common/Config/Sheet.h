#pragma once
#include <concepts>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "app/Common/Config/Tables.h"
#include "platform/files/Json.h"
#include "platform/files/JsonRows.h"

// How the data sheets become rows. Each list of columns reads like the sheet itself:
//
//     column       conversion and field          names a row of
//     {"buffid",   number(&R::buffid),           "skillbuff"},

namespace app {

/// Which numbers of a cell are ids.
enum class Ids { All, First, FirstOfGroups, Second };

/// A column whose cells name rows of another sheet.
struct Reference {
  /// The sheet; several joined by "|" when a row of any of them will do. 0 names no row.
  std::string_view sheet;
  /// Which rows it holds for, where not for all.
  bool (*when)(const Json& row) = nullptr;

  constexpr Reference(const char* sheet = "", bool (*when)(const Json& row) = nullptr)
      : sheet(sheet), when(when) {}
};

/// Puts a cell into a field. `position` is the place in a list that several columns share.
using Fill = void (*)(const JsonCell& cell, void* field, int position, const Config& config);

/// A field of a row and the way it is filled; Conversions.h builds them.
template <class R>
struct Filling {
  Fill fill;
  size_t offset = 0;
  Ids ids = Ids::All;
  const char* sheet = "";  ///< the sheet that such a cell always refers to
  int position = 0;
};

/// A column of a sheet. It may be listed twice in a row to fill two fields; columns that are not listed are
/// remarks.
struct Column {
  std::string_view name;
  Fill fill;
  size_t offset;
  int position;
  Ids ids;
  Reference reference;
};

template <class R>
struct ColumnOf : Column {
  template <class Base>
    requires std::derived_from<R, Base>
  ColumnOf(std::string_view name, Filling<Base> field) : ColumnOf(name, field, Reference(field.sheet)) {}
  template <class Base>
    requires std::derived_from<R, Base>
  ColumnOf(std::string_view name, Filling<Base> field, Reference reference)
      : Column{name, field.fill, field.offset, field.position, field.ids, reference} {}
  /// Fills no field.
  ColumnOf(std::string_view name, Ids ids, Reference reference)
      : Column{name, nullptr, 0, 0, ids, reference} {}
};

/// The offset of a field in its row.
template <class R, class Field>
size_t offsetOf(Field R::* field) {
  static const R row;
  return size_t(reinterpret_cast<const char*>(&(row.*field)) - reinterpret_cast<const char*>(&row));
}

/// One data sheet: its file, its columns and the field by which its rows are looked up.
class Sheet {
 public:
  template <class R>
  static Sheet of(std::string_view name, Whole R::* id, std::vector<ColumnOf<R>> columns) {
    Sheet sheet(name, {columns.begin(), columns.end()});
    sheet.id_ = offsetOf(id);
    sheet.store_ = [](const Sheet& sheet, std::string text, const Config& config, Tables& tables) {
      auto content = std::make_shared<typename Rows<R>::Content>();
      content->text = std::move(text);
      JsonRows json(content->text);
      const size_t most = json.mostRows();
      content->rows.resize(most);
      content->index.reserve(most);
      const Span rows{reinterpret_cast<char*>(content->rows.data()), sizeof(R)};
      const size_t filled = sheet.fill(json, rows, content->index, config);
      if (json.areBroken()) return false;
      content->rows.resize(filled);
      tables.store<R>(std::move(content));
      return true;
    };
    return sheet;
  }
  /// A sheet without a row type. It is read like the others, but nothing is kept.
  static Sheet unread(std::string_view name);

  const std::string_view name;
  const std::string file;
  const std::vector<Column> columns;

  /// Takes the text of the file. False, and nothing stored, when it is no list of rows.
  bool load(std::string text, const Config& config, Tables& tables) const {
    return store_(*this, std::move(text), config, tables);
  }

 private:
  /// Rows of any kind, one after another.
  struct Span {
    char* first;
    size_t size;
  };
  Sheet(std::string_view name, std::vector<Column> columns);
  std::span<const Column> columnsNamed(std::string_view name) const;
  size_t fill(JsonRows& json, Span rows, RowIndex& index, const Config& config) const;

  size_t id_ = 0;
  bool (*store_)(const Sheet& sheet, std::string text, const Config& config, Tables& tables) = nullptr;
};

std::vector<Sheet> textSheets();
std::vector<Sheet> itemSheets();
std::vector<Sheet> mapSheets();
std::vector<Sheet> skillSheets();
std::vector<Sheet> heroSheets();
std::vector<Sheet> hubSheets();
std::vector<Sheet> unreadSheets();

/// All sheets, in the order in which the full load reads them.
const std::vector<Sheet>& allSheets();

}  // namespace app
