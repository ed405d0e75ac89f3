/*
 * Derives the circumstances of a run from its seed and carries them out as orders to the practice
 * server. The constructor only rolls dice, and the order of its rolls is part of what a seed
 * means: a new roll in between would change those after it. depart() first alters the account and
 * tells the client, then starts the run; furnish() adds monsters later, room by room. Tours cut
 * their slices by seed / 2, so each odd seed goes on where the one before it ended.
 */
#include "tools/player/RunPlan.h"

#include <algorithm>
#include <set>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Data/BagData.h"
#include "app/Dlgs/Cards/Card.h"
#include "platform/base/Concat.h"
#include "practice/Goods.h"
#include "practice/HeroStats.h"
#include "practice/Server.h"
#include "practice/Variations.h"
#include "practice/run/Dice.h"
#include "practice/run/Run.h"
#include "practice/run/rules/Cards.h"
#include "tools/session/Session.h"

namespace player {

using namespace app;
using enum eEffect_Attribute;
using practice::Account;
using practice::run::Dice;
using practice::run::kCardSkill;

namespace {

constexpr int kLongestGate = 25;
constexpr int kFirstGates[] = {1001, 1, 2, 3};  ///< for a new family, with the tutorial
constexpr int kSideModes[] = {101, 201, 301, 303};
constexpr int kLairRoom = 103;
constexpr int kFirstTraining = 201;
constexpr int kFirstBossRoom = 301;
constexpr int kTourRooms = 7;  ///< lairs and a boss follow
constexpr int kTourHp = 1500;
constexpr int kProfessionSkill = 3;  ///< column `type1`

/// So many entries of a list, from where the slice before it has ended.
std::vector<int> slice(const std::vector<int>& list, size_t number, size_t length) {
  std::vector<int> part;
  // The index wraps around: of 10 entries, slice 2 of length 4 takes 8, 9, 0 and 1. The list must
  // not be empty, as its size is the divisor.
  for (size_t i = 0; i < length; ++i) part.push_back(list[(number * length + i) % list.size()]);
  return part;
}

std::vector<int> oneRoomOfEachKind(const Config& sheets) {
  constexpr int kFirstOrdinaryRoom = 101;
  std::vector<int> rooms;
  std::set<int> kinds;
  // The range of IDs is tested before the insertion, so a room outside it does not use up its
  // kind. insert().second is true only for the first room of a kind.
  for (const MazeMapRow& row : sheets.rows<MazeMapRow>())
    if (row.ID >= kFirstOrdinaryRoom && row.ID < kFirstTraining && kinds.insert(row.leixing1).second)
      rooms.push_back(row.ID);
  return rooms;
}

std::string routeOfTour(size_t tour, const Config& sheets) {
  std::vector<int> bossRooms;
  for (const MazeMapRow& row : sheets.rows<MazeMapRow>())
    if (row.ID >= kFirstBossRoom) bossRooms.push_back(row.ID);
  std::string order = "route";
  for (const int room : slice(oneRoomOfEachKind(sheets), tour, kTourRooms)) order += concat(" ", room);
  // The whole order is "route" with ten rooms: seven ordinary ones, the lair twice, and one boss
  // room. furnish() counts on the lairs coming right after the seven.
  return concat(order, " ", kLairRoom, " ", kLairRoom, " ", slice(bossRooms, tour, 1).front());
}

/// A slot stays free for the cards of the run.
void dealDeck(HeroInfo& hero, size_t tour, const Config& sheets) {
  std::vector<int> skills;
  for (const SkillRow& row : sheets.rows<SkillRow>())
    if (row.type1 == kCardSkill || (row.type1 == kProfessionSkill && row.type == CardType::Active))
      skills.push_back(row.id);
  // The old cards leave the deck first, as the new ones are numbered from 1 again. Cards at
  // positions beyond the deck stay.
  std::erase_if(hero.zhuanJingInfo, [](const auto& card) { return card->skillPos <= kDeckSlots; });
  int slot = 0;
  for (const int skill : slice(skills, tour, kDeckSlots - 1))
    hero.zhuanJingInfo.push_back(practice::run::makeCard(skill, 1, ++slot));
}

/// From dice of their own, so that a seed stays the same run when there are more of them.
std::string someVariations(uint32_t seed) {
  constexpr int kMost = 3;
  Dice dice(~seed);
  std::vector<std::string_view> names;
  for (const practice::Variation& variation : practice::allVariations()) names.push_back(variation.name);
  std::string chosen;
  // Separated by single spaces, the form that the option --vary is brought into as well.
  for (const std::string_view name : dice.some(names, dice.roll(0, kMost)))
    chosen += concat(chosen.empty() ? "" : " ", name);
  return chosen;
}

}  // namespace

RunPlan::RunPlan(uint32_t seed) : seed(seed), account("baihe"), isTour(seed % 2 == 1) {
  Dice dice(seed);
  // A value that is listed twice is twice as likely: 0 fills two of the four places here, and 20
  // two of the six below.
  messagesPerFrame = dice.pick({0, 0, 1, 3});
  framesPerSecond = dice.pick({60, 30, 20, 20, 15, 15});
  doubleSpeed = dice.chance(50);
  tightWarehouse = dice.chance(20);
  isHasty = dice.chance(50);
  // For a tour the dice are not rolled here. That shifts nothing, since a tour takes no further
  // roll from them.
  isFrail = !isTour && dice.chance(40);
  variations = someVariations(seed);
  if (isTour) {
    gate = kLongestGate;
    return;
  }
  // Even seeds go through eight cases in turn: seed 18 gives 9 % 8 = 1, a training. Cases 0 and 4
  // to 7 end in an ordinary gate, case 4 with another account.
  switch (seed / 2 % 8) {
    case 1:
      training = kFirstTraining + dice.roll(0, 5);
      break;
    case 2:
      account = "newcomer";
      gate = dice.pick(kFirstGates);
      break;
    case 3:
      gate = dice.pick(kSideModes);
      break;
    case 4:
      account = "linhai";
      [[fallthrough]];
    default:
      gate = dice.roll(4, kLongestGate);
  }
  // Only a family that has come far has the button.
  doubleSpeed = doubleSpeed && account == "baihe";
}

RunPlan RunPlan::plain(uint32_t seed) {
  return {seed, "linhai"};
}

void RunPlan::depart(Session& session) const {
  practice::Player& player = *session.server().playing();
  Account& held = *player.account;
  // An account without a hero gets one first, because the next line dereferences him.
  if (!held.hero()) session.order("found");
  HeroInfo& hero = *held.hero();
  // With 40 items the size becomes 41, so one slot is free. It is set in the client's data as well
  // as in the account.
  if (tightWarehouse) {
    // Only a login tells the size.
    bagdata.bagSize = held.warehouse.bagSize = int(held.warehouse.itemProps.size()) + 1;
    practice::tellWarehouse(player);
  }
  if (isTour) {
    // Levels run from 1 to 3: seed 7 gives 7 % 3 + 1 = 2.
    for (XuemaiInfo& bloodline : held.bloodlines.allXuemais) bloodline.lev = int(seed % 3) + 1;
    player.tell(held.bloodlines);
    dealDeck(hero, seed / 2, player.sheets());
  }
  // Taken after the bloodlines and the deck are set and before the inherited attributes change, so
  // the halves below refer to the hero without the extra health of a tour.
  const practice::HeroStats stats = practice::statsOf(hero, held, player.sheets());
  auto& inherited = hero.jichengAttrs.jichengAttrs;
  if (isTour) inherited[EFFECT_ATTRIBUTE_HP] += kTourHp;
  if (isFrail) {
    inherited[EFFECT_ATTRIBUTE_HP] -= stats.maxHp / 2;
    inherited[EFFECT_ATTRIBUTE_MAX_HUJIA] -= stats.maxShield / 2;
  }
  // Half of the smaller value is at most half of either: attack 100 and magic 60 give 30.
  if (isTour || isFrail) inherited[EFFECT_ATTRIBUTE_ALL_ATTACK] -= std::min(stats.attack, stats.magic) / 2;
  player.tell(held.heroes);
  // The counter shortens large amounts, so that a missing coin would not show.
  if (isTour) session.order(concat("gold ", -held.role.basicInfo.money));
  session.order(training ? concat("room ", training) : concat("depart ", gate, " ", seed));
  if (isTour) session.order(routeOfTour(seed / 2, player.sheets()));
  session.order(concat("spread ", messagesPerFrame));
}

void RunPlan::furnish(Session& session) const {
  constexpr int kPlaces[] = {16, 18, 13};
  constexpr int kLastsSomeRounds = 500;
  constexpr int kBossRank = 3;
  const auto& run = session.server().playing()->account->own<practice::run::Run>();
  // The layer is tested too, since the ordinary part of a route can hold the same room.
  if (!isTour || run.layer < kTourRooms || run.stop().roomID != kLairRoom) return;
  std::vector<int> monsters;
  for (const MonsterRow& row : session.server().sheets.rows<MonsterRow>())
    if (row.isboss != kBossRank) monsters.push_back(row.ID);
  // Each tour has two lairs, which get neighbouring slices. Seed 5 gives 4 and 5, thus the
  // monsters at 12 to 14 and 15 to 17, before the list wraps around.
  const size_t lair = seed / 2 * 2 + size_t(run.layer - kTourRooms);
  const int* place = kPlaces;
  // The slice is as long as kPlaces, so `place` has one cell for each monster.
  for (const int id : slice(monsters, lair, std::size(kPlaces)))
    session.order(concat("monster ", id, " ", *place++, " ", kLastsSomeRounds));
}

std::string RunPlan::describe() const {
  std::string place = "the gate that the hub offers";
  if (gate) place = concat("gate ", gate);
  if (training) place = concat("room ", training);
  return concat(isTour ? "a tour of " : "", place, ", ", account, ", ",
                messagesPerFrame ? concat(messagesPerFrame) : "all", " messages a frame, ", framesPerSecond,
                " frames a second", doubleSpeed ? ", double speed" : "", isHasty ? ", hasty" : "",
                isFrail ? ", a frail hero" : "", tightWarehouse ? ", a tight warehouse" : "",
                variations.empty() ? "" : ", server with ", variations);
}

}  // namespace player
