#include "app/Main/HubBadges.h"

#include <optional>

#include "app/Common/Constants/FeatureIds.h"
#include "app/Data/BagData.h"
#include "app/Data/Claims.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Controls/Badge.h"
#include "app/Dlgs/Guide/HelpHints.h"
#include "app/Dlgs/Guide/JiesuoDlg.h"

namespace app {

namespace {

constexpr int kTasksHelpPage = 15;
constexpr double kTasksHelpDelay = 0.6;
/// The territory tab draws attention only to the first stars of a profession.
constexpr int kMostStarsOnTab = 5;

template <int feature, bool (*holds)()>
bool ifOpen() {
  return Is2OpenLevel(feature) && holds();
}

template <bool (*... terms)()>
bool anyOf() {
  return (terms() || ...);
}

template <int stars>
bool professionBelow() {
  return Is2OpenLevel(FeatureId::Professions) && claims::anyProfessionBelow(stars);
}

bool warehouseFull() {
  return bagdata.bagIsFull == 1;
}

bool hasStamina() {
  return playerdata.roleInfo.basicInfo.curTiliNum > 0;
}

bool newHero() {
  return userdefault.getNewHeroFlag() == 1;
}

bool signIn() {
  return claims::signInDay().has_value();
}

constexpr auto familyHall = ifOpen<FeatureId::FamilyHall, claims::anyInFamilyHall>;
constexpr auto dailyRealm = ifOpen<FeatureId::DailyRealm, claims::dailyRealmTaskOpen>;
constexpr auto temple = ifOpen<FeatureId::TrialTemple, claims::templeTry>;
constexpr auto tower = ifOpen<FeatureId::Tower, claims::untriedTower>;
constexpr auto arena = ifOpen<FeatureId::Arena, claims::arenaTries>;

/// One holder of a badge. A badge may have several.
struct BadgeRow {
  HubBadge badge;
  HubWidget holder;
  bool (*lit)();
  std::optional<HubBadge> summary = {};  ///< evaluated after this one
};

using enum HubArea;

// clang-format off
constexpr BadgeRow kBadges[] = {
    // badge                  holder                          lit when                    summed up by
    {HubBadge::FamilyRoad,    {TopBar, "tishi2"},             claims::anyFamilyRoadLevel},
    {HubBadge::Tasks,         {TopBar, "tishi1_0_0"},         claims::anyOnTaskScreen},
    {HubBadge::Mail,          {TopBar, "tishi34"},            claims::anyMail},
    {HubBadge::Warehouse,     {TopBar, "tishi1_0_0_1"},       warehouseFull},
    {HubBadge::Achievements,  {TopBar, "tishi1_0_0_0_0_1_0"}, claims::anyAchievement},
    {HubBadge::Mall,          {TopBar, "tishi1_0_01"},        claims::anyGiftOrCard},
    {HubBadge::FirstGift,     {TopBar, "tishi341"},           claims::firstGift},
    {HubBadge::FirstGift,     {TopBar, "tishi341_0"},         claims::firstGift},
    {HubBadge::SignIn,        {TopBar, "tishi1_0_0_11"},      signIn},
    {HubBadge::HoldingsGroup, {TopBar, "tishi5"},             anyOf<claims::anyAchievement, warehouseFull, claims::anyMail>},
    {HubBadge::OffersGroup,   {TopBar, "tishi51"},            anyOf<claims::anyGiftOrCard, claims::firstGift, signIn>},

    {HubBadge::TerritoryTab,  {TabBar, "tishi1_2"},           anyOf<professionBelow<kMostStarsOnTab>, familyHall, claims::draw>},
    {HubBadge::HeroTab,       {TabBar, "tishi1_0"},           newHero},
    {HubBadge::AdventureTab,  {TabBar, "tishi1_2_0"},         hasStamina},
    {HubBadge::ChallengeTab,  {TabBar, "tishi1"},             anyOf<dailyRealm, temple, tower, arena>},

    {HubBadge::Bloodlines,    {Territory, "tishi1"},          familyHall,                  HubBadge::TerritoryTab},
    {HubBadge::Professions,   {Territory, "tishi3"},          professionBelow<claims::kMostStars>, HubBadge::TerritoryTab},
    {HubBadge::Draws,         {Territory, "tishi3_0"},        claims::draw,                HubBadge::TerritoryTab},
    {HubBadge::Training,      {Territory, "tishi2"},          claims::anyTraining},
    {HubBadge::HeroPage,      {Hero, "tishi"},                newHero,                     HubBadge::HeroTab},
    {HubBadge::DailyRealm,    {Challenge, "tishi1"},          dailyRealm,                  HubBadge::ChallengeTab},
    {HubBadge::TrialTemple,   {Challenge, "tishi2"},          temple,                      HubBadge::ChallengeTab},
    {HubBadge::Tower,         {Challenge, "tishi3"},          tower,                       HubBadge::ChallengeTab},
    {HubBadge::Arena,         {Challenge, "tishi4"},          arena,                       HubBadge::ChallengeTab},
};
// clang-format on

void evaluate(HubView& view, const BadgeRow& row) {
  if (Widget* holder = view.find(row.holder)) {
    const bool ofGroup = row.badge == HubBadge::HoldingsGroup || row.badge == HubBadge::OffersGroup;
    const bool appeared = showBadge(*holder, row.lit(), {.small = ofGroup});
    if (appeared && row.badge == HubBadge::Tasks)
      ShakeHelpIcon(view.topBar().widget("tishi"), kTasksHelpPage, kTasksHelpDelay);
  }
  if (row.summary) refreshBadge(view, *row.summary);
}

}  // namespace

void refreshBadge(HubView& view, HubBadge badge) {
  for (const BadgeRow& row : kBadges)
    if (row.badge == badge) evaluate(view, row);
}

void refreshBadgesIn(HubView& view, HubArea area) {
  for (const BadgeRow& row : kBadges)
    if (row.holder.area == area) evaluate(view, row);
}

}  // namespace app
