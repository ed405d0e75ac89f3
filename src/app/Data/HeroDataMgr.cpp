/*
 * Keeps the heroes of the family, the hall and the buffs in step with the server. Each `apply`
 * writes one message into these lists: whole lists are replaced, news of a single hero is matched
 * by id and dropped when nobody has it, and hero news without an id goes to the first hero. The
 * order of `heros` therefore matters, because whoever stands in front is the current hero. The
 * methods that reorder the heroes or edit single buffs report the change through `command`; the
 * `apply` methods do not.
 */
#include "app/Data/HeroDataMgr.h"

#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Data/Lists.h"
#include "app/Data/Quantities.h"
#include "app/ext/Command.h"

namespace app {

// Shared by the whole program; the combat numbers of the heroes read their buffs from here.
HeroDataMgr herodatamgr;

namespace {

HeroDataMgr::Heros build(const OrderedMap<uint32_t, std::shared_ptr<HeroInfo>>& records) {
  HeroDataMgr::Heros heros;
  // The order of the map is kept, and with it who comes first. The objects are new each time, so a
  // pointer held from before a new hero list no longer belongs to any list here.
  for (const auto& [id, record] : records) heros.push_back(std::make_shared<HeroData>(id, record));
  return heros;
}

}  // namespace

// Searches `heros` alone: the children in `unSelectHeros` are not found, and a push about them has
// no effect.
std::shared_ptr<HeroData> HeroDataMgr::getHeroData(uint32_t id) const {
  const auto hero = std::ranges::find(heros, id, [](const auto& hero) { return hero->getId(); });
  return hero == heros.end() ? nullptr : *hero;
}

void HeroDataMgr::changeHeroPos() {
  if (heros.empty() || isTrainHeroInFront()) return;
  // A, B, C becomes B, C, A, so B is now the current hero. With a single hero the order stays as
  // it is.
  std::ranges::rotate(heros, heros.begin() + 1);
  command.noteChange();
}

void HeroDataMgr::removeTrainHero() {
  if (!heros.empty()) heros.erase(heros.begin());
  command.noteChange();
}

void HeroDataMgr::returnTrainHero(std::shared_ptr<HeroData> hero) {
  // If a training hero is in front already, the one passed in is dropped. He must not be null,
  // since the searches dereference each entry.
  if (!isTrainHeroInFront()) heros.insert(heros.begin(), std::move(hero));
  command.noteChange();
}

std::shared_ptr<HallHero> HeroDataMgr::getVahallaHeroData(uint32_t onlyID) const {
  return findBy(vahallaHeros, &HallHero::onlyID, onlyID);
}

int HeroDataMgr::getVahallaTheArrVal(const HallHero& hero, int attribute) {
  const QuantityRow* row = guardedQuantity(attribute);
  // The row names the member to read, and the same member is taken from his own values and from
  // the additional ones.
  return row ? hero.attr8.*row->hallNumber + hero.addAttr8.*row->hallNumber : 0;
}

const tagBuff* HeroDataMgr::getBuffById(int buffId) const {
  return findBy(HeroBuffs, &tagBuff::buffId, buffId);
}

int HeroDataMgr::getBuffIndexById(int buffId) const {
  const tagBuff* buff = getBuffById(buffId);
  // This works because the pointer leads into `HeroBuffs` itself: the third buff has distance 2
  // and gets place 3.
  return buff ? int(buff - HeroBuffs.data()) + 1 : 0;
}

bool HeroDataMgr::hasBuffDebuf() const {
  return std::ranges::any_of(HeroBuffs, [](const tagBuff& buff) {
    const auto row = config.find<SkBuffRow>(buff.buffId);
    // A 0 in this column marks a harmful buff. One that the table does not know counts as
    // harmless.
    return row && row->buffordebuff == 0;
  });
}

void HeroDataMgr::updateABuff(const tagBuff& buff) {
  // A buff that is not held is not added, yet the change is noted all the same.
  if (tagBuff* held = findBy(HeroBuffs, &tagBuff::buffId, buff.buffId)) *held = buff;
  command.noteChange();
}

void HeroDataMgr::addABuff(const tagBuff& buff) {
  // Duplicates are not merged. With two buffs of one id, sums by type count both, while
  // `getBuffById` finds the first.
  HeroBuffs.push_back(buff);
  command.noteChange();
}

void HeroDataMgr::removeBuffs(const std::vector<int>& buffIds) {
  for (const int id : buffIds) {
    // Each id in the list removes one buff, the first that matches. If two have the same id, it
    // must be listed twice to remove both.
    const auto buff = std::ranges::find(HeroBuffs, id, &tagBuff::buffId);
    if (buff != HeroBuffs.end()) HeroBuffs.erase(buff);
  }
  command.noteChange();
}

void HeroDataMgr::apply(const HeroList& reply) {
  heros = build(reply.heros);
  unSelectHeros = build(reply.unSelectHeros);
  HeroBuffs = reply.heroBuffs;
}

void HeroDataMgr::apply(const QuestionList& push) {
  qList = push.questionList;
}

void HeroDataMgr::apply(const AppearanceChanged& push) {
  if (const auto hero = currentHero()) hero->base->avatars = push.newAvatar;
}

void HeroDataMgr::apply(const HallRecord& push) {
  vahallaInfo = push.vahallaInfo;
  vahallaGroup = push.valhallaGroup;
  vahallaOwnGroup = push.valhallaOwnGroup;
  vahallaHeros = push.valhallaHeroInfo;
}

void HeroDataMgr::apply(const HallHeroChanged& push) {
  const auto held =
      std::ranges::find(vahallaHeros, push.newInfo->onlyID, [](const auto& h) { return h->onlyID; });
  // The pointer in the list is exchanged, not the hero behind it: whoever kept the old pointer
  // still sees the old values. A hero who is not in the hall is not added.
  if (held != vahallaHeros.end()) *held = push.newInfo;
}

void HeroDataMgr::apply(const LineupsChanged& push) {
  // The heroes of the hall stay as they are; the line-ups refer to them by unique id.
  vahallaInfo = push.vahallaInfo;
  vahallaGroup = push.valhallaGroup;
  vahallaOwnGroup = push.valhallaOwnGroup;
}

void HeroDataMgr::apply(const HeroExpChanged& push) {
  const auto hero = getHeroData(push.onlyID);
  if (!hero) return;
  hero->base->curExp = push.exp;
  hero->base->curLevel = push.lev;
}

void HeroDataMgr::apply(const HeroEquipsChanged& push) {
  if (const auto hero = getHeroData(push.heroID)) hero->base->equips = push.updateEquips;
}

void HeroDataMgr::apply(const InheritedAttrsChanged& push) {
  if (const auto hero = getHeroData(push.heroID)) hero->base->jichengAttrs = push.jichengAttrs;
}

void HeroDataMgr::apply(const HeroHpAndArmorSet& push) {
  const auto hero = getHeroData(push.onlyID);
  if (!hero) return;
  // Written straight into the record, without the cap at the maximum that `setCurHP` applies.
  hero->base->curHP = push.curHP;
  hero->base->huDun = push.curArmor;
}

void HeroDataMgr::apply(const HeroRecordChanged& push) {
  if (const auto hero = getHeroData(push.heroID)) hero->InitHero(push.info);
}

void HeroDataMgr::apply(const HeroCardsChanged& push) {
  const auto hero = getHeroData(push.heroID);
  if (!hero) return;
  hero->base->zhuanJingPoint = push.avaiZjPoint;
  hero->base->zhuanJingInfo = push.zhuanJingInfo;
}

void HeroDataMgr::apply(const HeroBasicAttrsChanged& push) {
  const auto hero = getHeroData(push.onlyID);
  if (!hero) return;
  HeroInfo& base = *hero->base;
  // The gain must be taken before the record is overwritten, or it would come out as 0. Strength
  // going from 12 to 15 is kept as 3.
  addFirstAttri = {push.liliang - base.liliang, push.zhili - base.zhili, push.minjie - base.minjie,
                   push.naili - base.naili};
  base.liliang = push.liliang;
  base.zhili = push.zhili;
  base.minjie = push.minjie;
  base.naili = push.naili;
}

void HeroDataMgr::apply(const HeroCardEntriesChanged& push) {
  if (const auto hero = getHeroData(push.onlyID))
    for (const auto& card : push.zjSks) hero->updateTagSill(card);
}

void HeroDataMgr::apply(const GrowthPointsChanged& push) {
  if (const auto hero = currentHero()) hero->base->liveupPoints = push.liveupPoints;
}

void HeroDataMgr::apply(const HeroHpSet& push) {
  if (const auto hero = currentHero()) hero->base->curHP = push.curHP;
}

void HeroDataMgr::apply(const HeroBuffList& push) {
  HeroBuffs = push.heroBuffs;
}

}  // namespace app
