/*
 * Generates the codecs for a run: entering and leaving maps, mazes and rooms, the pack and its
 * shortcuts, progress and statistics. Explicit instantiation compiles the defined members of the
 * codec even if nobody calls them, so an error for one of these types shows when this file is
 * built, not first at a caller.
 */
#include "app/Network/messages/Run.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::CurrentMap>;
template struct platform::Codec<app::CurrentRunBars>;
template struct platform::Codec<app::EndlessMode>;
template struct platform::Codec<app::LayerEntered>;
template struct platform::Codec<app::EnterMap>;
// Ends in Reply, while the maze and room requests below pair with names ending in Result.
template struct platform::Codec<app::EnterMapReply>;
template struct platform::Codec<app::LeaveMaze>;
template struct platform::Codec<app::LeaveMazeResult>;
template struct platform::Codec<app::EnterRoom>;
template struct platform::Codec<app::EnterRoomResult>;
template struct platform::Codec<app::LeaveRoom>;
template struct platform::Codec<app::LeaveRoomResult>;
template struct platform::Codec<app::RunPackRecord>;
template struct platform::Codec<app::RunPackGridsChanged>;
template struct platform::Codec<app::UseRunItem>;
template struct platform::Codec<app::UseRunItemResult>;
template struct platform::Codec<app::SetItemShortcut>;
template struct platform::Codec<app::ItemShortcutsChanged>;
template struct platform::Codec<app::MazeProgress>;
template struct platform::Codec<app::RunStatistics>;
template struct platform::Codec<app::RunCounter>;
template struct platform::Codec<app::RoomCounters>;
template struct platform::Codec<app::RoomStatisticsKept>;
template struct platform::Codec<app::SingleValueChanged>;
template struct platform::Codec<app::TombstonePlace>;
