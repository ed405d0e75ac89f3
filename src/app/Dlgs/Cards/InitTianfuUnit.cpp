/*
 * Builds a skill's small card in a layout chosen by its row, with rarity, stars and a selection
 * frame unless it is a profession skill.
 */
#include "app/Dlgs/Cards/InitTianfuUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Dlgs/Cards/CardParts.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr int kProfessionSkill = 3;  ///< column `type1`

// The profession test comes first, so a passive profession skill also gets the profession layout.
std::string_view layoutOf(const SkillRow& skill) {
  if (skill.type1 == kProfessionSkill) return "ui/zhiyejinengUI.json";
  return skill.type == CardType::Passive ? "ui/jinengxiedai3.json" : "ui/jinengxiedai2.json";
}

}  // namespace

InitTianfuUnit::InitTianfuUnit(int skillID, int skillLev) {
  const auto skill = config.find<SkillRow>(skillID);
  // `view_` stays unset here, which is why `SetSelected` checks it.
  if (!skill) return;
  view_ = addLayout(layoutOf(*skill));
  showCardPicture(view_->widget("tubiao"), *skill);
  showCardIcons(view_->widget("shuxing"), view_->widget("jinengleixing"), *skill);
  // A profession card ends here: it gets no rank and does not react to clicks.
  if (skill->type1 == kProfessionSkill) return;

  view_->widget("mingzi").setVisible(false);
  showTalentRank(*view_, *skill, skillLev);
  onClick([this] { SetSelected(true); }).setSwallowsTouches(false);
}

void InitTianfuUnit::SetSelected(bool isVisible) {
  if (view_) view_->widget("xuankuang").setVisible(isVisible);
}

}  // namespace app
