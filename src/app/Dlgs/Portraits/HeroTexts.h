#pragma once
#include <string_view>
#include <vector>

#include "app/Data/Quantities.h"
#include "app/app.h"
#include "platform/widgets/Widget.h"

// The panels that describe a hero or a family. Each fills widgets of fixed names, which a layout gets from
// the style named here.

namespace app {

class ArmData;
class HeroData;

/// Where the six quantities that grow are shown.
struct QuantityWidgets {
  Quantity quantity;
  std::string_view attribute;
  std::string_view growth;
  std::string_view strongest;  ///< the flag beside the growth text
};
inline constexpr QuantityWidgets kQuantityWidgets[] = {
    {Quantity::HitPoints, "hpTxt", "ziTxt_1", "you3"},
    {Quantity::Attack, "zhiTxt_4", "ziTxt_4", "you1"},
    {Quantity::Magic, "yuansuTxt", "ziTxt_5", "you2"},
    {Quantity::Counter, "fanjiTxt", "ziTxt_6", "you5"},
    {Quantity::Shield, "hdmaxTxt", "ziTxt_2", "you4"},
    {Quantity::ShieldRegained, "hujiaTxt", "ziTxt_3", "you8"},
};

// ---- Attributes (style "attributeTexts")

/// What stands before the "/" and the maximum.
enum class HitPoints { Maximum, Current };
void showAttributes(Widget& view, const HeroData& hero, HitPoints hitPoints = HitPoints::Maximum);
/// The numbers of a hall record, with the icon of an attack type.
void showAttributes(Widget& view, const Attr8& numbers, int attackType);
/// The icon in "gongjileixin" alone.
void showAttackType(Widget& view, int attackType);
/// A hall hero's own numbers with his bonuses.
Attr8 CalcFinaAttr8(const HallHero& hero);

// ---- Growth (style "growthTexts")

/// A hero's growth points, each with the name and in the colour of its grade: "A（12）".
void showAptitudes(Widget& view, const std::vector<int>& liveupPoints);
/// Flags the three largest of them.
void flagStrongest(Widget& view, const std::vector<int>& liveupPoints);

enum class GradeColor { On, Off };
/// One bonus, "+3", in the colour of its grade or in that of the layout.
void showGrowthBonus(Text& text, double bonus, GradeColor color = GradeColor::On);
/// The six bonuses of a profession at its stars.
void showGrowth(Widget& view, const ArmData& profession, GradeColor color = GradeColor::On);

// ---- Talents (style "talentStrip")

/// Up to five talents; a tap on one opens its tip.
void showTalents(Widget& view, const std::vector<int>& talentIDs);

// ---- The family (style "familyCounters")

/// The fourteen counters. Those that the list lacks stay as they are.
void showFamilyCounters(Widget& view, const std::vector<int>& countInfos);

}  // namespace app
