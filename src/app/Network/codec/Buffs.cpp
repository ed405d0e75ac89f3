/*
 * Emits the codecs of the messages about added and removed buffs.
 */
#include "app/Network/messages/Buffs.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::BuffsAdded>;
template struct platform::Codec<app::BuffsRemoved>;
