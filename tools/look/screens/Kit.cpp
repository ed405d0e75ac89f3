/*
 * Maps screen names to functions that open one small dialog each, with fixed sample arguments.
 * CommonDlg appears three times through ask, which varies only the text and the button set. The
 * dialogs open without shade.
 */
#include "app/Dlgs/ComTipDlg.h"
#include "app/Dlgs/CommandDlg.h"
#include "app/Dlgs/CommandFeeDlg.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/CommonDoorDlg.h"
#include "app/Dlgs/CommonTishiDlg.h"
#include "app/Dlgs/HelpDlg.h"
#include "app/Login/UpdateTipDlg.h"
#include "tools/look/Screens.h"

namespace look {

using namespace app;

namespace {

// Holds no action. The entries below share it for the callback arguments, since here only the look
// of a dialog matters.
const Callback kNothing;

// Passes textID on unchanged: "message" gives 66, while "quit" and "mines" give 0 and differ in
// their buttons alone.
void ask(int textID, Buttons buttons) {
  openDlg<CommonDlg>(Shade::None, textID, kNothing, kNothing, buttons);
}

const Screens kScreens{
    {"message", [] { ask(66, Buttons::ConfirmCancel); }},
    {"quit", [] { ask(0, Buttons::QuitGame); }},
    {"mines", [] { ask(0, Buttons::Minesweeper); }},
    {"cost",
     [] {
       openDlg<CommandDlg>(Shade::None, CommandDlg::Type::GivenCost, 66, kNothing, kNothing, Cost{20, 8});
     }},
    {"price",
     [] { openDlg<CommandFeeDlg>(Shade::None, CommandFeeDlg::Type::BuyGold, 66, kNothing, kNothing); }},
    {"door", [] { openDlg<CommonDoorDlg>(Shade::None, 43, 12, kNothing, kNothing); }},
    {"record", [] { openDlg<CommonTishiDlg>(Shade::None, kNothing, kNothing); }},
    {"tip", [] { openDlg<ComTipDlg>(Shade::None, ComTipDlg::Kind::Profession, 1); }},
    {"update", [] { openDlg<UpdateTipDlg>(Shade::None, kNothing, kNothing); }},
    {"terms", [] { openDlg<HelpDlg>(Shade::None, Agreement::User); }},
    {"age", [] { openDlg<HelpDlg>(Shade::None, Agreement::Age); }},
};

}  // namespace

}  // namespace look
