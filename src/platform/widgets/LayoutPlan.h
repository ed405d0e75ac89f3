#pragma once
#include <memory>
#include <string>
#include <vector>

#include "platform/text/TextStyle.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ListView.h"
#include "platform/widgets/Shape.h"
#include "platform/widgets/Text.h"

namespace platform {

enum class WidgetKind { Panel, Button, Image, Text, Field, Check, Bar, Ring, List, Scroll, Digits, Layout };

/// Where a widget stays when its parent is larger or smaller than it was designed.
enum class Pin { Low, Middle, High, Fill };

/// How a widget without a handler treats touches.
enum class PlanTouch { Open, Block, Off };

/// What a layout file says about a widget, ready to build it any number of times.
struct WidgetPlan {
  WidgetKind kind = WidgetKind::Panel;
  std::string name;
  Rect box;
  bool sized = false;  ///< without a size the widget is as large as what it shows
  bool fitsScreen = false;
  Vec2 anchor{0.5, 0.5};
  Pin across = Pin::Middle;
  Pin up = Pin::Middle;
  bool hidden = false;
  int opacity = 255;
  double scale = 1;
  double rotation = 0;
  int order = 0;
  PlanTouch touch = PlanTouch::Open;
  Vec2 touchSize;

  std::shared_ptr<const Shapes> shapes;
  bool clips = false;
  std::string picture;
  double border = 0;
  std::string label;
  TextStyle text;
  Align align = Align::Center;
  VerticalAlign verticalAlign = VerticalAlign::Middle;

  ButtonFace highlighted, grey;
  Button::Look look = Button::Look::Normal;
  std::shared_ptr<const Shapes> filled;
  std::string filledPicture;
  double percent = -1;
  std::string hint;
  bool secret = false;
  int maxLetters = 0;
  bool checked = false;
  Grid grid;
  double contentHeight = 0;
  Vec2 glyph;

  std::vector<std::shared_ptr<const WidgetPlan>> inside;
};

}  // namespace platform
