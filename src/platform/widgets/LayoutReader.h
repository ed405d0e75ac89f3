#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/files/Json.h"
#include "platform/widgets/LayoutPlan.h"

namespace platform {

/// Turns layout files into plans. docs/layouts.md describes what it reads.
class LayoutReader {
 public:
  explicit LayoutReader(std::string file) : file_(std::move(file)) {}

  std::shared_ptr<const WidgetPlan> read();
  /// What a named style says about a kind of widget.
  std::shared_ptr<const WidgetPlan> style(WidgetKind kind, const std::string& name);

  // ---- What the attributes are made of.

  /// A text of the file, with "{n}" replaced by the number in a row of widgets.
  std::string text(const Json& value) const;
  Vec2 pair(const Json& value);
  Color color(const Json& value);
  std::shared_ptr<const Shapes> shapes(const Json& value);
  ButtonFace face(const Json& value);
  void fault(const std::string& what);

 private:
  using Attributes = std::vector<Json>;  // of a widget: those of its styles, then its own

  Attributes gather(WidgetKind kind, const Json& entry);
  void addStyle(WidgetKind kind, const std::string& name, Attributes& all);
  void apply(const Attributes& all, WidgetPlan& plan);
  ShapeStyle shape(const Json& value);
  void addWidget(const Json& entry, WidgetPlan& parent);
  void addRow(WidgetKind kind, std::string_view name, const Json& entry, WidgetPlan& parent);
  std::shared_ptr<WidgetPlan> widget(WidgetKind kind, std::string name, const Json& entry, Vec2 room);

  std::string file_;
  std::string at_;  // the widget being read, for faults
  int number_ = 0;  // in a row of widgets
};

/// The line of a JSON text where it stops being one, counted from 1; 0 if all is well.
int findBrokenLine(std::string_view json);

}  // namespace platform
