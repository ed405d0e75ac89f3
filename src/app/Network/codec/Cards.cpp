/*
 * Emits the codecs of the messages about the skill bar, cards, skills and offers. The lines stand
 * outside both namespaces, so each name is written in full: Codec belongs to platform, the
 * messages to app.
 */
#include "app/Network/messages/Cards.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::SkillBarChanged>;
template struct platform::Codec<app::EquipCard>;
template struct platform::Codec<app::EquipCardResult>;
template struct platform::Codec<app::CardOffers>;
template struct platform::Codec<app::TakeCard>;
template struct platform::Codec<app::TakeCardResult>;
template struct platform::Codec<app::LearnSkill>;
template struct platform::Codec<app::LearnSkillResult>;
template struct platform::Codec<app::RefreshOffer>;
template struct platform::Codec<app::RefreshOfferResult>;
template struct platform::Codec<app::PickOffer>;
template struct platform::Codec<app::PickOfferResult>;
template struct platform::Codec<app::TurnPairCard>;
template struct platform::Codec<app::TurnPairCardResult>;
template struct platform::Codec<app::StartRunFromDeck>;
template struct platform::Codec<app::StartRunFromDeckResult>;
