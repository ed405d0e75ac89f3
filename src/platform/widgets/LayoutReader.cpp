/*
 * Reads a layout file into a tree of plans. readWidget does one widget: it takes the box first,
 * gathers the attributes of its styles and its own, applies them in that order so that its own
 * win, and then reads the parts inside, which come back to it through addWidget. Two fields follow
 * the descent and are put back on the way up: at_, which names the widget in faults, and number_,
 * its place in a row. A fault skips the piece at hand and the reading goes on.
 */
#include "platform/widgets/LayoutReader.h"

#include <algorithm>
#include <charconv>

#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/files/BrokenLine.h"
#include "platform/files/Files.h"
#include "platform/scene/Fit.h"
#include "platform/widgets/LayoutRules.h"
#include "platform/widgets/Styles.h"

namespace platform {

/// The first widget inside that is there to be touched, or nothing.
static const WidgetPlan* firstControl(const WidgetPlan& plan) {
  using enum WidgetKind;
  for (const auto& inside : plan.inside) {
    for (const WidgetKind control : {Button, Check, Field, List, Scroll})
      if (inside->kind == control) return inside.get();
    if (const WidgetPlan* deeper = firstControl(*inside)) return deeper;
  }
  return nullptr;
}

void LayoutReader::fault(const std::string& what) {
  reportFault(file_ + ": " + at_ + " " + what);
}

std::shared_ptr<const WidgetPlan> LayoutReader::readFile() {
  const std::string text = files.read(file_);
  const Json root = Json::parse(text);
  at_ = "the layout";
  if (root.isObject()) return readWidget(WidgetKind::Layout, {}, root, {});

  // The caller gets a plan even now, one without parts, and need not test for null.
  reportUnreadable(file_, text);
  auto empty = std::make_shared<WidgetPlan>();
  empty->kind = WidgetKind::Layout;
  return empty;
}

// Applies the style to a plan of which only the letters are kept. A missing style is a fault and
// leaves the defaults of TextStyle.
TextStyle LayoutReader::readTextStyle(const std::string& name) {
  WidgetPlan plan;
  plan.kind = WidgetKind::Text;
  at_ = nameOf(plan.kind);
  Attributes all;
  addStyle(plan.kind, name, all);
  apply(all, plan);
  return plan.text;
}

// ---- Styles

LayoutReader::Attributes LayoutReader::gather(WidgetKind kind, const Json& entry) {
  // A named style replaces the default one instead of adding to it, and a sheet without a default
  // for the kind is no fault. The widget's own attributes go last, since later ones overwrite.
  Attributes all;
  std::string style;
  if (!entry["style"].isAbsent()) read(entry["style"], style);
  if (!style.empty())
    addStyle(kind, style, all);
  else if (!styleSheet()[nameOf(kind)]["default"].isAbsent())
    addStyle(kind, "default", all);
  all.push_back(entry);
  return all;
}

/// A style may build on another one. Whatever shows shapes takes the styles of panels, too.
void LayoutReader::addStyle(WidgetKind kind, const std::string& name, Attributes& all) {
  constexpr size_t kDeepest = 8;
  Json style = styleSheet()[nameOf(kind)][name];
  if (style.isAbsent() && hasShape(kind)) style = styleSheet()[nameOf(WidgetKind::Panel)][name];
  if (!style.isObject())
    return fault(concat("asks for the style \"", name, "\", which ", kStyleSheet, " lacks"));
  // Each level adds one entry to a list that began empty, so its size is the depth; a circle of
  // styles ends once eight are in.
  if (all.size() == kDeepest) return fault("has a style that builds on itself: \"" + name + "\"");
  // The style below comes first, but counts from here on.
  const size_t place = all.size();
  all.push_back(style);
  if (style["style"].isAbsent()) return;
  addStyle(kind, style["style"].text(), all);
  // Moves this style behind those it builds on, so that it overrides them: for a on b on c the
  // list grows to a, b, c, turns into a, c, b and ends as c, b, a.
  std::rotate(all.begin() + place, all.begin() + place + 1, all.end());
}

void LayoutReader::apply(const Attributes& all, WidgetPlan& plan) {
  for (const Json& attributes : all) {
    for (const auto& [name, value] : attributes) applyAttribute(*this, name, value, plan);
  }
}

// ---- Widgets

std::shared_ptr<WidgetPlan> LayoutReader::readWidget(WidgetKind kind, std::string name, const Json& entry,
                                                     Vec2 room) {
  const std::string around = at_;
  if (kind != WidgetKind::Layout) at_ = concat(nameOf(kind), " \"", name, "\"");
  auto plan = std::make_shared<WidgetPlan>();
  plan->kind = kind;
  plan->name = std::move(name);
  // The box comes before the parts, because its size is the room that they can fill.
  readBox(entry, room, *plan);
  const Attributes all = gather(kind, entry);
  apply(all, *plan);
  // Styles can bring parts, too; theirs come before the widget's own.
  for (const Json& attributes : all) {
    for (const auto& [key, child] : attributes["inside"]) addWidget(child, *plan);
  }
  if (const WidgetPlan* dead = plan->touch == PlanTouch::Off ? firstControl(*plan) : nullptr)
    fault(concat("has its touch \"off\", so \"", dead->name, "\" can never be used"));
  at_ = around;
  return plan;
}

void LayoutReader::readBox(const Json& entry, Vec2 room, WidgetPlan& plan) {
  const bool isRoot = plan.kind == WidgetKind::Layout;
  const Json box = entry[isRoot ? "size" : "box"];
  plan.sized = true;
  if (isRoot) {
    plan.fitsScreen = box.text() == "screen";
    if (plan.fitsScreen)
      plan.box.size = kDesignSize;
    else
      read(box, plan.box.size);
  } else if (box.text() == "fill") {
    // The room is the parent's designed size; Fill on both axes adds the parent's growth when the
    // widget is built.
    plan.box.size = room;
    plan.across = plan.up = Pin::Fill;
  } else if (box.isList() && (box.size() == 2 || box.size() == 4)) {
    plan.box = {{box[0].number(), box[1].number()}, {box[2].number(), box[3].number()}};
    plan.sized = box.size() == 4;
  } else {
    fault("needs a \"box\": [x, y, width, height], [x, y] or \"fill\"");
  }
}

void LayoutReader::addWidget(const Json& entry, WidgetPlan& parent) {
  const auto kind = kindOf(entry);
  if (!kind) {
    std::string_view instead = "nothing";
    for (const auto& [key, value] : entry) {
      instead = key;
      break;
    }
    return fault(concat("holds a widget of no kind but \"", instead, "\"; kinds are ", allKinds()));
  }
  std::string name;
  read(entry[nameOf(*kind)], name);
  if (name.find("..") != name.npos) return addRow(*kind, name, entry, parent);
  parent.inside.push_back(readWidget(*kind, name, entry, parent.box.size));
}

/// "kacao{1..9}": nine widgets, each a step further, in rows if there are columns.
void LayoutReader::addRow(WidgetKind kind, std::string_view name, const Json& entry, WidgetPlan& parent) {
  const size_t open = name.find('{'), dots = name.find(".."), close = name.find('}', dots);
  // A last of -1 fails the test below if the braces are wrong or no number follows the dots, as
  // from_chars then leaves it alone.
  int first = 0, last = -1;
  if (open < dots && close != name.npos) {
    std::from_chars(name.data() + open + 1, name.data() + dots, first);
    std::from_chars(name.data() + dots + 2, name.data() + close, last);
  }
  constexpr int kMost = 1000;
  if (first < 0 || last < first || last - first >= kMost)
    return fault(concat("holds \"", name, "\"; a row is named \"name{1..9}\""));

  Vec2 step;
  if (!entry["step"].isAbsent()) read(entry["step"], step);
  const int columns = entry["columns"].whole();
  const int outer = number_;
  for (int i = 0; i <= last - first; ++i) {
    // The entry is read again for each number, so that "{n}" in its texts becomes that number.
    number_ = first + i;
    auto plan = readWidget(kind, concat(name.substr(0, open), number_, name.substr(close + 1)), entry,
                           parent.box.size);
    // With 3 columns the fifth widget, i = 4, is moved by one step.x and one step.y. Without
    // columns both parts of the step grow with i, so the row may run aslant.
    plan->box.origin += columns > 0 ? Vec2{step.x * (i % columns), step.y * (i / columns)} : step * i;
    parent.inside.push_back(std::move(plan));
  }
  // A widget in a row may hold a row itself; the texts read after that need the outer number
  // again.
  number_ = outer;
}

}  // namespace platform
