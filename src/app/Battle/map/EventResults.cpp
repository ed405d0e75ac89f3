/*
 * Turns the server's answers to room events into what the player sees: awards, hit points,
 * floating gains, new monsters and the removal of used objects. The constructor ties each message
 * to its handler. Handlers that pause or wait for an animation are coroutines and look objects up
 * again, or keep a handle, across the wait. Monsters may come in several pushes, so
 * releaseMonsters places those in the run record and leaves areMonstersDue_ and moreMayCome_ to
 * let the MonstersAdded listener call it again.
 */
#include "app/Battle/map/EventResults.h"

#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Hero/HeroDeath.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/PhasePushes.h"
#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/Terrain/BoardEffects.h"
#include "app/Battle/Terrain/Elements/ChoiceElement.h"
#include "app/Battle/Terrain/Elements/TerrainGoods.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/Awards.h"
#include "app/Battle/UI/Drops.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Battle/UI/StatusPanel.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Battle/map/Rooms/RoomRules.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Cards/SkCardDlg.h"
#include "app/Dlgs/Hosts/RoomHint.h"
#include "app/Toast/Toast.h"
#include "platform/base/Log.h"

namespace app {
namespace {

constexpr double kRemovalStep = 0.2;
constexpr double kOneByOne = 1;  ///< the longest pause between monsters that are sent one by one

MazeElementType kindOf(int elementId) {
  const auto row = config.find<MazeElementRow>(elementId);
  // An id without a row in the table gives the kind with the value 0 instead of failing.
  return MazeElementType(row ? int(row->types.nth(1)) : 0);
}

}  // namespace

EventResults::EventResults(RunParts& run) : RunPart(run, "events") {
  listen<WheelAward>([this](const WheelAward& award) { OnCmdNotifyLunpanAward(award); });
  listen<EncounterResult>([this](const EncounterResult& reply) { OnCmdSelectAAnswer(reply); });
  listen<FeedCreatureResult>([this](const FeedCreatureResult& reply) { OnCmdEatAMogu(reply); });
  listen<CampFinished>([this](const CampFinished&) { OnCmdYingDiResult(); });
  onAnswer<BuyMazeGoods>([this](const auto&, const auto& reply) { OnCmdBuyResult(reply); });
  listen<BoxOpened>([this](const BoxOpened& reply) { showFoundGold(reply); });
  listen<MonstersAdded>([this](const MonstersAdded& push) {
    // Pushes for a spell's cell are left alone. Others count while an event still owes its
    // monsters or within 1 s of the last release, and each release starts that second anew: one
    // push after 0.8 s and another 0.8 s later both get through.
    if (push.spellGrid == kNoGrid && (areMonstersDue_ || moreMayCome_.active())) releaseMonsters();
  });
}

Task EventResults::RemoveTheGrids(std::vector<int> grids) {
  // Noted before the first pause, so that an object laid on one of the cells later is not sent
  // away. An empty entry skips the dismissal, but the wall of its cell goes all the same. The
  // pause comes before each cell, so three cells take 0.6 s.
  const auto objects = run_.terrain->objectsOn(grids);
  for (size_t index = 0; index < grids.size(); ++index) {
    co_await seconds(kRemovalStep);
    run_.terrain->removeWall(grids[index]);
    if (objects[index]) dismiss(*objects[index]);
  }
}

void EventResults::dismiss(int grid) {
  if (auto* object = run_.terrain->top<TerrainElement>(grid)) dismiss(*object);
}

void EventResults::dismiss(TerrainElement& object) {
  // The grid is read before ClearTile takes the object off the board.
  run_.boardEffects->removeItemEffect(object.grid());
  object.ClearTile();
}

void EventResults::releaseMonsters() {
  // Set first and cleared for each push taken from the queue, so it stays true only if none has
  // come yet. The first push is then let in even after the 1 s window has closed.
  areMonstersDue_ = true;
  while (run_.phasePushes->getTheInfoAddM(kNoGrid)) areMonstersDue_ = false;
  moreMayCome_ = run(realDelay(kOneByOne));
  placeMonsters();
}

void EventResults::placeMonsters() {
  // A copy: a monster that appears may bring others with it.
  for (const auto records = playerdata.pveMapInfo.monsters; const auto& record : records)
    run_.team->addMonster(record);
}

Task EventResults::OnCmdNotifyLunpanAward(WheelAward award) {
  if (award.result == WheelAwardOutcome::NoRoom) co_return run_.drops->promptPackFull();
  co_await run_.awards->AddHuodeDlg(award.jiangliType, award.itemInfo->itemNum, award.itemInfo);
  // The prize stays until the award has been shown, and is looked up only now because the board
  // may have changed during the wait.
  if (auto* prize = run_.terrain->top<TerrainElement>(award.gridNO)) prize->ClearTile();
  run_.rules->ResetLockStatus();
  run_.heroCounters->AddSkillExpXiaoguo(eExp_And_LevelUp::ShiJian_Room, award.gridNO);
}

void EventResults::OnCmdSelectAAnswer(const EncounterResult& reply) {
  if (reply.result == EncounterOutcome::LacksFunds) {
    run_.rules->ResetLockStatus();
    toast.tip(TipKey::LacksFunds);
  }
  // Lacking funds ends here as well: after the tip the choice opens again.
  if (reply.result != EncounterOutcome::Done) return reopenChoice(reply.gridNO);

  // At the campfire the hit points come after the dream.
  if (run_.roomKind() != RoomDetailType::Room_Camp) takeEventHp();
  // Not awaited, so endEncounter below may run while the gain is still in its opening pause.
  playEncounterGain(reply);
  const EncounterGain gain = reply.getType;
  // With Nothing or Monster the rules are not told of an end.
  if (gain != EncounterGain::Nothing && gain != EncounterGain::Monster) run_.rules->endEncounter(reply);
}

/// A refusal need not name its cell. It is then meant for whatever waits for an answer.
void EventResults::reopenChoice(int grid) {
  if (auto* named = run_.terrain->top<ChoiceElement>(grid)) return named->reopenChoice();
  // Reached if no choice is on top of the named cell. The search uses find, so it also reaches
  // elements that lie under something else.
  for (const int each : allGrids())
    if (auto* object = run_.terrain->find<TerrainElement>(each)) object->reopenChoice();
}

// Takes the reply by value, since the coroutine goes on after the handler that was given the
// reference has returned.
Task EventResults::playEncounterGain(EncounterResult reply) {
  const int grid = reply.gridNO;
  switch (reply.getType) {
    case EncounterGain::Nothing:
      if (auto* guest = run_.terrain->top<ChoiceElement>(grid)) guest->PlayHungrEff();
      break;
    case EncounterGain::Crystals:
      co_await seconds(kEventPause);
      run_.awards->AddHuodeDlg(AwardType::Crystals, reply.getNum);
      break;
    case EncounterGain::Card:
    case EncounterGain::OtherCard:
      co_await seconds(kEventPause);
      showGainedCard(reply.getNum);
      break;
    case EncounterGain::Object:
      co_await seconds(kEventPause);
      // An unknown option or a reply without a valid cell lays nothing.
      if (const auto option = config.find<RoomXuanxiangRow>(reply.selectItemID); option && isValidGrid(grid))
        run_.terrain->cell(grid)->addElement(option->shuzhi2);
      break;
    case EncounterGain::Farewell:
      if (auto* guest = run_.terrain->top<TerrainElement>(grid)) guest->CloseDlg();
      break;
    case EncounterGain::Monster:
      // The server has it on the board already, where the next dig or card may meet it.
      if (auto* guest = run_.terrain->top<TerrainElement>(grid)) guest->destroyTitle();
      releaseMonsters();
      break;
    case EncounterGain::Experience:
      run_.heroCounters->AddSkillExpXiaoguo(eExp_And_LevelUp::Answer_Skill, grid);
      break;
    case EncounterGain::Rest:  // the campfire plays it
      break;
  }
}

void EventResults::showGainedCard(int skillID) {
  const CardDetail detail{CardUse::View, Card{skillID}};
  // Its cell on the bar stays hidden until the view goes, closed or replaced by another dialog.
  run_.dialogs->tDlg.open<SkCardDlg>(Shade::Dark, detail).hold(Subscription([bar = run_.skillBar] {
    if (bar) bar->update_skshow();
  }));
}

Task EventResults::OnCmdEatAMogu(FeedCreatureResult reply) {
  if (reply.result != 0) co_return reopenChoice(reply.gridNO);
  using enum FeedingGain;
  const FeedingGain gain = reply.getType;
  // This flag chooses the animation, and later decides between a floating attribute and an award.
  const bool monkey = gain == Crystals || gain == Monster || gain == Gold;

  // The creature may leave the board while its animation plays, so the handle is tested again
  // after the wait.
  Handle<ChoiceElement> creature;
  if (auto* object = run_.terrain->top<ChoiceElement>(reply.gridNO)) creature = *object;
  if (creature)
    co_await (monkey ? creature->PlayMonkeyEffect(gain, reply.getValue) : creature->PlayEatEffect());
  if (creature) creature->CloseDlg();

  if (!monkey) run_.status->piaoAttrui(gain, reply.getValue);
  takeEventHp();
  // A monster ends the scene here: the other creatures stay, and no hint to leave appears.
  if (gain == Monster) {
    if (creature) creature->destroyTitle();
    co_return releaseMonsters();
  }
  // Monster has returned above, so a gain that is not Gold is Crystals here.
  if (monkey)
    co_await run_.awards->AddHuodeDlg(gain == Gold ? AwardType::Gold : AwardType::Crystals, reply.getValue);
  // Not awaited, so the hint to leave appears while the cells are still being emptied one by one.
  RemoveAllMugu();
  run_.signals->AddTipEffect(RoomHint::Leave);
}

Task EventResults::RemoveAllMugu() {
  // The cells are chosen by the map record and not by what the terrain shows on top.
  return RemoveTheGrids(gridsWhere([](const MapGrid& cell) {
    const MazeElementType kind = kindOf(cell.goodsLay);
    return kind == MazeElementType::MUSHROOM || kind == MazeElementType::MONKEY;
  }));
}

void EventResults::OnCmdYingDiResult() {
  constexpr MazeElementType kCampThings[] = {MazeElementType::BED, MazeElementType::MORALE_STATUE,
                                             MazeElementType::SKILL_CHOICE};
  // Only the top of each cell is looked at, so a camp object under another tile stays. All go at
  // once, without the pauses of RemoveTheGrids.
  for (const int grid : allGrids()) {
    const auto* object = run_.terrain->top<TerrainElement>(grid);
    if (object && std::ranges::count(kCampThings, object->kind())) dismiss(grid);
  }
}

void EventResults::OnCmdBuyResult(const BuyMazeGoodsResult& reply) {
  using enum StallOutcome;
  if (reply.result == NoRoom) return run_.drops->promptPackFull();
  if (reply.result == SoldOut) return run_.floaters->tip(RunTip::SoldOut);

  const std::vector<HeiShopItem>& shop = playerdata.pveMapInfo.heiShopItems;
  // Places count from 1: with six goods, 6 reads shop[5], while 0 and 7 are logged and dropped.
  // The signed size keeps a negative place from passing as a large number.
  if (reply.curItemIndex < 1 || reply.curItemIndex > std::ssize(shop))
    return print(concat("the shop has no goods at place ", reply.curItemIndex));
  const HeiShopItem& goods = shop[size_t(reply.curItemIndex - 1)];
  if (reply.result == LacksFunds)
    run_.floaters->tip(goods.needMoneyType == Currency::Gold ? TipKey::LacksGold : TipKey::LacksGems);
  if (reply.result == Bought) showPurchase(reply, *goods.equipInfo);
}

void EventResults::showPurchase(const BuyMazeGoodsResult& reply, ItemInfo& goods) {
  // The reference leads to the item info that the shop record points to, so the stock left is
  // stored there for later readers.
  goods.itemNum = reply.leftNum;
  run_.floaters->tip(TipKey::ItemBought);

  Flight flight{.kind = FlightKind::Buff, .from = getUIPosByGrid(reply.gridNO)};
  // The item table is asked before the equipment table. An id found in neither still flies, but
  // without picture, name or rarity set here.
  if (const auto item = config.find<ItemRow>(goods.itemID)) {
    if (item->image) flight.picture = item->image->path;
    flight.name = item->name;
    flight.rarity = item->rarity;
  } else if (const auto equipment = config.find<EquipmentRow>(goods.itemID)) {
    flight.name = equipment->name;
    flight.rarity = equipment->quality;
  }
  run_.flights->dropFlyAni(flight);

  // A stall with stock left keeps its look. One that is no longer on top of its cell is skipped.
  if (auto* stall = run_.terrain->top<TerrainGoods>(reply.gridNO); stall && reply.leftNum <= 0)
    stall->setBuyKong();
}

void EventResults::showFoundGold(const BoxOpened& reply) {
  const BoxContent content = reply.result;
  if (content == BoxContent::GoldChanged) run_.topBar->updateMoney();
  // The content gives the sign: with addBs at 30, a loss flies as -30 and a win as 30. GoldChanged
  // has no flight and only updates the top bar.
  if (content == BoxContent::GoldLost) run_.flights->jinBi_fly(reply.gridNO, -reply.addBs);
  if (content == BoxContent::GoldWon) run_.flights->jinBi_fly(reply.gridNO, reply.addBs);
}

void EventResults::takeEventHp() {
  // Comes before the call to heroDeath, which thus acts on the hit points after the event.
  run_.heroVitals->updateCurHPByWhen(eHP_When_Update::HP_Update_Answer_Question);
  run_.heroDeath->createFuhuoDlg();
}

}  // namespace app
