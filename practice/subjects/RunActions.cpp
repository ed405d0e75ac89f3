/*
 * Handles what the hero does inside a room and turns the results of the rules into replies.
 * Attacks, skills and follow-up blows all end in clashes: a single clash of a plain attack has a
 * short reply, while several, or those of a skill, are sent as a list. Digging, acting and firing
 * a trap first clear the room's reopen callback, and a cast may set it again.
 */
#include "app/Network/messages/Run.h"
#include "practice/Results.h"
#include "practice/run/rules/Dig.h"
#include "practice/run/rules/Fight.h"
#include "practice/run/rules/Loot.h"
#include "practice/run/rules/Skills.h"
#include "practice/run/rules/Traps.h"
#include "practice/run/wire/Records.h"
#include "practice/run/wire/Requests.h"

// What the hero does in any room: dig, tap, attack, play a card, set off a trap.
namespace practice::run {

namespace {

void onDig(Player& player, const DigCell& request) {
  const DigResult refusal{kRefused, request.gridNO};
  if (!heroCanAct(*player.account)) return player.tell(refusal);
  Play play(player);
  // The player has moved on, so a login after this must not bring back the dialog that was open
  // before.
  play.room().reopen = nullptr;
  const auto met = tapCell(play, request.gridNO);
  play.reply(met ? DigResult{0, request.gridNO, *met} : refusal);
  // The client may be waiting for a monster phase after any dig, also when no monster acts.
  if (met == PickGood::Wall) player.tell(MonsterPhaseStart{});
}

void replyWithBlows(Play& play, const Cast& cast) {
  HeroAreaSkillResult reply{
      .spellerSkillID = cast.skill, .tagGrids = cast.targets, .desSoilGrids = cast.opened};
  // Each clash adds two entries, the blow and then the answer to it, so three clashes make six
  // entries in the order they happened.
  for (const Clash& clash : cast.clashes) {
    reply.spellInfos.push_back(blowRecord(clash.blow));
    reply.spellInfos.push_back(answerRecord(clash));
  }
  play.reply(reply);
}

void onAttack(Play& play, int grid) {
  Monster* monster = play.room().monsterAt(grid);
  // A hidden monster gets the same answer as an empty cell.
  if (!monster || !monster->isVisible()) return play.reply(HeroSpellResult{ActionOutcome::NoMonster});
  // The monster's state decides between touching and attacking, not the skill in the request. Both
  // must give at least one clash, because the first is read unconditionally below.
  const auto clashes =
      monster->state == MonsterState::Chest ? std::vector{touch(play, *monster)} : attack(play, *monster);
  if (clashes.size() > 1) return replyWithBlows(play, {.skill = clashes[0].blow.skill, .clashes = clashes});
  play.reply(HeroAttackResult{0, blowRecord(clashes[0].blow), answerRecord(clashes[0])});
}

/// For the skill that resets a cooldown.
void askForCard(Player& player) {
  // The flag is spent when a card is chosen in onLearnSkill, so a login repeats the question only
  // while the choice is still open.
  if (player.account->own<Run>().mayReadyCard)
    player.tell(HeroSpellResult{ActionOutcome::Done, SkillId::TidyUp, kHeroGrid, kHeroGrid});
}

void onAction(Play& play, const HeroAction& request) {
  play.room().reopen = nullptr;
  if (request.skill == kNormalAttack || request.skill == kTouchChest)
    return onAttack(play, request.targetGrid);
  const Cast cast = castSkill(play, request.skill, request.targetGrid);
  if (cast.outcome != ActionOutcome::Done) return play.reply(HeroSpellResult{cast.outcome});
  // Set only after the cast has succeeded, and after the reset at the top, which would otherwise
  // wipe it out.
  if (cast.skill == SkillId::TidyUp) play.room().reopen = askForCard;
  // A skill with a quiet target is answered by the short result, without a list of blows.
  if (cast.quietTarget != kNoGrid)
    return play.reply(HeroSpellResult{ActionOutcome::Done, cast.skill, kHeroGrid, cast.quietTarget});
  replyWithBlows(play, cast);
}

/// Only the variation that asks for them leads here.
void onFollowUp(Play& play, const FollowUpAttack&) {
  const Monsters monsters = play.room().visibleMonsters();
  // Strikes the first visible monster. With none, kNoGrid is passed on, so that onAttack finds no
  // monster and still sends a reply.
  onAttack(play, monsters.empty() ? kNoGrid : monsters.front()->grid);
}

void onTrap(Play& play, const TriggerTrap& request) {
  play.room().reopen = nullptr;
  const TrapShot shot = fireTrap(play, request.gridNO, request.targetGrid);
  play.reply(TriggerTrapResult{shot.element, shot.traps, shot.hit});
}

template <class Request, bool take>
void onWaitingLoot(Player& player, const Request& request) {
  if (!isOnRun(*player.account)) return;
  Play play(player);
  settleWaitingLoot(play, request.gridNO, take);
}

void onMonsterSeen(Player& player, const MarkMonsterSeen& request) {
  // Marks only monsters that already have a note; an unknown ID adds no entry.
  if (int* seen = player.account->bestiary.monsterNotes.find(request.ID2)) *seen = 1;
}

// Handlers under answerInRoom receive a ready Play, and the reply beside each stands in when they
// can't run. Those under answer receive the Player and do their own checks.
const Registration subject({
    .name = "run actions",
    .answers = {answer(onDig), answerInRoom(onAction, HeroSpellResult{ActionOutcome::HeroDead}),
                answerInRoom(onFollowUp, HeroSpellResult{ActionOutcome::HeroDead}),
                answerInRoom(onTrap, TriggerTrapResult{0}),
                answer(onWaitingLoot<TakeDropAfterClearing, true>), answer(onWaitingLoot<GiveUpDrop, false>),
                answer(onMonsterSeen)},
});

}  // namespace

}  // namespace practice::run
