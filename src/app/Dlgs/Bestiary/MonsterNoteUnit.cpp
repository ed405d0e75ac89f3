/*
 * Draws a monster's cell according to the player's notes. Whether it was seen is read once, at
 * construction, so a cell must be rebuilt to show a change.
 */
#include "app/Dlgs/Bestiary/MonsterNoteUnit.h"

#include "app/Common/Config/HeroTables.h"
#include "app/Data/PlayerData.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

MonsterNoteUnit::MonsterNoteUnit(const MonsterRow& monster)
    : seen_(playerdata.monsterNotes.get(monster.ID2) == 1), view_(addLayout("ui/tujian2.json")) {
  enum Rank { Common = 1, Elite };
  // The first picture is the monster, the second its silhouette.
  showPicture(view_.panel("touxiang"), monster.imageIDs.nth(seen_ ? 1 : 2));
  view_.text("mingzi").set(seen_ ? std::string_view(monster.name) : "????");
  const int rank = monster.isboss;
  // Ranks 1 and 2 have their own frames, and any other value gets the third.
  view_.show(rank == Common ? "diban1" : rank == Elite ? "diban2" : "diban3");
}

Node& MonsterNoteUnit::selectionFrame() {
  return view_.widget("xuankuang");
}

}  // namespace app
