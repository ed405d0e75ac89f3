#include "app/Dlgs/Adventure/RunStart.h"

#include "app/Common/Constants/SoundIds.h"
#include "app/Common/SoundHelper.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/FlyingIcon.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Network/Client.h"
#include "app/Toast/Toast.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kStaminaImage = 19;
constexpr FlightPath kStaminaFlight{.seconds = 0.5, .endScale = 0.8, .order = 30};

/// The tips for a refused start. Any other refusal shows none.
constexpr struct {
  RunMode mode;
  std::string_view noStamina, warehouseFull;
} kRefusalTips[] = {
    {RunMode::Gate, "j122", "j131"},   {RunMode::Daily, "j122", "j131"}, {RunMode::Training, "j122", "j131"},
    {RunMode::Temple, "j123", "j131"}, {RunMode::Tower, {}, "j131"},
};

std::string_view tipFor(RunMode mode, EnterNewMapResult result) {
  for (const auto& tips : kRefusalTips) {
    if (tips.mode != mode) continue;
    if (result == EnterNewMapResult::NoStamina) return tips.noStamina;
    if (result == EnterNewMapResult::WarehouseFull) return tips.warehouseFull;
  }
  return {};
}

}  // namespace

RunStart::RunStart(RunMode mode) : mode_(mode) {
  listen<EnterMapReply>([this](const EnterMapReply& reply) { onReply(reply); }, 2);
}

RunStart& RunStart::payFrom(Text& stamina, Button& start) {
  stamina_ = stamina;
  start_ = start;
  return *this;
}

void RunStart::request(int target) {
  if (start_) start_->setEnabled(false);
  client.sendMsg(EnterMap{target, int(mode_)});
}

void RunStart::onReply(const EnterMapReply& reply) {
  if (start_) start_->setEnabled(true);
  if (reply.result != EnterNewMapResult::Success) {
    if (const auto tip = tipFor(mode_, reply.result); !tip.empty()) toast.tip(tip);
    return;
  }
  if (mode_ == RunMode::FirstHero) playerdata.isFirstEnterMap = true;
  if (stamina_ && start_)
    payAndEnter();
  else
    enterRun();
}

Task RunStart::payAndEnter() {
  stamina_->set(playerdata.roleInfo.basicInfo.curTiliNum);
  Node& screen = *parent();
  co_await flyIcon(screen, kStaminaImage, screen.placeOf(*stamina_), screen.placeOf(*start_), kStaminaFlight);
  soundhelper.simplePlayEffect(SoundId::Back);
  enterRun();
}

}  // namespace app
