#pragma once
#include <functional>
#include <optional>

#include "platform/widgets/Widget.h"

// What the settings dialog and the settings tab of the family page share.
namespace app {

using namespace platform;
struct RedeemCodeResult;

/// The role id of the last login in "z1_1".
void showAccountID(Widget& view);

/// The switches of music ("kaiguan1") and effects ("kaiguan2"). `clickSound` is played by the second.
void wireSoundSwitches(Widget& view, std::function<void()> resumeMusic, std::optional<int> clickSound = {});

/// Whether a code was redeemed. If not, a tip says why.
bool checkRedeemed(const RedeemCodeResult& reply);

}  // namespace app
