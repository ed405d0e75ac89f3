#pragma once
#include <string_view>

#include "platform/scene/Node.h"

namespace platform {

class Bar;
class Button;
class CheckBox;
class Digits;
class Image;
class ListView;
class Panel;
class Ring;
class ScrollView;
class Text;
class TextField;

/// The base of all widgets, with the look-up of descendants by name.
///
/// A name is looked for anywhere below the widget, exactly as written, but never inside another layout
/// that was put into it: a list cell's names don't hide those of the screen around it.
class Widget : public Node {
 public:
  /// The widget with that name. If the layout lacks it, that is reported once, fails the running test,
  /// and the caller gets a stand-in that is never shown.
  Bar& bar(std::string_view name);
  Button& button(std::string_view name);
  CheckBox& checkBox(std::string_view name);
  Digits& digits(std::string_view name);
  Image& image(std::string_view name);
  ListView& list(std::string_view name);
  Panel& panel(std::string_view name);
  Ring& ring(std::string_view name);
  ScrollView& scroll(std::string_view name);
  Text& text(std::string_view name);
  TextField& field(std::string_view name);
  /// One of any kind, for what every widget can do: hide, move, take a click, hold children.
  Widget& widget(std::string_view name);

  /// For optional widgets: null if it is missing, without a fault.
  Widget* find(std::string_view name);

  /// Shows exactly one of several widgets and hides the others; an unknown `shown` hides them all.
  void showOnly(std::string_view shown, std::initializer_list<std::string_view> among);

  /// A fresh copy of the widget with all that is in it, as its layout describes it: a row for a list. What
  /// was built in code has no description and gives an empty panel.
  NodePtr<Widget> copy() const;

  /// Fingers may miss the widget by a little: takes touches in an area of that size round its centre.
  Widget& setTouchSize(Vec2 size);
  bool contains(Vec2 inside) const override;

 private:
  friend class LayoutBuilder;
  template <class T>
  T& get(std::string_view name, std::string_view kind);
  /// Whether the look-up by name stops at this widget.
  virtual bool hidesNames() const { return false; }

  Vec2 touchSize_;
  std::shared_ptr<const struct WidgetPlan> plan_;
};

}  // namespace platform
