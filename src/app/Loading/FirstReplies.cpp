#include "app/Loading/FirstReplies.h"

#include <algorithm>

#include "app/Data/FirstData.h"
#include "app/Network/Client.h"
#include "app/ext/Command.h"

namespace app {

FirstReplies::FirstReplies(std::function<void()> onReply) : onReply_(std::move(onReply)) {
  expect<CurrentMap>();
  expect<ProfessionList>();
  expect<HeroList>();
  expect<WarehouseRecord>();
  expect<RoleRecord>();
  expect<CurrentRunBars>();
  expect<EndlessMode>();
  expect<MonsterNotes>();
  expect<ShopRecord>();
  expect<SpouseRecord>();
  expect<FamilyRoad>();
  expect<OwnFamily>();
  heldBack_ = client.holdBack([this](int id) { return !awaits(id); });
}

template <class Reply>
void FirstReplies::expect() {
  const size_t place = slots_.size();
  slots_.push_back({Reply::id, {}, false});
  listeners_.push_back(command.add<Reply>([this, place](const Reply& reply) {
    slots_[place].apply = [reply] { applyFirst(reply); };
    onReply_();
  }));
}

int FirstReplies::apply() {
  int applied = 0;
  for (Slot& slot : slots_) {
    if (slot.applied || !slot.apply) continue;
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

void FirstReplies::end() {
  listeners_.clear();
  heldBack_.end();
}

}  // namespace app
