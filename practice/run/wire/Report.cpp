/*
 * Tells the player what has happened in a run. Nearly all methods build a message from their
 * arguments and the present state of the account or run and send it at once, so the model must be
 * changed first and reported second. Two kinds of news can wait. `gauges` only notes a moment and
 * a cell, which `beforeReply` turns into one push, and `loot` is held back while `deferredLoot_`
 * contains a list, until `afterReply` sends it.
 */
#include "practice/run/wire/Report.h"

#include "practice/run/wire/Records.h"

namespace practice::run {

namespace {

constexpr int kHero = -1;  ///< in place of a cell, where a buff is the hero's

}  // namespace

void Report::heroHp(HpMoment moment) {
  player_.tell(HeroHpHeld{hero().curHP, moment});
}

void Report::heroShield(HpMoment moment) {
  player_.tell(HeroShieldHeld{hero().huDun, moment});
}

void Report::heroVitals() {
  player_.tell(HeroHpAndArmorSet{hero().onlyID, hero().curHP, hero().huDun});
}

// Target and caster are both `kHero`, so this suits only a buff that the hero has from himself.
void Report::heroBuff(const tagBuff& buff, BuffMoment moment) {
  player_.tell(BuffsAdded{.targetGrid = kHero, .whenAdd = moment, .spellGrid = kHero, .buffs = {buff}});
}

void Report::heroBuffEnded(int buffID, EndMoment moment) {
  player_.tell(BuffsRemoved{kHero, moment, {buffID}});
}

void Report::heroBuffList() {
  player_.tell(HeroBuffList{account_.heroes.heroBuffs});
}

void Report::heroList() {
  player_.tell(account_.heroes);
}

void Report::inheritance(eEffect_Attribute attribute, int gain) {
  player_.tell(InheritedAttrsChanged{hero().onlyID, hero().jichengAttrs, attribute, gain});
}

// With no gains only the experience and level go out. Otherwise the inherited attributes and the
// gains are sent first, and the new level follows them.
void Report::experience(const std::vector<int>& gains) {
  if (!gains.empty()) {
    inheritance();
    player_.tell(LevelUpGains{gains});
  }
  player_.tell(HeroExpChanged{.onlyID = hero().onlyID, .exp = hero().curExp, .lev = hero().curLevel});
}

void Report::experienceFlies(int num, int grid, ExpMoment moment) {
  player_.tell(SkillExpGained{moment, grid, num});
}

// Shares its message with `passiveSkill`; the `HeroEffect` in front tells whether the numbers are
// bloodline entries or skills.
void Report::bloodlines(Trigger trigger, const std::vector<int>& entries) {
  player_.tell(HeroEffectList{HeroEffect::BloodlineEntries, trigger, entries});
}

void Report::passiveSkill(Trigger trigger, int skillID) {
  player_.tell(HeroEffectList{HeroEffect::PassiveSkills, trigger, {skillID}});
}

void Report::energy(EnergyMoment moment) {
  player_.tell(EnergyChanged{.allNum = run_.gauges().energyNum, .whenUpdate = moment});
}

// Sends nothing yet. A direct update does not displace a moment already noted, while any other
// moment does: a direct update at cell 5, then another moment at cell 7, then a direct update at
// cell 9 leave cell 7 noted.
void Report::gauges(HpMoment moment, int grid) {
  if (!gauges_ || moment != HpMoment::HP_Direct_Update) gauges_ = {moment, grid};
}

void Report::counter(int key) {
  player_.tell(RunCounter{key, run_.statistics.advCountInfo.get(key)});
}

// The cards and the skill bar are separate messages, sent together so that both show the same
// deck.
void Report::cards() {
  player_.tell(HeroCardsChanged{hero().onlyID, hero().zhuanJingPoint, hero().zhuanJingInfo});
  player_.tell(SkillBarChanged{deckRecord(hero())});
}

// Covers only cards with a place on the bar (`skillPos` above 0), and sends nothing if there are
// none.
void Report::cooldowns() {
  HeroCardEntriesChanged push{hero().onlyID};
  for (const auto& card : hero().zhuanJingInfo)
    if (card->skillPos > 0) push.zjSks.push_back(card);
  if (!push.zjSks.empty()) player_.tell(push);
}

void Report::offers(bool reshuffled) {
  const Offers& offers = run_.offers;
  player_.tell(
      CardOffers{reshuffled, offers.skills, pileRecord(offers.drawPile), pileRecord(offers.discardPile)});
}

// The monster is identified by `lately.address`, as in the buff and state pushes below;
// `monsterIntent` and `wallsDevoured` use its `grid` instead.
void Report::monsterHp(const Monster& monster, HpMoment moment) {
  player_.tell(MonsterHpChanged{monster.lately.address, monster.hp, moment});
}

void Report::monsterBuff(const Monster& monster, const tagBuff& buff, BuffMoment moment, int caster) {
  player_.tell(BuffsAdded{monster.lately.address, moment, caster, {buff}});
}

void Report::monsterBuffEnded(const Monster& monster, int buffID, EndMoment moment) {
  player_.tell(BuffsRemoved{monster.lately.address, moment, {buffID}});
}

void Report::monsterState(const Monster& monster) {
  player_.tell(MonsterPendingState{monster.lately.address, monster.state});
}

// The new intent is read from the monster, so the caller must save the old one before changing it
// and pass it as `before`.
void Report::monsterIntent(const Monster& monster, int before) {
  player_.tell(MonsterNextIntent{monster.grid, before, monster.intent});
}

void Report::monsterAttack(const Clash& clash) {
  player_.tell(MonsterAttack{.attck = answerRecord(clash), .counterattack = blowRecord(clash.blow)});
}

// The message takes the destination ahead of the kind of move, the reverse of the parameters. Both
// are passed as ints, so a swap is easy to miss.
void Report::monsterMoved(int from, int skill, Move move, int to) {
  player_.tell(MonsterMoved{from, skill, to, int(move)});
}

// Losses are positive in a `Blow` and go out as negative changes: an `hpLoss` of 12 is sent as
// -12. The shield comes before the HP.
void Report::monsterExploded(const Blow& blow) {
  player_.tell(MonsterSelfDestruct{blow.from, blow.skill, -blow.shieldLoss, -blow.hpLoss});
}

// The pointers must not be null. An empty list still sends a push, with no monsters in it.
void Report::monstersAdded(int caster, const Monsters& monsters) {
  MonstersAdded push{.result = 0, .spellGrid = caster};
  for (const Monster* monster : monsters) push.addMonsters.push_back(monsterRecord(*monster));
  player_.tell(push);
}

// The last value is 2 when no monster raised the alarm (`kNoGrid`), and 1 when there is a crier.
void Report::alarm(int crier, const Grids& woken) {
  player_.tell(MonstersAlarmed{crier, woken, crier == kNoGrid ? 2 : 1});
}

void Report::actingOrder(const Grids& grids) {
  player_.tell(ActingMonsters{grids});
}

void Report::wallsLaid(int caster, int skill, const Grids& grids, int wall) {
  player_.tell(PoisonWallsLaid{caster, skill, grids, wall});
}

// Uses the same message as `wallsLaid`, but with the monster's HP where that puts the wall's
// value, so the HP must already be up to date.
void Report::wallsDevoured(const Monster& monster, int skill, const Grids& grids) {
  player_.tell(PoisonWallsLaid{monster.grid, skill, grids, monster.hp});
}

void Report::elementsLaid(int caster, int skill, const Grids& grids, int element) {
  player_.tell(ElementsChanged{caster, skill, grids, element});
}

// Needs a current room, as do the other methods that read `run_.room`.
void Report::marks() {
  player_.tell(MonsterMarks{run_.room->marks});
}

// Reads the element from the cell, so it must be laid there before this call.
void Report::digDrop(int grid) {
  player_.tell(DigDrop{grid, run_.room->at(grid).element});
}

void Report::roomCleared(int reward, int grid) {
  player_.tell(RoomCleared{reward, grid});
}

// While a list is open the drop joins its end and keeps its turn; otherwise it is sent
// immediately.
void Report::loot(int grid, int gold, const Items& items, bool warehouseFull) {
  const LootDrop drop{.dropGrid = grid, .addMoney = gold, .isPacketFull = warehouseFull, .items = items};
  if (deferredLoot_) return deferredLoot_->push_back(drop);
  player_.tell(drop);
}

void Report::tombstoneItems(int grid, const Items& items, bool warehouseFull) {
  player_.tell(
      DismissalOrTombstone{.result = 0, .mubeiItems = items, .dropGrid = grid, .packIsFull = warehouseFull});
}

void Report::killOrder(int code, int grid, int next) {
  player_.tell(OrderedKillProgress{code, grid, next});
}

void Report::slab(int code, int first, int grid) {
  player_.tell(SlabTurned{code, first, grid});
}

void Report::lampSequence() {
  player_.tell(LampSequence{run_.room->sequence});
}

void Report::chestOpened(int code, int grid, int amount) {
  player_.tell(BoxOpened{code, grid, amount});
}

// The message gets its own copy of the prize, so later changes to the caller's item do not reach
// it.
void Report::wheelPrize(int code, int type, int grid, const ItemInfo& prize) {
  player_.tell(WheelAward{code, type, std::make_shared<ItemInfo>(prize), grid});
}

void Report::rested(int grid, int value) {
  constexpr int kNothingOfItsOwn = 11;
  player_.tell(EncounterResult{.result = 0, .gridNO = grid, .getType = kNothingOfItsOwn, .getNum = value});
}

void Report::campFinished() {
  player_.tell(CampFinished{});
}

void Report::answerDrop(const ItemInfo& item) {
  player_.tell(AnswerDrop{std::make_shared<ItemInfo>(item)});
}

void Report::goods() {
  player_.tell(BlackMarketList{run_.room->goods});
}

void Report::layer() {
  player_.tell(LayerEntered{
      .curRoomID = run_.roomOnlyID, .curLayerIndex = layerIndex(run_), .roomMapInfos = routeRecord(run_)});
}

void Report::statistics() {
  player_.tell(RunStatistics{run_.statistics});
}

void Report::progress() {
  player_.tell(MazeProgress{account_.map.toMapID, account_.map.capterRewards});
}

void Report::grave() {
  const Grave& grave = account_.own<Grave>();
  player_.tell(TombstonePlace{grave.mapID, grave.layer});
}

void Report::trainingRecord() {
  player_.tell(TrainRecordChanged{account_.map.tiaozhanGateInfo});
}

void Report::templeRecord() {
  player_.tell(TempleRecordChanged{account_.map.shendianGateInfo});
}

void Report::towerRecord() {
  player_.tell(TowerRecordChanged{account_.map.pataGateInfo});
}

// However often `gauges` was called, one push goes out, with the counters as they stand now and
// not as they were when the moment was noted.
void Report::beforeReply() {
  if (!gauges_) return;
  // The exchange empties `gauges_` while taking its value, so a second call sends nothing until
  // something is noted again. The dereference relies on the test above.
  const auto [moment, grid] = *std::exchange(gauges_, std::nullopt);
  const tagAdvRoom& now = run_.gauges();
  player_.tell(
      RoomCounters{moment, grid, now.critNum, now.yazhiNum, now.lianjiNum, now.dodgeNum, now.attackNum});
}

void Report::afterReply() {
  // Emptying `deferredLoot_` also ends the deferral, so later loot goes out directly. Without a
  // list the loop runs over an empty vector. `value_or` returns a vector by value, which the loop
  // keeps alive after the exchanged optional is gone.
  for (const LootDrop& drop : std::exchange(deferredLoot_, std::nullopt).value_or(std::vector<LootDrop>{}))
    player_.tell(drop);
}

}  // namespace practice::run
