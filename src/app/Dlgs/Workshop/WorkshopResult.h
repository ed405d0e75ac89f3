#pragma once
#include <initializer_list>
#include <string_view>

#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Items.h"
#include "app/Toast/Toast.h"

// How the workshop shows what the server has answered. Each presentation covers the dialog and ends with a
// tap, after which `continued` is called.

namespace app {

void presentEnhanced(Node& dialog, const ItemInfo& piece, Callback continued = {});
void presentMerged(Node& dialog, const ItemInfo& piece, Callback continued);
void presentAwakened(Node& dialog, const ItemInfo& piece, Callback continued);
/// Only the piece's description.
void presentPiece(Node& dialog, const ItemInfo& piece);

/// Whether an order of the workshop has brought a piece. A refusal shows its tip.
template <class Outcome>
bool succeeded(Outcome outcome, std::initializer_list<ResultTip<Outcome>> refusals) {
  toast.tipFor(outcome, refusals);
  return outcome == Outcome::Done;
}

}  // namespace app
