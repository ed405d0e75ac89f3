/*
 * Works out what the automatic player can do at this moment and how much each move weighs. next()
 * sorts the screen into one of four situations, and each builds a Choice of weighted offers. An
 * offer carries an action that finds its point only when it runs, and returns false without a tap
 * if there is none. Two tallies of earlier taps lower the weight of what was tried before: the one
 * for dialogs is cleared by each turn on the board, the one for cells by enterRoom().
 */
#include "tools/player/Moves.h"

#include <algorithm>

#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RoomLink.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/Elements/TerrainExitRecord.h"
#include "app/Battle/Terrain/Fog.h"
#include "app/Battle/Terrain/TargetMarks.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/map/BoardTaps.h"
#include "app/Battle/map/Rooms/LampRiddle.h"
#include "app/Battle/map/Rooms/RoomKinds.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Cards/Card.h"
#include "app/Dlgs/Hosts/RoomDialog.h"
#include "app/Dlgs/RunCells/ComOperateGrid.h"
#include "app/Dlgs/RunCells/SkGrid.h"
#include "platform/base/Concat.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "tools/player/Hand.h"

namespace player {

using namespace app;

namespace {

constexpr double kInVain = 0.002;  ///< for a tap that leads nowhere
constexpr Vec2 kScreenCorner{4, 4};

/// The buttons of dialogs whose weight is not 1.
constexpr std::pair<std::string_view, double> kButtons[] = {
    {"huode", 5},    {"guanbi", 4},   {"fanhui", 3},   {"likai", 0.01}, {"quxiao", 0.3},
    {"fangqi", 0.3}, {"tishi", 0.05}, {"gushi", 0.05}, {"goumai", 0.1},
};

double weightOfButton(const Node& button) {
  const auto* known = std::ranges::find(kButtons, button.name(), &std::pair<std::string_view, double>::first);
  return known == std::end(kButtons) ? 1 : known->second;
}

Vec2 pointOf(int grid) {
  return getTouchPointByGrid(grid);
}

/// Tells a control from the others, also after its dialog was built anew.
Moves::ControlKey keyOf(const Node& control) {
  // Controls of one name, such as the cells of a list, are told apart by their place. One that has
  // moved counts as new.
  const Vec2 centre = control.screenBox().center();
  return {control.name(), int(centre.x), int(centre.y)};
}

// 0 stands for a cell with no terrain element on top; weightOfCell() and offerCell() rely on it.
int objectOn(const Terrain& terrain, int grid) {
  const auto* object = terrain.top<TerrainElement>(grid);
  return object ? object->id() : 0;
}

}  // namespace

// The search starts at the parent, so a layout is itself named by the one around it. A node
// outside any layout gives "/name".
std::string pathOf(const Node& node) {
  const Node* layout = node.parent();
  while (layout && !dynamic_cast<const Layout*>(layout)) layout = layout->parent();
  return concat(layout ? layout->name() : "", "/", node.name().empty() ? "a cell" : node.name());
}

bool Moves::reaches(int grid) const {
  return driver_.reaches(pointOf(grid), *run_.taps);
}

bool Moves::boardIsInReach() const {
  return run_.room && (reaches(kHeroGrid) || reaches(kDoorGrid));
}

// True for a dialog directly in the scene, or if the board is out of reach while no target is
// being chosen. The second also holds between rooms, as boardIsInReach() is false there.
bool Moves::isAsked() const {
  // The dialog of a card room stays while he goes about the room.
  const bool hasPrompt = std::ranges::any_of(stage.scene().children(), [](const Node* node) {
    return dynamic_cast<const BaseDlg*>(node) && !dynamic_cast<const RoomDialog*>(node);
  });
  // A card for the whole screen puts a layer of its own over the board.
  return hasPrompt || !(run_.input->isChoosingTarget() || boardIsInReach());
}

// The order matters: a dialog is answered first even if a riddle or the choice of a target is
// still open behind it.
Choice Moves::next() {
  if (isAsked()) return inDialog();
  if (waitingRiddle()) return atLamps();
  return run_.input->isChoosingTarget() ? atTarget() : onBoard();
}

const LampRiddle* Moves::waitingRiddle() const {
  const auto* riddle = dynamic_cast<const LampRiddle*>(run_.rules.get());
  return riddle && riddle->takesPresses() ? riddle : nullptr;
}

bool Moves::isOfStandingScreen(const Node& node) const {
  return node.isIn(run_.ui->top()) || node.isIn(run_.ui->bottom()) || node.isIn(run_.ui->centre());
}

void Moves::offerCell(Choice& choice, int grid, double weight) {
  // The cell is offered without a look at its reach. If something covers it when the action runs,
  // there is no tap and no count.
  choice.offer(weight, [this, grid] {
    if (!reaches(grid)) return false;
    const int object = objectOn(*run_.terrain, grid);
    // The object is part of the key, so one that takes the place of another on the same cell
    // starts untried.
    ++tapsOn_[{grid, object}];
    hand_.tap(pointOf(grid), concat("cell ", grid, object ? concat(", object ", object) : ""));
    return true;
  });
}

void Moves::offerControl(Choice& choice, const Node& control, double weight) {
  // The node is captured by reference, so the action has to run before its dialog is closed or
  // built anew.
  choice.offer(weight, [this, &control] {
    const auto* card = dynamic_cast<const SkGrid*>(&control);
    const auto point = driver_.pointOn(control);
    if (!point) return false;
    // Counted before the tap, because the tap steps frames in which the control may move or
    // vanish.
    ++tapsInDialogs_[keyOf(control)];
    hand_.tap(*point, card ? concat("card ", card->GetSkillID()) : pathOf(control));
    return true;
  });
}

/// Many cells count as a few buttons together. Each press lowers a control's weight, so the one that leads on
/// is reached in the end.
void Moves::offerDialogs(Choice& choice, Controls controls, double weight) {
  constexpr double kMostCells = 4;
  std::erase_if(controls, [this](const Node* control) { return isOfStandingScreen(*control); });
  const auto isCell = [](const Node* control) { return !dynamic_cast<const Button*>(control); };
  // Up to four cells weigh 1 each. Of 20 cells each weighs 4 / 20 = 0.2, so together they still
  // equal four plain buttons.
  const double weightOfCells =
      kMostCells / std::max<double>(kMostCells, std::ranges::count_if(controls, isCell));
  for (const Node* control : controls) {
    // A button "huode" starts at 5 and is down to 5 / (1 + 4) = 1 after four presses.
    const double share = isCell(control) ? weightOfCells : weightOfButton(*control);
    offerControl(choice, *control, weight * share / (1 + tapsInDialogs_[keyOf(*control)]));
  }
}

void Moves::pressDoubleSpeed() {
  hand_.tap(run_.ui->bottom().button("beisu").screenBox().center(), "double speed");
}

Choice Moves::inDialog() {
  Choice choice;
  offerDialogs(choice, driver_.controls(), 1);
  // Some close at any touch.
  choice.offer(0.02, [this] {
    hand_.tap(kScreenCorner, "the corner of the screen");
    return true;
  });
  return choice;
}

Choice Moves::atTarget() {
  Choice choice;
  // A cell that can be selected weighs 3 with a monster on it and 1 without. The others keep a
  // tiny weight, so that taps beside the target happen too.
  for (const int grid : allGrids()) {
    const bool hasMonster = run_.team->getMonsterByIndex(grid);
    offerCell(choice, grid, !run_.targetMarks->isSelectCell(grid) ? kInVain : hasMonster ? 3 : 1);
  }
  Panel& wholeScreen = run_.ui->centre().panel("quanpingjineng");
  if (wholeScreen.visible()) offerControl(choice, wholeScreen, 10);
  // The tip of the operation cancels it.
  offerDialogs(choice, driver_.controls(), 0.02);
  return choice;
}

// Only for a riddle that takes presses: the pointer is used without a test, which next() has made.
Choice Moves::atLamps() {
  const LampRiddle& riddle = *waitingRiddle();
  Choice choice;
  // The lamp that is due: with five to press and three presses left, index 5 - 3 = 2. Its weight
  // of 20 stands against 1 for a fixed cell and 0.5 for waiting, so most riddles go on in order
  // and some fail.
  offerCell(choice, riddle.pressGrids()[riddle.pressGrids().size() - riddle.pressesLeft()], 20);
  offerCell(choice, kCentreGrid - 1, 1);
  choice.offer(0.5, [this] {
    hand_.note("lets the time run out");
    return hand_.waitFor([this] { return !waitingRiddle(); }, 10);
  });
  return choice;
}

// The first test that fits decides, from what closes a cell to what lies on it. A monster that
// shows therefore hides the door or object below it, while one that does not show leaves the cell
// to be weighed by its terrain.
double Moves::weightOfCell(int grid, bool inFight) const {
  const TerrainTile& top = *run_.terrain->top(grid);
  if (!run_.fog->isOpenedCloud(grid) || top.getLockState()) return kInVain;
  if (const auto* wall = dynamic_cast<const TerrainSoil*>(&top)) {
    if (wall->isHole() || !wall->ifOpen() || !run_.rules->kind().wallsCanBeDug) return kInVain;
    return inFight ? 0.1 : 0.5;
  }
  if (const Monster* monster = run_.team->getMonsterByIndex(grid); monster && monster->IsShow())
    return monster->IsBaoXiang() ? 1 : 0.03;
  if (const auto* door = dynamic_cast<const TerrainExitRecord*>(&top)) {
    if (door->getLockDoor()) return kInVain;
    // With monsters about, the door drops from 0.3 to 0.01, so he seldom leaves a fight.
    return inFight ? 0.01 : 0.3;
  }
  const int object = objectOn(*run_.terrain, grid);
  if (object == 0) return kInVain;
  const auto tried = tapsOn_.find({grid, object});
  // An untried object weighs 2, after one tap 0.3, after three 0.1. It is never given up, as some
  // need several taps.
  return tried == tapsOn_.end() ? 2 : 0.3 / tried->second;
}

double Moves::weightOfControl(const Node& node, bool inFight) const {
  if (dynamic_cast<const ComOperateGrid*>(&node)) return inFight ? 6 : kInVain;
  if (const auto* card = dynamic_cast<const SkGrid*>(&node)) {
    // isEmpty() is asked first, so the row and the state of a card are read only from a slot that
    // holds one.
    const bool isReady = !card->isEmpty() && card->sConf()->type == CardType::Active && card->canBeCast();
    if (!isReady) return kInVain;
    return inFight ? 2 : 0.03;
  }
  if (node.name() == "beisu") return 0;
  return node.name() == "beibaoBtn" || node.name() == "tianfuBtn_0" ? 0.01 : kInVain * weightOfButton(node);
}

Choice Moves::onBoard() {
  // Back on the board, the dialogs of the last move are over; the next one starts with full
  // weights.
  tapsInDialogs_.clear();
  const bool inFight = !run_.team->IsEmptyBattleMonster();
  const Controls controls = driver_.controls();
  Choice choice;
  for (const int grid : allGrids()) offerCell(choice, grid, weightOfCell(grid, inFight));
  // Nothing is offered twice: this loop takes the controls of the standing screen, and
  // offerDialogs() drops just those.
  for (const Node* control : controls)
    if (isOfStandingScreen(*control)) offerControl(choice, *control, weightOfControl(*control, inFight));
  // The cards of a card room lie on the board.
  offerDialogs(choice, controls, 1);
  return choice;
}

}  // namespace player
