#include <algorithm>

#include "app/Common/Config/TextTables.h"
#include "app/Data/Lists.h"
#include "practice/Server.h"

// What the player has seen of the tutorial and the help book. Neither request has a reply.
namespace practice {

namespace {

constexpr int kFirstRunPage = 1;  ///< while it is locked, the tutorial gate begins with its opening
/// The pages that the client opens itself: when their feature is first met, or as a training lesson.
constexpr int kPagesOfClient[] = {5, 8, 9, 14, 15, 25, 26, 27, 28, 29};

/// All other pages can be read from the start, since nothing else would ever open them.
void openHelpBook(Account& account, const Config& sheets) {
  std::vector<int>& states = account.role.bootInfo;
  for (const JiaoxueRow& row : sheets.rows<JiaoxueRow>()) {
    const int page = row.ID;
    const bool waits =
        std::ranges::count(kPagesOfClient, page) > 0 || (page == kFirstRunPage && !account.hero());
    if (!waits && entry(states, page + 1) == 0) setEntry(states, page + 1, int(HelpState::Read));
  }
}

void onStepFinished(Player& player, const FinishTutorialStep& request) {
  if (player.server.sheets.find<YindaoRow>(request.step))
    setEntry(player.account->role.yindaoFlags, request.step, 1);
}

/// The first entry of `bootInfo` is no page.
void onHelpHint(Player& player, const SetHelpHint& request) {
  if (player.server.sheets.find<JiaoxueRow>(request.index))
    setEntry(player.account->role.bootInfo, request.index + 1, int(request.value));
}

const Registration subject({
    .name = "guide",
    .complete = openHelpBook,
    .answers = {answer(onStepFinished), answer(onHelpHint)},
});

}  // namespace

}  // namespace practice
