/*
 * Collects the first replies after a login and applies them to the data tables on demand. `expect`
 * gives a reply type its slot and a listener, which stores the reply there and calls `onReply_`;
 * the owner then decides when to call `apply`.
 */
#include "app/Loading/FirstReplies.h"

#include <algorithm>

#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"
#include "app/Network/Client.h"
#include "app/ext/Command.h"

namespace app {

FirstReplies::FirstReplies(std::function<void()> onReply) : onReply_(std::move(onReply)) {
  const auto player = [](const auto& reply) { playerdata.apply(reply); };
  expect<CurrentMap>(player);
  expect<ProfessionList>([](const auto& reply) { armdatamgr.apply(reply); });
  expect<HeroList>([](const auto&) {});  // the heroes were built when their reply arrived
  expect<WarehouseRecord>([](const auto& reply) { bagdata.apply(reply); });
  expect<RoleRecord>([](const auto& reply) { playerdata.updateRoleInfo(reply); });
  expect<CurrentRunBars>(player);
  expect<EndlessMode>([](const auto& reply) { playerdata.updateEndLessModeInfo(reply); });
  expect<MonsterNotes>(player);
  expect<ShopRecord>(player);
  expect<SpouseRecord>(player);
  expect<FamilyRoad>(player);
  expect<OwnFamily>(player);
  // A filled slot is no longer awaited, so a repeated reply is held back like any other message.
  heldBack_ = client.holdBack([this](int id) { return !awaits(id); });
}

template <class Reply>
void FirstReplies::expect(std::function<void(const Reply&)> takeOver) {
  // The listener keeps an index, since a reference into `slots_` would dangle when a later
  // `push_back` reallocates.
  const size_t place = slots_.size();
  slots_.push_back({Reply::id, {}, false});
  listeners_.push_back(command.add<Reply>([this, place, takeOver](const Reply& reply) {
    slots_[place].apply = [takeOver, reply] { takeOver(reply); };
    onReply_();
  }));
}

// Slot order holds within one call. Empty slots are passed over and get their turn in a later
// call.
int FirstReplies::apply() {
  int applied = 0;
  for (Slot& slot : slots_) {
    if (slot.applied || !slot.apply) continue;
    // Marked before the call, so that an `apply` entered again from the handler skips this slot.
    slot.applied = true;
    slot.apply();
    ++applied;
  }
  return applied;
}

bool FirstReplies::complete() const {
  return std::ranges::all_of(slots_, &Slot::applied);
}

bool FirstReplies::awaits(int id) const {
  return std::ranges::any_of(slots_, [id](const Slot& slot) { return slot.id == id && !slot.apply; });
}

// May run more than once, as the destructor calls it too.
void FirstReplies::end() {
  listeners_.clear();
  heldBack_.end();
}

}  // namespace app
