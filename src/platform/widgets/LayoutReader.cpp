#include "platform/widgets/LayoutReader.h"

#include <algorithm>
#include <charconv>
#include <map>

#include "platform/files/Files.h"
#include "platform/scene/Fit.h"
#include "platform/widgets/LayoutBuilder.h"
#include "platform/widgets/RichText.h"
#include "platform/widgets/Styles.h"

namespace platform {

namespace {

constexpr std::string_view kStyles = "ui/styles.json";

struct KindName {
  std::string_view name;
  WidgetKind kind;
};
constexpr KindName kKinds[] = {
    {"panel", WidgetKind::Panel},   {"button", WidgetKind::Button}, {"image", WidgetKind::Image},
    {"text", WidgetKind::Text},     {"field", WidgetKind::Field},   {"check", WidgetKind::Check},
    {"bar", WidgetKind::Bar},       {"ring", WidgetKind::Ring},     {"list", WidgetKind::List},
    {"scroll", WidgetKind::Scroll}, {"digits", WidgetKind::Digits}, {"layout", WidgetKind::Layout},
};

std::string_view nameOf(WidgetKind kind) {
  return kKinds[int(kind)].name;
}

// ---- The attributes: which kinds have them, and what they say.

constexpr unsigned of(auto... kinds) {
  return (0u | ... | (1u << int(kinds)));
}
constexpr unsigned kAll = ~0u;
constexpr unsigned kWords = of(WidgetKind::Text, WidgetKind::Button, WidgetKind::Check, WidgetKind::Field);
constexpr unsigned kPictures = of(WidgetKind::Image, WidgetKind::Button, WidgetKind::Check, WidgetKind::Ring);
constexpr unsigned kButtons = of(WidgetKind::Button, WidgetKind::Check);
constexpr unsigned kShaped = kAll & ~of(WidgetKind::Text, WidgetKind::Digits);

struct Rule {
  std::string_view name;
  unsigned kinds;
  void (*apply)(LayoutReader& reader, const Json& value, WidgetPlan& plan);
};

template <class T>
struct Word {
  std::string_view word;
  T meaning;
};

void readPins(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  struct Pins {
    std::string_view word;
    Pin WidgetPlan::*way;
    Pin pin;
  };
  constexpr Pins kPins[] = {
      {"left", &WidgetPlan::across, Pin::Low},   {"center", &WidgetPlan::across, Pin::Middle},
      {"right", &WidgetPlan::across, Pin::High}, {"wide", &WidgetPlan::across, Pin::Fill},
      {"bottom", &WidgetPlan::up, Pin::Low},     {"middle", &WidgetPlan::up, Pin::Middle},
      {"top", &WidgetPlan::up, Pin::High},       {"tall", &WidgetPlan::up, Pin::Fill},
  };
  std::string words = value.text();
  for (size_t end; !words.empty(); words.erase(0, end + 1)) {
    end = std::min(words.find(' '), words.size());
    const std::string word = words.substr(0, end);
    const auto* pin =
        std::find_if(std::begin(kPins), std::end(kPins), [&](auto& it) { return it.word == word; });
    if (pin == std::end(kPins)) return reader.fault("can't be pinned \"" + word + "\"");
    plan.*pin->way = pin->pin;
    if (end == words.size()) return;
  }
}

void readAlign(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  const std::string words = value.text();
  const auto says = [&](std::string_view word) { return words.find(word) != words.npos; };
  if (says("left")) plan.align = Align::Left;
  if (says("center")) plan.align = Align::Center;
  if (says("right")) plan.align = Align::Right;
  if (says("top")) plan.level = Level::Top;
  if (says("middle")) plan.level = Level::Middle;
  if (says("bottom")) plan.level = Level::Bottom;
  if (!value.isText()) reader.fault("\"align\" wants words such as \"left top\"");
}

void readTouch(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  const std::string word = value.text();
  if (word == "block")
    plan.touch = WidgetPlan::Block;
  else if (word == "through")
    plan.touch = WidgetPlan::Through;
  else
    reader.fault("\"touch\" is \"block\" or \"through\"");
}

void readOutline(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  plan.text.outlineWidth = value.isList() ? int(value[1].number(2)) : 2;
  plan.text.outline = reader.color(value.isList() ? value[0] : value);
}

void readGrid(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  plan.grid.columns = std::max(1, int(value["columns"].number(1)));
  plan.grid.cell = reader.pair(value["cell"]);
  if (!value["gap"].isAbsent()) plan.grid.gap = reader.pair(value["gap"]);
  if (!value["margin"].isAbsent()) plan.grid.margin = reader.pair(value["margin"]);
}

constexpr Rule kRules[] = {
    // ---- Place and behaviour
    {"pin", kAll, readPins},
    {"anchor", kAll, [](auto& reader, auto& value, auto& plan) { plan.anchor = reader.pair(value); }},
    {"hidden", kAll, [](auto&, auto& value, auto& plan) { plan.visible = !value.flag(); }},
    {"opacity", kAll, [](auto&, auto& value, auto& plan) { plan.opacity = int(value.number(255)); }},
    {"scale", kAll, [](auto&, auto& value, auto& plan) { plan.scale = value.number(1); }},
    {"rotation", kAll, [](auto&, auto& value, auto& plan) { plan.rotation = value.number(); }},
    {"order", kAll, [](auto&, auto& value, auto& plan) { plan.order = int(value.number()); }},
    {"touch", kAll, readTouch},
    {"touchSize", kAll, [](auto& reader, auto& value, auto& plan) { plan.touchSize = reader.pair(value); }},
    // ---- Shapes and pictures
    {"shape", kShaped, [](auto& reader, auto& value, auto& plan) { plan.shapes = reader.shapes(value); }},
    {"clips", kShaped, [](auto&, auto& value, auto& plan) { plan.clips = value.flag(); }},
    {"picture", kPictures, [](auto& reader, auto& value, auto& plan) { plan.picture = reader.text(value); }},
    {"border", kPictures, [](auto&, auto& value, auto& plan) { plan.border = value.number(); }},
    // ---- Words
    {"label", kWords | of(WidgetKind::Digits),
     [](auto& reader, auto& value, auto& plan) { plan.label = reader.text(value); }},
    {"font", kWords, [](auto&, auto& value, auto& plan) { plan.text.font = value.text(); }},
    {"size", kWords, [](auto&, auto& value, auto& plan) { plan.text.size = int(value.number(24)); }},
    {"color", kWords, [](auto& reader, auto& value, auto& plan) { plan.text.color = reader.color(value); }},
    {"outline", kWords, readOutline},
    {"lineSpacing", kWords, [](auto&, auto& value, auto& plan) { plan.text.lineSpacing = value.number(); }},
    {"letterSpacing", kWords,
     [](auto&, auto& value, auto& plan) { plan.text.letterSpacing = value.number(); }},
    {"align", of(WidgetKind::Text), readAlign},
    // ---- Single kinds
    {"highlighted", kButtons,
     [](auto& reader, auto& value, auto& plan) { plan.highlighted = reader.face(value); }},
    {"grey", kButtons, [](auto& reader, auto& value, auto& plan) { plan.grey = reader.face(value); }},
    {"checked", of(WidgetKind::Check), [](auto&, auto& value, auto& plan) { plan.checked = value.flag(); }},
    {"hint", of(WidgetKind::Field),
     [](auto& reader, auto& value, auto& plan) { plan.hint = reader.text(value); }},
    {"secret", of(WidgetKind::Field), [](auto&, auto& value, auto& plan) { plan.secret = value.flag(); }},
    {"maxLetters", of(WidgetKind::Field),
     [](auto&, auto& value, auto& plan) { plan.maxLetters = int(value.number()); }},
    {"filled", of(WidgetKind::Bar),
     [](auto& reader, auto& value, auto& plan) { plan.filled = reader.shapes(value); }},
    {"filledPicture", of(WidgetKind::Bar),
     [](auto& reader, auto& value, auto& plan) { plan.filledPicture = reader.text(value); }},
    {"percent", of(WidgetKind::Bar, WidgetKind::Ring),
     [](auto&, auto& value, auto& plan) { plan.percent = value.number(); }},
    {"grid", of(WidgetKind::List), readGrid},
    {"contentHeight", of(WidgetKind::Scroll),
     [](auto&, auto& value, auto& plan) { plan.contentHeight = value.number(); }},
    {"strip", of(WidgetKind::Digits),
     [](auto& reader, auto& value, auto& plan) { plan.picture = reader.text(value); }},
    {"glyph", of(WidgetKind::Digits),
     [](auto& reader, auto& value, auto& plan) { plan.glyph = reader.pair(value); }},
};

/// Said of a widget, but read where the widget is placed or its parts are gathered.
constexpr std::string_view kReadElsewhere[] = {"box", "style", "inside", "step", "columns"};

void applyAttribute(LayoutReader& reader, std::string_view name, const Json& value, WidgetPlan& plan) {
  if (name == nameOf(plan.kind)) return;
  if (std::ranges::find(kReadElsewhere, name) != std::end(kReadElsewhere)) return;
  if (name == "size" && plan.kind == WidgetKind::Layout) return;
  for (const Rule& rule : kRules) {
    if (rule.name == name && rule.kinds & of(plan.kind)) return rule.apply(reader, value, plan);
  }
  reader.fault("has no \"" + std::string(name) + "\"");
}

/// The styles that all layouts share.
const Json& styleSheet(bool forget = false) {
  static Json sheet;
  if (forget) {
    sheet = {};
  } else if (sheet.isAbsent()) {
    const std::string text = files.read(kStyles);
    sheet = Json::parse(text);
    if (sheet.isAbsent())
      reportLayoutFault(std::string(kStyles) +
                        (text.empty()
                             ? " is missing"
                             : ", line " + std::to_string(findBrokenLine(text)) + ": this is no JSON"));
  }
  return sheet;
}

std::map<std::string, std::shared_ptr<const WidgetPlan>, std::less<>>& plans() {
  static auto& plans = *new std::map<std::string, std::shared_ptr<const WidgetPlan>, std::less<>>;
  return plans;
}

std::vector<std::shared_ptr<const Shapes>>& knownShapes() {
  static auto& shapes = *new std::vector<std::shared_ptr<const Shapes>>;
  return shapes;
}

}  // namespace

std::shared_ptr<const WidgetPlan> layoutPlan(std::string_view file) {
  if (const auto known = plans().find(file); known != plans().end()) return known->second;
  return plans()[std::string(file)] = LayoutReader(std::string(file)).read();
}

void forgetLayouts() {
  plans().clear();
  knownShapes().clear();
  styleSheet(true);
}

void LayoutReader::fault(const std::string& what) {
  reportLayoutFault(file_ + ": " + at_ + " " + what);
}

std::shared_ptr<const WidgetPlan> LayoutReader::read() {
  at_ = "the layout";
  const std::string text = files.read(file_);
  const Json root = Json::parse(text);
  if (root.isObject()) {
    auto plan = widget(WidgetKind::Layout, {}, root, {});
    return plan;
  }
  reportLayoutFault(text.empty()
                        ? file_ + " is missing"
                        : file_ + ", line " + std::to_string(findBrokenLine(text)) + ": this is no layout");
  auto empty = std::make_shared<WidgetPlan>();
  empty->kind = WidgetKind::Layout;
  return empty;
}

std::shared_ptr<const WidgetPlan> LayoutReader::style(WidgetKind kind, const std::string& name) {
  at_ = std::string(nameOf(kind)) + " style";
  auto plan = std::make_shared<WidgetPlan>();
  plan->kind = kind;
  Attributes all;
  addStyle(kind, name, all);
  apply(all, *plan);
  return plan;
}

static const WidgetPlan& knownStyle(WidgetKind kind, std::string_view name) {
  const std::string key = "style " + std::string(nameOf(kind)) + " " + std::string(name);
  auto& plan = plans()[key];
  if (!plan) plan = LayoutReader("code").style(kind, std::string(name));
  return *plan;
}

TextStyle textStyle(std::string_view name) {
  return knownStyle(WidgetKind::Text, name).text;
}

std::shared_ptr<const Shapes> panelStyle(std::string_view name) {
  return knownStyle(WidgetKind::Panel, name).shapes;
}

// ---- Widgets

LayoutReader::Attributes LayoutReader::gather(WidgetKind kind, const Json& entry) {
  Attributes all;
  if (!entry["style"].isAbsent())
    addStyle(kind, text(entry["style"]), all);
  else if (!styleSheet()[nameOf(kind)]["default"].isAbsent())
    addStyle(kind, "default", all);
  all.push_back(entry);
  return all;
}

/// A style may build on another one. Whatever may have a shape takes the styles of panels, too.
void LayoutReader::addStyle(WidgetKind kind, const std::string& name, Attributes& all) {
  constexpr size_t kDeepest = 8;
  Json style = styleSheet()[nameOf(kind)][name];
  if (style.isAbsent() && kShaped & of(kind)) style = styleSheet()["panel"][name];
  if (!style.isObject())
    return fault("asks for the style \"" + name + "\", which " + std::string(kStyles) + " lacks");
  if (all.size() > kDeepest) return fault("has a style that builds on itself: \"" + name + "\"");
  if (!style["style"].isAbsent()) {
    all.push_back({});
    addStyle(kind, style["style"].text(), all);
  }
  all.push_back(style);
}

void LayoutReader::apply(const Attributes& all, WidgetPlan& plan) {
  for (const Json& attributes : all) {
    for (const auto& [name, value] : attributes) applyAttribute(*this, name, value, plan);
  }
}

std::shared_ptr<WidgetPlan> LayoutReader::widget(WidgetKind kind, std::string name, const Json& entry,
                                                 Vec2 room) {
  const std::string around = at_;
  if (kind != WidgetKind::Layout) at_ = std::string(nameOf(kind)) + " \"" + name + "\"";
  auto plan = std::make_shared<WidgetPlan>();
  plan->kind = kind;
  plan->name = std::move(name);
  const Attributes all = gather(kind, entry);

  const Json box = kind == WidgetKind::Layout ? entry["size"] : entry["box"];
  if (kind == WidgetKind::Layout) {
    plan->fitsScreen = box.text() == "screen";
    plan->box.size = plan->fitsScreen ? kDesignSize : pair(box);
    plan->sized = true;
  } else if (box.text() == "fill") {
    plan->box.size = room;
    plan->across = plan->up = Pin::Fill;
    plan->sized = true;
  } else if (box.isList() && (box.size() == 2 || box.size() == 4)) {
    plan->box = {{box[0].number(), box[1].number()}, {box[2].number(), box[3].number()}};
    plan->sized = box.size() == 4;
  } else {
    fault("needs a \"box\": [x, y, width, height], [x, y] or \"fill\"");
  }

  apply(all, *plan);
  for (const Json& attributes : all) {
    for (const auto& [key, child] : attributes["inside"]) addWidget(child, *plan);
  }
  at_ = around;
  return plan;
}

void LayoutReader::addWidget(const Json& entry, WidgetPlan& parent) {
  for (const auto& [kindName, kind] : kKinds) {
    const Json name = entry[kindName];
    if (name.isAbsent() || kind == WidgetKind::Layout) continue;
    const std::string fullName = text(name);
    if (fullName.find("..") != fullName.npos) return addRow(kind, fullName, entry, parent);
    parent.inside.push_back(widget(kind, fullName, entry, parent.box.size));
    return;
  }
  std::string kinds;
  for (const auto& [kindName, kind] : kKinds) {
    if (kind != WidgetKind::Layout) kinds += (kinds.empty() ? "" : ", ") + std::string(kindName);
  }
  fault("holds a widget of no kind; kinds are " + kinds);
}

/// "kacao{1..9}": nine widgets, each a step further, in rows if there are columns.
void LayoutReader::addRow(WidgetKind kind, std::string_view name, const Json& entry, WidgetPlan& parent) {
  const size_t open = name.find('{'), dots = name.find(".."), close = name.find('}', dots);
  int first = 0, last = -1;
  if (open < dots && close != name.npos) {
    std::from_chars(name.data() + open + 1, name.data() + dots, first);
    std::from_chars(name.data() + dots + 2, name.data() + close, last);
  }
  if (last < first) return fault("holds \"" + std::string(name) + "\"; a row is named \"name{1..9}\"");
  const Vec2 step = entry["step"].isAbsent() ? Vec2{} : pair(entry["step"]);
  const int columns = int(entry["columns"].number(0));
  const int outer = number_;
  for (int i = 0; i <= last - first; i++) {
    number_ = first + i;
    const std::string one =
        std::string(name.substr(0, open)) + std::to_string(number_) + std::string(name.substr(close + 1));
    auto plan = widget(kind, one, entry, parent.box.size);
    plan->box.origin += columns > 0 ? Vec2{step.x * (i % columns), step.y * (i / columns)} : step * i;
    parent.inside.push_back(std::move(plan));
  }
  number_ = outer;
}

// ---- Values

std::string LayoutReader::text(const Json& value) const {
  std::string text = value.text();
  for (size_t at; (at = text.find("{n}")) != text.npos;) text.replace(at, 3, std::to_string(number_));
  return text;
}

Vec2 LayoutReader::pair(const Json& value) {
  if (!value.isList() || value.size() != 2) fault("lacks a pair of numbers");
  return {value[0].number(), value[1].number()};
}

/// "#rrggbb", "#aarrggbb", a name from the style sheet, or a name with an opacity: "ink 40%".
Color LayoutReader::color(const Json& value) {
  std::string name = text(value);
  double opacity = 1;
  if (const size_t space = name.find(' '); space != name.npos) {
    opacity = std::atof(name.c_str() + space) / 100;
    name.resize(space);
  }
  if (!name.starts_with('#')) {
    const Json named = styleSheet()["colors"][name];
    if (!named.isText())
      fault("asks for the colour \"" + name + "\", which " + std::string(kStyles) + " lacks");
    name = named.text("#ff00ff");
  }
  Color color = parseColor(name, {255, 0, 255});
  if (name.size() == 9) color.a = uint8_t(std::stoi(name.substr(1, 2), nullptr, 16));
  color.a = uint8_t(color.a * std::clamp(opacity, 0.0, 1.0));
  return color;
}

std::shared_ptr<const Shapes> LayoutReader::shapes(const Json& value) {
  auto shapes = std::make_shared<Shapes>();
  if (value.isObject()) shapes->push_back(shape(value));
  if (value.isList()) {
    for (const auto& [key, one] : value) shapes->push_back(shape(one));
  }
  // Widgets that look the same share their shapes, and by them the triangles.
  for (const auto& known : knownShapes()) {
    if (*known == *shapes) return known;
  }
  return knownShapes().emplace_back(std::move(shapes));
}

ShapeStyle LayoutReader::shape(const Json& value) {
  ShapeStyle shape;
  for (const auto& [name, it] : value) {
    const auto at = [&](size_t index) { return it.isList() ? it[index] : index == 0 ? it : Json(); };
    if (name == "fill") {
      shape.fill = color(at(0));
      if (!at(1).isAbsent()) shape.fillBelow = color(at(1));
    } else if (name == "line") {
      shape.line = color(at(0));
      if (at(1).isText()) shape.lineBelow = color(at(1));
      shape.lineWidth = at(at(1).isText() ? 2 : 1).number(2);
    } else if (name == "radius") {
      shape.radius = it.number();
    } else if (name == "shadow") {
      shape.shadow = color(at(0));
      shape.shadowSize = at(1).number(8);
      shape.shadowDrop = at(2).number(0);
    } else if (name == "inset") {
      shape.left = at(0).number();
      shape.bottom = at(1).number(shape.left);
      shape.right = at(2).number(shape.left);
      shape.top = at(3).number(shape.bottom);
    } else if (name == "height") {
      shape.height = it.number();
    } else {
      fault("has a shape with \"" + std::string(name) + "\"");
    }
  }
  return shape;
}

ButtonFace LayoutReader::face(const Json& value) {
  ButtonFace face;
  for (const auto& [name, it] : value) {
    if (name == "shape")
      face.shapes = shapes(it);
    else if (name == "picture")
      face.picture = text(it);
    else if (name == "color")
      face.color = color(it);
    else if (name == "outline")
      face.outline = color(it);
    else
      fault("has a look with \"" + std::string(name) + "\"");
  }
  return face;
}

}  // namespace platform
