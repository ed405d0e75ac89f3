#include "app/Network/messages/RunEvents.h"

#include "practice/Events.h"
#include "practice/Results.h"
#include "practice/run/rooms/Encounters.h"
#include "practice/run/rooms/Puzzles.h"
#include "practice/run/wire/Requests.h"

// The requests of puzzle rooms, and of whom the hero meets on the way.
namespace practice::run {

namespace {

constexpr int kWheelStands = 2;
constexpr int kFight = 2;

void onStartLamps(Play& play, const StartLampRiddle&) {
  play.reply(StartLampRiddleResult{startLamps(play) ? 0 : kRefused});
}

void onPressLamp(Play& play, const PressLamp& request) {
  play.reply(PressLampResult{int(pressLamp(play, request.gridNO)), request.gridNO});
}

void onSpin(Play& play, const SpinWheel&) {
  const auto spin = spinWheel(play);
  play.reply(spin ? SpinWheelResult{0, spin->stop, spin->extraSpins, spin->extraStop}
                  : SpinWheelResult{kWheelStands});
}

void onProbe(Play& play, const ProbeWall& request) {
  play.reply(ProbeWallResult{probeWall(play, request.gridNO) ? 0 : kRefused, request.gridNO});
}

void onPickOffer(Play& play, const PickOffer& request) {
  play.reply(PickOfferResult{int(pickOffer(play, request.index))});
}

void onTurnPairCard(Play& play, const TurnPairCard& request) {
  const Turned turned = turnPairCard(play, request.index);
  play.reply(TurnPairCardResult{turned.code});
  if (turned.code == Turned::Pair) play.reply(TakeCardResult{turned.merges, request.index, turned.skill});
}

void onAnswer(Play& play, const AnswerQuestion& request) {
  const Answered answered = answerQuestion(play, request.answerIndex);
  play.reply(AnswerQuestionResult{answered.noRoom, answered.values});
}

/// No request fetches the gift of an answer, so it comes as soon as there is room.
void onWarehouseTidied(Player& player, const WarehouseTidied&) {
  if (!heroCanAct(*player.account)) return;
  Play play(player);
  handOverGift(play);
}

void onEncounter(Play& play, const ChooseEncounter& request) {
  const auto met = meetGuest(play, request.gridNO, request.choice == kFight, request.onlyID);
  play.reply(met ? EncounterResult{0, request.gridNO, met->outcome, met->amount, met->option}
                 : EncounterResult{kRefused, request.gridNO});
}

void onFeed(Play& play, const FeedCreature& request) {
  const auto meal = visitCellar(play, request.gridNO);
  play.reply(meal ? FeedCreatureResult{0, request.gridNO, meal->outcome, meal->value}
                  : FeedCreatureResult{kRefused, request.gridNO});
}

void onOffering(Play& play, const MakeOffering& request) {
  play.reply(MakeOfferingResult{int(makeOffering(play, request.buffId)), request.buffId});
}

void onBuy(Play& play, const BuyMazeGoods& request) {
  const Purchase purchase = buyGoods(play, request.curItemIndex);
  const int left =
      purchase == Purchase::Bought ? play.room().goods[request.curItemIndex - 1].equipInfo->itemNum : 0;
  play.reply(BuyMazeGoodsResult{int(purchase), request.gridNO, request.curItemIndex, left});
}

const Registration subject({
    .name = "run events",
    .answers = {answerInRoom(onStartLamps, StartLampRiddleResult{kRefused}),
                answerInRoom(onPressLamp, PressLampResult{int(Press::NoRiddle)}),
                answerInRoom(onSpin, SpinWheelResult{kWheelStands}),
                answerInRoom(onProbe, ProbeWallResult{kRefused}),
                answerInRoom(onPickOffer, PickOfferResult{kRefused}),
                answerInRoom(onTurnPairCard, TurnPairCardResult{Turned::Refused}),
                answerInRoom(onAnswer, AnswerQuestionResult{}),
                answerInRoom(onEncounter, EncounterResult{kRefused}),
                answerInRoom(onFeed, FeedCreatureResult{kRefused}),
                answerInRoom(onOffering, MakeOfferingResult{kRefused}),
                answerInRoom(onBuy, BuyMazeGoodsResult{int(Purchase::SoldOut)})},
    .hears = {hear(onWarehouseTidied)},
});

}  // namespace

}  // namespace practice::run
