/*
 * Emits the codecs of the messages about founding, naming and viewing families, their road and
 * their ranks. The order of the lines has no effect, as each instantiates its type on its own.
 */
#include "app/Network/messages/Family.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::FoundFamily>;
template struct platform::Codec<app::FoundFamilyResult>;
template struct platform::Codec<app::SaveFamilyName>;
template struct platform::Codec<app::SaveFamilyNameResult>;
template struct platform::Codec<app::FamilyRoad>;
template struct platform::Codec<app::ClaimFamilyRoad>;
template struct platform::Codec<app::ClaimFamilyRoadResult>;
template struct platform::Codec<app::AskOwnFamily>;
template struct platform::Codec<app::OwnFamily>;
template struct platform::Codec<app::AskOtherFamily>;
template struct platform::Codec<app::OtherFamily>;
template struct platform::Codec<app::AskFamilyRanks>;
template struct platform::Codec<app::FamilyRanks>;
