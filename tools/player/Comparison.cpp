/*
 * Holds the run on the screen against the run at the server, and looks for work that the client
 * has left open. differences builds a Comparison, whose constructor goes through hero, goods,
 * cards and board cells and collects a line for each mismatch. It reads shown texts as well as the
 * client's records, so a stale label is found even if the record behind it is right. looseEnds
 * looks at the client alone. Both expect a run at rest, since anything still on its way would
 * count as a problem.
 */
#include "tools/player/Comparison.h"

#include <algorithm>
#include <iterator>

#include "app/Battle/Hero/HeroEffects.h"
#include "app/Battle/Hero/HeroVitals.h"
#include "app/Battle/Monster/AdvMonsterTeam.h"
#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Monster/MonsterHead.h"
#include "app/Battle/Monster/MonsterTurn.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Shared/InputState.h"
#include "app/Battle/Shared/RunParts.h"
#include "app/Battle/Terrain/Terrain.h"
#include "app/Battle/Terrain/TerrainElement.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Battle/UI/PveAdvBattleUI.h"
#include "app/Battle/UI/PveAdventureUI.h"
#include "app/Battle/UI/RunDialogs.h"
#include "app/Battle/UI/SkillBar.h"
#include "app/Data/HeroData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/RunCells/SkGrid.h"
#include "platform/base/Concat.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"
#include "practice/Account.h"
#include "practice/Hero.h"
#include "practice/run/Run.h"
#include "practice/run/rules/Cards.h"
#include "tools/session/Holdings.h"

namespace player {

using namespace app;
namespace server = practice::run;

namespace {

/// The first node of a name in a node, shown or not.
const Node* named(const Node& node, std::string_view name) {
  // The node itself comes first, then its children in depth, so the outcome depends on the order
  // of drawing if a name occurs twice.
  if (node.name() == name) return &node;
  for (const auto& child : node.drawnChildren())
    if (const Node* found = named(*child, name)) return found;
  return nullptr;
}

/// What a text in a node reads; nothing while it is hidden there.
std::string shownIn(const Node& holder, std::string_view name) {
  const Node* text = named(holder, name);
  // Climbs from the text to the holder. A hidden node on the way, the holder included, ends the
  // climb and gives an empty string, as does a name that is not found.
  for (const Node* node = text; node && node->visible(); node = node->parent())
    if (node == &holder) return text->shownText();
  return {};
}

// "12/30" gives "12". Without a slash the whole text stays, as find then answers npos.
std::string beforeSlash(const std::string& share) {
  return share.substr(0, share.find('/'));
}

// Sorted by id, so that a different order on the two sides is no difference. A buff 3 of value 10
// with 2 turns left reads "[3 x10 for 2]".
std::string inWords(std::vector<tagBuff> buffs) {
  std::ranges::sort(buffs, {}, &tagBuff::buffId);
  std::string words;
  for (const tagBuff& buff : buffs)
    words += concat("[", buff.buffId, " x", buff.effectVal, " for ", buff.buffCd, "]");
  return words;
}

// Ordinary walls all read the same, so a difference between their numbers is not reported.
std::string wallInWords(int wall) {
  return server::Wall::isOrdinary(wall) ? "a wall" : concat("wall ", wall);
}

// Describes the client's cell in the same words as the overload below does the server's. A change
// to one needs the same change to the other.
std::string topTile(const Terrain& terrain, int grid) {
  if (const auto* wall = terrain.top<TerrainSoil>(grid)) return wallInWords(wall->soilId());
  const auto* object = terrain.top<TerrainElement>(grid);
  return object ? concat("object ", object->id()) : "floor";
}

// The wall is asked for first, as on the client's side, so an object beneath it is not compared
// until the wall is gone.
std::string topTile(const server::RoomCell& cell) {
  if (cell.wall != WallId::None) return wallInWords(cell.wall);
  return cell.element != 0 ? concat("object ", cell.element) : "floor";
}

/// Collects the differences between a run on the screen and the same run at the server.
class Comparison {
 public:
  // Does the whole comparison at once. The server's run must have a room and the account a hero,
  // as both are used without a check.
  Comparison(const RunParts& run, practice::Account& account)
      : run_(run), account_(account), held_(account.own<server::Run>()), hero_(*account.hero()) {
    compareHero();
    compareGoods();
    for (int place = 1; place <= SkillBar::kPlaces; ++place) compareCard(place);
    for (const int grid : allGrids()) {
      compare(topTile(*run_.terrain, grid), topTile(held_.room->at(grid)), "cell ", grid);
      compareMonster(grid);
    }
  }

  std::vector<std::string> found;

 private:
  // The type comes from `shown` alone, and `held` is converted to it. Without type_identity_t, two
  // different types, such as a string and a literal, would not compile.
  template <class Value>
  void compare(const Value& shown, const std::type_identity_t<Value>& held, const auto&... what) {
    if (shown != held)
      found.push_back(concat(what..., ": the client has '", shown, "', the server '", held, "'"));
  }

