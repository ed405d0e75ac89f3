/*
 * Shows the box that belongs to the kind of a card, with the mark of the given tier in it.
 */
#include "app/Dlgs/Cards/SkUnitBg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Cards/SetBonus.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr struct {
  int kind;
  std::string_view box, tierMarks;
} kKinds[] = {
    {1, "zhandou", "zz"}, {2, "fangyu", "fz"}, {3, "shengcun", "sz"},
    {4, "yinmi", "ym"},   {5, "moneng", "mz"}, {6, "qiancheng", "qc"},
};

}  // namespace

SkUnitBg::SkUnitBg(int skillID, int tier) {
  Layout& view = addLayout("ui/kacaoUI.json");
  const auto skill = config.find<SkillRow>(skillID);
  // Kind 3 with tier 2 shows "shengcun" and its "sz" mark for 2. No box is shown for a skill
  // without a row or a kind outside 1 to 6.
  for (const auto& [kind, box, tierMarks] : kKinds)
    if (skill && skill->jinengleixing == kind) showNumbered(view.show(box), tierMarks, kSetTiers, tier);
}

}  // namespace app
