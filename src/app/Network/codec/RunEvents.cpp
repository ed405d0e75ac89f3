/*
 * Builds the codecs for the encounters of a run: questions, the black market, creatures,
 * offerings, fallen heroes and drifting parcels. Sending and receiving types are listed alike,
 * because the instantiation makes no difference between directions.
 */
#include "app/Network/messages/RunEvents.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::QuestionList>;
template struct platform::Codec<app::AnswerQuestion>;
template struct platform::Codec<app::AnswerQuestionResult>;
template struct platform::Codec<app::AnswerDrop>;
template struct platform::Codec<app::BlackMarketList>;
template struct platform::Codec<app::BuyMazeGoods>;
template struct platform::Codec<app::BuyMazeGoodsResult>;
template struct platform::Codec<app::ChooseEncounter>;
// In some rooms this also comes after a DigCell, besides DigResult, so its arrival does not prove
// that a ChooseEncounter was sent.
template struct platform::Codec<app::EncounterResult>;
template struct platform::Codec<app::FeedCreature>;
template struct platform::Codec<app::FeedCreatureResult>;
template struct platform::Codec<app::MakeOffering>;
template struct platform::Codec<app::MakeOfferingResult>;
template struct platform::Codec<app::AskFallenHeroes>;
template struct platform::Codec<app::FallenHeroes>;
template struct platform::Codec<app::LeaveCard>;
template struct platform::Codec<app::LeaveCardResult>;
template struct platform::Codec<app::DriftingParcel>;
template struct platform::Codec<app::TakeParcelCard>;
template struct platform::Codec<app::TakeParcelCardResult>;
template struct platform::Codec<app::UsedHeroRewards>;
template struct platform::Codec<app::UsedCardRewards>;
