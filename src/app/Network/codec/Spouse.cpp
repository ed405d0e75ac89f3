/*
 * Emits the codecs for spouses, from confessing and summoning to adoption and the choice of an
 * heir.
 */
#include "app/Network/messages/Spouse.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::SpouseRecord>;
template struct platform::Codec<app::ConfessToSpouse>;
template struct platform::Codec<app::ConfessToSpouseResult>;
template struct platform::Codec<app::RefreshSpouses>;
template struct platform::Codec<app::RefreshSpousesResult>;
template struct platform::Codec<app::SummonSpouse>;
template struct platform::Codec<app::SummonSpouseResult>;
template struct platform::Codec<app::SpouseAffection>;
// This and the two types after it have no result of their own name here, unlike the three requests
// above.
template struct platform::Codec<app::AdoptAlone>;
template struct platform::Codec<app::ChooseHeir>;
template struct platform::Codec<app::HarvestBuilding>;
