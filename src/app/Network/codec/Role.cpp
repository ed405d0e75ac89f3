/*
 * Emits the codecs for the role's record, level, currencies, stamina and privileges, and for small
 * reports such as tutorial steps. The lines may stand in any order, since none depends on the one
 * before.
 */
#include "app/Network/messages/Role.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::RoleRecord>;
template struct platform::Codec<app::RoleLevelChanged>;
template struct platform::Codec<app::GoldAndCrystalsChanged>;
template struct platform::Codec<app::GemsChanged>;
template struct platform::Codec<app::CampfireCounters>;
template struct platform::Codec<app::GenerationChanged>;
template struct platform::Codec<app::NextStaminaRefill>;
template struct platform::Codec<app::PrivilegesChanged>;
template struct platform::Codec<app::BuyStamina>;
template struct platform::Codec<app::BuyStaminaResult>;
template struct platform::Codec<app::BuyGold>;
template struct platform::Codec<app::BuyGoldResult>;
// From here to the end no type has a result counterpart, unlike BuyStamina and BuyGold above.
template struct platform::Codec<app::SetHelpHint>;
template struct platform::Codec<app::FinishTutorialStep>;
template struct platform::Codec<app::ReportGuideOpened>;
template struct platform::Codec<app::AnalyticsReport>;
