/*
 * Trades star stones for bloodline fragments, and fragments with gold for levels. A draw involves
 * no chance: a counter on the account walks through the bloodlines in their order. Both requests
 * get a result even when refused, and a level gained is pushed as `BloodlineChanged` before that
 * result.
 */
#include <algorithm>

#include "app/Common/Config/SkillTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Data/Lists.h"
#include "practice/Goods.h"
#include "practice/Results.h"
#include "practice/Server.h"

// Drawing the fragments of bloodlines, and raising bloodlines with them.
namespace practice {

namespace {

constexpr int kPiecesPerDraw = 5;

struct BloodlineDraws {
  size_t made = 0;
};

/// The draws credit the bloodlines in turn.
void onDraw(Player& player, const DrawBloodline&) {
  const auto& all = player.account->bloodlines.allXuemais;
  // The empty list is tested before paying, so no stone is spent when there is nothing to credit;
  // it also keeps the modulo below from dividing by zero.
  if (all.empty() || !pay(player, {item(ItemId::StarStone)}))
    return player.tell(DrawBloodlineResult{kRefused});
  // Only paid draws advance the counter. With three bloodlines, the fourth draw credits the first
  // again.
  const int id = all[player.account->own<BloodlineDraws>().made++ % all.size()].id;
  grant(player, {bloodlinePieces(id, kPiecesPerDraw)});
  player.tell(DrawBloodlineResult{0, id});
}

bool levelUp(Player& player, int id) {
  XuemaiInfo* bloodline = player.account->bloodline(id);
  const auto row = player.sheets().find<XueMaiCTRow>(id);
  if (!bloodline || !row || bloodline->lev >= row->levelmax) return false;
  const int next = bloodline->lev + 1;
  // Prices are looked up by the level to be reached: going from 2 to 3 costs the third entry of
  // both lists. The level changes only after payment succeeds.
  if (!pay(player, {gold(row->jinbis.nth(next)), bloodlinePieces(id, row->cailiaos.nth(next))})) return false;
  bloodline->lev = next;
  player.tell(BloodlineChanged{*bloodline});
  return true;
}

void onLevelUp(Player& player, const LevelUpBloodline& request) {
  player.tell(LevelUpBloodlineResult{levelUp(player, request.xuemaiID) ? 0 : kRefused});
}

// Keeps both numbers from going below 0, but does not apply the table's `levelmax`.
std::string setBloodline(Player& player, Words& words) {
  XuemaiInfo* bloodline = player.account->bloodline(number(words, 0));
  if (!bloodline) return "there is no such bloodline; res/configs/xuemaicitiao_Sheet1.json lists them";
  bloodline->lev = std::max(0, number(words, bloodline->lev));
  bloodline->pieceNum = std::max(0, number(words, bloodline->pieceNum));
  player.tell(BloodlineChanged{*bloodline});
  return "it is at level " + std::to_string(bloodline->lev) + " with " + std::to_string(bloodline->pieceNum) +
         " fragments";
}

const Registration subject({
    .name = "bloodlines",
    .answers = {answer(onDraw), answer(onLevelUp)},
    .orders = {{"bloodline 3 1 20", "a bloodline is at that level, with so many fragments",
                toPlayer(setBloodline)}},
});

}  // namespace

}  // namespace practice
