#pragma once
#include <cstdint>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Items/ItemTipsFrame.h"

namespace app {

inline constexpr uint32_t kNoHallHero = 0;

/// What the workshop buttons of a piece's tooltip do: each calls `opening`, then opens its dialog in the
/// slot. `hallHero` is the unique id of the hall hero who wears the piece, if any.
WorkshopActions workshopActions(DlgSlot& slot, const ItemInfo& piece, uint32_t hallHero,
                                Callback opening = {});

}  // namespace app
