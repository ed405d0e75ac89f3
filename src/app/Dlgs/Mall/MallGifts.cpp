/*
 * Shows the free gifts and keeps their buttons, claimed marks and badges in step with the player's
 * data. A click only sends ClaimFreeGift; the page itself changes when UpdateMianfeiBotton runs
 * again for the followed data.
 */
#include "app/Dlgs/Mall/MallGifts.h"

#include "app/Base/Follow.h"
#include "app/Data/Claims.h"
#include "app/Data/Lists.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Mall.h"
#include "platform/widgets/Button.h"

namespace app {

namespace {

/// The widgets of each gift.
constexpr struct Gift {
  int id;
  std::string_view button, claimedMark, badge;
} kGifts[] = {
    {1, "r1", "lin1", "tishi1"},
    {2, "z1", "lin2", "tishi2"},
    {3, "y1", "lin3", "tishi3"},
};

}  // namespace

MallGifts::MallGifts(Widget& body, Node& tabBadge) : body_(body), tabBadge_(tabBadge) {
  tabs_.wire(body, {{"biaoqian2", "meiri"}, {"biaoqian3", "meizhou"}, {"biaoqian4", "meiyue"}});
  tabs_.select(1);
  for (const Gift& gift : kGifts)
    body.button(gift.button).onClick([id = gift.id] { client.sendMsg(ClaimFreeGift{id}); });
  follow(*this, [this] { UpdateMianfeiBotton(); });
}

void MallGifts::UpdateMianfeiBotton() {
  for (const Gift& gift : kGifts) {
    // Only a flag of exactly 1 counts as claimed; with any other value the button stays usable and
    // the mark hidden.
    const bool claimed = entry(playerdata.getGiftFlags, gift.id) == 1;
    body_.button(gift.button).setUsable(!claimed);
    body_.widget(gift.claimedMark).setVisible(claimed);
    // The badge asks canClaimFreeGift instead of reading the flag, so it has its own condition.
    showBadge(body_.widget(gift.badge), playerdata.canClaimFreeGift(gift.id), {.small = true});
  }
  showBadge(tabBadge_, claims::anyFreeGift());
}

}  // namespace app
