/*
 * Opens the dialog of offers that fits the type of the room, as long as the puzzle's `isOpened` is
 * 0. Both ways go through `offer`, and they differ in whether the offers are random and in how the
 * lock is armed afterwards.
 */
#include "app/Battle/map/Rooms/CardRoom.h"

#include "app/Battle/Shared/PuzzleState.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/UI/RoomSignals.h"
#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Run.h"

namespace app {
namespace {

using enum RoomDetailType;

struct Offers {
  OfferKind kind;
  RoomDetailType drawn;
  RoomDetailType chosen;
};
// Each row pairs the two room types of one offer: `Room_DrawItem` gives scrolls at random,
// `Room_ChooseItem` openly. A type in neither column opens no dialog.
constexpr Offers kOffers[] = {
    {OfferKind::SkillCard, Room_SkillCard, Room_ChooseCard},
    {OfferKind::Bloodline, Room_DrawBloodline, Room_ChooseBloodline},
    {OfferKind::Item, Room_Equip, Room_ChooseEquip},
    {OfferKind::Scroll, Room_DrawItem, Room_ChooseItem},
    {OfferKind::ProfessionShard, Room_DrawShard, Room_ChooseShard},
};

}  // namespace

void CardRoom::enter() {
  if (puzzleState().isOpened != 0) return invite(false);
  for (const Offers& offers : kOffers) {
    if (kind().type == offers.drawn) {
      offer(offers.kind, /*isRandom=*/true);
      invite(true);
    } else if (kind().type == offers.chosen) {
      offer(offers.kind, /*isRandom=*/false);
      ResetLockStatus();
    }
  }
}

void CardRoom::offer(OfferKind offers, bool isRandom) {
  run_.signals->AddSelectSkillCardList(offers, isRandom).onClosed(whileAlive([this] {
    // Looked up when the dialog closes, as the notice may have gone by then.
    if (auto* notice = run_.terrain->top<TerrainElement>(kind().lockGrid)) notice->retire();
  }));
}

}  // namespace app