  void compareHero() {
    Layout& centre = run_.ui->centre();
    // The maxima and fighting values are worked out by the server's rules, then compared as the
    // texts that the screen should read.
    const practice::HeroStats stats = practice::statsOf(hero_, account_, config);
    compare(centre.text("hpTxt").shownText(), concat(hero_.curHP, "/", stats.maxHp), "hit points");
    // Only the part before the slash is compared, as the server's side here is a bare number.
    compare(beforeSlash(centre.text("hdTxt").shownText()), concat(hero_.huDun), "shield");
    compare(run_.ui->bottom().text("nengliangshu").shownText(),
            concat(held_.gauges().energyNum, "/", stats.maxEnergy), "energy");
    compare(centre.text("shuzhi1").shownText(), concat(stats.attack), "attack");
    compare(centre.text("shuzhi2").shownText(), concat(stats.magic), "magic");
    compare(centre.text("shuzhi12").shownText(), concat(stats.counter), "counter-attack");
    compare(inWords(herodatamgr.HeroBuffs), inWords(account_.heroes.heroBuffs), "the hero's buffs");
  }

  void compareGoods() {
    compare(run_.ui->top().text("choukacishu").shownText(), concat(account_.role.basicInfo.bs), "crystals");
    // Compares two places of the client, the counter and its own record. The holdings are then
    // held against the account in the next line.
    compare(run_.ui->top().text("jinbi").shownText(), playerdata.getMoneyString(), "the gold counter");
    std::ranges::move(differencesInHoldings(account_, true), std::back_inserter(found));
  }

  // A card is known in three places: the client's record, the cell on the bar and the server's
  // hero. Each is compared, as any of them can lag behind.
  void compareCard(int place) {
    const auto held = server::cardInSlot(hero_, place);
    const auto known = server::cardInSlot(*run_.ui->CurHero().base, place);
    const SkGrid* cell = run_.skillBar->cell(place);
    // Zero stands for an empty place, so a card that only one side has is reported as well.
    compare(known ? known->skillID : 0, held ? held->skillID : 0, "card ", place);
    compare(cell && cell->visible(), held != nullptr, "whether card ", place, " is on the bar");
    // With a card missing on either side there is nothing more to compare, and the lines above
    // have told of a mismatch.
    if (!held || !known) return;
    compare(known->cdTime, held->cdTime, "the cooldown of card ", place);
    if (!cell) return;
    compare(cell->GetSkillID(), held->skillID, "the bar's card ", place);
    // The cooldown's digits may be seen only while turns are left. Hidden digits read as empty.
    compare(!shownIn(*cell, "huiheshuzi").empty(), held->cdTime > 0, "whether card ", place, " cools");
  }

  void compareMonster(int grid) {
    const server::Monster* held = held_.room->monsterAt(grid);
    const Monster* monster = run_.team->getMonsterByIndex(grid);
    // As with the cards, zero stands for no monster, so one that is missing or left over shows up
    // here.
    compare(monster ? monster->getMonsterInfo().monsterID : 0, held ? held->id() : 0, "the monster on ",
            grid);
    // The details need a monster on both sides.
    if (!held || !monster) return;
    const MonsterInfo& record = monster->getMonsterInfo();
    const std::string of = concat(" of monster ", held->id(), " on ", grid);
    compare(record.curState, held->state, "the state", of);
    compare(record.curHP, held->hp, "the hit points", of);
    compare(record.curArmor, held->armour, "the armour", of);
    compare(monster->turn().curAcSk_Id(), held->intent, "the intent", of);
    compare(inWords(record.mBuffs), inWords(held->buffs), "the buffs", of);
    // The label is checked only for a monster that is visible and no chest; the record's hit
    // points were compared above in every case.
    if (held->isVisible() && held->state != server::MonsterState::Chest)
      compare(shownIn(*monster, "hptxt"), concat(held->hp), "the shown hit points", of);
  }

  const RunParts& run_;
  practice::Account& account_;
  const server::Run& held_;
  const HeroInfo& hero_;
};

}  // namespace

// Without a room at the server the comparison must not start, because it reads the room's cells
// unchecked.
std::vector<std::string> differences(const RunParts& run, practice::Account& account) {
  const bool isInRoom = account.own<server::Run>().room.has_value();
  if (!isInRoom) return {"the client shows a room, and the server has none"};
  return Comparison(run, account).found;
}

// Needs no account, so it can also explain a run that never comes to rest. An empty list means
// that nothing is open.
std::vector<std::string> looseEnds(const RunParts& run) {
  std::vector<std::string> found;
  if (!run.input->is(Input::Idle))
    found.push_back(
        concat("the input stays ", nameOf(run.input->heroCurSate()), ", held by:", run.input->history()));
  // Reported apart from the state above: the input may be idle again while a request still has no
  // answer.
  if (run.input->hasGivenUp())
    found.push_back("the hero is free, but a request is unanswered:" + run.input->history());
  if (run.dialogs->isBoardCovered()) found.push_back("the board ignores taps, as if a dialog were open");
  if (run.targeting->selectUnit()) found.push_back("an operation still waits for its target");
  for (const std::string& place : openTasks()) found.push_back("a task still waits at " + place);
  // Pushes that change the hero wait for a moment of the play to take them, and at rest none may
  // be left. `moment` points to the member that names this moment, so one lambda serves four types
  // of push.
  const auto expectTaken = [&](std::string_view what, const auto& held, auto moment) {
    for (const auto& push : held.waiting())
      found.push_back(concat("nothing took the hero's ", what, " of moment ", int(push.*moment)));
  };
  expectTaken("hit points", run.heroVitals->heldHp(), &HeroHpHeld::updateWhen);
  expectTaken("shield", run.heroVitals->heldShield(), &HeroShieldHeld::updateWhen);
  expectTaken("buffs", run.heroEffects->heldBuffs(), &BuffsAdded::whenAdd);
  expectTaken("ends of buffs", run.heroEffects->heldRemovals(), &BuffsRemoved::whenDel);
  return found;
}

}  // namespace player
