/*
 * Emits the codecs of the messages about the hall, its heroes, offers and dismissals.
 */
#include "app/Network/messages/Hall.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::HallRecord>;
template struct platform::Codec<app::HallHeroChanged>;
// Succession asks this between the spouse choice and the heir choice.
template struct platform::Codec<app::AskHallOffer>;
// The reply to AskHallOffer. Succession goes straight on to the heir choice if its newVahalla is
// missing or has the heroID -1.
template struct platform::Codec<app::HallOffer>;
template struct platform::Codec<app::AnswerHallOffer>;
template struct platform::Codec<app::AnswerHallOfferResult>;
template struct platform::Codec<app::EquipHallHeroAll>;
template struct platform::Codec<app::EquipHallHeroAllResult>;
template struct platform::Codec<app::EquipHallHeroSlot>;
template struct platform::Codec<app::EquipHallHeroSlotResult>;
template struct platform::Codec<app::DismissHallHero>;
template struct platform::Codec<app::SettleHallDismissal>;
template struct platform::Codec<app::SettleHallDismissalResult>;
