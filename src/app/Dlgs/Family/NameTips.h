#pragma once
#include <string_view>

#include "app/Common/Constants/Results.h"

namespace app {

/// Tells why the server has refused a family name. A result that is no such refusal shows nothing.
void showNameRefusal(RoleReNameResult result, std::string_view name);

}  // namespace app
