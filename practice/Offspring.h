#pragma once
#include "app/Common/Config/Config.h"
#include "practice/Account.h"
#include "practice/run/Dice.h"

// The people whom a succession brings: candidates for marriage, and children.
namespace practice {

/// The length of a hero's `liveupPoints`.
inline constexpr int kGrowthPoints = 6;

/// A candidate of the other sex, of the given quality or of any.
std::shared_ptr<SpouseInfo> makeCandidate(const Account& account, const Config& sheets, run::Dice& dice,
                                          std::optional<int> quality = {});

/// A child of the current hero and the spouse. Without a spouse it is adopted.
std::shared_ptr<HeroInfo> makeChild(const Account& account, const Config& sheets, run::Dice& dice,
                                    const SpouseInfo* spouse);

/// Deals the child cards of its parent, one for each step of its quality, in place of those it had from him.
void inheritCards(HeroInfo& child, const HeroInfo& hero, const Config& sheets, run::Dice& dice);
/// Whether the parent has a card that the child was not dealt.
bool hasOtherCardsFor(const HeroInfo& child, const HeroInfo& hero, const Config& sheets);

/// All chance in the successions of one account: `account.own<FamilyDice>()`.
struct FamilyDice : run::Dice {};

}  // namespace practice
