/*
 * Shows one level of the trial track with its rewards and the button that fits its state. A
 * follower maps the level's claim value to one of four widgets and passes the same value on to
 * tick the rewards. Both claim buttons end in one request, which carries just the level.
 */
#include "app/Dlgs/Tasks/TaskAwardBar.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HubTables.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Common/Constants/TaskTypes.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Network/messages/Tasks.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

/// What stands at the end of a level's row.
std::string_view buttonOf(int level, int claimed) {
  // The claim value is tested before the level, so trialLevel matters only while neither claim is
  // recorded.
  if (claimed == LevelClaim::Both) return "yilinqu";
  if (claimed == LevelClaim::First) return "jixu";
  return claims::trialLevel(level) ? "lingqu" : "qianwang";
}

}  // namespace

TaskAwardBar::TaskAwardBar(int lev, std::function<void()> goOn)
    : lev_(lev), view_(addLayout("ui/renwuUI4.json")) {
  view_.text("dengji").set(lev, "级");
  const auto row = config.find<GradeTqRow>(lev);
  // Without a config row the level shows no rewards and sets no points, but its buttons still
  // follow the claims.
  if (row) rewards_.place(view_, *row);
  follow(*this, [this, row] {
    const int claimed = playerdata.lilianInfo.capterRewards.get(lev_);
    if (row) view_.text("jifen").set(playerdata.lilianInfo.gradeRecode, "/", int(row->jifen));
    view_.showOnly(buttonOf(lev_, claimed), {"lingqu", "jixu", "qianwang", "yilinqu"});
    rewards_.tick(claimed);
  });

  view_.button("lingqu").onClick([this] { onGetAwardBtn(); });
  view_.button("jixu").onClick([this] { onGetJiXuAwardBtn(); });
  view_.button("qianwang").onClick(std::move(goOn));
}

void TaskAwardBar::onGetAwardBtn() {
  ask(ClaimTrialTrack{lev_});
}

// Without the privilege the tap sends nothing.
void TaskAwardBar::onGetJiXuAwardBtn() {
  if (playerdata.IsHasTheTequan(PrivilegeId::TrialTrack)) onGetAwardBtn();
}

}  // namespace app
