#include "platform/widgets/Widget.h"

#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/CheckBox.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/LayoutBuilder.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Ring.h"
#include "platform/widgets/ScrollView.h"
#include "platform/widgets/Text.h"
#include "platform/widgets/TextField.h"

namespace platform {

namespace {

/// Holds what a layout lacks: the callers' changes go on working, but nobody ever sees them.
class StandIns : public Widget {
 public:
  StandIns() {
    setVisible(false);
    setTouchable(false);
  }

 private:
  bool hidesNames() const override { return true; }
};

std::string layoutAround(const Node* node) {
  for (; node; node = node->parent()) {
    if (const auto* layout = dynamic_cast<const Layout*>(node)) return layout->file();
  }
  return "no layout";
}

}  // namespace

Widget* Widget::find(std::string_view name) {
  const auto search = [&](const auto& self, Node& node) -> Widget* {
    // Goes depth first: a match deep inside an earlier child wins over a later child of that name.
    // A widget that hides names is passed over itself, too.
    for (const auto& child : node.drawnChildren()) {
      auto* widget = dynamic_cast<Widget*>(child.get());
      if (widget && widget->hidesNames()) continue;
      if (widget && widget->name() == name) return widget;
      if (Widget* inside = self(self, *child)) return inside;
    }
    return nullptr;
  };
  return search(search, *this);
}

template <class T>
T& Widget::get(std::string_view name, std::string_view kind) {
  Widget* found = find(name);
  if (auto* widget = dynamic_cast<T*>(found)) return *widget;

  reportFault(concat(layoutAround(this), ": ", name, found ? " is no " : " is missing: ", kind));
  StandIns* standIns = nullptr;
  for (const auto& child : drawnChildren()) {
    if (auto* it = dynamic_cast<StandIns*>(child.get())) standIns = it;
  }
  if (!standIns) standIns = &add<StandIns>();
  for (const auto& child : standIns->drawnChildren()) {
    auto* widget = dynamic_cast<T*>(child.get());
    if (widget && widget->name() == name) return *widget;
  }
  T& standIn = standIns->add<T>();
  standIn.setName(std::string(name));
  return standIn;
}

Bar& Widget::bar(std::string_view name) {
  return get<Bar>(name, "bar");
}
Button& Widget::button(std::string_view name) {
  return get<Button>(name, "button");
}
CheckBox& Widget::checkBox(std::string_view name) {
  return get<CheckBox>(name, "check");
}
Digits& Widget::digits(std::string_view name) {
  return get<Digits>(name, "digits");
}
Image& Widget::image(std::string_view name) {
  return get<Image>(name, "image");
}
ListView& Widget::list(std::string_view name) {
  return get<ListView>(name, "list");
}
Panel& Widget::panel(std::string_view name) {
  return get<Panel>(name, "panel");
}
Ring& Widget::ring(std::string_view name) {
  return get<Ring>(name, "ring");
}
ScrollView& Widget::scroll(std::string_view name) {
  return get<ScrollView>(name, "scroll");
}
Text& Widget::text(std::string_view name) {
  return get<Text>(name, "text");
}
TextField& Widget::field(std::string_view name) {
  return get<TextField>(name, "field");
}

Widget& Widget::widget(std::string_view name) {
  if (Widget* found = find(name)) return *found;
  return get<Panel>(name, "widget");
}

void Widget::showOnly(std::string_view shown, std::initializer_list<std::string_view> among) {
  for (const std::string_view name : among) widget(name).setVisible(name == shown);
}

NodePtr<Widget> Widget::copy() const {
  if (const auto* layout = dynamic_cast<const Layout*>(this)) return make<Layout>(layout->file());
  return plan_ ? LayoutBuilder::build(plan_) : NodePtr<Widget>(make<Panel>());
}

Widget& Widget::setTouchSize(Vec2 size) {
  touchSize_ = size;
  return *this;
}

bool Widget::contains(Vec2 inside) const {
  // A size of 40 with a touch size of 60 gives an area from (40 - 60) / 2 = -10 to 50. A touch
  // size below the widget's own takes nothing away, because either test is enough.
  return Node::contains(inside) || Rect{(size() - touchSize_) / 2, touchSize_}.contains(inside);
}

}  // namespace platform
