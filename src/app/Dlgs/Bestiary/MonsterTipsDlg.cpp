/*
 * Fills a monster's page from its config row and stacks its skills in a scroll list. The list
 * grows upwards from height 0, so whatever should be read first is added last. The content height
 * is known only at the end and is set then.
 */
#include "app/Dlgs/Bestiary/MonsterTipsDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/MonsterKinds.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ScrollView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kStrengthMarks = 10;
constexpr double kBelowTitle = 4;

/// The rows are stacked from the bottom up, so the last active skill is read first.
void listSkills(ScrollView& list, const MonsterRow& monster) {
  // The lower edge of the next row. Rows 80 and 100 high sit at 0 and 80, and a third would start
  // at 180.
  double height = 0;
  const auto stack = [&](std::string_view file, std::string_view panel) -> Layout& {
    Layout& row = list.content().add<Layout>(file);
    row.setAnchor({0, 0}).setPosition({0, height});
    height += row.panel(panel).size().y;
    return row;
  };
  const auto stackSection = [&](const Wholes& skillIDs, std::string_view title) {
    for (const int id : skillIDs) {
      const auto skill = config.find<SkillRow>(id);
      // An id without a row is left out and takes up no height.
      if (!skill) continue;
      Layout& row = stack("ui/tujian4.json", "Panel_4");
      row.text("mingzi").set(skill->name);
      row.text("miaoshu").set(skill->explain);
    }
    // The title is stacked after its skills and so stands above them, with this gap between. A
    // section without skills still gets its title.
    height += kBelowTitle;
    stack("ui/tujian3.json", "Panel_7").show(title);
  };
  // Passive skills go first and so end up below the active ones.
  stackSection(monster.passiveSkills, "beidong");
  stackSection(monster.activeSkills, "zhudong");
  // The height comes first, since the top to scroll to depends on it.
  list.setContentHeight(height).scrollToTop();
}

}  // namespace

void MonsterTipsDlg::show(int monsterID) {
  BaseDlg::show();
  const auto monster = config.find<MonsterRow>(monsterID);
  // By now the dialog is enrolled, so it has to close properly. An opener that registers
  // afterwards is called at once.
  if (!monster) return close();

  Layout& view = addLayout("ui/tujian5.json");
  view.text("zhonglei").set(monsterKindName(monster->stirps1));
  view.text("mingzi").set(monster->name);
  showPicture(view.panel("moxing"), monster->imageIDs.nth(1));
  showNumbered(view, "g", kStrengthMarks, monster->gongqiang);
  showNumbered(view, "h", kStrengthMarks, monster->hpqiang);
  listSkills(view.scroll("rongqi"), *monster);
  closeOn(view.button("fanhui"));
}

}  // namespace app
