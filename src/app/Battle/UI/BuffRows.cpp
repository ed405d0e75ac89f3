/*
 * Shows buffs in three rows of cells: a main and a stacked row at the bottom, and a challenge row
 * at the top. Entering a room clears the rows and rebuilds them from the data; during play,
 * changes go to `herodatamgr` first and then to the main row. The rows hold handles to cells that
 * live in the panels. A removed cell leaves an empty handle, which must be dropped from its row
 * before the row is read again.
 */
#include "app/Battle/UI/BuffRows.h"

#include <algorithm>

#include "app/Battle/UI/HeroActor.h"
#include "app/Battle/UI/HeroPopups.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/BuffIds.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Data/CurrentGate.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/BuffDisplay.h"
#include "app/Dlgs/RunCells/HeroBuffUnit.h"
#include "app/Media/Visuals.h"
#include "platform/animation/Figure.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr Color kStoneTint{100, 100, 100};
constexpr int kNamelessBuffEffect = 3020;
constexpr int kNewCellEffect = dbEID::ID_55;
constexpr int kNewCellEffectOrder = 70;
constexpr double kFadeSeconds = 0.3;
constexpr double kRowGap = 8;

// Where a row's cell stands, by the number of cells before it.
constexpr Vec2 entryPlace(size_t index) {
  return {58.0 * double(index), 0};
}
// Wider steps than on entry: the third cell stands at 170 here, but at 116 there.
constexpr Vec2 livePlace(size_t index) {
  return {80.0 * double(index) + 10, 0};
}
// Grows to the left: the first cell stands at 452, the second at 384.
constexpr Vec2 stackedPlace(size_t index) {
  return {452 - 68.0 * double(index), 8};
}
constexpr Vec2 challengePlace(size_t index) {
  return {228 - 52.0 * double(index), 0};
}

HeroBuffUnit* findCell(const BuffRows::Cells& row, int buffID) {
  const auto cell = std::ranges::find(row, buffID, [](const auto& it) { return it->info().buffId; });
  return cell == row.end() ? nullptr : cell->get();
}

}  // namespace

BuffRows::BuffRows(RunParts& run) : RunPart(run, "buffRows") {}

// Only appends, so the rows must be empty first; `enterRoom` sees to that.
void BuffRows::initBuffOnShow() {
  Layout& view = run_.ui->bottom();
  for (const tagBuff& buff : herodatamgr.getBuffs_Show()) {
    HeroBuffUnit& cell = displayOfBuff(buff.buffId) == BuffDisplay::Stacked
                             ? append(stacked_, view.panel("buff1"), stackedPlace(stacked_.size()), buff)
                             : append(main_, view.panel("bufflanwei"), entryPlace(main_.size()), buff);
    cell.setOpacity(0).run(fadeIn(kFadeSeconds));
  }
  fitMainRow();
}

void BuffRows::enterRoom() {
  removeAllBUffs();
  initBuffOnShow();
  if (GetMapType() == MapKind::Training) initBuffOnRoom();
}

void BuffRows::AddABuff(const tagBuff& buffInfo) {
  herodatamgr.addABuff(buffInfo);
  // Such a buff is stored, but gets no cell and no announcement now.
  if (displayOfBuff(buffInfo.buffId) == BuffDisplay::OnlyOnEntry) return;

  announce(buffInfo.buffId);
  Panel& holder = run_.ui->bottom().panel("bufflanwei");
  HeroBuffUnit& cell = append(main_, holder, livePlace(main_.size()), buffInfo);
  // Fitting comes before the flash, which takes its place from where the cell ends up.
  fitMainRow();
  cell.setOpacity(0).run(sequence(fadeIn(kFadeSeconds), call([&cell] { cell.showBuffNameEffect(); })));
  playEffect(holder, kNewCellEffect, {.at = cell.box().center(), .order = kNewCellEffectOrder});
}

