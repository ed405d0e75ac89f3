/*
 * Builds one catalogue entry from a table row. The page's state is read once, in the constructor,
 * so an entry keeps its look until the catalogue builds a new one.
 */
#include "app/Dlgs/Guide/HelpMuluUnit.h"

#include "app/Common/Config/TextTables.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

HelpMuluUnit::HelpMuluUnit(const JiaoxueRow& page, std::function<void()> open) {
  Layout& view = addLayout("ui/mijimuluUI.json");
  const HelpState state = helpState(page.ID);
  view.text("neirong").set(state == HelpState::Locked ? "??????" : std::string_view(page.name));
  view.widget("tishi").setVisible(state == HelpState::New);
  if (state != HelpState::Locked) onTap(std::move(open));
}

}  // namespace app
