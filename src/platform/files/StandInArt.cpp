#include "platform/files/StandInArt.h"

#include "platform/files/Files.h"

namespace platform {

void searchStandInArt() {
  // Some pictures go by two names: "ui/explorecommon/b2.png" and "explorecommon/b2.png".
  files.searchLast(STAND_IN_ART);
  files.searchLast(STAND_IN_ART "ui/");
}

}  // namespace platform
