/*
 * Holds the server's lists of new buffs, ended buffs and triggered effects until the fight reaches
 * the moment that each is meant for. The hero's other parts then call the check functions, which
 * take the matching lists and pass them on to the buff rows, pop-ups, gauges and vitals. A list
 * leaves its queue when it is taken, so none is played twice.
 */
#include "app/Battle/Hero/HeroEffects.h"

#include "app/Battle/Hero/HeroCounters.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunTips.h"
#include "app/Battle/UI/BuffRows.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/Gauges.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/HeroDataMgr.h"

namespace app {

namespace {

constexpr double kBuffPause = 0.4;
constexpr double kEntryInterval = 0.2;

/// The bloodline entries that do something other than give buffs.
enum BloodlineEntry { FillsGauges = 5, GivesShield = 16, Heals = 19, EndsBuffs = 22 };

/// Why an item had no effect, by its `type`.
constexpr struct {
  int type;
  std::string_view tip;
} kUselessItems[] = {{9, RunTip::FullHp}, {15, RunTip::FullEnergy}, {19, RunTip::AtLastGate}};

}  // namespace

HeroEffects::HeroEffects(RunParts& run) : RunPart(run, "heroEffects") {
  listen<BuffsAdded>([this](const BuffsAdded& push) {
    // Buffs for other cells are not the hero's and are ignored here. In a removal the cell to
    // compare is spellGrid.
    if (push.targetGrid == kOnHero) heroBuffQueue_.add(push);
  });
  listen<BuffsRemoved>([this](const BuffsRemoved& push) {
    if (push.spellGrid == kOnHero) heroDelBuffQueue_.add(push);
  });
  listen<HeroEffectList>([this](const HeroEffectList& push) { heroXiaoGuoQuene_.add(push); });
  listen<UseRunItemResult>([this](const UseRunItemResult& reply) { onCmdNotifyUseItem(reply); });
  // A run ends with a fresh record, which a replay behind the settlement must not change.
  listenToAny<HeroList>([this] {
    heroBuffQueue_.clear();
    heroDelBuffQueue_.clear();
  });
}

// Everything up to the pause happens without waiting, so callers that ignore the task still get
// their buffs. The pause gives those who await it time to see the change, and is left out when
// there was none.
Task HeroEffects::CheckBuffByType(eBuff_How_Add when) {
  bool gaveAny = false;
  for (const BuffsAdded& push : heroBuffQueue_.takeAll(&BuffsAdded::whenAdd, when)) {
    for (const tagBuff& buff : push.buffs) {
      // A buff that the hero already has is refreshed in its place instead of getting a second
      // entry.
      if (herodatamgr.getBuffById(buff.buffId))
        run_.buffRows->updateABuff(buff);
      else
        run_.buffRows->AddABuff(buff);
      gaveAny = true;
    }
  }
  if (gaveAny) co_await seconds(kBuffPause);
}

void HeroEffects::checkRemoveBuff(eBuff_How_End when) {
  std::vector<int> buffIDs;
  for (const BuffsRemoved& push : heroDelBuffQueue_.takeAll(&BuffsRemoved::whenDel, when))
    buffIDs.insert(buffIDs.end(), push.buffIDs.begin(), push.buffIDs.end());
  run_.buffRows->removeBuffs(buffIDs);  // redraws the status panel, even without any
}

// Takes only the oldest list that fits both the kind and the moment, and returns an empty one if
// none does.
std::vector<int> HeroEffects::getHeroXiaoGuoInfo(HeroEffect xgType, Passive_Skill_Type upWhen) {
  auto list = heroXiaoGuoQuene_.take(
      [&](const HeroEffectList& push) { return push.xgType == xgType && push.upWhen == upWhen; });
  return list ? std::move(list->effectIDs) : std::vector<int>();
}

// Passive skills show nothing here. The list is still taken, so that it does not stay in the
// queue.
void HeroEffects::CheckSkillByType(Passive_Skill_Type when) {
  getHeroXiaoGuoInfo(HeroEffect::PassiveSkills, when);
}

// Only the pop-ups are staggered: three entries appear after 0, 0.2 and 0.4 seconds, but their
// effects are all applied during this call.
void HeroEffects::CheckXueMaiByType(Passive_Skill_Type when, int dugGrid) {
  double delay = 0;
  for (const int entryID : getHeroXiaoGuoInfo(HeroEffect::BloodlineEntries, when)) {
    after(delay, [this, entryID] { run_.heroPopups->showCiTiaoEffect(entryID); });
    delay += kEntryInterval;
    applyEntry(entryID, dugGrid);
  }
}

void HeroEffects::applyEntry(int entryID, int dugGrid) {
  constexpr auto kMoment = eHP_When_Update::Hp_Update_XueMai_CiTiao;
  const bool afterDig = dugGrid != kNoGrid;
  switch (entryID) {
    case FillsGauges:
      // The counters are asked for only after a dig, and the gauges play their effect only if some
      // were held for that cell.
      if (afterDig && run_.heroCounters->getDugSoilCount(dugGrid, kMoment)) run_.gauges->AddGongjiXiaoguo();
      break;
    case GivesShield:
      run_.heroVitals->updateHudunByWhen(kMoment);
      // The hero's shield is updated in any case; the room hears of it only when a dug cell set
      // off the entry.
      if (afterDig && run_.room) run_.room->shieldDug(dugGrid);
      break;
    case Heals:
      run_.heroVitals->updateCurHPByWhen(kMoment);
      break;
    case EndsBuffs:
      checkRemoveBuff(eBuff_How_End::HERO_ROLE_CITIAO_END);
      break;
    default:
      // An entry without a case of its own is treated as one that gives buffs.
      CheckBuffByType(eBuff_How_Add::Hero_Role_CiTiao_Added);
  }
}

// A used item ends the buffs that wait for that moment. One without effect shows a tip if its type
// is listed, so type 15 gives RunTip::FullEnergy; other outcomes and types pass silently.
void HeroEffects::onCmdNotifyUseItem(const UseRunItemResult& reply) {
  if (reply.result == UseItemOutcome::Used) return checkRemoveBuff(eBuff_How_End::USE_ITEM_END);
  const auto item = config.find<ItemRow>(reply.itemID);
  if (reply.result != UseItemOutcome::NoEffect || !item) return;
  for (const auto& useless : kUselessItems)
    if (item->type == useless.type) run_.floaters->tip(useless.tip);
}

}  // namespace app
