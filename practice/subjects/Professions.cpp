/*
 * Raises a profession by one star on request, and lets an order set its stars and shards directly.
 * A star-up finds its price by the present star count, takes gold and shards together, and adds
 * the star only once that payment has succeeded. Both ways tell the client about the changed
 * profession, but only the star-up teaches skills and publishes an event.
 */
#include <algorithm>

#include "app/Common/Config/HeroTables.h"
#include "practice/Events.h"
#include "practice/Goods.h"
#include "practice/Hero.h"
#include "practice/Server.h"

// Unlocking professions and raising their stars, at the prices of the star table.
namespace practice {

namespace {

using enum StarUpOutcome;

StarUpOutcome starUp(Player& player, int armID) {
  const auto profession = player.account->professions.arms.get(armID);
  if (!profession || profession->armStar >= kTopStar) return NoSuchStar;
  // The row belongs to the stars held now, not to the star to be reached: going from 2 to 3 pays
  // the row of 2.
  const auto cost = player.sheets().find<ArmLiveupRow>(profession->armStar);
  if (!cost) return NoSuchStar;
  const Goods price{gold(cost->jinbi), shards(armID, cost->suipian)};
  if (!pay(player, price))
    return lacking(*player.account, price)->kind == Amount::Gold ? LacksGold : LacksShards;

  ++profession->armStar;
  player.tell(ProfessionChanged{profession});
  // Comes after the increment, so the skills are taught from an account that already has the new
  // star. Heroes of other professions are left alone.
  if (HeroInfo* hero = player.account->hero(); hero && hero->heroArm == armID) {
    teachProfessionSkills(*hero, *player.account, player.sheets());
    player.tell(HeroCardsChanged{hero->onlyID, hero->zhuanJingPoint, hero->zhuanJingInfo});
  }
  player.publish(ProfessionRaised{});
  return Done;
}

void onStarUp(Player& player, const StarUpProfession& request) {
  player.tell(StarUpProfessionResult{starUp(player, request.armID)});
}

std::string setProfession(Player& player, Words& words) {
  const auto profession = player.account->professions.arms.get(number(words, 0));
  if (!profession) return "the professions are 1 to 12";
  profession->armStar = std::max(0, number(words, profession->armStar));
  profession->armPices = std::max(0, number(words, profession->armPices));
  player.tell(ProfessionChanged{profession});
  return "it has " + std::to_string(profession->armStar) + " stars and " +
         std::to_string(profession->armPices) + " shards";
}

const Registration subject({
    .name = "professions",
    .answers = {answer(onStarUp)},
    .orders = {{"profession 1 5 40", "a profession has so many stars, 0 to lock it, and so many shards",
                toPlayer(setProfession)}},
});

}  // namespace

}  // namespace practice
