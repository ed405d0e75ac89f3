#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/files/Json.h"
#include "platform/widgets/LayoutPlan.h"

namespace platform {

/// Turns a layout file into its plan. docs/layouts.md describes what it reads.
class LayoutReader {
 public:
  explicit LayoutReader(std::string file) : file_(std::move(file)) {}

  std::shared_ptr<const WidgetPlan> readFile();
  TextStyle readTextStyle(const std::string& name);

  // ---- Attribute values. One of the wrong type is reported as a fault and ignored.

  void read(const Json& value, bool& to);
  void read(const Json& value, int& to);
  void read(const Json& value, double& to);
  /// In texts "{n}" is the number of the widget in its row.
  void read(const Json& value, std::string& to);
  void read(const Json& value, Vec2& to);
  void read(const Json& value, Color& to);
  void read(const Json& value, std::shared_ptr<const Shapes>& to);
  void read(const Json& value, ButtonFace& to);
  void fault(const std::string& what);

 private:
  using Attributes = std::vector<Json>;  ///< of a widget: those of its styles, then its own

  Attributes gather(WidgetKind kind, const Json& entry);
  void addStyle(WidgetKind kind, const std::string& name, Attributes& all);
  void apply(const Attributes& all, WidgetPlan& plan);
  void readBox(const Json& entry, Vec2 room, WidgetPlan& plan);
  void readShape(const Json& value, ShapeStyle& shape);
  void addWidget(const Json& entry, WidgetPlan& parent);
  void addRow(WidgetKind kind, std::string_view name, const Json& entry, WidgetPlan& parent);
  std::shared_ptr<WidgetPlan> readWidget(WidgetKind kind, std::string name, const Json& entry, Vec2 room);

  std::string file_;
  std::string at_;  ///< the widget being read, for faults
  int number_ = 0;  ///< in a row of widgets
};

}  // namespace platform
