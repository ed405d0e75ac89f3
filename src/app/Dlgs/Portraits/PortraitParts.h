#pragma once
#include <string_view>

#include "app/Dlgs/Portraits/HeroFigure.h"
#include "platform/widgets/Widget.h"

// What the cards and sheets of heroes share. A quality is 1 to 5; any other value looks like 1.

namespace app {

/// Writes a name into "mingzitxt" and shows the plate of the quality (style "namePlate").
void showNamePlate(Widget& view, std::string_view name, int quality);
/// Shows the frame of the quality among five that are numbered after `prefix`: "kuang" (style "cardFrames")
/// or "kuang1_" (style "portraitFrames").
void showQualityFrame(Widget& view, std::string_view prefix, int quality);

/// Adds the upper body of a figure to a holder, cut out by the portrait mask.
HeroFigure& addBust(Node& holder, const HeroLooks& looks);

/// A hall hero at full length in his frame, over his name (style "heroStand").
void showHeroStand(Widget& view, const HallHero& hero, const HeroLooks& looks);

/// Shows "fangshou" exactly if a hall hero stands in the defence line-up.
void showDefenceMark(Widget& view, const HallHero& hero);
/// Shows "zhanwei" with the name of the first slot that he guards, if there is one.
void showGuardMark(Widget& view, const HallHero& hero);

}  // namespace app
