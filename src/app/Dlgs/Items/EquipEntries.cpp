/*
 * Turns the entries of equipment into texts and compares those of two pieces. Each entry is looked
 * up as a `MagicAttrRow`, whose `explain` holds the words around the value, parted by "|". An
 * entry without a row gives an empty text and is left out of the comparison.
 */
#include "app/Dlgs/Items/EquipEntries.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Dlgs/Controls/Widgets.h"

namespace app {

namespace {

constexpr std::string_view kValueColor = "#FFC73D37";

std::string valueText(const EquipEntry& entry, const MagicAttrRow& row) {
  return concat(entry.attriVal, row.isPer == 1 ? "%" : "");
}

/// The row's words with the value in place of the first "|".
std::string withValue(const EquipEntry& entry, std::string_view value) {
  const auto row = config.find<MagicAttrRow>(entry.entryID);
  if (!row) return {};
  const Texts parts = splitString(row->explain, "|");
  // Words without a "|" have no place for the value and are returned as they are. Otherwise "A|B"
  // with the value 5% becomes "A5%B".
  if (parts.size() < 2) return row->explain;
  return concat(parts.nth(1), value, parts.nth(2));
}

// Entries with different ids still match if they affect the same attribute in the same unit, so a
// percentage is never set against a plain number.
bool matches(const MagicAttrRow& row, const EquipEntry& other) {
  const auto otherRow = config.find<MagicAttrRow>(other.entryID);
  return otherRow && otherRow->effectAttri == row.effectAttri && int(otherRow->isPer) == int(row.isPer);
}

}  // namespace

std::string entryName(const EquipEntry& entry) {
  const auto row = config.find<MagicAttrRow>(entry.entryID);
  return row ? std::string(splitString(row->explain, "|").nth(1)) : "";
}

std::string entryValue(const EquipEntry& entry) {
  const auto row = config.find<MagicAttrRow>(entry.entryID);
  return row ? valueText(entry, *row) : "";
}

std::string signedEntryValue(const EquipEntry& entry) {
  const auto row = config.find<MagicAttrRow>(entry.entryID);
  if (!row) return {};
  // These attributes work by reducing something, so a value of 5 is shown with a minus although it
  // is stored as 5.
  const bool lowers = row->effectAttri == eEffect_Attribute::EFFECT_ATTRIBUTE_REDUCE_CRIT_RATE ||
                      row->effectAttri == eEffect_Attribute::EFFECT_ATTRIBUTE_DEC_HIT_PER;
  return concat(lowers ? "-" : "+", valueText(entry, *row));
}

std::string entryText(const EquipEntry& entry) {
  return withValue(entry, entryValue(entry));
}

std::string entryMarkup(const EquipEntry& entry) {
  return withValue(entry, coloredMarkup(entryValue(entry), kValueColor));
}

// `worn` is a copy, because matched entries are taken out of it and can't be matched twice. A
// candidate of 12 against a worn 8 gives 4, and equal values give no line. With candidates of 5
// and 3 for one worn 5, the first cancels out and the second counts in full.
std::vector<EntryDiff> CalcDiffEntry(const std::vector<EquipEntry>& candidate, std::vector<EquipEntry> worn) {
  std::vector<EntryDiff> diffs;
  for (const EquipEntry& entry : candidate) {
    const auto row = config.find<MagicAttrRow>(entry.entryID);
    if (!row) continue;
    int diff = entry.attriVal;
    const auto same = std::ranges::find_if(worn, [&](const EquipEntry& it) { return matches(*row, it); });
    if (same != worn.end()) {
      diff -= same->attriVal;
      worn.erase(same);
      if (diff == 0) continue;
    }
    // The text carries the candidate's own value; the difference is kept apart from it.
    diffs.push_back({entry.entryID, diff, entryText(entry), row->isPer == 1});
  }
  // What is left has no counterpart in the candidate and would be lost, so a worn 8 counts as -8.
  for (const EquipEntry& lost : worn) {
    if (const auto row = config.find<MagicAttrRow>(lost.entryID))
      diffs.push_back({lost.entryID, -lost.attriVal, entryText(lost), row->isPer == 1});
  }
  return diffs;
}

}  // namespace app
