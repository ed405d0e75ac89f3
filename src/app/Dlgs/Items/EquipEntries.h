#pragma once
#include <string>
#include <vector>

#include "app/Network/messages/Items.h"

// The attribute entries of equipment in words, and the comparison of two pieces. An entry without a row has
// no words and is left out of comparisons.

namespace app {

/// The words of an entry up to its value: "攻击", "暴击提高".
std::string entryName(const EquipEntry& entry);
/// "12", or "5%".
std::string entryValue(const EquipEntry& entry);
/// "+12", or "-5%" for an attribute that lowers something.
std::string signedEntryValue(const EquipEntry& entry);
/// The words with the value in its place, if they keep one for it: "暴击提高5%".
std::string entryText(const EquipEntry& entry);
/// The same as markup, with the value in red.
std::string entryMarkup(const EquipEntry& entry);

/// A row of the comparison.
struct EntryDiff {
  int entryID = 0;
  int diffVal = 0;
  std::string entryName;
  bool isPer = false;
  bool operator==(const EntryDiff&) const = default;
};

/// What changes when the candidate replaces the worn entries: first the candidate's own, then what is lost.
/// Entries match by attribute and percent flag, each at most once; equal ones give no row.
std::vector<EntryDiff> CalcDiffEntry(const std::vector<EquipEntry>& candidate, std::vector<EquipEntry> worn);

/// The base entries of an `ItemInfo` or `WornEquip`, then its quality entries.
template <class Piece>
std::vector<EquipEntry> allEntries(const Piece& piece) {
  std::vector<EquipEntry> entries = piece.equipBaseEntrys;
  entries.insert(entries.end(), piece.equipPinzhiEntrys.begin(), piece.equipPinzhiEntrys.end());
  return entries;
}

}  // namespace app
