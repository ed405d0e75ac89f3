/*
 * Fills a card with one skill's picture, name and type flag. The frame is chosen by type in the
 * constructor, so selecting later toggles a single widget.
 */
#include "app/Dlgs/Events/MonsterSkillCard.h"

#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

MonsterSkillCard::MonsterSkillCard(const SkillRow& skill)
    : view_(addLayout("ui/monsterjinengUI.json")),
      frame_(skill.type == CardType::Passive ? "pugongxuanz2" : "pugongxuanz") {
  showPicture(view_.widget("tubiao"), skill.pictureID);
  view_.text("mingzitxt").set(skill.name);
  showSkillType(view_, skill.type);
}

void MonsterSkillCard::setYituArrow(bool visible) {
  view_.widget("jiantou").setVisible(visible);
}

void MonsterSkillCard::SetSelectedVisible(bool visible) {
  view_.widget(frame_).setVisible(visible);
}

// Sets both flags each time, because the monster dialog reuses one detail layout for skill after
// skill.
void showSkillType(Widget& view, int type) {
  view.widget("zhudong").setVisible(CardType(type) == CardType::Active);
  view.widget("beidong").setVisible(CardType(type) == CardType::Passive);
}

}  // namespace app
