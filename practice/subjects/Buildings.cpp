#include "practice/Server.h"

// An account keeps no buildings, and a harvest has no reply.
namespace practice {

namespace {

void onHarvest(Player&, const HarvestBuilding&) {}

const Registration subject({
    .name = "buildings",
    .answers = {answer(onHarvest)},
});

}  // namespace

}  // namespace practice
