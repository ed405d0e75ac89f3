#pragma once
#include "app/Common/Config/Config.h"
#include "app/Network/messages/Fight.h"
#include "app/Network/messages/RunEvents.h"
#include "practice/run/Blow.h"
#include "practice/run/Run.h"

// The model of a run in the shapes that messages carry.
namespace practice::run {

SpellInfo blowRecord(const Blow& blow);
SpellInfo answerRecord(const Clash& clash);
std::shared_ptr<MonsterInfo> monsterRecord(const Monster& monster);
OrderedMap<int, std::shared_ptr<SkillCardInfo>> deckRecord(const HeroInfo& hero);
std::vector<SkillPoolEntry> pileRecord(const std::vector<int>& pile);
std::vector<RoomMapInfo> routeRecord(const Run& run);
int layerIndex(const Run& run);

EnterMapReply startRecord(Account& account);
EnterRoomResult roomRecord(Run& run, const Config& sheets);
/// The two first replies, with the run as it stands.
CurrentMap mapRecord(Account& account, const Config& sheets);
CurrentRunBars barsRecord(Account& account);

/// Makes the run that an account's files describe in `map` and `run` the account's model.
void adoptRun(Account& account, const Config& sheets);

}  // namespace practice::run
