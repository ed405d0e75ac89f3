#pragma once

namespace app {

/// What a card room offers. Cards come from the run's `skillIds`, bloodline fragments from the parameters of
/// the room's puzzle, the others from the run's `heiShopItems`.
enum class OfferKind { SkillCard = 1, Bloodline = 2, Item = 3, Scroll = 4, ProfessionShard = 5 };

}  // namespace app
