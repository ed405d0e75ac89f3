#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "platform/widgets/LayoutPlan.h"

namespace platform {

class Json;
class LayoutReader;

/// The word for a kind of widget in a layout file.
std::string_view nameOf(WidgetKind kind);
/// The names of all kinds, for error messages.
std::string allKinds();
/// The kind of the widget that an entry describes, or nothing.
std::optional<WidgetKind> kindOf(const Json& entry);
/// Whether a kind shows shapes, and so takes the styles of panels.
bool hasShape(WidgetKind kind);

/// Reads one attribute into a plan; one that the kind does not have is a fault.
void applyAttribute(LayoutReader& reader, std::string_view name, const Json& value, WidgetPlan& plan);

}  // namespace platform
