/*
 * Turns plans into widget trees: build makes a new widget, fill sets up an existing Layout, and
 * both descend through addInside.
 */
#pragma once
#include <memory>

#include "platform/widgets/Widget.h"

namespace platform {

struct WidgetPlan;
class Layout;

/// Builds widgets from their plans.
class LayoutBuilder {
 public:
  static NodePtr<Widget> build(const std::shared_ptr<const WidgetPlan>& plan, Vec2 grown = {});
  static void fill(Layout& root, const std::shared_ptr<const WidgetPlan>& plan);

 private:
  static void addInside(Widget& widget, const WidgetPlan& plan);
};

}  // namespace platform
