/*
 * Compiles the codecs of the login, game connection and game entry messages, one explicit
 * instantiation for each message type.
 */
#include "app/Network/messages/Login.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::Login>;
template struct platform::Codec<app::LoginReply>;
template struct platform::Codec<app::ConnectGame>;
template struct platform::Codec<app::ConnectGameResult>;
template struct platform::Codec<app::EnterGame>;
template struct platform::Codec<app::FinishLoading>;
