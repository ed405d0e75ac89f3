/*
 * Makes live widgets out of plans, as often as wanted from the same one. For each widget, build
 * fits its box to the size its parent really has, creates it by kind, sets what the kind takes and
 * then what all kinds share, and at last goes down into the parts inside. Growth is handed down
 * the tree: addInside measures how far a widget differs from its designed size, and its parts are
 * placed by that. fill does the same for a Layout that already exists.
 */
#include "platform/widgets/LayoutBuilder.h"

#include <algorithm>

#include "platform/scene/Stage.h"
#include "platform/scene/Touch.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/CheckBox.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/LayoutPlan.h"
#include "platform/widgets/Ring.h"
#include "platform/widgets/TextField.h"

namespace platform {

namespace {

void configure(Panel& panel, const WidgetPlan& plan) {
  panel.setShapes(plan.shapes);
  if (plan.clips) panel.setClips(true);
}

// An overload reaches the one for its base class by the cast; without it the call would pick this
// same overload again and never end.
void configure(Image& image, const WidgetPlan& plan) {
  configure(static_cast<Panel&>(image), plan);
  if (!plan.picture.empty()) image.setPicture(plan.picture);
  if (plan.border > 0) image.setBorder(plan.border);
}

void configure(Button& button, const WidgetPlan& plan) {
  configure(static_cast<Image&>(button), plan);
  button.setLabelStyle(plan.text);
  if (!plan.label.empty()) button.setLabel(plan.label);
  const std::pair<Button::Look, const ButtonFace&> faces[] = {{Button::Look::Highlighted, plan.highlighted},
                                                              {Button::Look::Grey, plan.grey}};
  for (const auto& [look, face] : faces) {
    if (face.shapes || !face.picture.empty()) button.setFace(look, face);
  }
  button.setLook(plan.look);
}

void configure(Text& text, const WidgetPlan& plan) {
  // create has set the size by now, so the frame is the widget's box; without a size the text gets
  // no frame.
  if (plan.sized) text.setFrame(text.size());
  text.setStyle(plan.text).setAlign(plan.align, plan.verticalAlign).set(plan.label);
}

void configure(TextField& field, const WidgetPlan& plan) {
  configure(static_cast<Panel&>(field), plan);
  field.setStyle(plan.text).set(plan.label).setSecret(plan.secret).setMaxLetters(plan.maxLetters);
  if (!plan.hint.empty()) field.setPlaceholder(plan.hint);
}

void configure(CheckBox& box, const WidgetPlan& plan) {
  configure(static_cast<Button&>(box), plan);
}

void configure(Bar& bar, const WidgetPlan& plan) {
  configure(static_cast<Panel&>(bar), plan);
  bar.setFill(plan.filled);
  if (!plan.filledPicture.empty()) bar.setFill(plan.filledPicture);
  // A percent of -1 means that the layout gave none: a bar then starts at 0, while a ring is left
  // as it was made.
  bar.setPercent(std::max(plan.percent, 0.0));
}

void configure(Ring& ring, const WidgetPlan& plan) {
  configure(static_cast<Image&>(ring), plan);
  if (plan.percent >= 0) ring.setPercent(plan.percent);
}

void configure(ScrollView& scroll, const WidgetPlan& plan) {
  configure(static_cast<Panel&>(scroll), plan);
  if (plan.contentHeight > 0) scroll.setContentHeight(plan.contentHeight).scrollToTop();
}

void configure(ListView& list, const WidgetPlan& plan) {
  configure(static_cast<Panel&>(list), plan);
  list.setGrid(plan.grid);
}

void configure(Digits& digits, const WidgetPlan& plan) {
  digits.setStrip(plan.picture, plan.glyph).set(plan.label);
}

template <class T>
NodePtr<Widget> create(const WidgetPlan& plan, Vec2 size) {
  auto widget = make<T>();
  // The size goes first, because configure reads it back for a text.
  if (plan.sized) widget->setSize(size);
  configure(*widget, plan);
  return widget;
}

/// In the order of WidgetKind.
constexpr NodePtr<Widget> (*kCreators[])(const WidgetPlan&, Vec2) = {
    create<Panel>, create<Button>, create<Image>,    create<Text>,       create<TextField>, create<CheckBox>,
    create<Bar>,   create<Ring>,   create<ListView>, create<ScrollView>, create<Digits>,
};

struct Span {
  double start, length;
};

/// Where a widget stands along one axis when its parent has grown by `grown`.
Span pinned(Span designed, Pin pin, double grown) {
  // A widget at 50 with length 200, whose parent grew from 400 to 500, comes out as 50 and 200
  // when Low, 100 and 200 when Middle, 150 and 200 when High, 50 and 300 when Fill. A parent that
  // shrank gives a negative growth.
  switch (pin) {
    case Pin::Low:
      return designed;
    case Pin::Middle:
      return {designed.start + grown / 2, designed.length};
    case Pin::High:
      return {designed.start + grown, designed.length};
    default:
      return {designed.start, designed.length + grown};
  }
}

void configureCommon(Widget& widget, const WidgetPlan& plan) {
  widget.setVisible(!plan.hidden).setOpacity(plan.opacity).setScale(plan.scale).setRotation(plan.rotation);
  if (plan.touch == PlanTouch::Off) widget.setTouchable(false);
  if (plan.touch == PlanTouch::Block) widget.onTouch({});
  if (plan.touchSize != Vec2{}) widget.setTouchSize(plan.touchSize);
}

}  // namespace

NodePtr<Widget> LayoutBuilder::build(const std::shared_ptr<const WidgetPlan>& plan, Vec2 grown) {
  const Rect& box = plan->box;
  const Span across = pinned({box.origin.x, box.size.x}, plan->across, grown.x);
  const Span up = pinned({box.origin.y, box.size.y}, plan->up, grown.y);
  const Vec2 size{across.length, up.length};

  // kCreators has no entry for Layout, the last kind, so a plan of that kind may only go to fill.
  NodePtr<Widget> widget = kCreators[int(plan->kind)](*plan, size);
  widget->plan_ = plan;
  widget->setName(plan->name).setAnchor(plan->anchor);
  // Without a size the box names the place of the anchor itself.
  const Vec2 toAnchor = plan->sized ? Vec2{size.x * plan->anchor.x, size.y * plan->anchor.y} : Vec2{};
  // The position is that of the anchor: a box at 100, 50 of 200 by 80 with the anchor in its
  // middle gives 200, 90.
  widget->setPosition(Vec2{across.start, up.start} + toAnchor);
  configureCommon(*widget, *plan);
  addInside(*widget, *plan);
  // This waits until the parts inside exist; configure runs before them.
  if (plan->kind == WidgetKind::Check) static_cast<CheckBox&>(*widget).setChecked(plan->checked);
  return widget;
}

void LayoutBuilder::addInside(Widget& widget, const WidgetPlan& plan) {
  // Inside a widget without a size there is no designed size to compare with, so the parts stay
  // where the file puts them.
  const Vec2 grown = plan.sized ? widget.size() - plan.box.size : Vec2{};
  for (const auto& inside : plan.inside) {
    NodePtr<Widget> child = build(inside, grown);
    if (plan.kind == WidgetKind::List)
      static_cast<ListView&>(widget).addCell(std::move(child));
    else if (plan.kind == WidgetKind::Scroll)
      static_cast<ScrollView&>(widget).content().adopt(std::move(child), inside->order);
    else
      widget.adopt(std::move(child), inside->order);
  }
}

void LayoutBuilder::fill(Layout& root, const std::shared_ptr<const WidgetPlan>& plan) {
  root.plan_ = plan;
  // The size must be set before addInside, which compares it with the designed one: on a screen
  // 100 wider than designed, the parts get a growth of 100 across.
  root.setSize(plan->fitsScreen ? stage.size() : plan->box.size);
  configure(static_cast<Panel&>(root), *plan);
  configureCommon(root, *plan);
  addInside(root, *plan);
}

}  // namespace platform
