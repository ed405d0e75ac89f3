/*
 * Builds the list of lessons and gives each cell the actions that start its run and claim its
 * chest. A claim goes out from a cell, but its reply arrives here, where the index in it finds the
 * cell again: the chest opens first, then the gems are shown. For that, allGateUnits_ must keep
 * the order in which the cells were made.
 */
#include "app/Dlgs/Adventure/TrainMapListDlg.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Dlgs/Adventure/ChestClaims.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/Adventure/TrainMapUnit.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Items/RewardPopups.h"
#include "app/Media/SoundHelper.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kDescriptionText = 4;
constexpr int kCampStep = 48;
constexpr double kCampStepDelay = 0.2;

}  // namespace

void TrainMapListDlg::show() {
  BaseDlg::show();
  addBackdrop();
  Layout& view = addLayout("ui/xunlianyingUI.json");
  popIn(view);
  view.text("miaoshu").set(config.localize(kDescriptionText));
  createTrainView(view);
  backOn(view.button("fanhui"));
  // Claims of other chest forms are passed over, as are lesson claims with a result other than 0.
  onAnswer<ClaimChest>([this](const auto& claim, const auto& reply) {
    if (claim.form == kLessonChest && reply.result == 0) onCmdGetReward(reply);
  });
  tutorial::start(*this, kCampStep, {}, {.delay = kCampStepDelay});
}

void TrainMapListDlg::createTrainView(Layout& view) {
  auto& runStart = add<RunStart>(RunMode::Training);
  for (const int trainId : getAllTrainMapIDs(config)) {
    // Taken before the cell is added, so the first lesson gets place 1.
    const int place = int(allGateUnits_.size()) + 1;
    const auto start = [=, &runStart] { runStart.request(trainId); };
    const auto claim = [=] { claimLessonChest(trainId, place); };
    allGateUnits_.push_back(view.list("kuang").addCell<TrainMapUnit>(place, trainId, start, claim));
  }
}

// Takes the reply by value, because it is still read after the wait, when a reference could have
// ended.
Task TrainMapListDlg::onCmdGetReward(ClaimChestResult reply) {
  // The index counts from 1: with 6 cells, 1 to 6 pass, while 0 and 7 end here.
  if (reply.capterIndex < 1 || reply.capterIndex > std::ssize(allGateUnits_)) co_return;
  soundhelper.simplePlayEffect(SoundId::OpenChest);
  co_await allGateUnits_[reply.capterIndex - 1]->openTrain();
  DisLevBoxItems({ItemId::Gems, int(reply.baoshiNum)}, *this);
}

}  // namespace app
