/*
 * Builds the codecs of the idle messages and of gate sweeping in one object file; CodecImpl.h must
 * stay above these lines, since an explicit instantiation covers only members already defined.
 */
#include "app/Network/messages/Idle.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::IdleRecord>;
template struct platform::Codec<app::AskIdleTime>;
template struct platform::Codec<app::IdleTime>;
template struct platform::Codec<app::ClaimIdleRewards>;
template struct platform::Codec<app::ClaimIdleRewardsResult>;
template struct platform::Codec<app::UseQuickIdle>;
template struct platform::Codec<app::UseQuickIdleResult>;
template struct platform::Codec<app::SweepGate>;
template struct platform::Codec<app::SweepGateResult>;
