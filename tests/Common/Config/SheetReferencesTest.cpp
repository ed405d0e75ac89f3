/*
 * Checks the sheets on disk against the column descriptions that allSheets() gives. SheetFiles
 * reads the sheets anew for each test and keeps their rows beside the set of ids found in their
 * first column. idsIn picks the ids out of one cell, and the tests then compare them with those
 * sets, with the last raisable profession, or with the row before.
 */
#include <gtest/gtest.h>

#include <set>
#include <sstream>

#include "app/Common/Config/Conversions.h"
#include "app/Common/Config/Sheet.h"
#include "platform/files/Files.h"
#include "practice/Goods.h"

using namespace app;

namespace {

// A cell may hold an id as a number or as text. Both come out as text, so that splitting and atoi
// work on either.
std::string textOf(const Json& cell) {
  return cell.isNumber() ? numberText(cell.number()) : cell.text();
}

/// The sheets as they stand in the files, and the ids that their rows are looked up by.
class SheetFiles {
 public:
  explicit SheetFiles(const std::string& folder) {
    Files shipped;
    shipped.searchLast(folder);
    for (const Sheet& sheet : allSheets()) {
      const Json json = Json::parse(shipped.read("configs/" + sheet.file));
      auto& ids = ids_[sheet.name];
      // Rows are looked up by the first column, so a reference counts as found only if its id
      // stands there.
      const std::string_view key = sheet.columns.empty() ? "" : sheet.columns.front().name;
      for (const auto& [none, row] : json) ids.insert(std::atoi(textOf(row[key]).c_str()));
      rows_[sheet.name] = json;
    }
  }

  const Json& rows(std::string_view sheet) const { return rows_.at(sheet); }

  /// `sheets` are joined by "|".
  bool has(std::string_view sheets, int id) const {
    // at() throws for a name that is no loaded sheet, so a misspelt reference ends the test with
    // an error.
    for (const std::string& sheet : splitString(sheets, "|")) {
      if (ids_.at(sheet).count(id)) return true;
    }
    return false;
  }

 private:
  // The keys are views that own no text, so the sheets' names must outlive this object.
  std::map<std::string_view, Json> rows_;
  std::map<std::string_view, std::set<int>> ids_;
};

/// The ids that a cell names.
Wholes idsIn(const Json& cell, Ids which) {
  Wholes ids;
  for (const std::string& group : splitString(textOf(cell), ",")) {
    // The position starts again after each comma. From "3|10,4|20" Second takes 10 and 20, All
    // takes the four numbers, and any other choice takes 3 and 4.
    int position = 0;
    for (const std::string& piece : splitString(group, "|")) {
      ++position;
      const bool named = which == Ids::All || (which == Ids::Second ? position == 2 : position == 1);
      if (named) ids.add(Whole(std::atoi(piece.c_str())));
    }
  }
  return ids;
}

}  // namespace

TEST(DataSheets, NameOnlyRowsThatExist) {
  const SheetFiles sheets("res/");
  std::ostringstream astray;
  for (const Sheet& sheet : allSheets()) {
    for (const auto& column : sheet.columns) {
      if (column.reference.sheet.empty()) continue;
      for (const auto& [none, row] : sheets.rows(sheet.name)) {
        if (column.reference.when && !column.reference.when(row)) continue;
        for (const int id : idsIn(row[column.name], column.ids)) {
          // Zero and negative ids count as naming no row. atoi also gives 0 for text that is no
          // number.
          if (id <= 0 || sheets.has(column.reference.sheet, id)) continue;
          astray << sheet.name << ", row " << textOf(row[sheet.columns.front().name]) << ": " << column.name
                 << " " << id << " is in no row of " << column.reference.sheet << "\n";
        }
      }
    }
  }
  EXPECT_EQ(astray.str(), "");
}

TEST(DataSheets, GiveNoShardsThatCannotBeSpent) {
  const SheetFiles sheets("res/");
  for (const Sheet& sheet : allSheets()) {
    for (const auto& column : sheet.columns) {
      // Every column that names a profession is a reward, but for the key of the professions' skills.
      if (column.reference.sheet != "zhiye" || sheet.name == "jinengku2") continue;
      for (const auto& [none, row] : sheets.rows(sheet.name)) {
        if (column.reference.when && !column.reference.when(row)) continue;
        for (const int id : idsIn(row[column.name], column.ids))
          EXPECT_LE(id, practice::kLastRaisableProfession) << sheet.name << ", " << column.name;
      }
    }
  }
}

/// A value in a gap would get the top grade.
TEST(DataSheets, LeaveNoGapBetweenTheGradesOfGrowth) {
  const SheetFiles sheets("res/");
  for (const auto column : {"qujian", "dianshu"}) {
    int reached = 0;
    for (const auto& [none, row] : sheets.rows("chengzhang")) {
      const Wholes range = idsIn(row[column], Ids::All);
      // A row must start no later than the one before it ended: 10|20 may follow 0|10, but 11|20
      // may not. The first row has to start at 0 or lower.
      EXPECT_LE(range.nth(1), reached) << column;
      reached = range.nth(2);
    }
  }
}
