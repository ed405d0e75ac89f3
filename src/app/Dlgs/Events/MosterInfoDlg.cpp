/*
 * Presents a snapshot of one monster: its figure, facts, skill cards and buff icons, with a single
 * detail panel that skills and buffs share. show() fills the parts in order, and taps then lead to
 * explainSkill or explainBuff, which overwrite the panel. showSkills creates that panel, so it
 * must have run before either is called. framed_ follows the skill card last tapped and is cleared
 * when a buff is explained.
 */
#include "app/Dlgs/Events/MosterInfoDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/Attributes.h"
#include "app/Common/Constants/MonsterKinds.h"
#include "app/Common/Constants/MonsterRanks.h"
#include "app/Dlgs/BuffDisplay.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr Vec2 kFeet{48, -10};
constexpr int kWeakPointPlaces = 4;
constexpr int kSkillsInARow = 3;
constexpr int kMostSkillRows = 3;
constexpr double kBuffGap = 10;

/// The active skills, then the passive ones, as many as there are places.
std::vector<int> listedSkills(const MonsterRow& monster) {
  // Active skills go in first, so the cut at nine places drops passive ones before them: of 7
  // active and 4 passive skills, the last 2 passive ones are left out. Ids without a table row are
  // skipped here, which lets showSkills use the rows unchecked.
  std::vector<int> listed;
  for (const Wholes* skills : {&monster.activeSkills, &monster.passiveSkills})
    for (const int id : *skills)
      if (const auto skill = config.find<SkillRow>(id); skill && skill->xianshi == 1) listed.push_back(id);
  listed.resize(std::min<size_t>(listed.size(), kSkillsInARow * kMostSkillRows));
  return listed;
}

// A tip of one piece is used as it is. With two pieces the value goes between them: "Deals ", 20
// and " more" give "Deals 20% more" for a percent buff. Other shapes give an empty text.
std::string tipOf(const SkBuffRow& buff, int value) {
  const Pieces& tip = buff.bufftipT;
  if (tip.size() == 1) return tip.nth(1);
  if (tip.size() != 2 || (buff.xianshi != BuffDisplay::Percent && buff.xianshi != BuffDisplay::Plain))
    return {};
  return concat(tip.nth(1), value, buff.xianshi == BuffDisplay::Percent ? "%" : "", tip.nth(2));
}

}  // namespace

void MosterInfoDlg::show(const MonsterSummary& monster) {
  // Copied, because the tap handlers read the damage numbers long after this call.
  monster_ = monster;
  BaseDlg::show();
  const auto row = config.find<MonsterRow>(monster.monsterID);
  // An unknown monster closes the dialog before view_ is built, so the fillers below can rely on
  // both the view and the row.
  if (!row) return close();
  backOn(addBackdrop());
  view_ = addLayout("ui/monster1UI.json");
  showPortrait();
  showFacts(*row);
  showSkills(*row);
  showBuffs();
  backOn(view_->button("fanhui"));
}

void MosterInfoDlg::showPortrait() {
  const auto model = config.find<ModelRow>(monster_.mId);
  if (!model) return;
  addEffect(
      view_->widget("moxing"), model->modelId,
      {.clip = "daiji", .at = kFeet, .order = 1, .scale = model->Scale1.valueOr(1), .loop = Loop::Forever});
}

void MosterInfoDlg::showFacts(const MonsterRow& row) {
  view_->text("mingzi").set(row.name);
  view_->text("zhonglei1_2").set(monsterKindName(row.stirps1));
  view_->text("HPTxt").set(monster_.curHP, "/", monster_.maxHP);
  view_->text("gongjiTxt").set(monster_.counter);
  view_->widget("jingying").setVisible(row.isboss == MonsterRank::Elite);
  // A common monster shows neither badge; a rank that is neither common nor elite counts as a
  // boss.
  view_->widget("boss").setVisible(row.isboss != MonsterRank::Common && row.isboss != MonsterRank::Elite);
  // Bounded by the places of the layout as well as by the list, so further weak points are not
  // shown.
  for (int place = 1; place <= std::min(row.ruodian.size(), kWeakPointPlaces); ++place) {
    Widget& slot = view_->widget(concat("shuxing", place));
    showPicture(slot.setVisible(true), eSkill_Week_ID(row.ruodian.nth(place)));
  }
}

void MosterInfoDlg::showBuffs() {
  Widget& line = view_->widget("buff");
  double left = 0;
  for (const tagBuff& buff : monster_.buffs) {
    const auto row = config.find<SkBuffRow>(buff.buffId);
    if (!row || row->xianshi == BuffDisplay::Unlisted) continue;
    auto icon = make<Layout>("ui/buff2.json");
    const double width = icon->size().x;
    if (left + width > line.size().x) return;
    showPicture(icon->widget("tubiao"), row->picID3);
    icon->onTap([this, row, value = buff.effectVal] { explainBuff(*row, value); });
    line.adopt(std::move(icon)).setAnchor({0, 0.5}).setPosition({left, line.size().y / 2});
    left += width + kBuffGap;
  }
}

void MosterInfoDlg::showSkills(const MonsterRow& row) {
  const std::vector<int> skills = listedSkills(row);
  // Rounds up: 4 skills need (4 + 2) / 3 = 2 rows. Without skills the result 0 is raised to 1,
  // since the buffs still need a panel for their explanation.
  const int rows = std::max(1, (int(skills.size()) + kSkillsInARow - 1) / kSkillsInARow);
  Widget& panel = view_->widget(concat("diban", rows));
  panel.setVisible(true);
  detail_ = panel.widget(concat("miaoshu", rows)).add<Layout>("ui/monster2UI.json");
  detail_->center().setVisible(false);

  for (int place = 1; const int id : skills) {
    auto& card =
        panel.widget(concat("jineng", rows, "_", place++)).add<MonsterSkillCard>(*config.find<SkillRow>(id));
    card.setYituArrow(id == monster_.curAcSk_Id);
    card.center().onTap([this, &card, id] {
      framed_.select(card);
      explainSkill(id);
    });
  }
  // The first skill is explained from the start, but its card is framed only by a tap.
  if (!skills.empty()) explainSkill(skills.front());
}

void MosterInfoDlg::explainSkill(int skillID) {
  const auto skill = config.find<SkillRow>(skillID);
  // The lookup adds a 0 for an active skill without an entry, and a damage of 0 hides the damage
  // field below.
  const int damage = skill->type == CardType::Active ? monster_.skillHurt[skillID] : 0;
  detail_->setVisible(true);
  detail_->text("mingzi_1").set(skill->name);
  detail_->text("miaoshu").setMarkup(skill->explain);
  showSkillType(*detail_, skill->type);
  detail_->widget("shanghai").setVisible(damage != 0);
  detail_->text("shanghaitxt").set(damage);
}

// No skill is explained now, so the frame is cleared and the type flags and damage that a skill
// left in the shared panel are hidden. explainSkill sets all three again.
void MosterInfoDlg::explainBuff(const SkBuffRow& buff, int effectVal) {
  framed_.clear();
  detail_->setVisible(true);
  detail_->text("mingzi_1").set(buff.note);
  detail_->text("miaoshu").setMarkup(tipOf(buff, effectVal));
  for (const auto name : {"zhudong", "beidong", "shanghai"}) detail_->hide(name);
}

}  // namespace app
