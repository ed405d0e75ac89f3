/*
 * Builds the codecs for the training, temple, tower and arena records and for claiming chests, the
 * one request here with a result type.
 */
#include "app/Network/messages/SideModes.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::TrainRecordChanged>;
template struct platform::Codec<app::TempleRecordChanged>;
template struct platform::Codec<app::TowerRecordChanged>;
template struct platform::Codec<app::ArenaTriesChanged>;
template struct platform::Codec<app::ClaimChest>;
template struct platform::Codec<app::ClaimChestResult>;
