#pragma once
#include <string_view>

#include "platform/text/TextStyle.h"

namespace platform {

class Json;

/// A look that layouts share, for a text that is built in code. An unknown name is reported like a missing
/// widget.
TextStyle textStyle(std::string_view name);

/// The sheet of styles that all layouts share.
constexpr const char* kStyleSheet = "ui/styles.json";
const Json& styleSheet();
/// Reloads it at the next request for a style.
void forgetStyles();

}  // namespace platform
