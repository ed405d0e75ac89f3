#pragma once
#include "practice/Account.h"
#include "practice/run/Dice.h"

// The people whom a succession brings: candidates for marriage, and children.
namespace practice {

/// A candidate of the other sex, of the given quality or of any.
std::shared_ptr<SpouseInfo> makeCandidate(const Account& account, const Config& sheets, run::Dice& dice,
                                          std::optional<int> quality = {});

/// A child of the current hero and the spouse. Without a spouse it is adopted.
std::shared_ptr<HeroInfo> makeChild(const Account& account, const Config& sheets, run::Dice& dice,
                                    const SpouseInfo* spouse);

}  // namespace practice
