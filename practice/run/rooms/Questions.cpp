/*
 * Puts the room's question and applies the chosen answer. poseQuestion sets up the statue;
 * answerQuestion removes it and runs the answer's effects through kEffects, collecting a value for
 * each. The statue's presence is what allows an answer, so a second one gets an empty result. A
 * gift that meets a full bag is parked in room.waitingGift until handOverGift finds space for it.
 */
#include "app/Common/Config/TextTables.h"
#include "practice/run/rooms/Encounters.h"
#include "practice/run/rooms/Layout.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Vitals.h"

// A statue asks the room's question. The row of an answer names up to two gains and two losses.
namespace practice::run {

namespace {

using enum eEffect_Attribute;

// These numbers are matched against an answer's effectTypes and are the keys of kEffects.
enum Effect { Hp = 1, Gold = 2, Experience = 3, Gift = 4, Attack = 5, Shield = 6, Magic = 7, Crystals = 8 };

constexpr int kStatue = 400;
constexpr int kGainSlots = 2;
constexpr int kHpShare = 15;  // percent
constexpr int kGold = 60;
constexpr int kExperience = 10;

// Each is given 1 for a gain and -1 for a loss, and returns the value that the player reads.

int health(Play& play, int sign) {
  return changeHp(play, sign * shareOfHp(play, kHpShare), HpMoment::HP_Direct_Update);
}

int coins(Play& play, int sign) {
  // A loss stops at what the hero has: with 40 gold the change is -40, not -60.
  const int change = sign > 0 ? kGold : -int(std::min<int64_t>(kGold, play.account.role.basicInfo.money));
  sign > 0 ? earn(play, {gold(change)}) : grant(play.player, {gold(change)});
  return change;
}

int experience(Play& play, int) {
  gainHeroExp(play, kExperience, kHeroGrid, ExpMoment::Profession_Skill);  // the moment that needs no cue
  return kExperience;
}

int gift(Play& play, int) {
  const auto found = findEquipment(play, 1);
  earn(play, {item(found)});
  play.report.events.answerDrop(*found);
  return found->itemID;
}

template <eEffect_Attribute attribute>
int growth(Play& play, int) {
  gainAttribute(play, attribute, 1);
  return 1;
}

int crystal(Play& play, int) {
  earn(play, {crystals(1)});
  return 1;
}

const std::map<int, int (*)(Play&, int sign)> kEffects = {
    {Hp, health},
    {Gold, coins},
    {Experience, experience},
    {Gift, gift},
    {Attack, growth<EFFECT_ATTRIBUTE_PHYSICAL_ATTACK>},
    {Shield, growth<EFFECT_ATTRIBUTE_MAX_HUJIA>},
    {Magic, growth<EFFECT_ATTRIBUTE_MAGIC_HURT_ZENGFU>},
    {Crystals, crystal},
};

// Counts place from 0 and only over answers that have a row, since the && skips place-- for a
// missing one. With rows for the first and third ID alone, place 1 drops to 0 at the first and
// matches the third.
Row<AnswerRow> shownAnswer(Play& play, int place) {
  const auto question = play.sheets.find<QuestionRow>(play.room().row->netlanguageID);
  if (!question) return nullptr;
  for (const Whole id : {question->answerID1, question->answerID2, question->answerID3, question->answerID4})
    if (const auto answer = play.sheets.find<AnswerRow>(id); answer && place-- == 0) return answer;
  return nullptr;
}

}  // namespace

bool poseQuestion(Play& play) {
  // Tested before anything is laid, so a false leaves the room as it was.
  if (!play.sheets.find<QuestionRow>(play.room().row->netlanguageID)) return false;
  layOpenFloor(play);
  play.room().at(kCentreGrid).element = kStatue;
  play.room().puzzle.emplace();
  return true;
}

Answered answerQuestion(Play& play, int place) {
  Room& room = play.room();
  const auto answer = shownAnswer(play, place);
  if (!answer || room.objectAt(kCentreGrid) != kStatue) return {};
  room.removeObjects({kCentreGrid});
  room.puzzle = {.isOpened = 1};
  if (answer->effectTypes.contains(Gift) && play.account.warehouse.bagIsFull) {
    room.waitingGift = findEquipment(play, 1);
    play.report.events.answerDrop(*room.waitingGift);
    return {.noRoom = true};
  }
  Answered answered;
  for (const int type : answer->effectTypes) {
    const auto effect = kEffects.find(type);
    // The position decides the sign: slots 0 and 1 are gains, 2 and 3 losses. An unknown type
    // still pushes a 0, which keeps the later effects in their slots.
    const int sign = int(answered.values.size()) < kGainSlots ? 1 : -1;
    answered.values.push_back(effect == kEffects.end() ? 0 : effect->second(play, sign));
  }
  return answered;
}

void handOverGift(Play& play) {
  auto& waiting = play.room().waitingGift;
  // The exchange empties the slot, so a second call gives nothing.
  if (waiting && fits(play.player, {item(waiting)})) earn(play, {item(std::exchange(waiting, nullptr))});
}

}  // namespace practice::run
