/*
 * Draws the gates of one chapter and moves each between locked, chest, claiming and open. The
 * state is derived from the player's record and the progress handed in; a change redraws the gate,
 * and a tap on its marker opens details, claims or selects according to the state. Claiming alone
 * is never derived: it is set here and keeps changes of the record from redrawing the gate while
 * its chest is being claimed and opened.
 */
#include "app/Dlgs/Adventure/CapterUnit.h"

#include <algorithm>

#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/FeatureIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Adventure/RoomDetail.h"
#include "app/Dlgs/Controls/FlyingIcon.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kPathPoints = 10;
constexpr int kGateMarkerEffect = dbEID::ID_179;
constexpr int kGemImage = 334;
constexpr Vec2 kBelowCounter{0, -30};
constexpr FlightPath kGemFlight{.seconds = 0.5, .scaleSeconds = 0.3};
constexpr Drift kAmountDrift{.hold = 0.5, .height = 50, .seconds = 0.4, .fade = 0.3};

std::string chapterNumber(int chapter) {
  // The first chapter has a title of its own and the numbers start after it: chapter 3 is shown as
  // "第2章".
  return chapter == 1 ? "初章" : concat("第", chapter - 1, "章");
}

}  // namespace

CapterUnit::CapterUnit(int chapter, Progress progress, Actions actions)
    : progress_(progress), actions_(std::move(actions)) {
  const auto row = config.find<CapterRow>(chapter);
  // An unknown chapter has no view and no gates; cMapId and openChest then end before they touch
  // the view.
  if (!row) return;
  view_ = add<Layout>(row->lujing);
  view_->center();
  view_->text("mingzi").set(row->name);
  view_->text("mingzi0").set(chapterNumber(chapter));

  for (const int mapID : getMazeMapGuans(config, chapter)) addGate(*config.find<MapRow>(mapID));
  // Starts once all gates are in the list, because showGate compares the place with their count to
  // see whether a path leads on.
  for (int place = 1; place <= std::ssize(gates_); ++place)
    follow(
        *this, [this, mapID = gate(place).mapID] { return stateOf(mapID); },
        [this, place](State state) {
          // When the record marks the chest as taken, stateOf turns to Open. The marker has to
          // wait for openChest, which redraws it at the end.
          if (gate(place).state != State::Claiming) showGate(place, state);
        });
}

void CapterUnit::addGate(const MapRow& row) {
  const int mapID = row.ID;
  gates_.push_back({mapID});
  const int place = int(gates_.size());
  view_->show(concat("guanqia", place));
  view_->text(concat("mingzi", place)).set(row.name);
  view_->widget(concat("mubei", place)).setVisible(mapID == playerdata.deadedMapID);
  view_->button(concat("saodang", place)).onClick([this, mapID] { actions_.sweep(mapID); });
  marker(place).onClick([this, place] { onMarker(place); });
}

CapterUnit::State CapterUnit::stateOf(int mapID) const {
  // Progress and level must both suffice: with 12 as the current gate, gate 13 is locked at any
  // level, and gate 12 is locked below its `kaiqi`.
  if (mapID > progress_.curGateID || playerdata.roleInfo.basicInfo.level < config.find<MapRow>(mapID)->kaiqi)
    return State::Locked;
  const auto& chests = playerdata.pveMapInfo.capterRewards;
  // Only an entry of 0 is a chest to claim; a missing entry or another value counts as open.
  return chests.contains(mapID) && chests.get(mapID) == 0 ? State::Chest : State::Open;
}

/// The current gate selects itself, unless the player has chosen another one.
void CapterUnit::showGate(int place, State state) {
  Gate& shown = gate(place);
  shown.state = state;
  const bool locked = state == State::Locked;
  // A current gate with a waiting chest is not Open, so it can't be selected until the chest has
  // been opened.
  const bool isCurrent = state == State::Open && shown.mapID == progress_.curGateID;
  view_->button(concat("saodang", place)).setVisible(!locked && !isCurrent && Is2OpenLevel(FeatureId::Sweep));
  // The path leads on from a gate, so the last one has none. Gates before the current one show all
  // 10 points, the current one a point for each layer: layer 4 shows 4, layer 14 shows 10.
  if (!locked && place < std::ssize(gates_))
    showPath(place, shown.mapID == progress_.curGateID ? progress_.curLayerIndex : kPathPoints);
  if (isCurrent && curSelect_ == 0)
    select(place);
  else
    showMarker(place);
}

void CapterUnit::showPath(int place, int points) {
  for (int point = 1; point <= std::min(points, kPathPoints); ++point)
    view_->show(concat("l", place, "-", point));
}

void CapterUnit::showMarker(int place) {
  Widget& holder = marker(place);
  holder.removeChildren();
  if (gate(place).state == State::Locked) {
    addEffect(holder, kGateMarkerEffect, {.clip = "weijiesuo"});
  } else if (gate(place).state == State::Open) {
    addEffect(holder, kGateMarkerEffect, {.clip = place == curSelect_ ? "changtai" : "changtai1"});
  } else {
    addEffect(holder, EffectId::RewardChest, {.clip = "chixu"});
  }
  view_->widget(concat("xuanzhong", place)).setVisible(place == curSelect_);
}

void CapterUnit::onMarker(int place) {
  Gate& tapped = gate(place);
  if (tapped.state == State::Locked) {
    openDlg<RoomDetail>(Shade::None, tapped.mapID);
  } else if (tapped.state == State::Chest) {
    // Changes state only if the request went out, so the chest can be tapped again otherwise.
    // While Claiming, a tap matches no branch.
    if (actions_.claim(tapped.mapID, place)) tapped.state = State::Claiming;
  } else if (tapped.state == State::Open && place != curSelect_) {
    select(place);
    soundhelper.simplePlayEffect(SoundId::OpenChest);
  }
}

void CapterUnit::select(int place) {
  // The new place is stored first, so that showMarker draws the previous one as unselected. A
  // previous place of 0 means there was none to redraw.
  if (const int previous = std::exchange(curSelect_, place)) showMarker(previous);
  showMarker(place);
  actions_.selected();
}

std::optional<int> CapterUnit::cMapId() const {
  if (curSelect_ == 0) return {};
  return gates_[curSelect_ - 1].mapID;
}

Task CapterUnit::openChest(int place, int gems, Handle<Node> counter) {
  // The range is tested first, since gate() indexes the vector unchecked.
  if (place < 1 || place > std::ssize(gates_) || gate(place).state == State::Locked) co_return;
  soundhelper.simplePlayEffect(SoundId::OpenChest);
  // Needed although onMarker sets it: turning the page away and back during the claim builds a new
  // unit, whose gate has not been marked.
  gate(place).state = State::Claiming;
  marker(place).removeChildren();
  co_await playEffect(marker(place), EffectId::RewardChest, {.clip = "dakai"});
  showGate(place, State::Open);

  soundhelper.simplePlayEffect(SoundId::RewardFlight);
  Node& bar = *counter->parent();  // it would hide what is drawn on the map
  const Vec2 target = bar.placeOf(*counter, {0, 0}) + kBelowCounter;
  co_await flyIcon(bar, kGemImage, bar.placeOf(marker(place), {0, 0}), target, kGemFlight);
  // Not awaited, so the task ends when the gems arrive and not when the text has faded.
  driftUp(bar, concat("+", gems), target, kAmountColor, kAmountDrift);
}

Widget& CapterUnit::marker(int place) {
  return view_->widget(concat("biaoji", place));
}

}  // namespace app
