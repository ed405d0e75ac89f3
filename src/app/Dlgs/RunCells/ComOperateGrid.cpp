/*
 * Builds the attack button in two parts. The constructor fixes the skill row and the picture and
 * name of the damage type, while `update` redraws strength and badges from the hero and the room
 * counters. It must be called again after those change, as nothing here listens for changes.
 */
#include "app/Dlgs/RunCells/ComOperateGrid.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Data/HeroData.h"
#include "app/Data/PlayerData.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kAttackEffect = dbEID::ID_365;
constexpr int kBadgeGlowEffect = dbEID::ID_67;

}  // namespace

ComOperateGrid::ComOperateGrid(const HeroData& hero)
    : view_(addLayout("ui/zhandougongneng.json")), sConf_(config.find<SkillRow>(hero.getCommonSkill())) {
  setName("attackButton");
  const DamageTypeRow& type = damageType(hero.GetAttackType());
  showPicture(view_.panel("gongjileixin"), type.attackIcon);
  view_.text("gongjitxt2").set(type.name);
}

void ComOperateGrid::update(const HeroData& hero) {
  const tagAdvRoom& counters = playerdata.countInfo.roomCountInfo;
  showBadge("baoji", counters.critNum == kFullGauge);
  showBadge("yazhi", counters.yazhiNum == kFullCount);
  showBadge("zhangshu1", counters.attackNum > 0);
  // The text is one ahead of the counter: 2 attacks read "X3". Widening first keeps the addition
  // from overflowing.
  view_.text("lianjishu").set("X", int64_t(counters.attackNum) + 1);
  view_.text("gongjitxt").set(hero.getToatl_att());
}

void ComOperateGrid::setSelected(bool selected) {
  // The visibility of this panel is the selection state itself; `selected` reads it back.
  view_.panel("pugongxuanz").setVisible(selected);
}

bool ComOperateGrid::selected() const {
  return view_.panel("pugongxuanz").visible();
}

void ComOperateGrid::PlayAttactTexiao() {
  // Removing the previous effect first keeps quick repeats from piling up.
  attackEffect_.remove();
  attackEffect_ = playEffect(*this, kAttackEffect, {}, {});
}

void ComOperateGrid::showBadge(std::string_view name, bool ready) {
  Panel& badge = view_.panel(name);
  badge.setVisible(ready);
  // The glow follows the badge, so it is not left running on a hidden one.
  switchEffect(badge.panel("glow"), kBadgeGlowEffect, ready);
}

}  // namespace app
