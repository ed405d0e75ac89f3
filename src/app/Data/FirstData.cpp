/*
 * Connects the messages of the server with the global data objects. Pushes arrive through
 * listeners that `initData` registers, while the `applyFirst` overloads take a reply from their
 * caller and pass it to the object that keeps it. Clearing the account empties the objects but
 * leaves the listeners in place, so they need no second registration.
 */
#include "app/Data/FirstData.h"

#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UnlockTianfuMgr.h"
#include "app/ext/Command.h"

namespace app {

namespace {

using Listeners = std::vector<Subscription>;

/// The data hear these messages from now on.
template <class Data, class... Messages>
void hear(Listeners& listeners, Data& data) {
  (listeners.push_back(command.add<Messages>([&data](const Messages& message) { data.apply(message); })),
   ...);
}

// The first template argument names the part of `playerdata` whose `apply` is meant, and `hear`
// binds its reference to that base. Each further argument becomes one subscription. The listeners
// keep references, so the objects must stay where they are as long as the list lives.
Listeners hearAll() {
  Listeners all;
  hear<PlayerRole, RoleLevelChanged, GoldAndCrystalsChanged, GemsChanged, CampfireCounters, GenerationChanged,
       NextStaminaRefill, PrivilegesChanged>(all, playerdata);
  hear<PlayerRun, EnterMapReply, LayerEntered, EnterRoomResult, SkillBarChanged, CardOffers, RunPackRecord,
       RunPackGridsChanged, BlackMarketList, MazeProgress, RunStatistics, MonsterStateSet, MonstersAdded,
       MonsterMarks, TombstonePlace>(all, playerdata);
  hear<PlayerModes, TrainRecordChanged, TempleRecordChanged, TowerRecordChanged, ArenaTriesChanged>(
      all, playerdata);
  hear<PlayerTasks, TaskRecord, TasksUpdated, TasksAdded, TasksRemoved, TaskPointsChanged, AchievementList>(
      all, playerdata);
  hear<PlayerFamily, SpouseRecord, FamilyRoad, OwnFamily, GuardiansAndHallAttrs, BloodlineList,
       BloodlineChanged, FormationList, FormationChanged, FallenHeroes, UsedHeroRewards, UsedCardRewards>(
      all, playerdata);
  hear<PlayerHub, ShopRecord, GiftAndSignInRecord, IdleRecord, MailList, ChatMessage>(all, playerdata);
  hear<HeroDataMgr, HeroList, QuestionList, AppearanceChanged, HallRecord, HallHeroChanged, LineupsChanged,
       HeroEquipsChanged, InheritedAttrsChanged, HeroHpAndArmorSet, HeroRecordChanged, HeroCardsChanged,
       HeroBasicAttrsChanged, HeroCardEntriesChanged, GrowthPointsChanged, HeroHpSet, HeroBuffList>(
      all, herodatamgr);
  // The full ProfessionList is not heard here but comes in through `applyFirst`, as does the
  // WarehouseRecord.
  hear<ArmDataMgr, ProfessionChanged, ProfessionEquips>(all, armdatamgr);
  hear<BagData, WarehouseChanged>(all, bagdata);
  return all;
}

}  // namespace

// The static list is built on the first call only. Further calls add no second set of listeners,
// which would apply each message twice.
void initData() {
  static const Listeners listeners = hearAll();
}

// Assigns empty values to the same objects, so the references held by the listeners stay valid.
// Records that someone else still shares live on with the old contents.
void clearAccountData() {
  playerdata = {};
  herodatamgr = {};
  armdatamgr = {};
  bagdata = {};
  unlockTianfuMgr = {};
}

// One reply feeds two parts of the player's data; the qualified names choose the `apply` of each.
void applyFirst(const CurrentMap& reply) {
  playerdata.PlayerRun::apply(reply);
  playerdata.PlayerModes::apply(reply);
}

void applyFirst(const ProfessionList& reply) {
  armdatamgr.apply(reply);
}

// Nothing to do here: `herodatamgr` hears HeroList through its listener.
void applyFirst(const HeroList&) {}

void applyFirst(const WarehouseRecord& reply) {
  bagdata.apply(reply);
}

void applyFirst(const RoleRecord& reply) {
  playerdata.updateRoleInfo(reply);
}

void applyFirst(const CurrentRunBars& reply) {
  playerdata.PlayerRun::apply(reply);
}

// Nothing of this reply is kept.
void applyFirst(const EndlessMode&) {}

void applyFirst(const MonsterNotes& reply) {
  playerdata.PlayerHub::apply(reply);
}

// Goes through `updateShopInfo`, whereas a ShopRecord that is heard goes to the `apply` of
// PlayerHub.
void applyFirst(const ShopRecord& reply) {
  playerdata.updateShopInfo(reply);
}

void applyFirst(const SpouseRecord& reply) {
  playerdata.PlayerFamily::apply(reply);
}

void applyFirst(const FamilyRoad& reply) {
  playerdata.PlayerFamily::apply(reply);
}

void applyFirst(const OwnFamily& reply) {
  playerdata.PlayerFamily::apply(reply);
}

}  // namespace app
