/*
 * Emits the codecs of the messages about digging, drops, traps, lamps, the wheel and walls. A
 * program may hold only one explicit instantiation definition for each type, so a message listed
 * here must not be listed in another source file as well.
 */
#include "app/Network/messages/Board.h"
#include "platform/net/CodecImpl.h"

// `client.sendMsg(DigCell{grid})` calls the write function of this codec, with DigCell::id as the
// message id.
template struct platform::Codec<app::DigCell>;
template struct platform::Codec<app::DigResult>;
template struct platform::Codec<app::DigDrop>;
template struct platform::Codec<app::RoomCleared>;
template struct platform::Codec<app::ElementsChanged>;
template struct platform::Codec<app::LootDrop>;
template struct platform::Codec<app::GiveUpDrop>;
template struct platform::Codec<app::TakeDropAfterClearing>;
template struct platform::Codec<app::DismissalOrTombstone>;
template struct platform::Codec<app::TriggerTrap>;
template struct platform::Codec<app::TriggerTrapResult>;
template struct platform::Codec<app::StartLampRiddle>;
template struct platform::Codec<app::StartLampRiddleResult>;
template struct platform::Codec<app::LampSequence>;
template struct platform::Codec<app::PressLamp>;
template struct platform::Codec<app::PressLampResult>;
template struct platform::Codec<app::SpinWheel>;
template struct platform::Codec<app::SpinWheelResult>;
template struct platform::Codec<app::WheelAward>;
template struct platform::Codec<app::OrderedKillProgress>;
template struct platform::Codec<app::CampFinished>;
template struct platform::Codec<app::SlabTurned>;
template struct platform::Codec<app::ProbeWall>;
template struct platform::Codec<app::ProbeWallResult>;
template struct platform::Codec<app::BoxOpened>;
