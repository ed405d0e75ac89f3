/*
 * Connects incoming messages to the global objects that hold the player's data. Most messages go
 * straight to the `apply` overload of the object they are listed under. Two replies are handled
 * together with their request, because part of what they change stands only there. The
 * subscriptions are made once and refer to the objects themselves, so a change of account empties
 * the objects and leaves the subscriptions as they are.
 */
#include "app/Data/AccountData.h"

#include "app/Data/ArmDataMgr.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UnlockTianfuMgr.h"
#include "app/Network/PendingRequests.h"
#include "app/Network/messages/Arena.h"
#include "app/Network/messages/Family.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/Mall.h"
#include "app/Network/messages/SideModes.h"
#include "app/ext/Command.h"

namespace app {

namespace {

using Listeners = std::vector<Subscription>;

/// From now on these messages are applied to the data.
template <class... Messages, class Data>
void subscribe(Listeners& listeners, Data& data) {
  (listeners.push_back(
       command.add<Messages>([&data](const Messages& message) { data.apply(message); }, ListenOrder::Data)),
   ...);
}

/// The server takes the badge even when it refuses the name.
void takeNameAndBadge(const SaveFamilyName& sent, const SaveFamilyNameResult& reply) {
  // The badge is taken from the request, the name from the reply; a refusal leaves the old
  // nickname in place.
  playerdata.roleInfo.huizhangID = sent.huizhangID;
  if (reply.result == RoleReNameResult::Success) playerdata.roleInfo.nickName = reply.newName;
}

/// No push brings the gems of a gate's chest.
void AddUserYB(const ClaimChest& claim, const ClaimChestResult& reply) {
  // The form of the chest is read from the request. Gems from chests of other forms are not added
  // here.
  if (claim.form == kGateChest && reply.result == 0) playerdata.roleInfo.basicInfo.yb += int(reply.baoshiNum);
}

Listeners subscribeAll() {
  // A message type listed below needs a matching `apply` in the object it is listed with, or the
  // code does not compile.
  Listeners all;
  // The role
  subscribe<RoleLevelChanged, GoldAndCrystalsChanged, GemsChanged, CampfireCounters, GenerationChanged,
            NextStaminaRefill, PrivilegesChanged, ClaimFirstTopUpGiftResult>(all, playerdata);
  // The run
  subscribe<EnterMapReply, LayerEntered, EnterRoomResult, LeaveRoomResult, SkillBarChanged, CardOffers,
            RunPackRecord, RunPackGridsChanged, BlackMarketList, MazeProgress, RunStatistics, EnergyChanged,
            RunCounter, MonsterStateSet, MonstersAdded, MonsterMarks, TombstonePlace>(all, playerdata);
  // Side modes and tasks
  subscribe<TrainRecordChanged, TempleRecordChanged, TowerRecordChanged, ArenaTriesChanged,
            ClaimRankRewardResult>(all, playerdata);
  subscribe<TaskRecord, TasksUpdated, TasksAdded, TasksRemoved, TaskPointsChanged, AchievementList>(
      all, playerdata);
  // The family and the hub
  subscribe<SpouseRecord, FamilyRoad, OwnFamily, GuardiansAndHallAttrs, BloodlineList, BloodlineChanged,
            FormationList, FormationChanged, FallenHeroes, UsedHeroRewards, UsedCardRewards>(all, playerdata);
  subscribe<ShopRecord, BuyShopGoodsResult, GiftAndSignInRecord, IdleRecord, MailList, ClaimMailResult,
            ClaimAllMailsResult, ChatMessage>(all, playerdata);

  subscribe<HeroList, QuestionList, AppearanceChanged, HallRecord, HallHeroChanged, LineupsChanged,
            HeroExpChanged, HeroEquipsChanged, InheritedAttrsChanged, HeroHpAndArmorSet, HeroRecordChanged,
            HeroCardsChanged, HeroBasicAttrsChanged, HeroCardEntriesChanged, GrowthPointsChanged, HeroHpSet,
            HeroBuffList>(all, herodatamgr);
  subscribe<ProfessionChanged, ProfessionEquips>(all, armdatamgr);
  subscribe<WarehouseChanged>(all, bagdata);
  // Replies that say enough only together with their request
  all.push_back(pendingRequests.onAnswer<SaveFamilyName>(takeNameAndBadge, ListenOrder::Data));
  all.push_back(pendingRequests.onAnswer<ClaimChest>(AddUserYB, ListenOrder::Data));
  return all;
}

}  // namespace

void initData() {
  // A local static is initialised on the first call only, so no message is applied twice. It also
  // keeps the subscriptions until the program ends.
  static const Listeners listeners = subscribeAll();
}

void clearAccountData() {
  // Assigning new values keeps each object at its address. The listeners hold references to these
  // objects and go on working for the next account.
  playerdata = {};
  herodatamgr = {};
  armdatamgr = {};
  bagdata = {};
  unlockTianfuMgr = {};
}

}  // namespace app
