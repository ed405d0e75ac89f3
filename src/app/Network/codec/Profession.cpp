/*
 * Builds the codecs for the profession list, its changes, the equipment of professions and raising
 * their stars.
 */
#include "app/Network/messages/Profession.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::ProfessionList>;
template struct platform::Codec<app::ProfessionChanged>;
template struct platform::Codec<app::ProfessionEquips>;
template struct platform::Codec<app::StarUpProfession>;
template struct platform::Codec<app::StarUpProfessionResult>;
