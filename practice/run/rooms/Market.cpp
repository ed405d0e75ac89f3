/*
 * Lays out three stalls, a shrine and two guests, then serves the purchases and the offerings.
 * room.goods holds the stock in the order of the stalls, and buyGoods lowers it through the shared
 * item. An offering may take two calls of makeOffering: one with buff 0 that pays, and one that
 * names the blessing. room.offeringPaid carries the payment from the first to the second.
 */
#include "app/Common/Config/ItemTables.h"
#include "practice/run/rooms/Encounters.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Bloodlines.h"
#include "practice/run/rules/Buffs.h"
#include "practice/run/rules/Loot.h"

// The quiet room: stalls of the black market, a shrine and guests.
namespace practice::run {

namespace {

constexpr int kStall = 701;
// Place 1 is cell 10 and place 3 is cell 12.
constexpr int kBeforeFirstStall = 9;  ///< the client finds a stall's goods by its cell
constexpr int kShrines[] = {352, 353, 354};
constexpr int kGuests[] = {754, 755, 757, 758, 759, 760, 761, 762};
constexpr int kScenery[] = {126, 128, 132, 351, 407};

void build(Play& play) {
  layOpenFloor(play);
  Room& room = play.room();
  const auto supplies = findSupplies(play);
  supplies->itemNum = 3;
  room.goods = {{supplies, 30, Currency::Gold},
                {findEquipment(play), 150, Currency::Gold},
                {findEquipment(play, 2), 20, Currency::Gems}};
  // The blood's value is a percentage off: at 10, the prices 30, 150 and 20 become 27, 135 and 18.
  for (HeiShopItem& good : room.goods)
    good.needMoney -= good.needMoney * bloodValue(play, Blood::Haggler) / 100;
  for (int place = 1; place <= int(room.goods.size()); ++place)
    room.at(kBeforeFirstStall + place).element = kStall;
  room.at(14).element = play.dice.pick(kShrines);
  for (const int grid : {21, 23}) room.at(grid).element = play.dice.pick(kGuests);
  room.at(4).element = play.dice.pick(kScenery);
}

const RoomRegistration market({.kinds = {RoomDetailType::Room_Event}, .build = build});

}  // namespace

StallOutcome buyGoods(Play& play, int place) {
  Room& room = play.room();
  if (place < 1 || place > int(room.goods.size()) || room.objectAt(kBeforeFirstStall + place) != kStall)
    return StallOutcome::SoldOut;
  const HeiShopItem& good = room.goods[place - 1];
  if (good.equipInfo->itemNum <= 0) return StallOutcome::SoldOut;
  const Goods bought{item(good.equipInfo->itemID)};
  if (!fits(play.player, bought)) return StallOutcome::NoRoom;
  // Payment comes after the other checks, so that a full bag or a sold-out stall costs nothing.
  if (!pay(play.player, {(good.needMoneyType == Currency::Gold ? gold : gems)(good.needMoney)}))
    return StallOutcome::LacksFunds;
  --good.equipInfo->itemNum;
  earn(play, bought);
  return StallOutcome::Bought;
}

OfferingOutcome makeOffering(Play& play, int buff) {
  Room& room = play.room();
  const Grids shrines = gridsWhere([&](int grid) { return holds(kShrines, room.objectAt(grid)); });
  if (shrines.empty()) return OfferingOutcome::Refused;
  const auto shrine = play.sheets.find<ShendianRow>(
      play.sheets.find<MazeElementRow>(room.objectAt(shrines[0]))->linkIds.nth(1));
  // Checked before the payment, so that naming a blessing which this shrine lacks costs nothing.
  if (buff != 0 && !shrine->buffT.contains(buff)) return OfferingOutcome::Refused;
  if (room.offeringPaid == 0 && !pay(play.player, {gold(shrine->xiaohao)})) return OfferingOutcome::Refused;
  // Remembers the price while the choice is open, so the call that names a buff skips the payment
  // and sets this back to 0. A buff named without an earlier payment is paid for at once.
  room.offeringPaid = buff == 0 ? int(shrine->xiaohao) : 0;
  if (buff == 0) return OfferingOutcome::ToBeChosen;

  tagBuff blessing = makeBuff(buff);
  blessing.buffCd = 0;
  blessing.effectVal += int(placedValue(play.hero(), SkillId::Reverence, play.sheets));
  buffHeroNow(play, blessing);
  room.removeObjects({shrines[0]});
  return OfferingOutcome::Granted;
}

}  // namespace practice::run
