#include "tools/monkey/Ledger.h"

#include <algorithm>

#include "app/Network/messages/Board.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/RunEvents.h"
#include "app/Network/messages/Workshop.h"
#include "platform/base/Concat.h"
#include "tools/monkey/Shape.h"

namespace monkey {

using namespace app;

namespace {

/// Requests that act on what the reply to another one is about to change. Most are held back only by the
/// shield, which gives up on a very late reply, so only the slow mode can demand those.
constexpr struct Order {
  int first;
  int then;
  bool outlastsShield = false;
} kOrders[] = {
    {RefreshShop::id, BuyShopGoods::id, true}, {AskHallOffer::id, ChooseHeir::id, true},
    {SummonSpouse::id, SummonSpouse::id},      {SummonSpouse::id, RefreshSpouses::id},
    {RefreshSpouses::id, SummonSpouse::id},    {ChooseFormation::id, StartArenaFight::id},
    {SetGuardian::id, SetGuardian::id},        {SaveFamilyName::id, SaveFamilyName::id},
    {UseQuickIdle::id, UseQuickIdle::id},      {EnhanceEquip::id, EnhanceEquip::id},
    {RerollEquip::id, RerollEquip::id},        {AwakenEquip::id, AwakenEquip::id},
};

/// Free requests whose reply leaves the client something to do.
constexpr int kFollowedUp[] = {EnterMap::id, ClaimChest::id, DismissHallHero::id};

/// Payments to an object on a cell. In the next room the same bytes mean another object.
constexpr int kOfOneRoom[] = {DigCell::id, StartLampRiddle::id, SpinWheel::id, ChooseEncounter::id,
                              FeedCreature::id};

/// Actions of the hero. The input waits ten seconds for the reply, then he may act again.
constexpr int kOfTheHero[] = {HeroAction::id, TriggerTrap::id, ProbeWall::id};

}  // namespace

void Ledger::answered(const practice::Receipt& receipt, int inputs) {
  std::erase_if(requests_, [=](const Request& old) { return !old.isOpen && old.inputs != inputs; });
  const WireMessage& request = receipt.request;
  if (receipt.isPaid) checkRepeat(request);
  checkOrder(request.id);
  if (request.id == SettleHallDismissal::id) owesSettlement_ = false;
  const bool isOpen = receipt.replyId != 0 && !justDelivered_.contains(receipt.replyId);
  requests_.push_back({request.id, std::string(request.payload), receipt.replyId, inputs, isOpen});
}

void Ledger::checkRepeat(const WireMessage& request) {
  const auto old = std::ranges::find_if(
      requests_, [&](const Request& it) { return it.id == request.id && it.payload == request.payload; });
  if (old == requests_.end()) return;
  if (old->isOpen && mode_ != Mode::Slow && std::ranges::count(kOfTheHero, request.id) > 0) return;
  finding_ = concat(nameOf(request.id), " was sent again and paid ",
                    old->isOpen ? "before its reply" : "without an input");
}

void Ledger::checkOrder(int requestId) {
  for (const Order& order : kOrders)
    if (order.then == requestId && isOpen(order.first) && (order.outlastsShield || mode_ == Mode::Slow))
      finding_ = concat(nameOf(requestId), " was sent before the reply to ", nameOf(order.first));
}

void Ledger::delivered(const WireMessage& message) {
  justDelivered_.insert(message.id);
  if (message.id == DismissalOrTombstone::id && isOpen(DismissHallHero::id))
    owesSettlement_ |= Codec<DismissalOrTombstone>::read(message.payload).result == DismissalOutcome::Done;
  if (message.id == AnswerHallOfferResult::id && isOpen(AnswerHallOffer::id)) {
    const auto reply = Codec<AnswerHallOfferResult>::read(message.payload);
    owesSettlement_ |= reply.result == HallOfferOutcome::Done && reply.flag == HallRoad::Leaves;
  }
  if (message.id == EnterRoomResult::id)
    std::erase_if(requests_, [](const Request& it) { return std::ranges::count(kOfOneRoom, it.id) > 0; });
  for (Request& request : requests_)
    if (request.replyId == message.id) request.isOpen = false;
}

void Ledger::reconnected() {
  requests_.clear();
  owesSettlement_ = false;
}

bool Ledger::isOpen(int requestId) const {
  return std::ranges::any_of(requests_, [=](const Request& it) { return it.id == requestId && it.isOpen; });
}

bool isAtStake(const practice::Receipt& receipt) {
  const int id = receipt.request.id;
  return receipt.isPaid || std::ranges::count(kOrders, id, &Order::first) > 0 ||
         std::ranges::count(kFollowedUp, id) > 0;
}

}  // namespace monkey
