#include "app/Data/Lists.h"
#include "practice/Server.h"

// What the player has seen of the tutorial and the help book. Neither request has a reply.
namespace practice {

namespace {

void onStepFinished(Player& player, const FinishTutorialStep& request) {
  if (player.server.sheets.getYindaoConf(request.step))
    setEntry(player.account->role.yindaoFlags, request.step, 1);
}

/// The first entry of `bootInfo` is no page.
void onHelpHint(Player& player, const SetHelpHint& request) {
  if (player.server.sheets.getJiaoxue(request.index))
    setEntry(player.account->role.bootInfo, request.index + 1, request.value);
}

const Registration subject({
    .name = "guide",
    .answers = {answer(onStepFinished), answer(onHelpHint)},
});

}  // namespace

}  // namespace practice
