/*
 * Compiles the codecs of the arena, lineup, formation and hall rank messages. Each line is an
 * explicit instantiation, which makes the compiler emit the members of that Codec here, from the
 * templates that CodecImpl.h brings in. Code that uses a codec, such as Client::sendMsg, can then
 * do with Codec.h.
 */
#include "app/Network/messages/Arena.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::AskOpponents>;
template struct platform::Codec<app::OpponentList>;
template struct platform::Codec<app::AskOpponentLineup>;
template struct platform::Codec<app::OpponentLineup>;
template struct platform::Codec<app::StartArenaFight>;
template struct platform::Codec<app::StartArenaFightResult>;
template struct platform::Codec<app::EditLineup>;
template struct platform::Codec<app::EditLineupResult>;
template struct platform::Codec<app::LineupsChanged>;
template struct platform::Codec<app::ClaimRankReward>;
template struct platform::Codec<app::ClaimRankRewardResult>;
template struct platform::Codec<app::FormationList>;
template struct platform::Codec<app::FormationChanged>;
template struct platform::Codec<app::LevelUpFormation>;
template struct platform::Codec<app::LevelUpFormationResult>;
template struct platform::Codec<app::ChooseFormation>;
template struct platform::Codec<app::ChooseFormationResult>;
template struct platform::Codec<app::AskHallRanks>;
template struct platform::Codec<app::HallRanks>;
