/*
 * Queues pushed buffs by target cell while no monster team stands; a push for an invalid grid is
 * dropped.
 */
#include "app/Battle/Shared/MonInitBuffs.h"

#include "app/Battle/Shared/BoardGeometry.h"

namespace app {

MonInitBuffs::MonInitBuffs(RunParts& run) : RunPart(run, "monInitBuffs") {
  listen<BuffsAdded>([this](const BuffsAdded& push) {
    if (!run_.team && isValidGrid(push.targetGrid)) add(push);
  });
}

}  // namespace app
