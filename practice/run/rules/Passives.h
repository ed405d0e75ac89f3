#pragma once
#include "practice/run/Play.h"

// The passive skills of monsters. The client fires them by their rows; the server supplies what they bring.
namespace practice::run {

void triggerPassives(Play& play, Monster& monster, Trigger trigger);
/// The monster was struck and lives.
void triggerHurtPassives(Play& play, Monster& monster);

}  // namespace practice::run
