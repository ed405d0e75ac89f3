/*
 * Turns a typed line into a run in a chosen state. The registration at the end ties the first word
 * of a line to an order, which reads its further words in turn through number, with a default for
 * a word that is left out. An order changes the run held by Play and returns an empty string, or a
 * sentence on why it would not. showing wraps an order and sends the outcome; editing does the
 * same but first makes sure that there is a room. New runs begin in start, and jumpTo puts a
 * chosen room into the current layer.
 */
#include "practice/Events.h"
#include "practice/Goods.h"
#include "practice/Server.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Journey.h"
#include "practice/run/rules/Monsters.h"
#include "practice/run/rules/Route.h"
#include "practice/run/wire/Records.h"

// Orders that set up any case of a run in one line. No push can change a room at will, so each sends the
// whole room again.
namespace practice::run {

namespace {

constexpr int kUsualGate = 4;
constexpr int kPlainRoom = 101;
constexpr int kTrainingRooms = 200;  ///< and the number of the training
constexpr char kNoRoom[] = "there is no such room; res/configs/mazemap_Sheet1.json lists them";

// Replaces whatever run is on. The trainee flag is read before dropRun, because play.hero() need
// not be the trainee afterwards; if it was one, the hero list is sent before the new run begins.
void start(Play& play, const Departure& departure) {
  const bool hadTrainee = play.hero().isTrainHero == 1;
  if (play.run.isOn()) dropRun(play);
  if (hadTrainee) play.report.hero.list();
  beginRun(play, departure);
  play.reply(startRecord(play.account));
}

// Keeps a gate run that is on and changes only its current layer. Room 203 starts training 3 if
// the sheet has it. For other rooms a missing run or a training gives way to a run of the usual
// gate, since the room has to stand on a route.
void jumpTo(Play& play, int roomID) {
  if (roomID > kTrainingRooms && play.sheets.find<MapTrainRow>(roomID - kTrainingRooms)) {
    start(play, {roomID - kTrainingRooms, RunMode::Training});
  } else if (!play.run.isOn() || play.run.mode == RunMode::Training) {
    start(play, {kUsualGate, RunMode::Gate});
  }
  // The stop must be in the route before the next two calls, which work from the current layer.
  play.run.route[play.run.layer] = {roomID, ElementId::ClearChest};
  arriveAtLayer(play);
  enterRoom(play);
}

void emptyRoom(Play& play) {
  jumpTo(play, kPlainRoom);
  // Only the row outlives this: monsters, walls and objects that came with the room are dropped,
  // and the floor is laid on the fresh Room.
  play.run.room = Room{.row = play.room().row};
  layOpenFloor(play);
}

/// Runs an order and shows its outcome. The order answers with what it has against its words, or with
/// nothing.
template <std::string (*order)(Play&, Words&)>
std::string showing(Player& player, Words& words) {
  if (!player.account->hero()) return player.account->name + " has no hero";
  Play play(player);
  // An objection ends the order here, so the client is sent no room record for it.
  if (std::string objection = order(play, words); !objection.empty()) return objection;
  Run& run = play.run;
  if (run.room) play.reply(roomRecord(run, play.sheets));
  // Layers count from 0 in the run and from 1 in what people type and read: index 1 is shown as
  // layer 2.
  return "gate " + std::to_string(run.mapID) + ", layer " + std::to_string(run.layer + 1) +
         (run.room ? ", in room " : ", before room ") + std::to_string(run.stop().roomID);
}

/// The same for an order that needs a room. A hero who is in none is put into an empty one.
template <std::string (*order)(Play&, Words&)>
std::string editing(Player& player, Words& words) {
  // The plus sign turns the lambda into a plain function pointer, which the template parameter of
  // showing requires. The lambda can use order without a capture because it is a template
  // argument.
  return showing<+[](Play& play, Words& words) {
    // A room that is already there is kept, so several edits in a row add up in the same room.
    if (!play.run.room) emptyRoom(play);
    return order(play, words);
  }>(player, words);
}

std::string depart(Play& play, Words& words) {
  const auto gate = play.sheets.find<MapRow>(number(words, kUsualGate));
  // Modes that come after Tower in RunMode are refused, as is a number that the sheet does not
  // have.
  if (!gate || modeOf(*gate) > RunMode::Tower)
    return "there is no such gate; res/configs/map_Sheet1.json lists them";
  // Read in a statement of its own because the seed is typed before the layer but stands after it
  // in Departure.
  const uint32_t seed = uint32_t(number(words, 1));
  // The layer is clamped to the gate's own count and then made to start from 0. "run 4 1 2" gives
  // gate 4, seed 1 and layer index 1; a layer of 0 or less gives index 0.
  start(play, {gate->ID, modeOf(*gate), std::clamp<int>(number(words, 1), 1, gate->cengshu) - 1, seed});
  return {};
}

// Stops short of the first room, which is the state that route asks for. The cards are offered
// only if depart had no objection.
std::string departWithCards(Play& play, Words& words) {
  const std::string objection = depart(play, words);
  if (objection.empty()) offerFirstCards(play);
  return objection;
}

std::string departAndEnter(Play& play, Words& words) {
  const std::string objection = depart(play, words);
  if (objection.empty()) enterRoom(play);
  return objection;
}

std::string room(Play& play, Words& words) {
  const int id = number(words, kPlainRoom);
  if (!play.sheets.find<MazeMapRow>(id)) return kNoRoom;
  jumpTo(play, id);
  return {};
}

std::string route(Play& play, Words& words) {
  Run& run = play.run;
  // Inside a room the current stop is already in use, so the route may be rewritten only before it
  // is entered.
  if (!run.isOn() || run.room) return "the hero must stand between two rooms; depart leads there";
  for (size_t layer = size_t(run.layer); layer < run.route.size(); ++layer) {
    // The default is the room already planned, so layers without a word keep theirs. From layer
    // index 0, "route 106 109" sets layers 0 and 1 and leaves the rest.
    const int id = number(words, run.route[layer].roomID);
    if (!play.sheets.find<MazeMapRow>(id)) return kNoRoom;
    run.route[layer].roomID = id;
  }
  // The current layer may have a new room now, so the arrival is played again for it.
  arriveAtLayer(play);
  return {};
}

// Makes a new room even if the hero stands in one, whereas editing calls emptyRoom only when there
// is none.
std::string floor(Play& play, Words&) {
  emptyRoom(play);
  return {};
}

/// Reads a cell, and takes away the monster that stands there.
RoomCell* takeCell(Play& play, int grid) {
  // Null tells the caller to answer with kNoCell. The hero's cell is refused like one off the
  // grid, so that nothing is put on top of him.
  if (!isValidGrid(grid) || grid == kHeroGrid) return nullptr;
  if (Monster* monster = play.room().monsterAt(grid)) play.remove(*monster);
  return &play.room().at(grid);
}

constexpr char kNoCell[] = "cells go from 0 to 29, and 27 is the hero's";
constexpr char kNoMonster[] = "there is no monster on that cell";

// Takes the number of the monster, the cell and the hit points, in that order. The cell is wiped
// first, so an object or a wall there does not stay with the new monster.
std::string monster(Play& play, Words& words) {
  const int id = number(words, 1), grid = number(words, kCentreGrid);
  if (!play.sheets.find<MonsterRow>(id))
    return "there is no such monster; res/configs/monster_Sheet1.json lists them";
  RoomCell* cell = takeCell(play, grid);
  if (!cell) return kNoCell;
  *cell = {.lit = true};
  Monster& placed = placeMonster(play, id, grid);
  // Without a third word the monster keeps the hit points that placeMonster gave it. The floor of
  // 1 keeps it from being placed dead.
  placed.hp = std::max(1, number(words, placed.hp));
  // With a monster in it the room can no longer count as cleared, whatever it was before.
  play.room().cleared = false;
  return {};
}

std::string element(Play& play, Words& words) {
  const int id = number(words, 0), grid = number(words, kCentreGrid);
  // 0 is not looked up in the sheet, since it stands for an empty cell. "element 0 12" thus clears
  // cell 12, its monster included.
  if (id != 0 && !play.sheets.find<MazeElementRow>(id))
    return "there is no such element; res/configs/mazeelement_Sheet1.json lists them";
  RoomCell* cell = takeCell(play, grid);
  if (!cell) return kNoCell;
  *cell = {.element = id, .lit = true};
  return {};
}

// Does not go through takeCell, because what is on the cell has to stay there under the wall.
std::string wall(Play& play, Words& words) {
  const int id = number(words, WallId::FirstStyle), grid = number(words, kCentreGrid);
  if (!isValidGrid(grid) || grid == kHeroGrid) return kNoCell;
  play.room().at(grid).wall = id;
  play.room().at(grid).lit = true;
  // The monster's state must agree with the wall: "wall 1 12" hides the one on cell 12, and "wall
  // 0 12" shows it again.
  if (Monster* covered = play.room().monsterAt(grid))
    covered->state = id == 0 ? MonsterState::Shown : MonsterState::Hidden;
  return {};
}

// The cell is typed before the skill. Both words are read before either is checked, and without a
// second word the monster is put to sleep.
std::string intent(Play& play, Words& words) {
  Monster* monster = play.room().monsterAt(number(words, kCentreGrid));
  const int skill = number(words, SkillId::Sleep);
  if (!monster) return kNoMonster;
  if (!play.sheets.find<SkillRow>(skill))
    return "there is no such skill; res/configs/skill_Sheet1.json lists them";
  monster->intent = skill;
  return {};
}

std::string monsterBuff(Play& play, Words& words) {
  Monster* monster = play.room().monsterAt(number(words, kCentreGrid));
  tagBuff buff = makeBuff(number(words, BuffId::Poisoned));
  if (!monster) return kNoMonster;
  if (!play.sheets.find<SkBuffRow>(buff.buffId))
    return "there is no such buff; res/configs/skillbuff_Sheet1.json lists them";
  // The amount that makeBuff chose stands unless a third word replaces it.
  buff.effectVal = number(words, buff.effectVal);
  put(monster->buffs, buff);
  return {};
}

std::string card(Play& play, Words& words) {
  const int id = number(words, 0), slot = std::clamp(number(words, 1), 1, kDeckSlots);
  if (!play.sheets.find<SkillRow>(id))
    return "there is no such skill; res/configs/skill_Sheet1.json lists them";
  Cards& cards = play.hero().zhuanJingInfo;
  // Position 0 takes a card out of the deck but leaves it with the hero. "card 301 1" does so to
  // the card in slot 1 and to a 301 in another deck slot, so the slot has one holder and the deck
  // no second 301. Cards beyond kDeckSlots are left alone unless they hold the slot.
  for (const auto& other : cards)
    if (other->skillPos == slot || (other->skillID == id && other->skillPos <= kDeckSlots))
      other->skillPos = 0;
  cards.push_back(makeCard(id, 1, slot));
  deckChanged(play);
  return {};
}

std::string shield(Play& play, Words& words) {
  play.hero().huDun = std::max(0, number(words, 0));
  play.report.hero.vitals();
  return {};
}

std::string gauge(Play& play, Words& words) {
  // Maps the typed word to a member of tagAdvRoom, so one line below can set whichever gauge was
  // named.
  static const std::map<std::string, int tagAdvRoom::*> kGauges = {{"energy", &tagAdvRoom::energyNum},
                                                                   {"crit", &tagAdvRoom::critNum},
                                                                   {"dodge", &tagAdvRoom::dodgeNum},
                                                                   {"combo", &tagAdvRoom::lianjiNum},
                                                                   {"suppress", &tagAdvRoom::yazhiNum}};
  std::string name;
  words >> name;
  const auto found = kGauges.find(name);
  if (found == kGauges.end()) return "the gauges are energy, crit, dodge, combo and suppress";
  // The arrow binds tighter than the member access through a pointer, so found->second is taken
  // first and then applied to the gauges. Negative amounts become 0.
  play.run.gauges().*found->second = std::max(0, number(words, 0));
  play.report.progress.statistics();
  return {};
}

std::string energy(Play& play, Words& words) {
  // Puts the gauge's name in front of the words that are left, so "energy 3" reaches gauge as if
  // it had been typed "gauge energy 3".
  Words named("energy " + rest(words));
  return gauge(play, named);
}

/// The screen of a run draws the hero anew only with a room.
void onHeroEdited(Player& player, const HeroEdited&) {
  if (Run& run = player.account->own<Run>(); run.room) player.tell(roomRecord(run, player.sheets()));
}

// Orders that choose the place themselves go through showing. For route this is essential: editing
// would put the hero into a room first, and route refuses a hero who is in one.
const Registration subject({
    .name = "run orders",
    .hears = {hear(onHeroEdited)},
    .orders = {{"run 4 1 2", "into a gate, with a seed, on a layer", toPlayer(showing<departAndEnter>)},
               {"depart 4 1", "the same, but before the first room and with cards to buy",
                toPlayer(showing<departWithCards>)},
               {"room 106", "into a new room", toPlayer(showing<room>)},
               {"route 106 109", "the rooms that come next", toPlayer(showing<route>)},
               {"floor", "into an empty room without walls", toPlayer(showing<floor>)},
               {"monster 4 12 30", "a monster on a cell, with so many hit points",
                toPlayer(editing<monster>)},
               {"element 501 12", "an object on a cell; 0 for none", toPlayer(editing<element>)},
               {"wall 1 12", "a wall over a cell and what is on it; 0 for none", toPlayer(editing<wall>)},
               {"intent 12 716", "what the monster on a cell does next; 699 is sleep",
                toPlayer(editing<intent>)},
               {"mbuff 12 205 4", "a buff for the monster on a cell, with its amount",
                toPlayer(editing<monsterBuff>)},
               {"card 301 1", "a card into a slot of the deck", toPlayer(editing<card>)},
               {"shield 0", "the hero's shield", toPlayer(editing<shield>)},
               {"energy 3", "the hero's energy", toPlayer(editing<energy>)},
               {"gauge crit 100", "a gauge: crit, dodge, combo or suppress", toPlayer(editing<gauge>)}},
});

}  // namespace

}  // namespace practice::run
