#pragma once
#include <memory>
#include <string_view>

#include "platform/text/TextStyle.h"
#include "platform/widgets/Shape.h"

namespace platform {

/// The looks that layouts share, for what is built in code. An unknown name is reported like a missing
/// widget.
TextStyle textStyle(std::string_view name);
std::shared_ptr<const Shapes> panelStyle(std::string_view name);

}  // namespace platform
