/*
 * Defines the scene-change callbacks; calling one while it is empty throws
 * `std::bad_function_call`.
 */
#include "app/Dlgs/Hosts/Scenes.h"

namespace app {

std::function<void()> enterRun;
std::function<void()> enterArenaFight;
std::function<void()> enterHub;

}  // namespace app
