/*
 * Passes the requests of puzzle rooms, guests, creatures, offerings and stalls to the rules of the
 * rooms, and translates what they return into replies. The handlers hold hardly any logic: an
 * empty result becomes a refusal, and a filled one is copied into the message. The gift of an
 * answered question is the exception, since it may have to wait until the warehouse has been
 * tidied.
 */
#include "app/Network/messages/RunEvents.h"

#include "practice/Events.h"
#include "practice/Results.h"
#include "practice/run/rooms/Encounters.h"
#include "practice/run/rooms/Puzzles.h"
#include "practice/run/wire/Requests.h"

// The requests of puzzle rooms, and of whom the hero meets on the way.
namespace practice::run {

namespace {

void onStartLamps(Play& play, const StartLampRiddle&) {
  // Whether the riddle can start is decided in startLamps(); a false from it becomes the refusal.
  play.reply(
      StartLampRiddleResult{startLamps(play) ? StartLampsOutcome::Started : StartLampsOutcome::Refused});
}

void onPressLamp(Play& play, const PressLamp& request) {
  play.reply(PressLampResult{pressLamp(play, request.gridNO), request.gridNO});
}

void onSpin(Play& play, const SpinWheel&) {
  const auto spin = spinWheel(play);
  // An empty result means that the wheel didn't turn. Otherwise the reply carries the first stop
  // together with the extra spins and their stop.
  play.reply(spin ? SpinWheelResult{SpinOutcome::Spins, spin->stop, spin->extraSpins, spin->extraStop}
                  : SpinWheelResult{SpinOutcome::Refused});
}

void onProbe(Play& play, const ProbeWall& request) {
  // The reply uses 0 for success, so the true of probeWall() is turned into 0 and its false into
  // kRefused.
  play.reply(ProbeWallResult{probeWall(play, request.gridNO) ? 0 : kRefused, request.gridNO});
}

void onPickOffer(Play& play, const PickOffer& request) {
  play.reply(PickOfferResult{pickOffer(play, request.index)});
}

void onTurnPairCard(Play& play, const TurnPairCard& request) {
  const Turned turned = turnPairCard(play, request.index);
  // The outcome of the turn goes out first. Only a pair is followed by a second message, which
  // says what became of the card won.
  play.reply(TurnPairCardResult{turned.outcome});
  if (turned.outcome == PairOutcome::Pair)
    play.reply(TakeCardResult{turned.taken, request.index, turned.skill});
}

void onAnswer(Play& play, const AnswerQuestion& request) {
  // The reply tells the client when there was no room for the gift; onWarehouseTidied then tries
  // to hand it over.
  const Answered answered = answerQuestion(play, request.answerIndex);
  play.reply(AnswerQuestionResult{answered.noRoom, answered.values});
}

/// No request fetches the gift of an answer, so it comes as soon as there is room.
void onWarehouseTidied(Player& player, const WarehouseTidied&) {
  // This is an event and not a request, so it can come at any time, also without a run. It has to
  // check for itself what answerInRoom checks for the others.
  if (!heroCanAct(*player.account)) return;
  Play play(player);
  handOverGift(play);
}

void onEncounter(Play& play, const ChooseEncounter& request) {
  // Any choice other than Fight counts as not fighting. An empty result is reported as lacking
  // funds.
  const auto met = meetGuest(play, request.gridNO, request.choice == GuestChoice::Fight, request.onlyID);
  play.reply(
      met ? EncounterResult{EncounterOutcome::Done, request.gridNO, met->gain, met->amount, met->option}
          : EncounterResult{EncounterOutcome::LacksFunds, request.gridNO});
}

void onFeed(Play& play, const FeedCreature& request) {
  const auto meal = visitCellar(play, request.gridNO);
  play.reply(meal ? FeedCreatureResult{0, request.gridNO, meal->gain, meal->value}
                  : FeedCreatureResult{kRefused, request.gridNO});
}

void onOffering(Play& play, const MakeOffering& request) {
  play.reply(MakeOfferingResult{makeOffering(play, request.buffId), request.buffId});
}

void onBuy(Play& play, const BuyMazeGoods& request) {
  // The purchase must come before the goods are read: the index counts from 1, so item 1 is
  // goods[0], and only a Bought result shows that the index was valid. For every other outcome the
  // count left is sent as 0, whatever the stall still holds.
  const StallOutcome purchase = buyGoods(play, request.curItemIndex);
  const int left =
      purchase == StallOutcome::Bought ? play.room().goods[request.curItemIndex - 1].equipInfo->itemNum : 0;
  play.reply(BuyMazeGoodsResult{purchase, request.gridNO, request.curItemIndex, left});
}

// The reply beside each handler is the one sent when the hero can't act in a room, so each has the
// message type that its request expects.
const Registration subject({
    .name = "run events",
    .answers = {answerInRoom(onStartLamps, StartLampRiddleResult{StartLampsOutcome::Refused}),
                answerInRoom(onPressLamp, PressLampResult{PressOutcome::NoRiddle}),
                answerInRoom(onSpin, SpinWheelResult{SpinOutcome::Refused}),
                answerInRoom(onProbe, ProbeWallResult{kRefused}),
                answerInRoom(onPickOffer, PickOfferResult{PickOutcome::Refused}),
                answerInRoom(onTurnPairCard, TurnPairCardResult{PairOutcome::Refused}),
                answerInRoom(onAnswer, AnswerQuestionResult{}),
                answerInRoom(onEncounter, EncounterResult{EncounterOutcome::LacksFunds}),
                answerInRoom(onFeed, FeedCreatureResult{kRefused}),
                answerInRoom(onOffering, MakeOfferingResult{OfferingOutcome::Refused}),
                answerInRoom(onBuy, BuyMazeGoodsResult{StallOutcome::SoldOut})},
    .hears = {hear(onWarehouseTidied)},
});

}  // namespace

}  // namespace practice::run
