#include "app/Data/PlayerData.h"

namespace app {

PlayerData playerdata;

}  // namespace app
