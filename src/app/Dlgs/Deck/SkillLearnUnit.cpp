/*
 * Builds one selectable skill row: the constructor fills the texts and the nested icon layout once
 * from the hero and the skill's table row, and setSelected later switches just the two selection
 * marks.
 */
#include "app/Dlgs/Deck/SkillLearnUnit.h"

#include "app/Common/Config/SkillTables.h"
#include "app/Data/HeroData.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

SkillLearnUnit::SkillLearnUnit(const HeroData& hero, const SkillRow& skill)
    : skillID_(skill.id),
      level_(hero.getZjSkillLv(skill.id)),
      view_(addLayout("ui/jinengxuexi2.json")),
      icon_(view_.panel("tubiao").add<Layout>("ui/zhuanjingUI04.json")) {
  view_.text("mingzi").set(skill.name);
  // A skill has no value at level 0: a new one reads as it will be learned.
  view_.text("miaoshu1").setMarkup(hero.getTheSkExplain_nowAndNextLv(skillID_, std::max(level_, 1)));
  view_.widget("new").setVisible(level_ == 0);
  icon_.center();
  showPicture(icon_.widget("diban"), skill.pictureID);
  // A skill at level 2 shows a 2 here and no "new" mark; at level 0 the mark stands in place of a
  // number.
  if (level_ > 0) icon_.show("dengji").text("txt").set(level_);
}

void SkillLearnUnit::setSelected(bool selected) {
  fadeInMark(view_.widget("diban2"), selected);
  fadeInMark(icon_.widget("xuankuang"), selected);
}

}  // namespace app
