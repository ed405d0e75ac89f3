/*
 * Draws an equipment piece as it is and what a given enhance preview would make of it. Nothing is
 * kept between calls: level, entries, dots, experience bar and cost are set anew from the
 * arguments, and the widget names in the tables tie them to the layout. The level cap decides
 * between promised values and the notice.
 */
#include "app/Dlgs/Workshop/EnhancePanel.h"

#include "app/Dlgs/Controls/CostText.h"
#include "app/Dlgs/Items/EquipEntries.h"
#include "app/Dlgs/Items/ItemSections.h"
#include "platform/widgets/Bar.h"

namespace app {

namespace {

constexpr Color kGoldEnough{255, 249, 221};

constexpr EquipmentWidgets kWidgets{.icon = "uuuuuuuuuuu_0",
                                    .typeFlag = "zbleixing_1",
                                    .qualityRows = {"shanghai_1", "shanghai_2", "shanghai_3", "shanghai_4"}};

/// Where a row says what it will become.
struct Promise {
  std::string_view arrow, value;
};
constexpr Promise kLevel{"jiantou1", "gongjileixing_1_0_1_0_1"};
constexpr Promise kBaseEntry{"jiantou2", "qianghuahou1"};
constexpr Promise kQualityEntries[] = {{"jiantou3", "qianghuahou4"},
                                       {"jiantou4", "qianghuahou5"},
                                       {"jiantou5", "qianghuahou6"},
                                       {"jiantou6", "qianghuahou7"}};

/// An empty value hides the promise.
void promise(Widget& view, const Promise& row, const std::string& value) {
  // Arrow and value are switched together, so no arrow is left pointing at a hidden value.
  view.widget(row.arrow).setVisible(!value.empty());
  view.text(row.value).set(value).setVisible(!value.empty());
}

void showPromises(Widget& view, const ItemInfo& after, bool capped) {
  const auto& base = after.equipBaseEntrys;
  const auto& quality = after.equipPinzhiEntrys;
  promise(view, kLevel, capped ? "" : concat(after.equipLevel));
  // The emptiness test comes before front(), which must not run on an empty list.
  promise(view, kBaseEntry, capped || base.empty() ? "" : signedEntryValue(base.front()));
  // Runs over the four rows of the layout, not over the entries, so a piece with two entries gets
  // the first two rows filled and the last two hidden.
  for (size_t i = 0; i < std::size(kQualityEntries); ++i)
    promise(view, kQualityEntries[i], capped || i >= quality.size() ? "" : "+" + entryValue(quality[i]));
}

}  // namespace

void showEnhancedPiece(Widget& view, const ItemInfo& piece) {
  fillEquipmentSummary(view, piece, kWidgets);
  view.text("gongjileixing_1_0_1_0").set(piece.equipLevel);
}

void showEnhancePreview(Widget& view, const ItemInfo& piece, const EnhancePreview& preview) {
  const bool capped = piece.equipLevel >= levelCap(piece);
  showPromises(view, raisedBy(piece, preview.levels), capped);
  // With forgeDots at 2, dots 1 and 2 show and dot 3 is hidden.
  for (const int dot : {1, 2, 3})
    view.widget(concat("dian", dot)).setVisible(dot <= forgeDots(piece.equipLevel, preview.levels));

  view.showOnly(capped ? "qianghuatishi" : "tubiao1", {"qianghuatishi", "tubiao1"});
  view.bar("tiao2_0").setPercent(preview.percent());
  view.text("jiaqian_0").set(preview.barExp, "/", preview.barLength);
  showGoldCost(view.text("jiaqian"), preview.gold, kGoldEnough);
}

}  // namespace app
