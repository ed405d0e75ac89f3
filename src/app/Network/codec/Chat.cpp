/*
 * Emits the codecs of the chat messages, refusals and announcements.
 */
#include "app/Network/messages/Chat.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::SendChat>;
template struct platform::Codec<app::ChatMessage>;
template struct platform::Codec<app::ChatRefused>;
template struct platform::Codec<app::Announcement>;
