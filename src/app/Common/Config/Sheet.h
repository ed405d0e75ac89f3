#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "app/Common/Config/Tables.h"
#include "platform/files/Json.h"

// How the data sheets become rows. Each table of columns reads like the sheet itself:
//
//     column       conversion and field          names a row of
//     {"buffid",   number<&R::buffid>,           "skillbuff"},

namespace app {

class Config;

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

/// A column of a sheet and the field of a row that it fills. A column may stand there twice, one below the
/// other; columns that stand nowhere are remarks.
template <class R>
struct Column {
  std::string_view name;
  void (*read)(R& row, const Json& cell, const Config& config);
  Ids ids;
  Reference reference;

  template <class Conversion>
  Column(std::string_view name, Conversion, Reference reference = Conversion::sheet)
      : name(name), read(&Conversion::template read<R>), ids(Conversion::ids), reference(reference) {}
};

/// Finds the columns of a sheet's cells. The cells of all rows stand in much the same order, so the next one
/// is nearly always the one that came next before.
class ColumnOrder {
 public:
  explicit ColumnOrder(std::vector<std::string_view> columns) : columns_(std::move(columns)) {}

  struct Place {
    std::string_view name;
    size_t first = 0;
    size_t count = 0;
  };
  void startRow() { next_ = 0; }
  const Place& find(std::string_view name);

 private:
  std::vector<std::string_view> columns_;
  std::vector<Place> seen_;
  size_t next_ = 0;
};

/// One data sheet: its file, its columns and the field by which its rows are looked up.
class Sheet {
 public:
  struct ColumnInfo {
    std::string_view name;
    Ids ids;
    Reference reference;
  };

  template <class R>
  static Sheet of(std::string_view name, Whole R::*id, std::vector<Column<R>> columns) {
    Sheet sheet(name);
    for (const auto& column : columns) sheet.columns.push_back({column.name, column.ids, column.reference});
    sheet.load = [id, columns = std::move(columns)](const Json& json, const Config& config, Tables& tables) {
      return loadRows<R>(json, id, columns, config, tables);
    };
    return sheet;
  }

  /// A sheet whose rows nothing reads. It is loaded like the others, but none are kept.
  static Sheet unread(std::string_view name, std::vector<ColumnInfo> references = {});

  std::string_view name;
  std::string file;
  std::vector<ColumnInfo> columns;
  /// False, and nothing stored, when the text is no list of rows.
  std::function<bool(const Json& json, const Config& config, Tables& tables)> load;

 private:
  explicit Sheet(std::string_view name);

  template <class R>
  static bool loadRows(const Json& json, Whole R::*id, const std::vector<Column<R>>& columns,
                       const Config& config, Tables& tables) {
    if (!json.isList()) return false;
    std::vector<std::string_view> names;
    for (const auto& column : columns) names.push_back(column.name);
    ColumnOrder order(std::move(names));
    auto content = std::make_shared<typename Rows<R>::Content>();
    content->rows.reserve(json.size());
    content->index.reserve(json.size());
    for (const auto& [none, cells] : json) {
      if (!cells.isObject()) return false;
      R& row = content->rows.emplace_back();
      order.startRow();
      for (const auto& [name, cell] : cells) {
        if (!cell.isNumber() && !cell.isText()) continue;
        const auto& place = order.find(name);
        for (size_t i = place.first; i < place.first + place.count; ++i) columns[i].read(row, cell, config);
      }
      if ((row.*id).present()) content->index.add(row.*id, content->rows.size() - 1);
    }
    tables.store<R>(std::move(content));
    return true;
  }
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
