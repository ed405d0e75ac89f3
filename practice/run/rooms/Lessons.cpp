#include "practice/run/rooms/Lessons.h"

#include "practice/run/rooms/Layout.h"
#include "practice/run/rooms/RoomKind.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/rules/Deaths.h"
#include "practice/run/rules/Monsters.h"

// The rooms of the tutorial and of the training camp.
namespace practice::run {

namespace {

constexpr int kSlime = 1;
constexpr int kBat = 3;
constexpr int kSkeleton = 4;
constexpr int kAboveHero = 22;
constexpr int kFirstWall = 17;
constexpr int kCoins = 12;
constexpr int kKeeperLevel = 6;
constexpr int kHeavyBlow = 301;
constexpr size_t kCardLesson = 20;

template <int monster>
void duel(Play& play) {
  layOpenFloor(play);
  placeMonster(play, monster, kCentreGrid);
}

void firstDig(Play& play) {
  layWalledRoom(play);
  carve(play, {kAboveHero});
  play.room().at(kFirstWall).element = kCoins;
}

/// He outlasts the first blow, so that the player sees a monster's turn.
void gatekeeper(Play& play) {
  layOpenFloor(play);
  hideDoorUntilCleared(play);
  Monster& keeper = placeMonster(play, kSkeleton, kCentreGrid);
  keeper.level = kKeeperLevel;
  keeper.hp = maxHpOf(play, keeper);
}

template <int monster, int others>
void ambush(Play& play) {
  layWalledRoom(play);
  placeMonster(play, monster, kAboveHero);
  hideMonsters(play, others);
}

/// The lesson points at the first slot, and then at the monster.
void firstCard(Play& play) {
  duel<kSkeleton>(play);
  const auto& done = play.account.role.yindaoFlags;
  if (done.size() >= kCardLesson && done[kCardLesson - 1] != 0) return;
  Cards& cards = play.hero().zhuanJingInfo;
  if (std::ranges::count(cards, kHeavyBlow, &SkillCardInfo::skillID) == 0) gainCard(play, kHeavyBlow);
  std::ranges::stable_sort(cards, std::greater{}, &SkillCardInfo::skillPos);
  const auto card = *std::ranges::find(cards, kHeavyBlow, &SkillCardInfo::skillID);
  if (const auto first = cardInSlot(play.hero(), 1)) first->skillPos = card->skillPos;
  card->skillPos = 1;
  deckChanged(play);
}

/// The lesson warns of poisoned walls. The way past this one is free.
void firstPoison(Play& play) {
  layWalledRoom(play);
  play.room().at(kAboveHero - 1).wall = WallId::PoisonOverWall;
  hideMonsters(play, 2);
}

struct Lesson {
  int room;
  void (*build)(Play&);
};

constexpr Lesson kLessons[] = {
    {31, duel<kSlime>},      {32, firstDig},        {34, gatekeeper},
    {36, ambush<kSlime, 0>}, {38, ambush<kBat, 1>}, {39, ambush<kSkeleton, 1>},
    {43, firstCard},         {47, firstPoison},
};

/// There is no door: the last death ends the training.
void buildTraining(Play& play) {
  layWalledRoom(play);
  Room& room = play.room();
  room.removeObjects(rowAt(kDoorGrid));
  carve(play, {kAboveHero, 17, kCentreGrid});
  placeMonster(play, kSkeleton, kCentreGrid);
  for (const int grid : hidingPlaces(play, 2)) placeMonster(play, kSlime, grid);
  room.puzzle.emplace();
}

void finishTraining(Play& play) {
  sweepWalls(play);
  play.room().puzzle->isOpened = 1;
}

const RoomRegistration training({.kinds = {RoomDetailType::Room_Training},
                                 .build = buildTraining,
                                 .onEmpty = finishTraining});

}  // namespace

bool buildLesson(Play& play) {
  const auto* lesson = std::ranges::find(kLessons, int(play.room().row->ID), &Lesson::room);
  if (lesson == std::end(kLessons)) return false;
  lesson->build(play);
  return true;
}

}  // namespace practice::run