// The data changes in any case; the redraw and the announcement need a cell in the main row.
void BuffRows::updateABuff(const tagBuff& buffInfo) {
  herodatamgr.updateABuff(buffInfo);
  if (HeroBuffUnit* cell = findCell(main_, buffInfo.buffId)) {
    announce(buffInfo.buffId);
    cell->update_buffInfo(buffInfo);
  }
}

void BuffRows::removeBuffs(const std::vector<int>& buffIDs) {
  herodatamgr.removeBuffs(buffIDs);
  for (const int buffID : buffIDs) removeBuffOnShowOne(buffID);
}

HeroBuffUnit* BuffRows::checkIfHasId(int buffID) const {
  return findCell(stacked_, buffID);
}

void BuffRows::initBuffOnRoom() {
  const std::vector<int>& buffIDs = playerdata.tiaozhanGateInfo.tiaozhanbuffs;
  // A single challenge buff is not shown.
  if (buffIDs.size() < 2) return;
  Node& holder = run_.ui->top().panel("bufflanwei_0").setVisible(true);
  for (const int buffID : buffIDs)
    append(challenge_, holder, challengePlace(challenge_.size()), {.buffId = buffID, .effectVal = 1});
}

void BuffRows::removeAllBUffs() {
  for (Cells* row : {&main_, &stacked_, &challenge_})
    for (Handle<HeroBuffUnit>& cell : std::exchange(*row, {})) removeCell(cell);
  run_.ui->top().hide("bufflanwei_0");
}

void BuffRows::removeBuffOnShowOne(int buffID) {
  for (Handle<HeroBuffUnit>& cell : main_)
    if (cell->info().buffId == buffID) removeCell(cell);
  // `removeCell` has emptied the handles of the removed cells; they must go before the next loop
  // reads through each one.
  std::erase_if(main_, [](const auto& cell) { return !cell; });
  // Back to the full spacing first, since `fitMainRow` closes a row up but never widens it.
  for (size_t i = 0; i < main_.size(); ++i) main_[i]->setPosition(livePlace(i));
  fitMainRow();
}

/// A row that would run into the stacked one, or off the screen, closes up evenly.
void BuffRows::fitMainRow() {
  // One cell needs no fitting, and the step below divides by the number of cells less one.
  if (main_.size() < 2) return;
  const Node& holder = run_.ui->bottom().panel("bufflanwei");
  // The last stacked cell is the leftmost, so its left side bounds the main row.
  const double edge = stacked_.empty() ? run_.ui->size().x : stacked_.back()->screenBox().origin.x;
  const double lastPlace = std::max(holder.fromScreen({edge - kRowGap, 0}).x - main_.back()->size().x, 0.0);
  if (main_.back()->position().x <= lastPlace) return;
  // Five cells in live places end at 330; if the last may stand at 200 at most, the step is 50 and
  // they move to 0, 50, 100, 150 and 200.
  const double step = lastPlace / double(main_.size() - 1);
  for (size_t i = 0; i < main_.size(); ++i) main_[i]->setPosition({step * double(i), 0});
}

HeroBuffUnit& BuffRows::append(Cells& row, Node& holder, Vec2 place, const tagBuff& buff) {
  auto& cell =
      holder.add<HeroBuffUnit>(buff, [this](const tagBuff& shown) { run_.dialogs->clickUiBuff(shown); });
  cell.setAnchor({0, 0}).setPosition(place);
  row.emplace_back(cell);
  // The tint comes with the cell and is lifted by `removeCell`.
  if (buff.buffId == BuffId::Petrified) run_.heroActor->heroSp().setTint(kStoneTint);
  return cell;
}

void BuffRows::removeCell(Handle<HeroBuffUnit>& cell) {
  if (cell->info().buffId == BuffId::Petrified) run_.heroActor->heroSp().setTint({});
  cell.remove();
}

// Falls back to an icon when the buff has no row or its row has no `effect1`.
void BuffRows::announce(int buffID) {
  const auto row = config.find<SkBuffRow>(buffID);
  if (row && row->effect1.present())
    run_.heroPopups->showBuffNameEffect(row->effect1);
  else
    run_.heroPopups->heroShowIconEffect(kNamelessBuffEffect);
}

}  // namespace app
