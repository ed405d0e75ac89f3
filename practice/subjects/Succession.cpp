/*
 * Leads an account from a fallen hero to an heir. The fall deals candidates for a spouse; a
 * confession or an adoption turns them into children and opens the hall's offer; choosing a child
 * replaces the old hero and closes the offer. The stage is held in three places: the spouses
 * record while a choice is open, unSelectHeros while children wait, and offerOpen until the hall
 * is answered. Handlers check these before they act, so a request at the wrong stage changes
 * nothing. An offer still open at login is settled without the player.
 */
#include <algorithm>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Common/Config/MapTables.h"
#include "app/Common/Constants/ItemIds.h"
#include "app/Common/Constants/PrivilegeIds.h"
#include "app/Data/HeroRecord.h"
#include "app/Data/Lists.h"
#include "practice/Elders.h"
#include "practice/Events.h"
#include "practice/Gear.h"
#include "practice/Goods.h"
#include "practice/Hero.h"
#include "practice/Offspring.h"
#include "practice/Results.h"
#include "practice/Server.h"
#include "practice/run/rules/Route.h"

// From one generation to the next: a fallen hero takes a spouse, enters the hall or leaves, and a child goes
// on.
namespace practice {

namespace {

constexpr int kCandidates = 6;
constexpr int kChildren = 3;
constexpr int kFirstDeadlyProgress = 3;  ///< before this gate is reached, a fallen hero simply goes on

// Set by bringChildren and cleared by the answer, by the next login or by the choice of an heir,
// whichever comes first.
struct Succession {
  bool offerOpen = false;  ///< the hero has children, and has not answered the hall's offer
};

// Candidates, children and the relatives of fillHall are all drawn from these dice.
run::Dice& diceOf(Player& player) {
  return player.account->own<FamilyDice>();
}

// ---- The spouse

bool isCourting(const Player& player) {
  return player.account->spouses.isMatinged == 1 && player.account->hero();
}

// Overwrites the whole record, so earlier candidates are gone, and opens the choice that
// isCourting tests. A count of 0, which court allows, leaves nobody to confess to, but onAdopt
// still works.
void dealCandidates(Player& player, int count) {
  Account& account = *player.account;
  account.spouses = {.isMatinged = 1};
  for (int slot = 1; slot <= count; ++slot)
    account.spouses.spouseInfos.push_back(makeCandidate(account, player.sheets(), diceOf(player)));
  player.tell(account.spouses);
}

void onHeroFell(Player& player, const HeroFell& fall) {
  const auto gate = player.sheets().find<MapRow>(fall.mapID);
  // Falls in other modes have no heirs. With toMapID at 2 nothing is dealt; from 3 on the hero has
  // to be succeeded.
  if (gate && run::modeOf(*gate) == RunMode::Gate && player.account->map.toMapID >= kFirstDeadlyProgress)
    dealCandidates(player, kCandidates);
}

void onRefresh(Player& player, const RefreshSpouses&) {
  // The test for an open choice stands first, so no refresh item is spent without one.
  if (!isCourting(player) || !pay(player, {item(ItemId::Refresh)}))
    return player.tell(RefreshSpousesResult{kRefused});
  dealCandidates(player, kCandidates);
  player.tell(RefreshSpousesResult{0});
}

// Returns true if a free use was taken, in which case onSummon does not charge. Only qualities 3
// and 4 have free uses, each under its own privilege.
bool useFreeSummon(Player& player, int quality) {
  if (quality != 3 && quality != 4) return false;
  PayFlags& flags = player.account->role.payFlags;
  // A reference into the record, so the decrement below is stored. Privileges count from 1 and the
  // list from 0, hence the subtraction.
  int& uses =
      flags.teuqans.at((quality == 3 ? PrivilegeId::EliteSpouse : PrivilegeId::ExtraordinarySpouse) - 1)
          .freeCishu;
  if (uses <= 0) return false;
  --uses;
  player.tell(PrivilegesChanged{flags});
  return true;
}

void onSummon(Player& player, const SummonSpouse& request) {
  Account& account = *player.account;
  auto& candidates = account.spouses.spouseInfos;
  const auto row = player.sheets().find<PinzhiLevelRow>(request.pinzhi);
  // Settled before anything is spent. A quality whose row names no item cannot be summoned, not
  // even with a free use.
  const bool possible = isCourting(player) && entry(candidates, request.slot) && row && row->items.id > 0;
  if (!possible ||
      !(useFreeSummon(player, request.pinzhi) || pay(player, {item(row->items.id, row->items.num)})))
    return player.tell(SummonSpouseResult{kRefused});
  setEntry(candidates, request.slot, makeCandidate(account, player.sheets(), diceOf(player), request.pinzhi));
  player.tell(account.spouses);
  player.tell(SummonSpouseResult{0});
}

// Children of an earlier call are dropped. spouse is null for an adopted child. The key is the
// onlyID, by which onChooseHeir looks the child up.
void bringChildren(Player& player, const SpouseInfo* spouse, int count) {
  Account& account = *player.account;
  account.heroes.unSelectHeros.clear();
  for (int i = 0; i < count; ++i) {
    const auto child = makeChild(account, player.sheets(), diceOf(player), spouse);
    account.heroes.unSelectHeros[child->onlyID] = child;
  }
  // Ends the courtship: isCourting fails from here on, so a repeated confession brings no second
  // set of children.
  account.spouses = {};
  account.own<Succession>().offerOpen = true;
  player.tell(account.spouses);
  player.tell(account.heroes);
}

void onConfess(Player& player, const ConfessToSpouse& request) {
  const auto spouse = findBy(player.account->spouses.spouseInfos, &SpouseInfo::onlyID, request.onlyID);
  if (!isCourting(player) || !spouse) return player.tell(ConfessToSpouseResult{kRefused});
  bringChildren(player, spouse.get(), kChildren);
  player.publish(SpouseWon{});
  player.tell(ConfessToSpouseResult{0});
}

void onAdopt(Player& player, const AdoptAlone&) {
  // One child instead of three, and no SpouseWon. A request outside a courtship is dropped without
  // an answer.
  if (isCourting(player)) bringChildren(player, nullptr, 1);
}

// ---- The hall

void onAskOffer(Player& player, const AskHallOffer&) {
  Account& account = *player.account;
  if (account.own<Succession>().offerOpen)
    return player.tell(offerFor(*account.hero(), account, player.sheets()));
  // Without an open offer the client still gets a reply, in which a heroID of -1 stands for no
  // hero.
  player.tell(HallOffer{std::make_shared<HallHero>(HallHero{.heroID = -1})});
}

// The callers have checked the profession and the free seat. hero must be built before this call,
// because the equipment is cleared here; with the list empty, handDown finds nothing to pass to
// the heir.
void takeIntoHall(Player& player, const std::shared_ptr<HallHero>& hero) {
  Account& account = *player.account;
  account.hall.valhallaHeroInfo.push_back(hero);
  account.hero()->equips.clear();
  tellEquipment(player, *account.hero());
  player.tell(account.hall);
  player.publish(HeroEnteredHall{});
}

// Leaves the equipment on the hero, so it reaches the heir through handDown.
void letGo(Player& player, const HallHero& hero) {
  player.publish(HeroDismissed{hero.pinzhi, hero.heroArm, hero.zhanli});
}

/// After a login the client goes on with the heirs and never comes back to the offer.
void settleOffer(Player& player) {
  Account& account = *player.account;
  // Reads and closes the offer in one step, so the next login finds nothing to settle.
  if (!std::exchange(account.own<Succession>().offerOpen, false)) return;
  const auto hero = offerFor(*account.hero(), account, player.sheets()).newVahalla;
  // A hero with a known profession enters whenever a seat is free, which also keeps to the rule
  // that such a hero may not leave an empty hall.
  if (account.professions.arms.contains(hero->heroArm) && account.hall.valhallaHeroInfo.size() < kHallSeats)
    takeIntoHall(player, hero);
  else
    letGo(player, *hero);
}

/// The second request of a double tap gets no answer.
void onAnswerOffer(Player& player, const AnswerHallOffer& request) {
  using enum HallOfferOutcome;
  Account& account = *player.account;
  bool& offerOpen = account.own<Succession>().offerOpen;
  // The refusals below return before the flag is cleared, so the player can answer again with the
  // other choice.
  if (!offerOpen) return;
  auto& elders = account.hall.valhallaHeroInfo;
  const auto hero = offerFor(*account.hero(), account, player.sheets()).newVahalla;
  const bool eligible = account.professions.arms.contains(hero->heroArm);

  if (request.flag == HallRoad::Enters) {
    if (!eligible) return player.tell(AnswerHallOfferResult{NoProfession});
    if (elders.size() >= kHallSeats) return player.tell(AnswerHallOfferResult{HallFull});
    takeIntoHall(player, hero);
  } else {
    // The first hero who could enter must do so: he may be let go only if the hall has somebody in
    // it or his profession is not among the account's.
    if (eligible && elders.empty()) return player.tell(AnswerHallOfferResult{TooFewHeroes});
    letGo(player, *hero);
  }
  offerOpen = false;
  player.tell(AnswerHallOfferResult{Done, request.flag});
}

// ---- The heir

/// What the hero has not taken into the hall goes to the heir, or to the warehouse if it does not suit him.
void handDown(Player& player, const HeroInfo& hero, HeroInfo& heir) {
  for (const auto& piece : hero.equips) {
    if (mayWear(heir, *player.sheets().find<EquipmentRow>(piece->equipID), player.sheets())) {
      heir.equips.push_back(piece);
    } else {
      grant(player, {item(asStack(*piece))});
    }
  }
}

/// With the first weapon of the sheet that suits him, which is a plain one.
void armIfUnarmed(HeroInfo& heir, const Config& sheets) {
  // Runs after handDown, so an inherited weapon counts. If no weapon in the sheet suits the heir,
  // he stays without one.
  if (wornIn(kWeaponSlot, heir.equips, sheets)) return;
  for (const EquipmentRow& row : sheets.rows<EquipmentRow>())
    if (row.position == kWeaponSlot && mayWear(heir, row, sheets))
      return heir.equips.push_back(asWorn(*makeItem(row.ID, 1, sheets)));
}

void onChooseHeir(Player& player, const ChooseHeir& request) {
  Account& account = *player.account;
  const auto heir = account.heroes.unSelectHeros.get(request.onlyID);
  if (!heir) return;
  // Must come before the roster is replaced, which drops the old hero and his list of pieces.
  if (const HeroInfo* hero = account.hero()) handDown(player, *hero, *heir);
  armIfUnarmed(*heir, player.sheets());
  // Only heros is filled, so the children who were not chosen disappear together with the old
  // hero.
  account.heroes = {.heros = {{heir->onlyID, heir}}};
  // An offer left unanswered lapses here. Kept open, it would be made for the heir, who is now the
  // account's hero.
  account.own<Succession>().offerOpen = false;
  player.publish(HeirChosen{});
  player.publish(HeroSucceeded{heir->pinzhi});
  player.tell(GenerationChanged{++account.role.heroDai});
  player.tell(account.heroes);
}

// ---- Orders

std::string court(Player& player, Words& words) {
  if (!player.account->hero()) return player.account->name + " has no hero";
  dealCandidates(player, std::clamp(number(words, kCandidates), 0, kCandidates));
  return "the hub offers the choice of a spouse when it is built next";
}

// Skips the courtship: the spouse is made on the spot and never enters the candidates. At least
// one child comes, so there is an heir to choose.
std::string marry(Player& player, Words& words) {
  const Account& account = *player.account;
  if (!account.hero()) return account.name + " has no hero";
  const auto spouse = makeCandidate(account, player.sheets(), diceOf(player), 5);
  bringChildren(player, spouse.get(), std::clamp(number(words, kChildren), 1, kChildren));
  return "children wait to be chosen";
}

std::string fillHall(Player& player, Words& words) {
  Account& account = *player.account;
  if (!account.hero()) return account.name + " has no hero";
  // Raised to 0 before it becomes a size_t, where a negative number would turn into a huge one.
  const size_t spared = std::max(number(words, 0), 0);
  // Only adds: a hall that already has fewer free seats than asked for stays as it is.
  while (account.hall.valhallaHeroInfo.size() + spared < kHallSeats) {
    const auto relative = makeChild(account, player.sheets(), diceOf(player), nullptr);
    account.hall.valhallaHeroInfo.push_back(offerFor(*relative, account, player.sheets()).newVahalla);
  }
  player.tell(account.hall);
  return concat(account.hall.valhallaHeroInfo.size(), " seats of the hall are taken");
}

const Registration subject({
    .name = "succession",
    .enter = settleOffer,
    .answers = {answer(onRefresh), answer(onSummon), answer(onConfess), answer(onAdopt), answer(onAskOffer),
                answer(onAnswerOffer), answer(onChooseHeir)},
    .hears = {hear(onHeroFell)},
    .orders = {{"suitors 6", "the hero has to choose a spouse among so many", toPlayer(court)},
               {"children 3", "the hero has married, and so many children wait", toPlayer(marry)},
               {"fullhall 0", "relatives take all but so many seats of the hall", toPlayer(fillHall)}},
});

}  // namespace

}  // namespace practice
