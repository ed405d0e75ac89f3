/*
 * Emits the codecs of the fight messages. Their members are compiled here although nothing in this
 * file calls them.
 */
#include "app/Network/messages/Fight.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::HeroAction>;
template struct platform::Codec<app::HeroAttackResult>;
template struct platform::Codec<app::HeroSpellResult>;
template struct platform::Codec<app::HeroAreaSkillResult>;
template struct platform::Codec<app::FollowUpAttack>;
template struct platform::Codec<app::MonsterAttack>;
template struct platform::Codec<app::EnergyChanged>;
template struct platform::Codec<app::SkillExpGained>;
