/*
 * Enhancing, merging, rerolling and awakening equipment bring two codecs each, request and result;
 * a further action would need both lines, too.
 */
#include "app/Network/messages/Workshop.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::EnhanceEquip>;
template struct platform::Codec<app::EnhanceEquipResult>;
template struct platform::Codec<app::MergeEquip>;
template struct platform::Codec<app::MergeEquipResult>;
template struct platform::Codec<app::RerollEquip>;
template struct platform::Codec<app::RerollEquipResult>;
template struct platform::Codec<app::AwakenEquip>;
template struct platform::Codec<app::AwakenEquipResult>;
