/*
 * Finds where the button of a task leads by searching a small table for its type. A type without a
 * row, such as 6, leads to the adventure tab, so only other destinations need a row.
 */
#include "app/Dlgs/Hosts/HubHost.h"

#include <algorithm>

namespace app {

namespace {

struct GoTo {
  int type;
  HubPlace place;
};
constexpr GoTo kGoTos[] = {
    {5, HubPlace::HeroSheet},      {7, HubPlace::Professions},   {8, HubPlace::ChallengeTab},
    {12, HubPlace::TrainingCamp},  {16, HubPlace::FamilyHall},   {18, HubPlace::ChallengeTab},
    {19, HubPlace::Mail},          {21, HubPlace::MallGifts},    {22, HubPlace::ChallengeTab},
    {23, HubPlace::StrategyGuide}, {26, HubPlace::ChallengeTab}, {27, HubPlace::ChallengeTab},
    {29, HubPlace::Shop},          {30, HubPlace::ChallengeTab}, {48, HubPlace::MallDraws},
};

}  // namespace

HubPlace gotoUI(int type) {
  const GoTo* row = std::ranges::find(kGoTos, type, &GoTo::type);
  return row == std::end(kGoTos) ? HubPlace::AdventureTab : row->place;
}

}  // namespace app
