#pragma once
#include <string>
#include <string_view>

#include "app/app.h"
#include "platform/widgets/Widget.h"

// What all faces of a card are filled with: the cells, the skill bar, the full face and the tip of a chosen
// card.

namespace app {

struct SkillRow;

inline constexpr int kCardRarities = 5;

/// Fills the small face, "ui/jinengtubiaoUI.json": frame, picture, icons, level, rarity, cost and name.
void showSmallCard(Widget& view, const SkillRow& skill, int level);

/// The picture of a small card. That of a passive one is cut round.
void showCardPicture(Node& holder, const SkillRow& skill);
/// The icons of a card's damage type and kind; a holder stays empty where it has none.
void showCardIcons(Node& damageHolder, Node& kindHolder, const SkillRow& skill);
/// The stars, "xing1" to "xing3".
void showCardLevel(Widget& view, int level);
/// Rarity and stars of a talent card, which shows at least one star.
void showTalentRank(Widget& view, const SkillRow& skill, int level);
/// "teshuxiaohao", with "posui" for a card that breaks or "wuxian" for one without limit.
void showSpecialUse(Widget& view, const SkillRow& skill);
/// The one of the rows "z2", "z6" and "z7" that says what the card's figure is: damage, shield or added
/// damage.
void showValueRow(Widget& view, const SkillRow& skill, std::string_view value);

/// The energy that a card costs by its row: a number, or "X" for all there is.
std::string energyText(const SkillRow& skill, int level);

}  // namespace app
