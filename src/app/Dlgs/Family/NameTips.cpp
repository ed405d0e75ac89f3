/*
 * Turns a refused rename into a toast by looking up the result in a table of text keys and filling
 * the name into the localized text; a result without an entry ends the loop silently.
 */
#include "app/Dlgs/Family/NameTips.h"

#include "app/Common/Language2.h"
#include "app/Toast/Toast.h"

namespace app {

namespace {

using enum RoleReNameResult;

constexpr std::pair<RoleReNameResult, std::string_view> kTips[] = {
    {NameNoneError, "d4"},  {NameRepeatError, "d5"}, {NameSpaceError, "d6"}, {NameCharError, "d7"},
    {NameShortError, "d8"}, {NameLongError, "d9"},   {NameError, "d10"},
};

}  // namespace

void showNameRefusal(RoleReNameResult result, std::string_view name) {
  for (const auto& [refusal, key] : kTips)
    if (refusal == result) toast.say(language2::fill(language2::localize(key), name));
}

}  // namespace app
