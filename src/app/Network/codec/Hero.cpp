/*
 * Emits the codecs of the messages about heroes: their records, attributes, health, equipment,
 * cards, buffs and revival. An explicit instantiation covers all ordinary members of Codec, not
 * just those in use, so a new message type must fit each of them even if the client only sends it
 * or only receives it.
 */
#include "app/Network/messages/Hero.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::HeroList>;
template struct platform::Codec<app::AppearanceChanged>;
template struct platform::Codec<app::HeroDied>;
template struct platform::Codec<app::HeroExpChanged>;
template struct platform::Codec<app::HeroEquipsChanged>;
template struct platform::Codec<app::InheritedAttrsChanged>;
template struct platform::Codec<app::HeroHpAndArmorSet>;
template struct platform::Codec<app::HeroRecordChanged>;
template struct platform::Codec<app::HeroCardsChanged>;
template struct platform::Codec<app::HeroBasicAttrsChanged>;
template struct platform::Codec<app::LevelUpGains>;
template struct platform::Codec<app::HeroCardEntriesChanged>;
template struct platform::Codec<app::GrowthPointsChanged>;
template struct platform::Codec<app::HeroHpHeld>;
template struct platform::Codec<app::HeroShieldHeld>;
template struct platform::Codec<app::HeroHpSet>;
template struct platform::Codec<app::HeroBuffList>;
template struct platform::Codec<app::HeroEffectList>;
template struct platform::Codec<app::ReviveHero>;
template struct platform::Codec<app::ReviveHeroResult>;
