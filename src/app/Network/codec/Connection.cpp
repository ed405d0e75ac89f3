/*
 * Emits the codecs of three messages that the client raises itself through `command.response`.
 */
#include "app/Network/messages/Connection.h"

#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::ConnectionLost>;
template struct platform::Codec<app::ServerUnreachable>;
template struct platform::Codec<app::LoginSent>;
