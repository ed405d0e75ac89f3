/*
 * Sends loot from a board cell to the pack and deals with a pack that is full. A drop enters
 * through dropItems, which either flies the items at once or hands them to askForRoom; the
 * tombstone push takes its own route, and both end in flyItems, which feeds the flights part one
 * picture at a time. The subscription from questions_ is held from the moment a question is due
 * until its dialog lets go of it, so others can wait for the answer.
 */
#include "app/Battle/UI/Drops.h"

#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/UI/Flights.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/RunEnd.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Dlgs/Inventory/ClearPacketDlg.h"
#include "app/Dlgs/Items/Rewards.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Board.h"

namespace app {

namespace {

constexpr double kItemInterval = 0.2;
constexpr double kPromptDelay = 1.6;

constexpr double kDelayAfterClearing = 0.01;
constexpr double kTombstoneDelay = 0.2;
constexpr double kTombstoneInterval = 0.05;
constexpr double kOverfullPackDelay = 1.8;  ///< after the last item has left the tombstone

/// What has no row flies without a picture and a name.
Flight flightOf(const ItemInfo& item, Row<ImageRow> ItemRow::* picture, int grid) {
  Flight flight{.from = getUIPosByGrid(grid)};
  Row<ImageRow> image;
  // The id of shards is looked up among the professions, so the requested picture column plays no
  // part for them and the rarity stays 0.
  if (isShards(asReward(item))) {
    if (const auto profession = config.find<ArmRow>(item.itemID)) {
      image = config.find<ImageRow>(profession->tubiao2);
      flight.name = profession->name;
    }
  } else if (const auto row = config.find<ItemRow>(item.itemID)) {
    image = (*row).*picture;
    flight.name = row->name;
    flight.rarity = row->rarity;
  } else if (const auto equipment = config.find<EquipmentRow>(item.itemID)) {
    // Only the quality is filled in here: the empty name means that no label appears on landing.
    flight.rarity = equipment->quality;
  }
  if (image) flight.picture = image->path;
  return flight;
}

}  // namespace

Drops::Drops(RunParts& run) : RunPart(run, "drops") {
  listen<DismissalOrTombstone>([this](const DismissalOrTombstone& push) { OnCmdPickupMubeiItems(push); });
}

void Drops::dropItems(const LootDrop& drop, double delay) {
  if (drop.isPacketFull == 1)
    askForRoom(drop.items, drop.dropGrid);
  else
    flyItems(drop.items, drop.dropGrid, {&ItemRow::image2, delay, kItemInterval});
}

void Drops::promptPackFull() {
  openDlg<ClearPacketDlg>(Shade::Dark, Items{}, Callback{}, Callback{},
                          ClearPacketDlg::Ends::WhenThePackCloses)
      .hold(expectQuestion());
}

Task Drops::askForRoom(Items items, int grid) {
  // Taken before the delay, so that the question already counts as open during the 1.6 s. If the
  // run ends meanwhile, leaving the coroutine releases it.
  Subscription question = expectQuestion();
  co_await seconds(kPromptDelay);
  if (run_.runEnd->isOver()) co_return;
  const auto giveUpDrop = [grid] { client.sendMsg(GiveUpDrop{grid}); };
  // This answer uses the object itself, hence the guard; giving up needs just the copied cell
  // number.
  const auto clearPacketAfter = whileAlive([this, items, grid] {
    client.sendMsg(TakeDropAfterClearing{grid});
    flyItems(items, grid, {&ItemRow::image, kDelayAfterClearing, kItemInterval});
  });
  openDlg<ClearPacketDlg>(Shade::Dark, items, giveUpDrop, clearPacketAfter,
                          ClearPacketDlg::Ends::OnceThereIsRoom)
      .hold(std::move(question));
}

Task Drops::OnCmdPickupMubeiItems(DismissalOrTombstone push) {
  if (push.isHasMubei == 1 || push.mubeiItems.empty()) co_return;
  co_await flyItems(push.mubeiItems, push.dropGrid, {&ItemRow::image, kTombstoneDelay, kTombstoneInterval});
  if (push.packIsFull != 1) co_return;
  // A flight lasts 0.8 s, so the pack opens about one second after the last item has landed.
  co_await seconds(kOverfullPackDelay);
  run_.dialogs->openPack();
}

Task Drops::flyItems(Items items, int grid, Departure departure) {
  double wait = departure.delay;
  for (const auto& item : items) {
    // The first round waits for the delay and the later ones for the interval: with 0.2 and 0.05
    // the items leave at 0.2, 0.25 and 0.3 s. An empty pointer still uses up its turn.
    co_await seconds(std::exchange(wait, departure.interval));
    if (item) run_.flights->dropFlyAni(flightOf(*item, departure.picture, grid));
  }
}

}  // namespace app
