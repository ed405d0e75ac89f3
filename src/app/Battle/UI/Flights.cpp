/*
 * Moves pictures between board cells, the hero and the counters, and refreshes the display when
 * they land. The general route is dropFlyAni: the kind selects the target in targetOf, fly adds
 * the sound and the motion, and arrive shows the label or redraws the panel. Coins, stolen gold,
 * cards and the orb have methods of their own with other paths. Picked energy is counted in orbs_,
 * by which flyEnergy and energyGranted agree on who redraws it.
 */
#include "app/Battle/UI/Flights.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/UI/BuffRows.h"
#include "app/Battle/UI/Floaters.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Battle/UI/StatusPanel.h"
#include "app/Battle/UI/TopBar.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/SoundIds.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/FlyingIcon.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Dlgs/RunCells/HeroBuffUnit.h"
#include "app/Media/SoundHelper.h"
#include "app/Media/Visuals.h"
#include "app/Network/messages/Fight.h"
#include "platform/base/Random.h"
#include "platform/widgets/Layout.h"

namespace app {

namespace {

constexpr FlightPath kStraightPath{.hold = 0, .toss = {}, .tossSeconds = 0, .seconds = 0.4};
constexpr int kCoinOrder = 9999;

constexpr int kCoinImages[] = {329, 330, 331};
constexpr int kStolenGoldImage = 309;
constexpr int kOrbImage = 338;
constexpr int kEnergyImage = 151;

constexpr int64_t kSmallAmount = 5;  ///< flies as two coins
constexpr double kGainDelay = 0.3;

}  // namespace

Flights::Flights(RunParts& run) : RunPart(run, "flights") {}

Task Flights::dropFlyAni(Flight flight) {
  const Vec2 target = targetOf(flight.kind);
  // The sideways part of the toss is random, so that items from one cell spread out: a draw of 20
  // gives 40, a draw of 100 gives -40.
  co_await fly(make<Image>(flight.picture), flight.from, target, {.toss = {60.0 - random(1, 120), 80}});
  arrive(flight, target);
}

Task Flights::flyEnergy(std::string picture, int grid) {
  // Raised before the flight and lowered after arrive has redrawn the energy, so a grant that
  // comes in between leaves the redraw to the landing.
  ++orbs_;
  co_await dropFlyAni({FlightKind::Energy, std::move(picture), getUIPosByGrid(grid)});
  --orbs_;
}

Task Flights::energyGranted() {
  // The orbs are checked after this wait, not at the call: a flight that has landed by then no
  // longer holds back the redraw.
  co_await run_.input->free();
  if (orbs_ > 0) co_return;
  run_.status->updateNengLiang(false);
  run_.skillBar->update_skcolor();
}

Task Flights::flyCard(NodePtr<> card, Vec2 from, std::string name) {
  PveAdventureUI& ui = *run_.ui;
  const Node* box = run_.skillBar->takeDesOperateBox();
  // Without a box the card goes to a point 60 to the right of the lower panel's place.
  const Vec2 target = box ? ui.placeOf(*box) : ui.placeOf(ui.bottom().panel("downPlane")) + Vec2{60, 0};
  // Starts from the scale the card has now, so that it doesn't jump. This must be read before the
  // card is moved into fly.
  const FlightPath path{.startScale = card->scale().x,
                        .grownScale = 1.2,
                        .hold = 0.4,
                        .toss = {},
                        .tossSeconds = 0,
                        .endScale = 0.4};
  co_await fly(std::move(card), from, target, path);
  // The label isn't awaited, so the skill bar is redrawn at the moment of landing.
  run_.floaters->showDropName(std::move(name), target + Vec2{0, 82}, kCardNameColor);
  run_.skillBar->update_skshow();
}

void Flights::jinBi_fly(int grid, int64_t amount) {
  // Losses are below the limit too, so -50 flies two coins just as 5 does, while 6 flies three.
  const int coins = amount <= kSmallAmount ? 2 : 3;
  const double step = amount <= kSmallAmount ? 0.1 : 0.15;
  const Vec2 target = goldPlace();
  for (int number = 1; number <= coins; ++number) {
    // Only the last coin brings the label and the refreshed counter, so the gain shows once.
    const auto arrived = [=, this] {
      if (number == coins) showGain(concat(amount), target);
    };
    // A coin lands 0.6 s after its own delay (0.1 growing, 0.1 resting, 0.4 flying): the last of
    // two at 0.8 s, the last of three at 1.05 s.
    addPicture(*run_.ui, kCoinImages[number - 1], kCoinOrder)
        .setPosition(getUIPosByGrid(grid))
        .run(sequence(delay(number * step), scaleTo(0, 0.5), scaleTo(0.1, 1), delay(0.1), moveTo(0.4, target),
                      call(arrived), removeSelf()));
  }
}

Task Flights::stealMoney(int64_t amount, int grid) {
  // The record changes before the flight, so a refresh of the counter for another reason shows the
  // lower amount early.
  playerdata.addMoney(-amount);
  co_await itemMoveTo(kStolenGoldImage, goldPlace(), getUIPosByGrid(grid));
  run_.topBar->updateMoney();
}

Task Flights::returnMoney(int grid) {
  co_await itemMoveTo(kStolenGoldImage, getUIPosByGrid(grid), goldPlace());
  run_.topBar->updateMoney();
}

Task Flights::snowFlyAim(int fromGrid, int toGrid) {
  return itemMoveTo(kOrbImage, getUIPosByGrid(fromGrid),
                    toGrid == kNoGrid ? heroPlace() : getUIPosByGrid(toGrid));
}

void Flights::flyExperience(const SkillExpGained& gain) {
  Vec2 from = getUIPosByGrid(gain.toGrid);
  // For this moment toGrid is the number of a box in the skill bar, not a cell. Without such a box
  // the flight starts at the hero.
  if (gain.whenUpdate == eExp_And_LevelUp::Profession_Skill) {
    const Node* box = run_.skillBar->box(gain.toGrid);
    from = box ? run_.ui->placeOf(*box) : heroPlace();
  }
  const auto item = config.find<ItemRow>(ItemId::RunExp);
  const Flight flight{FlightKind::Experience, item ? pathOf(item->image2) : "", from, concat(gain.addNum)};
  // The flight is captured by value, since the message behind the reference may be gone when the
  // delay is over.
  after(kGainDelay, [this, flight] { dropFlyAni(flight); });
}

void Flights::AddSkillDouXiaoguo(EnergyMoment whenUpdate, int gridNO) {
  Vec2 from = getUIPosByGrid(gridNO);
  if (whenUpdate == EnergyMoment::FromBuff) {
    // A buff that no longer has a cell yields nothing; its energy then starts at the hero.
    const HeroBuffUnit* buff = run_.buffRows->checkIfHasId(gridNO);
    from = buff ? run_.ui->placeOf(*buff, {0, 0}) : heroPlace();
  }
  const Flight flight{FlightKind::EnergyGain, pathOf(config.find<ImageRow>(kEnergyImage)), from};
  after(kGainDelay, [this, flight] { dropFlyAni(flight); });
}

// The path is passed on by reference, so it has to outlive the flight: dropFlyAni and flyCard keep
// theirs by awaiting the task, and itemMoveTo uses a constant.
Task Flights::fly(NodePtr<> flying, Vec2 from, Vec2 to, const FlightPath& path) {
  soundhelper.simplePlayEffect(SoundId::RewardFlight);
  return flyIcon(*run_.ui, std::move(flying), from, to, path);
}

Task Flights::itemMoveTo(int imageID, Vec2 from, Vec2 to) {
  return fly(make<Image>(pathOf(config.find<ImageRow>(imageID))), from, to, kStraightPath);
}

Vec2 Flights::targetOf(FlightKind kind) const {
  PveAdventureUI& ui = *run_.ui;
  switch (kind) {
    case FlightKind::Gold:
    case FlightKind::GoldPile:
    case FlightKind::GoldBag:
      return goldPlace();
    case FlightKind::GoldBox:
    case FlightKind::EnergyGain:
      return ui.placeOf(ui.top().widget("jinbi"), {0, 0});
    case FlightKind::Energy:
      return ui.placeOf(ui.bottom().panel("nengliang"), {0, 0});
    case FlightKind::Experience:
      return ui.placeOf(ui.bottom().panel("exp")) + Vec2{0, 15};
    case FlightKind::Buff:
      return ui.placeOf(ui.bottom().panel("bufflanwei"), {0, 0});
    // Items, healing and shield end here, as do kinds from the board's rows that have no name in
    // the enum.
    default:
      return heroPlace();
  }
}

void Flights::arrive(const Flight& flight, Vec2 at) {
  switch (flight.kind) {
    case FlightKind::Item:
    case FlightKind::BoardItem:
      run_.floaters->showDropName(flight.name, at, qualityColor(flight.rarity));
      return run_.dialogs->DisplayBagIcon(true);
    case FlightKind::Gold:
    case FlightKind::GoldPile:
    case FlightKind::GoldBag:
      showGain(flight.name, at);
      return;
    case FlightKind::Experience:
      showGain(flight.name, at);
      return run_.status->update_ExpPer();
    case FlightKind::Energy:
    case FlightKind::EnergyGain:
      return showEnergy();
    // Kinds without a case, such as GoldBox and Buff, land without a label or a redraw.
    default:
      return;
  }
}

void Flights::showEnergy() {
  run_.status->updateNengLiang();
  run_.skillBar->update_skcolor();
}

Task Flights::showGain(std::string amount, Vec2 at) {
  // A negative amount brings its own sign: "3" becomes "+3", "-3" stays as it is.
  const std::string_view plus = amount.starts_with('-') ? "" : "+";
  // The gold counter is redrawn only after the label has gone, or at once if there is no amount to
  // show. Experience passes through here as well, for which that redraw changes nothing in the
  // record.
  if (!amount.empty()) co_await run_.floaters->showDropName(concat(plus, amount), at, kAmountColor);
  run_.topBar->updateMoney();
}

Vec2 Flights::goldPlace() const {
  return run_.ui->placeOf(run_.ui->top().widget("jinbi"), {0, 0}) - Vec2{0, 30};
}

Vec2 Flights::heroPlace() const {
  return run_.ui->placeOf(run_.ui->centre().panel("StartBox"), {0, 0});
}

}  // namespace app
