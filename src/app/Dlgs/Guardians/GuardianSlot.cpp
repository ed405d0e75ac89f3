/*
 * Computes what a guardian slot offers and gives. The constructor copies the slot's record and
 * looks up its guardian, and most figures follow from that snapshot: the level picks a config row,
 * the guardian supplies the points, and aptitude or idleBonus combines the two. An object kept for
 * long goes stale, so callers build a new one for each use.
 */
#include "app/Dlgs/Guardians/GuardianSlot.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/RoundDown.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Data/Quantities.h"
#include "app/Dlgs/Controls/LevelUpPanel.h"
#include "platform/base/Concat.h"
#include "platform/base/Split.h"

namespace app {

namespace {

/// By slot, from 1.
constexpr int kPlaces[GuardianSlot::kCount] = {6, 1, 3, 2, 4, 5, 7, 8, 9};
constexpr std::string_view kIdleGifts[] = {"挂机金币", "挂机经验", "挂机道具"};

/// So many points of the guardian's attribute raise idle rewards by one percent.
constexpr double kPointsPerPercent = 3;

}  // namespace

// The number must lie from 1 to 9, as it indexes the tables above. The guardian is looked up
// through record_, which must therefore stay declared before guardian_.
GuardianSlot::GuardianSlot(int number)
    : number_(number),
      record_(playerdata.familyGuards.get(number)),
      guardian_(herodatamgr.getVahallaHeroData(record_.vahallaID)) {}

std::string GuardianSlot::name() const {
  return concat(eEffect_Attribute_Shou(number_), "守护");
}

std::string_view GuardianSlot::gift() const {
  // Idle slots start after the six combat ones, so slot 7 gives index 7 - 6 - 1 = 0.
  return isCombat() ? rowOf(Quantity(number_)).name : kIdleGifts[number_ - kCombatSlots - 1];
}

int GuardianSlot::place() const {
  return kPlaces[number_ - 1];
}

std::optional<std::pair<uint32_t, HeroLooks>> GuardianSlot::looks() const {
  if (!guardian_) return {};
  // The id is paired with the looks, so that two guardians who look alike still compare as
  // different.
  return std::pair(guardian_->onlyID, looksOf(*guardian_));
}

Row<ShouhuRow> GuardianSlot::stepCost() const {
  return record_.lev < getShouhuMaxLev(config) ? config.find<ShouhuRow>(record_.lev) : nullptr;
}

GuardianSlot GuardianSlot::next() const {
  GuardianSlot higher = *this;
  // Raises the level in the copy only; the player's record is untouched.
  ++higher.record_.lev;
  return higher;
}

double GuardianSlot::percent() const {
  const auto level = config.find<ShouhuRow>(record_.lev);
  return level ? double(level->turnVals.nth(number_)) : 0;
}

double GuardianSlot::flatBonus() const {
  const auto level = config.find<ShouhuRow>(record_.lev);
  return level ? double(level->addAttrVals.nth(number_)) : 0;
}

// The sheet keeps the sentence of slot n in the row of level n.
std::string GuardianSlot::description() const {
  const auto row = config.find<ShouhuRow>(number_);
  if (!row) return {};
  const auto words = split(row->miaoshu, '|');
  // The sentence is cut at each '|': for "A|B|C" the result is A, the percentage, B, the flat
  // bonus, C. With fewer than three parts the flat bonus is left out.
  std::string markup = concat(words[0], valueMarkup(concat(percent(), "%")));
  if (words.size() > 1) markup += words[1];
  if (words.size() > 2) markup += concat(valueMarkup(concat(flatBonus())), words[2]);
  return markup;
}

int GuardianSlot::sourceValue() const {
  return guardian_ ? HeroDataMgr::getVahallaTheArrVal(*guardian_, number_) : 0;
}

int GuardianSlot::aptitude() const {
  // 255 points at 30 percent make 76.5, which counts as 76.
  return roundDown(sourceValue() * percent() / 100);
}

double GuardianSlot::activeBonus() const {
  // Asks the player's data by slot number and ignores record_, so an object from next() still
  // yields the present bonus.
  return playerdata.getAddShouhuAttrByID(Quantity(number_));
}

int GuardianSlot::idleBonus() const {
  if (!guardian_) return 0;
  // With 100 points and 5 percent this is 33.33 + 5 = 38.33, and the slot gives 39.
  const double exact = sourceValue() / kPointsPerPercent + percent();
  return -roundDown(-exact);  // rounded up
}

}  // namespace app
