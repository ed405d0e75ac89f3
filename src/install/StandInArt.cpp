#include "install/StandInArt.h"

#include "app/app.h"
#include "platform/files/Files.h"

namespace app {

void searchStandInArt() {
#ifdef STAND_IN_ART
  // Some pictures go by two names: "ui/explorecommon/b2.png" and "explorecommon/b2.png".
  files.searchLast(STAND_IN_ART);
  files.searchLast(STAND_IN_ART "ui/");
#endif
}

}  // namespace app
