/*
 * Holds the rules by which training, temple and tower runs differ from an ordinary gate.
 * lendHeroOrDeck swaps in a trainee or the temple's cards and returnHeroOrDeck undoes it, so they
 * belong at the two ends of a run. Tower progress is stored as a gate and the floors done in it,
 * but compared as one number counted through the gates. findTowerFloor turns such a number into a
 * map and layer, while climbTower and recordVictory raise the record through recordFloors.
 * recordVictory also opens the next ordinary gate and its lessons.
 */
#include "practice/run/rules/Modes.h"

#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Route.h"

namespace practice::run {

namespace {

using enum eEffect_Attribute;

constexpr int kCritTraining = 5;
constexpr int kSkillTraining = 6;
constexpr int kTrainingCards[] = {301, 302, 307, 353};

// The trainee shares the heroID but gets an onlyID of its own, so it can stand in the list beside
// the player's heroes. returnHeroOrDeck knows it by isTrainHero.
std::shared_ptr<HeroInfo> makeTrainee(const HeroInfo& own, int training) {
  auto hero = std::make_shared<HeroInfo>(HeroInfo{.heroID = own.heroID,
                                                  .heroName = own.heroName,
                                                  .heroArm = -1,
                                                  .pinzhi = 1,
                                                  .isTrainHero = 1,
                                                  .liveupPoints = own.liveupPoints,
                                                  .xingzuoXues = own.xingzuoXues,
                                                  .avatars = own.avatars});
  completeOnlyID(hero->onlyID);
  hero->jichengAttrs.jichengAttrs = {{EFFECT_ATTRIBUTE_HP, 60},
                                     {EFFECT_ATTRIBUTE_PHYSICAL_ATTACK, 8},
                                     {EFFECT_ATTRIBUTE_MAX_HUJIA, 10},
                                     {EFFECT_ATTRIBUTE_HUJIA_ZENGFU, 2},
                                     {EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU, 8},
                                     {EFFECT_ATTRIBUTE_CRIT_RATE, training == kCritTraining ? 40 : 0},
                                     {EFFECT_ATTRIBUTE_REFUN_ATTACK, 3}};
  if (training == kSkillTraining)
    for (const int skill : kTrainingCards)
      hero->zhuanJingInfo.push_back(makeCard(skill, 1, int(hero->zhuanJingInfo.size()) + 1));
  return hero;
}

// Entries with skillID 0 are skipped and the positions stay without gaps: skills 7, 0, 9 get
// positions 1 and 2.
Cards templeDeck(const ShendianGateInfo& temple) {
  Cards deck;
  for (const auto& card : temple.shendianSkill)
    if (card->skillID != 0) deck.push_back(makeCard(card->skillID, card->skillLev, int(deck.size()) + 1));
  return deck;
}

/// The floors that are cleared. A tower that is cleared to its top begins anew.
int floorsToSkip(const PataGateInfo& tower, const Config& sheets) {
  // climbTower writes a finished gate as 0 floors of the next one, so a full gateRecode comes from
  // recordVictory at the top.
  const auto gate = sheets.find<MapRow>(tower.curGate);
  return gate && tower.gateRecode < gate->cengshu ? clearedFloors(tower, sheets) : 0;
}

/// The floor of the tower that the run is on, from 1.
int floorOf(Play& play) {
  // cengshu1 is the number of floors below the gate and layer counts from 0: with 10 below, layer
  // 2 is floor 13.
  return play.sheets.find<MapRow>(play.run.mapID)->cengshu1 + play.run.layer + 1;
}

/// So many floors of the run's gate are cleared. The record never falls, and only a new one is announced: the
/// client takes its gate for that of the run.
void recordFloors(Play& play, int floorsOfGate) {
  PataGateInfo& tower = play.account.map.pataGateInfo;
  const int floor = play.sheets.find<MapRow>(play.run.mapID)->cengshu1 + floorsOfGate;
  if (floor > clearedFloors(tower, play.sheets)) {
    tower.curGate = play.run.mapID;
    tower.gateRecode = floorsOfGate;
    play.report.progress.towerRecord();
  }
  // Published for a repeated floor as well, unlike the record.
  play.player.publish(FloorClimbed{floor});
}

}  // namespace

int clearedFloors(const PataGateInfo& tower, const Config& sheets) {
  const auto gate = sheets.find<MapRow>(tower.curGate);
  // A curGate without a row counts as nothing cleared.
  return gate ? gate->cengshu1 + tower.gateRecode : 0;
}

void listOpenLessons(CurrentMap& map, const Config& sheets) {
  size_t open = 0;
  for (const MapTrainRow& lesson : sheets.rows<MapTrainRow>()) open += lesson.mapID <= map.toMapID;
  // resize leaves the records at the front alone, so lessons already passed keep their mark.
  map.tiaozhanGateInfo.trianGateInfos.resize(open);
}

void lendHeroOrDeck(Play& play) {
  // The hero's own cards move into run.ownCards in the same step that puts the temple's deck in
  // their place.
  if (play.run.mode == RunMode::Temple)
    play.run.ownCards =
        std::exchange(play.hero().zhuanJingInfo, templeDeck(play.account.map.shendianGateInfo));
  if (play.run.mode != RunMode::Training) return;
  // The first hero of the list is the current one.
  const auto trainee = makeTrainee(play.hero(), play.run.mapID);
  auto& heroes = play.account.heroes.heros;
  // The list starts again with the trainee alone, and the player's heroes are put back behind it.
  for (const auto& [id, hero] : std::exchange(heroes, {{trainee->onlyID, trainee}})) heroes[id] = hero;
}

void returnHeroOrDeck(Play& play) {
  // What was lent decides here, not the mode: ownCards is filled for the temple only.
  if (play.run.ownCards) play.hero().zhuanJingInfo = *play.run.ownCards;
  if (play.hero().isTrainHero == 1) play.account.heroes.heros.erase(uint32_t(play.hero().onlyID));
}

bool useTempleTry(Play& play) {
  int& tries = play.account.map.shendianGateInfo.gateRecode;
  if (tries <= 0) return false;
  --tries;
  play.report.progress.templeRecord();
  return true;
}

bool findTowerFloor(Play& play, int checkpoint, Departure& departure) {
  const PataGateInfo& tower = play.account.map.pataGateInfo;
  if (checkpoint != 0 && !holds(tower.capterRewards, checkpoint)) return false;
  const int floorsBelow = checkpoint != 0 ? checkpoint : floorsToSkip(tower, play.sheets);
  for (const MapRow& gate : play.sheets.rows<MapRow>()) {
    // A checkpoint at 12 in a gate with 10 floors below gives layer 2, which is floor 13. A layer
    // equal to cengshu belongs to the next gate, and above the last gate nothing is found.
    const int layer = floorsBelow - gate.cengshu1;
    if (modeOf(gate) != RunMode::Tower || layer < 0 || layer >= gate.cengshu) continue;
    departure.mapID = gate.ID;
    departure.layer = layer;
    return true;
  }
  return false;
}

bool repeatsTowerFloor(Play& play) {
  return play.run.mode == RunMode::Tower &&
         floorOf(play) <= clearedFloors(play.account.map.pataGateInfo, play.sheets);
}

void climbTower(Play& play) {
  Run& run = play.run;
  PataGateInfo& tower = play.account.map.pataGateInfo;
  // Taken before the run moves on, since the checkpoint belongs to the floor just finished.
  const int floor = floorOf(play);
  if (const auto layer = layerOf(run, play.sheets);
      layer && layer->jilu == 1 && !holds(tower.capterRewards, floor))
    tower.capterRewards.push_back(floor);
  if (run.isOnLastLayer()) {
    // The next gate is the one with the next ID. The route is planned last because it depends on
    // the new map.
    play.account.map.mapID = ++run.mapID;
    run.layer = 0;
    run.route = planRoute(run, play.sheets);
  } else {
    ++run.layer;
  }
  // After the move, the layer from 0 equals the floors done in this gate: leaving layer 2 for
  // layer 3 means 3 are cleared.
  recordFloors(play, run.layer);
}

void recordVictory(Play& play) {
  const Run& run = play.run;
  CurrentMap& map = play.account.map;
  if (auto& trainings = map.tiaozhanGateInfo.trianGateInfos; run.mode == RunMode::Training) {
    // Lessons count from 1 and their records from 0. A lesson beyond the list is passed over.
    if (size_t(run.mapID) <= trainings.size()) trainings[run.mapID - 1].atrrID = 1;
    return play.report.progress.trainingRecord();
  }
  if (run.mode == RunMode::Tower) return recordFloors(play, run.layer + 1);
  // Only a win in the furthest open gate unlocks something; a replay changes nothing.
  if (run.mode != RunMode::Gate || run.mapID != map.toMapID) return;
  // An entry that exists keeps its value.
  if (!map.capterRewards.contains(run.mapID)) map.capterRewards[run.mapID] = 0;
  if (const auto next = play.sheets.find<MapRow>(run.mapID + 1); next && modeOf(*next) == RunMode::Gate)
    ++map.toMapID;
  // Has to follow the step to the next gate, because the lessons are counted up to toMapID.
  listOpenLessons(map, play.sheets);
  play.report.progress.gates();
  play.report.progress.trainingRecord();
}

}  // namespace practice::run
