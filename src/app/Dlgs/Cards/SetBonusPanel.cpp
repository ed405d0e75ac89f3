/*
 * Shows the kind set and the damage set of one card, each with a text per tier. The constructor
 * asks the caller's `reached` for the tier of each set and passes it to `showSet`, which fills the
 * widgets named by a `Block`.
 */
#include "app/Dlgs/Cards/SetBonusPanel.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Dlgs/Cards/CardParts.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr Color kReached{0, 255, 0};

/// The widgets of one set.
struct Block {
  // The order of `lines` is that of the tiers: the first entry is tier 1.
  std::string_view panel, name;
  std::string_view lines[kSetTiers];
};
constexpr Block kDamageBlock{"shanghai", "leixingtxt", {"shuoming2", "shuoming3", "shuoming4"}};
constexpr Block kKindBlock{"leixing", "leixingtxt2", {"shuoming2_2", "shuoming3_2", "shuoming4_2"}};
constexpr Block kKindBlockBeforeRun{"leixing", "leixingtxt_0", {"shuoming2_1", "shuoming3_2", "shuoming4_3"}};

void showSet(Layout& view, const Block& block, int set, std::string_view name, int reachedTier,
             SetWording wording) {
  // A set without a name or a row is skipped before its panel is shown.
  if (name.empty() || !config.find<SkillJCRow>(set)) return;
  view.show(block.panel).text(block.name).set(name);
  for (int tier = 1; const auto line : block.lines) {
    view.text(line).set(GetShuoMing(set, tier, wording));
    // The counter moves on after the comparison. A reached tier of 0 matches no line, so nothing
    // turns green.
    if (tier++ == reachedTier) view.text(line).setColor(kReached);
  }
}

}  // namespace

SetBonusPanel::SetBonusPanel(const SkillRow& skill, const ReachedTier& reached, SetWording wording) {
  Layout& view = addLayout("ui/kapaifujiaUI.json");
  showCardIcons(view.widget("shuxing"), view.widget("jinengleixing"), skill);
  const int kind = skill.jinengleixing;
  const int kindSet = setOfKind(kind);
  const Block& kindBlock = wording == SetWording::InRun ? kKindBlock : kKindBlockBeforeRun;
  // `reached` is called before `showSet` can skip the set, so it must not be empty and must cope
  // with a kind or damage type that the card lacks.
  showSet(view, kindBlock, kindSet, eShuxing_Week_Name(kind), reached(kindSet, eShuxing_Week_BuffID(kind)),
          wording);
  const int damage = skill.shanghaileixing;
  const int damageSet = setOfDamage(damage);
  showSet(view, kDamageBlock, damageSet, eStrong_Week_Name(damage),
          reached(damageSet, eStrong_Week_BuffID(damage)), wording);
}

}  // namespace app
