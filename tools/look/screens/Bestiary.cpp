/*
 * Registers the book of monsters, cards and effects, opened as a dialog and turned to a page by
 * taps, and the tips for one boss, opened directly.
 */
#include "app/Dlgs/Bestiary/MonsterNoteDlg.h"
#include "app/Dlgs/Bestiary/MonsterTipsDlg.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

void openBook() {
  openDlg<MonsterNoteDlg>(Shade::None);
}

// The wait lets the book open before the first tap. "bestiary-empty" takes the same steps as
// "bestiary-monsters" and differs in its account alone.
const Screens kScreens{
    {"bestiary", openBook},
    {.name = "bestiary-monsters", .open = openBook, .steps = {"wait 0.3", "tap guai"}},
    {.name = "bestiary-empty", .open = openBook, .account = "xinren", .steps = {"wait 0.3", "tap guai"}},
    {.name = "bestiary-cards", .open = openBook, .steps = {"wait 0.3", "tap kapai"}},
    {.name = "bestiary-effects", .open = openBook, .steps = {"wait 0.3", "tap xiaoguo"}},
    {.name = "bestiary-note", .open = openBook, .steps = {"wait 0.3", "tap xiaoguo", "tap rongqi3/1"}},
    {"bestiary-boss", [] { openDlg<MonsterTipsDlg>(Shade::None, 101); }},
};

}  // namespace

}  // namespace look
