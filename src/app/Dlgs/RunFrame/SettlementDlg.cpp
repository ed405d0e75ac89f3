/*
 * Holds the steps that the settlement dialogs share. A derived dialog calls show, then addPanel,
 * then count: show stores the statistics, addPanel sets the handles to the view, level and gold,
 * and count uses them all. The count runs in a fixed order of items, gold, experience and close
 * button, with pauses between. Experience goes into the player's record step by step, and the
 * level and bar are drawn again from that record.
 */
#include "app/Dlgs/RunFrame/SettlementDlg.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guide/StudyDlg.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/RunFrame/GoldCounter.h"
#include "app/Media/SoundHelper.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kLeastCells = 20;
constexpr double kBeforeGold = 0.2;
constexpr double kAfterCount = 0.3;
constexpr double kExpStepSeconds = 0.04;

}  // namespace

void SettlementDlg::show(const tagAdventrueCountInfo& statistics, Callback goldCounted) {
  BaseDlg::show();
  soundhelper.simplePlaySound(SoundId::SettlementMusic);
  statistics_ = statistics;
  goldCounted_ = std::move(goldCounted);
  playerdata.pveMapInfo.mapID = -1;
}

Layout& SettlementDlg::addPanel(std::string_view file, std::string_view levelText) {
  view_ = addLayout(file);
  level_ = view_->text(levelText);
  showLevel();
  gold_ = view_->panel("jinbishuzi").add<GoldCounter>();
  gold_->center();
  view_->button("tishi").onClick([this] { help_.open<StudyDlg>(Shade::None); });
  closeOn(view_->button("jixu_0"));
  return *view_;
}

Task SettlementDlg::count(ExpPace pace) {
  listItems();
  co_await seconds(kBeforeGold);
  co_await gold_->rollTo(statistics_.getMoneyNum);
  // The callback may be empty. It runs before the experience is added.
  if (goldCounted_) goldCounted_();
  co_await seconds(kAfterCount);
  // Without experience its pause is dropped too, and the button comes sooner.
  if (statistics_.getRoleExpNum > 0) {
    co_await addExperience(pace);
    co_await seconds(kAfterCount);
  }
  view_->show("jixu_0");
}

void SettlementDlg::listItems() {
  ListView& list = view_->list("zhuangbeidiban_rongqi");
  int cells = 0;
  for (const tagMazeeGetItemInfo& won : statistics_.getItemInfo) {
    const auto held = bagdata.getItemByOnlyID(won.itemOnlyID);
    // An item that the bag no longer holds gets no cell.
    if (!held) continue;
    // A copy, since the number won replaces the number held; writing to the bag's own record would
    // change the player's stock.
    auto item = std::make_shared<ItemInfo>(*held);
    item->itemNum = won.itemNum;
    list.addCell<ItemGrid>(item);
    ++cells;
  }
  // Empty cells fill the list up to 20 and then to the end of the row: 3 items in 6 columns make
  // 24 cells.
  for (; cells < kLeastCells || cells % list.grid().columns != 0; ++cells) list.addCell<ItemGrid>();
}

Task SettlementDlg::addExperience(ExpPace pace) {
  // With 5 steps, 103 experience gives a step of 20: five full ones and a last one of 3. With a
  // least step of 2, 7 is added as 2, 2, 2 and 1. `steps` must not be 0.
  const int step = std::max(pace.leastStep, statistics_.getRoleExpNum / pace.steps);
  for (int left = statistics_.getRoleExpNum; left > 0; left -= step) {
    co_await seconds(kExpStepSeconds);
    playerdata.addExperience(std::min(step, left));
    // Drawn after each step because the level may have risen, and with it the amount that fills
    // the bar.
    showLevel();
  }
}

void SettlementDlg::showLevel() {
  const auto& family = playerdata.roleInfo.basicInfo;
  level_->set(family.level);
  // A level without a row leaves the bar as it was; one that needs no experience shows it empty.
  if (const auto row = config.find<MainRow>(family.level))
    view_->bar("tiao").setPercent(row->mainexp > 0 ? 100.0 * family.curExp / row->mainexp : 0);
}

}  // namespace app
