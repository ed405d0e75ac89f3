/*
 * Answers what a hero may do at a campfire: look at fallen heroes, take a card from a parcel, or
 * leave one of his own. Asking for the fallen may also bring a parcel, whose skills stay on the
 * account until a card is taken. `showParcel` only displays those stored skills, so it can serve
 * as the room's `reopen` without drawing anew.
 */
#include "app/Network/messages/RunEvents.h"
#include "practice/Rivals.h"
#include "practice/Server.h"
#include "practice/run/rules/Cards.h"
#include "practice/run/wire/Requests.h"

// What other families have left at a campfire: their fallen heroes, and now and then a parcel of cards.
namespace practice::run {

namespace {

constexpr int kParcelCards = 6;
constexpr int kParcelChance = 30;
constexpr const char* kFallen[] = {"白石长风", "南风归鸿", "石桥寒山", "青崖若水", "赤松明远"};

struct Parcel {
  std::vector<int> skills;
  uint32_t roomOnlyID = 0;  ///< the last camp at which the hero could find one
};

void showParcel(Player& player) {
  DriftingParcel push;
  const auto& families = rivalsOf(*player.account);
  // The number of cards already listed picks the family, so the first card is from family 0, the
  // second from family 1. There must be as many families as cards.
  for (const int skill : player.account->own<Parcel>().skills)
    push.sixCardInfos.push_back({makeCard(skill), families[push.sixCardInfos.size()].nickName});
  if (!push.sixCardInfos.empty()) player.tell(push);
}

void sendParcel(Play& play) {
  play.account.own<Parcel>().skills = drawSkills(play, kParcelCards);
  play.room().reopen = showParcel;
  showParcel(play.player);
}

// A copy of the player's own hero with another id, name, `heroID` and level; all else stays as the
// player has it.
std::shared_ptr<HeroInfo> fallenHero(Play& play, int place) {
  auto hero = std::make_shared<HeroInfo>(play.hero());
  hero->onlyID = uint32_t(place + 1);
  hero->heroName = kFallen[place];
  hero->heroID = play.dice.roll(1, 4);
  hero->curLevel = play.dice.roll(1, 12);
  return hero;
}

void onAskFallen(Play& play, const AskFallenHeroes&) {
  FallenHeroes reply;
  for (int place = 0; place < std::ssize(kFallen); ++place)
    reply.fiveRoleInfos.push_back(fallenHero(play, place));
  play.reply(reply);
  // After a login the client asks once more.
  const uint32_t camp = play.run.roomOnlyID;
  // The camp is noted before the dice are rolled, so asking again at the same camp neither rolls
  // nor replaces the parcel.
  if (std::exchange(play.account.own<Parcel>().roomOnlyID, camp) != camp && play.dice.chance(kParcelChance))
    sendParcel(play);
}

void onTakeParcelCard(Play& play, const TakeParcelCard& request) {
  // Takes the whole list, so one answer ends the parcel, even if the slot is out of range and
  // brings no card. Slots count from 1.
  const std::vector<int> skills = std::exchange(play.account.own<Parcel>().skills, {});
  if (request.slot >= 1 && request.slot <= int(skills.size())) gainCard(play, skills[request.slot - 1]);
  play.reply(TakeParcelCardResult{});
}

void onLeaveCard(Play& play, const LeaveCard& request) {
  RoleBasicInfo& info = play.account.role.basicInfo;
  // The counter rises only if the card was really given away; the reply is the same either way.
  if (giveCardAway(play, request.onlyID))
    play.player.tell(CampfireCounters{info.deadedNum, ++info.presentCardNum});
  play.reply(LeaveCardResult{});
}

std::string orderParcel(Player& player, Words&) {
  // Orders do not pass through `answerInRoom`, so the check is made here before a `Play` is built.
  if (!heroCanAct(*player.account)) return "the hero is in no room";
  Play play(player);
  sendParcel(play);
  return "a parcel drifts by";
}

const Registration subject({
    .name = "campfire",
    .answers = {answerInRoom(onAskFallen, FallenHeroes{}),
                answerInRoom(onTakeParcelCard, TakeParcelCardResult{}),
                answerInRoom(onLeaveCard, LeaveCardResult{})},
    .orders = {{"parcel", "a parcel of cards reaches the hero", toPlayer(orderParcel)}},
});

}  // namespace

}  // namespace practice::run
