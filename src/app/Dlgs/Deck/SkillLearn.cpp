/*
 * Offers the hero a random choice of skills to learn or raise, and sends the one that is
 * confirmed. `show` collects and shuffles the candidates and builds hidden rows, which `appear`
 * slides in. A tap on a row selects it and brings up the matching button, and that button leads to
 * `onQueRen`. There the requests go out in a fixed order before the dialog answers its caller.
 */
#include "app/Dlgs/Deck/SkillLearn.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/GameHelper.h"
#include "app/Data/HeroData.h"
#include "app/Dlgs/Cards/CardExchange.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Run.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

constexpr int kOpenThreshold = 2;  ///< groups up to this one are offered, whatever the hero's level
constexpr int kMoreChoicesSkill = 567;
constexpr int kUsualRows = 3;
constexpr int kMostRows = 6;

constexpr int kConfirmSound = 105;
constexpr int kLevelUpSound = 152;
constexpr int kLevelUpEffect = dbEID::ID_96;
constexpr double kFirstLearningWait = 0.2;

constexpr double kRowsLeft = 40;
constexpr double kSlideWay = 720;
constexpr double kSlideSeconds = 0.2;
constexpr double kBetweenRows = 0.1;

bool mayLearn(const HeroData& hero, int skillID) {
  const auto skill = config.find<SkillRow>(skillID);
  // A skill is open while it is below its top level and its prerequisite, if `qianzhi` names one,
  // has been learned to level 1 at least.
  return skill && hero.getZjSkillLv(skillID) < skill->lvmax &&
         (skill->qianzhi == 0 || hero.getZjSkillLv(skill->qianzhi) > 0);
}

int rowsFor(const HeroData& hero) {
  const auto skill = config.find<SkillRow>(kMoreChoicesSkill);
  const int level = hero.getZjSkillLv(kMoreChoicesSkill);
  if (!skill || level == 0) return kUsualRows;
  // The level of this skill picks the entry in its list. A missing entry gives 3 rows, and an
  // entry of 8 would be cut to 6.
  return std::clamp(int(skill->links.nth(level).valueOr(kUsualRows)), 1, kMostRows);
}

/// The lower edge of a row, counted from 0, in a block of so many.
double rowHeight(int index, int rows) {
  // Up to five rows stand 210 apart around a fixed middle: three lie at 745, 535 and 325, four at
  // 850, 640, 430 and 220. Six would not keep that spacing; they stand 198 apart, from 1085 down
  // to 95.
  return rows == kMostRows ? 1085 - 198 * index : 430 + 105 * rows - 210 * index;
}

}  // namespace

std::vector<int> CreatCur_selectSkillIds(const HeroData& hero) {
  std::vector<int> candidates;
  const auto groups = config.find<ZhuanJingRow>(kLearnedSkillsRow);
  if (!groups) return candidates;
  for (int group = 1; const Wholes& skills : groups->skillIDsT) {
    // `group` is advanced inside the test, so it stays in step with the lists even when a group is
    // skipped.
    if (groups->lvLimtT.nth(group++) > kOpenThreshold) continue;
    for (const int id : skills)
      if (mayLearn(hero, id)) candidates.push_back(id);
  }
  return candidates;
}

void SkillLearn::show(const HeroData& hero, bool ifShowUp, bool isExitRoom, Callback chosen) {
  BaseDlg::show();
  std::vector<int> candidates = CreatCur_selectSkillIds(hero);
  // With nothing to learn the dialog closes before it has stored `chosen`, so that callback is not
  // called from here.
  if (candidates.empty()) return close();
  gamehelper::rand_shuff(candidates, int(candidates.size()));
  if (hero.base->zhuanJingInfo.size() <= 1) firstLearner_ = hero.base->onlyID;
  isExitRoom_ = isExitRoom;
  chosen_ = std::move(chosen);

  view_ = addLayout("ui/jinengxuexi.json");
  addRows(hero, candidates);
  appear(ifShowUp);
  for (const auto name : {"xuexi", "shengji"}) view_->button(name).onClick([this] { onQueRen(); });
}

void SkillLearn::addRows(const HeroData& hero, const std::vector<int>& skillIDs) {
  const int selectNum = rowsFor(hero);
  // The heights are worked out for `selectNum` rows even if there are fewer candidates: two skills
  // out of three rows take the upper two places.
  for (int index = 0; index < std::min<int>(selectNum, skillIDs.size()); ++index) {
    auto& row = view_->panel("rows").add<SkillLearnUnit>(hero, *config.find<SkillRow>(skillIDs[index]));
    // A row starts 720 to the right of its final x = 40, and `appear` moves it back by the same
    // distance.
    row.setAnchor({0, 0}).setPosition({kRowsLeft + kSlideWay, rowHeight(index, selectNum)}).setVisible(false);
    row.onClick([this, &row] { selectTheSk_unit(row); });
    rows_.emplace_back(row);
  }
}

Task SkillLearn::appear(bool ifShowUp) {
  if (ifShowUp) {
    view_->show("Panel_5").hide("diban1");
    soundhelper.simplePlayEffect(kLevelUpSound);
    Task risen;
    addEffect(view_->panel("Panel_5"), kLevelUpEffect).playThen("kaishi", "chixu", risen.done());
    // The rows hold back until the level-up effect has reported through `risen`.
    co_await risen;
  }
  for (const Handle<SkillLearnUnit>& row : rows_) {
    // A slide takes 0.2 seconds and is not awaited, so the next row sets off while the one before
    // is still moving.
    co_await seconds(kBetweenRows);
    row->setVisible(true).run(moveBy(kSlideSeconds, {-kSlideWay, 0}, Ease::SineOut));
  }
}

void SkillLearn::selectTheSk_unit(SkillLearnUnit& row) {
  if (selected_.is(row)) return;
  soundhelper.simplePlayEffect(SoundId::Choose);
  selected_.select(row);
  view_->showOnly(row.level() == 0 ? "xuexi" : "shengji", {"xuexi", "shengji"});
}

Task SkillLearn::onQueRen() {
  // A second click, possible during the wait below, must not send the requests again.
  if (std::exchange(confirmed_, true)) co_return;
  soundhelper.simplePlayEffect(kConfirmSound);
  if (firstLearner_) {
    sendFirstLearning(*firstLearner_);
    // Gives the first-learning message a head start of 0.2 seconds over the choice itself.
    co_await seconds(kFirstLearningWait);
  }
  // A row must be selected by now, since the handle is dereferenced. The choice is sent before the
  // message that leaves the room.
  sendLearn(selected_->skillID());
  if (isExitRoom_) client.sendMsg(LeaveRoom{});
  answer(chosen_);
}

}  // namespace app
