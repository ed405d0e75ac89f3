#pragma once
#include <string>
#include <string_view>

#include "app/app.h"

namespace app::language2 {

/// The client's own short texts, mostly tips, by their keys ("j129"). A key without a text gives an empty
/// one and is reported as a fault.
std::string localize(std::string_view key);

/// Replaces the "%s" of a text with a value. The value is never read as a format.
std::string fill(std::string text, std::string_view value);

}  // namespace app::language2
