#include "app/Data/AccountData.h"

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
template <class... Messages, class Data>
void hear(Listeners& listeners, Data& data) {
  (listeners.push_back(command.add<Messages>([&data](const Messages& message) { data.apply(message); })),
   ...);
}

Listeners hearAll() {
  Listeners all;
  // The role
  hear<RoleLevelChanged, GoldAndCrystalsChanged, GemsChanged, CampfireCounters, GenerationChanged,
       NextStaminaRefill, PrivilegesChanged>(all, playerdata);
  // The run
  hear<EnterMapReply, LayerEntered, EnterRoomResult, SkillBarChanged, CardOffers, RunPackRecord,
       RunPackGridsChanged, BlackMarketList, MazeProgress, RunStatistics, MonsterStateSet, MonstersAdded,
       MonsterMarks, TombstonePlace>(all, playerdata);
  // Side modes and tasks
  hear<TrainRecordChanged, TempleRecordChanged, TowerRecordChanged, ArenaTriesChanged>(all, playerdata);
  hear<TaskRecord, TasksUpdated, TasksAdded, TasksRemoved, TaskPointsChanged, AchievementList>(all,
                                                                                               playerdata);
  // The family and the hub
  hear<SpouseRecord, FamilyRoad, OwnFamily, GuardiansAndHallAttrs, BloodlineList, BloodlineChanged,
       FormationList, FormationChanged, FallenHeroes, UsedHeroRewards, UsedCardRewards>(all, playerdata);
  hear<ShopRecord, BuyShopGoodsResult, GiftAndSignInRecord, IdleRecord, MailList, ChatMessage>(all,
                                                                                               playerdata);

  hear<HeroList, QuestionList, AppearanceChanged, HallRecord, HallHeroChanged, LineupsChanged,
       HeroEquipsChanged, InheritedAttrsChanged, HeroHpAndArmorSet, HeroRecordChanged, HeroCardsChanged,
       HeroBasicAttrsChanged, HeroCardEntriesChanged, GrowthPointsChanged, HeroHpSet, HeroBuffList>(
      all, herodatamgr);
  hear<ProfessionChanged, ProfessionEquips>(all, armdatamgr);
  hear<WarehouseChanged>(all, bagdata);
  return all;
}

}  // namespace

void initData() {
  static const Listeners listeners = hearAll();
}

void clearAccountData() {
  playerdata = {};
  herodatamgr = {};
  armdatamgr = {};
  bagdata = {};
  unlockTianfuMgr = {};
}

}  // namespace app
