/*
 * Emits the codecs of the guardian and star stone messages. When a message gains or loses a field,
 * this file must be compiled again along with the code that uses it.
 */
#include "app/Network/messages/Guardians.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::GuardiansAndHallAttrs>;
template struct platform::Codec<app::LevelUpGuardianSlot>;
template struct platform::Codec<app::LevelUpGuardianSlotResult>;
template struct platform::Codec<app::SetGuardian>;
template struct platform::Codec<app::SetGuardianResult>;
template struct platform::Codec<app::GuardAllSlots>;
template struct platform::Codec<app::GuardAllSlotsResult>;
template struct platform::Codec<app::DrawStarStone>;
template struct platform::Codec<app::DrawStarStoneResult>;
