/*
 * Draws a talent node from the skill sheets and from the talents held in `unlockTianfuMgr`.
 * `skillLv_` and `isLock_` keep what `showLevel` and `showLock` last found, and the test for a
 * slot reads those copies, so a node must be refreshed after a change before it is asked. A change
 * of level enters through `updateTianfu`, which may call on the tree to have all locks judged
 * again; `ResetLock` does that for a single node.
 */
#include "app/Dlgs/Professions/TianfuUnit2.h"

#include <algorithm>
#include <ranges>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/UnlockTianfuMgr.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kActiveSkill = 2;  ///< column `type1`

/// What the sizes of a node differ in, in the order of `Size`.
constexpr struct NodeLook {
  std::string_view layout, panel, frame;
  double iconWidth;
} kLooks[] = {
    {"ui/zhuanjingUI05.json", "Panel_19", "kuankuang", 60},
    {"ui/zhuanjingUI01.json", "Panel_68", "xuankuang", 74},
    {"ui/zhuanjingUI02.json", "Panel_5", "xuankuang", 74},
};

const NodeLook& lookOf(TianfuUnit2::Size size) {
  // The values of `Size` index the table, so a new size needs its row at the same place.
  return kLooks[int(size)];
}

bool isHeld(int skillID) {
  return unlockTianfuMgr.getTianfuData(skillID) != nullptr;
}

}  // namespace

TianfuUnit2::TianfuUnit2(Size daxiao, int skillID, std::shared_ptr<const TalentTree> tree)
    : size_(daxiao),
      skillID_(skillID),
      tree_(std::move(tree)),
      view_(addLayout(lookOf(daxiao).layout, lookOf(daxiao).panel)) {
  // This must come first: it finds `veil_`, which `showLevel` uses.
  showSkill();
  showLevel();
  if (!tree_) {
    // `showLevel` has just veiled a node of level 0; without a tree that is undone.
    veil_->setVisible(false);
    return;
  }
  showLock();
  onTap([this] { tree_->addSelected(*this); });
}

void TianfuUnit2::showSkill() {
  const auto skill = config.find<SkillRow>(skillID_);
  // The larger nodes have a backing, an icon and a veil for each of the two kinds of skill.
  std::string kind;
  // A plain node keeps the empty suffix and looks up "zhezhao", while a larger one uses "zhezhao1"
  // or "zhezhao2". A skill without a row counts as the second kind.
  if (size_ != Size::Plain) {
    kind = skill && skill->type1 == kActiveSkill ? "1" : "2";
    view_.show("diban" + kind);
  }
  veil_ = view_.widget("zhezhao" + kind);
  if (!skill) return;
  Image& icon = addPicture(view_.panel("tubiao" + kind), skill->pictureID);
  if (!icon.empty()) icon.fitWidth(lookOf(size_).iconWidth);
}

void TianfuUnit2::showLevel() {
  const auto talent = getTianfuInfo();
  const auto skill = config.find<SkillRow>(skillID_);
  skillLv_ = talent ? talent->getLev() : 0;
  const bool atTop = skill && skillLv_ >= skill->lvmax;
  // A talent that is not held shows neither mark; one at `lvmax` swaps "dengji" for "max".
  view_.showOnly(!talent ? "" : atTop ? "max" : "dengji", {"max", "dengji"});
  view_.text("txt").set(skillLv_);
  veil_->setVisible(skillLv_ == 0);
}

void TianfuUnit2::showLock() {
  const auto row = config.find<SkillKuRow>(skillID_);
  // A held talent is never locked, even if a prerequisite is missing. A node with no row or with
  // no prerequisites is open too, since `all_of` is true for an empty list.
  isLock_ = !isHeld(skillID_) && row && !std::ranges::all_of(row->qianzhiSkill, isHeld);
  view_.widget("suo").setVisible(isLock_);
}

bool TianfuUnit2::isTakeSkill(Size daxiao) const {
  // A skill that already sits in any slot cannot be chosen for another.
  const bool placed = std::ranges::count(unlockTianfuMgr.unlocktianfuLans | std::views::values, skillID_) > 0;
  return !isLock_ && size_ == daxiao && skillLv_ > 0 && !placed;
}

void TianfuUnit2::setZhezhao(Size daxiao) {
  const bool selectable = isTakeSkill(daxiao);
  veil_->setVisible(!selectable);
  if (selectable && size_ != Size::Plain) view_.show("kexuan");
}

void TianfuUnit2::updateTianfu() {
  showLevel();
  // Only the first level can open other nodes: `isHeld` asks whether a talent is there, not how
  // high it is.
  if (tree_ && skillLv_ == 1) tree_->UpdateAllLock();
}

void TianfuUnit2::ResetLock() {
  if (!tree_) return;
  // Puts back the veil by level, which `setZhezhao` may have changed while a slot was being
  // filled.
  veil_->setVisible(skillLv_ == 0);
  showLock();
  const auto row = config.find<SkillKuRow>(skillID_);
  if (!row) return;
  for (const int prerequisite : row->qianzhiSkill) {
    const auto from = config.find<SkillKuRow>(prerequisite);
    if (!from || !isHeld(prerequisite)) continue;
    // The key is the two names joined, so "2" and "3" look up "23". A pair without a connector is
    // skipped.
    const auto line = tree_->lines.find(from->lie + row->lie);
    if (line != tree_->lines.end() && line->second) line->second->setVisible(true);
  }
}

void TianfuUnit2::setSelect(bool visible) {
  view_.widget(lookOf(size_).frame).setVisible(visible);
}

std::shared_ptr<TianfuData> TianfuUnit2::getTianfuInfo() const {
  return unlockTianfuMgr.getTianfuData(skillID_);
}

}  // namespace app
