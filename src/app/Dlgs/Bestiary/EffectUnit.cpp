/*
 * Fills the cell from its config row at construction, and leaves it to the owner to show the
 * selection frame.
 */
#include "app/Dlgs/Bestiary/EffectUnit.h"

#include "app/Common/Config/SkillTables.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

EffectUnit::EffectUnit(const TushuGuanRow& effect) : view_(addLayout("ui/tujian6.json", "Panel_40")) {
  showPicture(view_.panel("tubiao"), effect.picID);
  view_.text("mingzi").set(effect.note);
}

Node& EffectUnit::selectionFrame() {
  return view_.widget("kuanze");
}

}  // namespace app
