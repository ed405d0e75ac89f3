#include "app/Dlgs/Adventure/RunStart.h"

#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/FlyingIcon.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Network/Client.h"
#include "app/Toast/Toast.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kStaminaImage = 19;
constexpr std::string_view kNoTriesTip = "j123";
constexpr FlightPath kStaminaFlight{.seconds = 0.5, .endScale = 0.8, .order = 30};

/// The tips for a refused start. Any other refusal shows none.
constexpr struct {
  RunMode mode;
  std::string_view noStamina, warehouseFull;
} kRefusalTips[] = {
    {RunMode::Gate, TipKey::LacksStamina, TipKey::WarehouseFull},
    {RunMode::Daily, TipKey::LacksStamina, TipKey::WarehouseFull},
    {RunMode::Training, TipKey::LacksStamina, TipKey::WarehouseFull},
    {RunMode::Temple, kNoTriesTip, TipKey::WarehouseFull},
    {RunMode::Tower, {}, TipKey::WarehouseFull},
};

std::string_view tipFor(RunMode mode, EnterNewMapResult result) {
  for (const auto& tips : kRefusalTips) {
    if (tips.mode != mode) continue;
    if (result == EnterNewMapResult::NoStamina) return tips.noStamina;
    if (result == EnterNewMapResult::WarehouseFull) return tips.warehouseFull;
  }
  return {};
}

/// Belongs to the scene: the server has begun the run, so it is entered even if the flight's screen goes.
Task enterRunAfter(Node& /*scene*/, Task flight) {
  co_await flight;
  enterRun();
}

}  // namespace

RunStart::RunStart(RunMode mode) : mode_(mode) {
  listen<EnterMapReply>([this](const EnterMapReply& reply) { onReply(reply); }, kAfterOtherScreens);
}

RunStart& RunStart::payFrom(Text& stamina, Button& start) {
  stamina_ = stamina;
  start_ = start;
  return *this;
}

void RunStart::request(int target) {
  if (granted_) return;
  if (start_) start_->setEnabled(false);
  ++unanswered_;
  client.sendMsg(EnterMap{target, int(mode_)});
}

void RunStart::onReply(const EnterMapReply& reply) {
  if (granted_) return;
  if (reply.result != EnterNewMapResult::Success) return onRefusal(reply);
  granted_ = true;
  if (mode_ == RunMode::FirstHero) playerdata.isFirstEnterMap = true;
  if (!stamina_ || !start_) return enterRun();

  start_->setEnabled(false);
  stamina_->set(playerdata.roleInfo.basicInfo.curTiliNum);
  Node& screen = *parent();
  const Vec2 from = screen.placeOf(*stamina_), to = screen.placeOf(*start_);
  enterRunAfter(stage.scene(), flyIcon(screen, kStaminaImage, from, to, kStaminaFlight));
}

/// A side mode can lie over the adventure page: only the screen that has asked shows its tip.
void RunStart::onRefusal(const EnterMapReply& reply) {
  if (unanswered_ == 0) return;
  --unanswered_;
  if (start_) start_->setEnabled(true);
  if (const auto tip = tipFor(mode_, reply.result); !tip.empty()) toast.tip(tip);
}

}  // namespace app
