/*
 * Emits the codecs of the bloodline messages. The include comes first because a message type must
 * be complete before its codec is instantiated.
 */
#include "app/Network/messages/Bloodline.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::BloodlineList>;
template struct platform::Codec<app::BloodlineChanged>;
template struct platform::Codec<app::DrawBloodline>;
template struct platform::Codec<app::DrawBloodlineResult>;
template struct platform::Codec<app::LevelUpBloodline>;
template struct platform::Codec<app::LevelUpBloodlineResult>;
