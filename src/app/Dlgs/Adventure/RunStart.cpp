#include "app/Dlgs/Adventure/RunStart.h"

#include <algorithm>

#include "app/Base/Ask.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/FlyingIcon.h"
#include "app/Dlgs/Hosts/Scenes.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Hall.h"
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

/// A run that the server has begun. It lies on the scene, so it is entered once, whichever screens come and
/// go meanwhile.
class GrantedRun : public Node {
 public:
  static bool exists() {
    return std::ranges::any_of(stage.scene().children(),
                               [](const Node* node) { return dynamic_cast<const GrantedRun*>(node); });
  }

  void enter() { enterRun(); }
  Task enterAfter(Task flight) {
    co_await flight;
    enter();
  }
};

}  // namespace

RunStart::RunStart(RunMode mode) : mode_(mode) {
  listen<EnterMapReply>([this](const EnterMapReply& reply) { onReply(reply); }, ListenOrder::LaterScreens);
}

RunStart& RunStart::payFrom(Text& stamina, Button& start) {
  stamina_ = stamina;
  start_ = start;
  return *this;
}

void RunStart::request(int target) {
  // The run would replace the hub, and with it the retiring hero's offer.
  if (GrantedRun::exists() || pendingRequests.has<AskHallOffer>()) return;
  const EnterMap request{target, mode_};
  if (!start_)
    client.sendMsg(request);
  else if (!ask(request))
    return;
  ++unanswered_;
}

void RunStart::enterUnlessTaken(const EnterMapReply& reply) {
  if (reply.result != EnterNewMapResult::Success || GrantedRun::exists()) return;
  stage.scene().add<GrantedRun>().enter();
}

/// A side mode can lie over the adventure page: only the screen that has asked takes the reply.
void RunStart::onReply(const EnterMapReply& reply) {
  if (unanswered_ == 0 || GrantedRun::exists()) return;
  --unanswered_;
  if (reply.result != EnterNewMapResult::Success) {
    if (const auto tip = tipFor(mode_, reply.result); !tip.empty()) toast.tip(tip);
    return;
  }
  GrantedRun& run = stage.scene().add<GrantedRun>();
  if (!stamina_ || !start_) return run.enter();

  stamina_->set(playerdata.roleInfo.basicInfo.curTiliNum);
  Node& screen = *parent();
  const Vec2 from = screen.placeOf(*stamina_), to = screen.placeOf(*start_);
  run.enterAfter(flyIcon(screen, kStaminaImage, from, to, kStaminaFlight));
}

}  // namespace app
