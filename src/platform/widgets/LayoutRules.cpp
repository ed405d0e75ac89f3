/*
 * Holds the vocabulary of layout files: the words for the kinds of widgets, and a table of
 * attributes with the kinds that take each and the function that reads it. applyAttribute looks a
 * name up in that table and lets the function write into the plan, in most cases by way of the
 * reader's overloads for the type of the member. Sets of kinds are bit masks over WidgetKind, so
 * the order of that enum ties the table of words and the masks together.
 */
#include "platform/widgets/LayoutRules.h"

#include <algorithm>
#include <sstream>

#include "platform/base/Concat.h"
#include "platform/widgets/LayoutReader.h"

namespace platform {

namespace {

using Kind = WidgetKind;

/// In the order of WidgetKind.
constexpr std::string_view kKinds[] = {"panel", "button", "image", "text",   "field",  "check",
                                       "bar",   "ring",   "list",  "scroll", "digits", "layout"};

// One bit for each kind: Button is 1 and Check is 5, so of(Button, Check) is 2 | 32 = 34. This has
// room for 32 kinds.
constexpr unsigned of(auto... kinds) {
  return (0u | ... | (1u << int(kinds)));
}
constexpr unsigned kAll = ~0u;
constexpr unsigned kWords = of(Kind::Text, Kind::Button, Kind::Check, Kind::Field);
constexpr unsigned kPictures = of(Kind::Image, Kind::Button, Kind::Check, Kind::Ring);
constexpr unsigned kButtons = of(Kind::Button, Kind::Check);
// Layout is among these, so the root of a file can have shapes and the styles of panels as well.
constexpr unsigned kShaped = kAll & ~of(Kind::Text, Kind::Digits);

/// Most attributes say what a member of the plan, or of its letters' style, is.
template <auto member>
void set(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  // A pointer to a member of TextStyle does not fit a WidgetPlan, so the test fails for it and the
  // value goes to the plan's letters.
  if constexpr (requires { plan.*member; })
    reader.read(value, plan.*member);
  else
    reader.read(value, plan.text.*member);
}

template <class Meaning>
struct Word {
  std::string_view word;
  Meaning meaning;
};

/// Looks each word of a text up in a table.
template <class Meaning, size_t count, class Use>
void readWords(LayoutReader& reader, const Json& value, const Word<Meaning> (&words)[count], Use use) {
  std::istringstream text(value.text());
  for (std::string word; text >> word;) {
    const auto* known = std::ranges::find(words, word, &Word<Meaning>::word);
    // The first unknown word ends the reading, but the words before it have taken effect: "left
    // foo top" still sets left, and top is never reached.
    if (known == std::end(words)) return reader.fault("has \"" + word + "\" where it means nothing");
    use(known->meaning);
  }
}

void readPin(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  struct Way {
    Pin WidgetPlan::* axis;
    Pin pin;
  };
  constexpr Word<Way> kPins[] = {
      {"left", {&WidgetPlan::across, Pin::Low}},   {"center", {&WidgetPlan::across, Pin::Middle}},
      {"right", {&WidgetPlan::across, Pin::High}}, {"wide", {&WidgetPlan::across, Pin::Fill}},
      {"bottom", {&WidgetPlan::up, Pin::Low}},     {"middle", {&WidgetPlan::up, Pin::Middle}},
      {"top", {&WidgetPlan::up, Pin::High}},       {"tall", {&WidgetPlan::up, Pin::Fill}},
  };
  // A word sets only its own axis: "left tall" sets both, while "left" alone keeps what a style or
  // the default says for the other. Of two words for one axis the later wins.
  readWords(reader, value, kPins, [&](Way way) { plan.*way.axis = way.pin; });
}

void readAlign(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  struct Place {
    std::optional<Align> align;
    std::optional<VerticalAlign> verticalAlign;
  };
  constexpr Word<Place> kPlaces[] = {
      {"left", {Align::Left, {}}},
      {"center", {Align::Center, {}}},
      {"right", {Align::Right, {}}},
      {"top", {{}, VerticalAlign::Top}},
      {"middle", {{}, VerticalAlign::Middle}},
      {"bottom", {{}, VerticalAlign::Bottom}},
  };
  // A place fills one of the two optionals, and value_or keeps the plan's value for the other. So
  // "center" is across only; the word for upright is "middle".
  readWords(reader, value, kPlaces, [&](Place place) {
    plan.align = place.align.value_or(plan.align);
    plan.verticalAlign = place.verticalAlign.value_or(plan.verticalAlign);
  });
}

void readTouch(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  // Open has no word, as a plan starts with it.
  constexpr Word<PlanTouch> kTouches[] = {{"block", PlanTouch::Block}, {"off", PlanTouch::Off}};
  readWords(reader, value, kTouches, [&](PlanTouch touch) { plan.touch = touch; });
}

void readLook(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  constexpr Word<Button::Look> kLooks[] = {{"highlighted", Button::Look::Highlighted},
                                           {"grey", Button::Look::Grey}};
  readWords(reader, value, kLooks, [&](Button::Look look) { plan.look = look; });
}

void readLetterSize(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  constexpr int kLargest = 1000;  // a text that does not fit tries all smaller sizes
  reader.read(value, plan.text.size);
  // The limit holds for whatever size the plan has now, also for one kept because the value was no
  // number.
  plan.text.size = std::clamp(plan.text.size, 1, kLargest);
}

void readOutline(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  // A colour alone gives a width of 2; a list such as ["ink", 3] gives 3.
  plan.text.outlineWidth = value.isList() ? value[1].whole(2) : 2;
  reader.read(value.isList() ? value[0] : value, plan.text.outline);
}

void readGrid(LayoutReader& reader, const Json& value, WidgetPlan& plan) {
  plan.grid.columns = std::max(1, value["columns"].whole(1));
  // A grid must name its cell, as an absent one is reported like any wrong value. The gap and the
  // margin may be left out and then stay as they are.
  reader.read(value["cell"], plan.grid.cell);
  if (!value["gap"].isAbsent()) reader.read(value["gap"], plan.grid.gap);
  if (!value["margin"].isAbsent()) reader.read(value["margin"], plan.grid.margin);
}

// Both name and kind must match, so one name could stand in several rows that read it differently
// for different kinds.
struct Rule {
  std::string_view name;
  unsigned kinds;  // that have the attribute
  void (*read)(LayoutReader& reader, const Json& value, WidgetPlan& plan);
};

// A new attribute needs a row here, or a place in kReadElsewhere if something else reads it;
// otherwise its use is reported as a fault. Two names can share a member: "strip" is kept as the
// plan's picture, since Digits do not take "picture".
constexpr Rule kRules[] = {
    // place and behaviour
    {"pin", kAll, readPin},
    {"anchor", kAll, set<&WidgetPlan::anchor>},
    {"scale", kAll, set<&WidgetPlan::scale>},
    {"rotation", kAll, set<&WidgetPlan::rotation>},
    {"order", kAll, set<&WidgetPlan::order>},
    {"hidden", kAll, set<&WidgetPlan::hidden>},
    {"opacity", kAll, set<&WidgetPlan::opacity>},
    {"touch", kAll, readTouch},
    {"touchSize", kAll, set<&WidgetPlan::touchSize>},
    // shapes and pictures
    {"shape", kShaped, set<&WidgetPlan::shapes>},
    {"clips", kShaped, set<&WidgetPlan::clips>},
    {"picture", kPictures, set<&WidgetPlan::picture>},
    {"border", kPictures, set<&WidgetPlan::border>},
    {"highlighted", kButtons, set<&WidgetPlan::highlighted>},
    {"grey", kButtons, set<&WidgetPlan::grey>},
    {"look", kButtons, readLook},
    {"filled", of(Kind::Bar), set<&WidgetPlan::filled>},
    {"filledPicture", of(Kind::Bar), set<&WidgetPlan::filledPicture>},
    {"strip", of(Kind::Digits), set<&WidgetPlan::picture>},
    {"glyph", of(Kind::Digits), set<&WidgetPlan::glyph>},
    // words
    {"label", kWords | of(Kind::Digits), set<&WidgetPlan::label>},
    {"font", kWords, set<&TextStyle::font>},
    {"size", kWords, readLetterSize},
    {"color", kWords, set<&TextStyle::color>},
    {"outline", kWords, readOutline},
    {"lineSpacing", kWords, set<&TextStyle::lineSpacing>},
    {"letterSpacing", kWords, set<&TextStyle::letterSpacing>},
    {"align", of(Kind::Text), readAlign},
    {"hint", of(Kind::Field), set<&WidgetPlan::hint>},
    {"secret", of(Kind::Field), set<&WidgetPlan::secret>},
    {"maxLetters", of(Kind::Field), set<&WidgetPlan::maxLetters>},
    // states and lists
    {"checked", of(Kind::Check), set<&WidgetPlan::checked>},
    {"percent", of(Kind::Bar, Kind::Ring), set<&WidgetPlan::percent>},
    {"grid", of(Kind::List), readGrid},
    {"contentHeight", of(Kind::Scroll), set<&WidgetPlan::contentHeight>},
};

/// Read where a widget is placed, or its styles and parts are gathered.
constexpr std::string_view kReadElsewhere[] = {"box", "style", "inside", "step", "columns"};

}  // namespace

std::string_view nameOf(WidgetKind kind) {
  return kKinds[int(kind)];
}

std::string allKinds() {
  std::string all(kKinds[0]);
  // Stops before Layout, which no entry inside a file can be; this needs Layout to stay the last
  // of the enum.
  for (int i = 1; i < int(Kind::Layout); ++i) all += concat(", ", kKinds[i]);
  return all;
}

std::optional<WidgetKind> kindOf(const Json& entry) {
  // The order of the enum decides if an entry names two kinds: one with "panel" and "text" is a
  // panel, and "text" is then reported as an attribute that panels lack.
  for (int i = 0; i < int(Kind::Layout); ++i) {
    if (!entry[kKinds[i]].isAbsent()) return Kind(i);
  }
  return {};
}

bool hasShape(WidgetKind kind) {
  return kShaped & of(kind);
}

void applyAttribute(LayoutReader& reader, std::string_view name, const Json& value, WidgetPlan& plan) {
  const bool isTheName = name == nameOf(plan.kind);
  // The size of a layout is its box, which readBox takes, while "size" elsewhere means that of the
  // letters. The key that names the kind, as in "button": "ok", is passed over as well, since it
  // holds the widget's name.
  const bool isTheLayoutsSize = name == "size" && plan.kind == Kind::Layout;
  if (isTheName || isTheLayoutsSize || std::ranges::count(kReadElsewhere, name)) return;
  for (const Rule& rule : kRules) {
    if (rule.name == name && rule.kinds & of(plan.kind)) return rule.read(reader, value, plan);
  }
  reader.fault(concat("has no \"", name, "\""));
}

}  // namespace platform
