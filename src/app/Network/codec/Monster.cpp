/*
 * Emits the codecs of what the client and server say about monsters: their states, moves, armor,
 * intents and bursts. A specialization may be explicitly instantiated only once in the whole
 * program, so none of these lines may be repeated in another source file.
 */
#include "app/Network/messages/Monster.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::MonsterStateSet>;
template struct platform::Codec<app::MonstersAdded>;
template struct platform::Codec<app::MonsterMarks>;
template struct platform::Codec<app::MonsterMoved>;
template struct platform::Codec<app::MonsterPhaseStart>;
template struct platform::Codec<app::ActingMonsters>;
template struct platform::Codec<app::MonsterNextIntent>;
template struct platform::Codec<app::MonsterArmor>;
template struct platform::Codec<app::MonsterHpChanged>;
template struct platform::Codec<app::MonsterPendingState>;
template struct platform::Codec<app::MonstersAlarmed>;
template struct platform::Codec<app::MonsterSelfDestruct>;
template struct platform::Codec<app::MonsterPoisonBurst>;
// Kept with the monster messages although its name speaks of the hero.
template struct platform::Codec<app::HeroPoisonBurst>;
template struct platform::Codec<app::PoisonWallsLaid>;
template struct platform::Codec<app::MonsterNotes>;
template struct platform::Codec<app::MarkMonsterSeen>;
