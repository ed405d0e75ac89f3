/*
 * Shows the hall of past heroes, the family hall and the guardians, for accounts with much, little
 * or nothing in them. Most screens open one dialog through a shared template that passes the
 * tutorial first, and some then tap their way to a hero or a picker. The life records are laid out
 * on a page from a record written by hand.
 */
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Guardians/FamilyGuardDatail.h"
#include "app/Dlgs/Guardians/FamilyGuardDlg.h"
#include "app/Dlgs/Guardians/FamilyHallDlg.h"
#include "app/Dlgs/Hall/VahallaListDlg.h"
#include "app/Dlgs/Portraits/ylUnit.h"
#include "tools/look/Page.h"
#include "tools/look/Screens.h"
#include "tools/session/TutorialFlags.h"

namespace look {

using namespace app;

namespace {

/// Opens a dialog for a player who is past its tutorial.
template <class Dlg, auto... args>
void open() {
  // The arguments are part of the template, so `open<FamilyGuardDatail, 5>` is a plain function
  // without parameters, as a Screen's opener must be. They therefore have to be known when
  // compiling.
  passTutorial();
  openDlg<Dlg>(Shade::None, args...);
}

void openRecords() {
  Page& page = Page::open();
  // One record serves all the entries and is changed between them, so their order matters: the
  // last entry still has the killer set for the second one.
  LifeRecord life{.name = "铁心",
                  .heroID = 1,
                  .level = 14,
                  .beginYear = 120,
                  .LiveYear = 28,
                  .avatars = {3, 12, 22, 31},
                  .equips = {21132, 21242, 21331},
                  .textID = 2,
                  .mapID = 5};
  page.heading("ylUnit");
  page.show<ylUnit>("came back", life);
  life.isDeaded = 0;
  life.killerMonsterID = 12;
  page.show<ylUnit>("killed", life);
  // The same record as above; only the callback is added, and it does nothing.
  page.show<ylUnit>("of the hall", life, [] {});
  life.heroID = 2;
  life.mapID = 1001;
  page.show<ylUnit>("in the tutorial", life);
}

// "family-hall-tutorial" opens its dialog without the template, because that would pass the very
// tutorial it is meant to show. In "guardian-idle" the order and the opener both name guardian 8
// and have to agree.
const Screens kScreens{
    {"hall", open<VahallaListDlg>},
    {.name = "hall-full", .open = open<VahallaListDlg>, .orders = {"fullhall"}},
    {.name = "hall-empty", .open = open<VahallaListDlg>, .account = "xinren"},
    {.name = "hall-hero", .open = open<VahallaListDlg>, .steps = {"wait 0.3", "tap yuanlao/1"}},
    {.name = "hall-hero-piece",
     .open = open<VahallaListDlg>,
     .steps = {"wait 0.3", "tap yuanlao/1", "wait 0.5", "tap xiezi"}},
    {.name = "hall-hero-slot",
     .open = open<VahallaListDlg>,
     .steps = {"wait 0.3", "tap yuanlao/8", "tap xiezi"}},
    {"hall-records", openRecords},
    {"family-hall", open<FamilyHallDlg>},
    {"family-hall-run", open<FamilyHallDlg, FamilyHallDlg::Mode::Run>},
    {.name = "family-hall-empty", .open = open<FamilyHallDlg>, .account = "xinren"},
    {.name = "family-hall-tutorial",
     .open = [] { openDlg<FamilyHallDlg>(Shade::None); },
     .account = "xinren"},
    {"guardians", open<FamilyGuardDlg>},
    {.name = "guardians-empty", .open = open<FamilyGuardDlg>, .account = "xinren"},
    {"guardian", open<FamilyGuardDatail, 5>},
    {.name = "guardian-idle", .open = open<FamilyGuardDatail, 8>, .orders = {"guardian 8 99"}},
    {.name = "guardian-empty", .open = open<FamilyGuardDatail, 1>, .account = "xinren"},
    {.name = "guardian-picker", .open = open<FamilyGuardDatail, 5>, .steps = {"wait 0.3", "tap genghuan"}},
};

}  // namespace

}  // namespace look
