/*
 * Operates the stage through a headless window: it finds widgets by path, advances simulated time
 * frame by frame and sends touches, text and keys. A path is resolved by `follow` and `search`,
 * which call each other for the names that remain. Gestures and keys end with one more frame, so
 * that their effects can be seen by the next query. A step that fails does not throw; its reason
 * is stored until `takeFailure` or `reset`.
 */
#include "platform/driver/Driver.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <cmath>
#include <span>
#include <thread>
#include <typeinfo>

#include "platform/animation/Skeletal.h"
#include "platform/base/Concat.h"
#include "platform/base/Split.h"
#include "platform/base/Trace.h"
#include "platform/scene/StageInner.h"
#include "platform/widgets/Layout.h"

namespace platform {

static constexpr double kFrame = 1.0 / 60;

Driver::Driver(Vec2 frame, bool sound) : window_({.frame = frame, .headless = true, .sound = sound}) {}

void Driver::reset() {
  Stage::inner().reset();
  failure_.clear();
}

// ---- What can be seen

static bool isShown(const Node& node) {
  return node.visible() && node.opacity() > 0;
}

/// The part of a node's box that is on the screen and not clipped away; nothing if there is none. What has no
/// box stands for its origin.
static std::optional<Rect> seenBox(const Node& node) {
  // Boxes that don't meet give a negative size: from 0 to 10 and from 20 to 30 give a start of 20
  // and a size of -10. Further overlaps only raise the start and lower the end, so it stays
  // negative and one test after the loop is enough.
  const auto overlap = [](Rect a, Rect b) {
    const Vec2 low{std::max(a.origin.x, b.origin.x), std::max(a.origin.y, b.origin.y)};
    const Vec2 endA = a.origin + a.size, endB = b.origin + b.size;
    return Rect{low, Vec2{std::min(endA.x, endB.x), std::min(endA.y, endB.y)} - low};
  };
  Rect box = overlap(node.screenBox(), {{}, stage.size()});
  for (const Node* around = node.parent(); around; around = around->parent()) {
    // A node that shows no children at a point this far out is taken to clip them to its box.
    const bool clips = !around->showsChildrenAt({-1e6, -1e6});
    if (clips) box = overlap(box, around->screenBox());
  }
  // Zero passes, so that a node without a size is seen while its origin is in view.
  if (box.size.x < 0 || box.size.y < 0) return {};
  return box;
}

static bool isNumber(std::string_view text) {
  return !text.empty() && std::all_of(text.begin(), text.end(), [](char c) { return c >= '0' && c <= '9'; });
}

using Path = std::span<const std::string_view>;

static Node* follow(const Node& from, Path path);

static bool isLayout(const Node& node) {
  return dynamic_cast<const Layout*>(&node) != nullptr;
}

/// The topmost node below `from` that has the first name of the path and, in it, the rest. A layout's own
/// names come before those of the layouts in it: the rows of a list don't hide the field above them.
static Node* search(const Node& from, Path path, bool onlyOwn = false) {
  // The first pass doesn't enter nested layouts, though it still compares their own names. Only
  // when it finds nothing does the loop below look into them as well.
  if (!onlyOwn && isLayout(from))
    if (Node* own = search(from, path, true)) return own;
  const auto& children = from.drawnChildren();
  // Later children lie on top, so the walk goes from the back; what is inside a child is tried
  // before the child itself.
  for (size_t i = children.size(); i-- > 0;) {
    Node& child = *children[i];
    if (!isShown(child)) continue;
    if (!onlyOwn || !isLayout(child))
      if (Node* inside = search(child, path, onlyOwn)) return inside;
    if (child.name() != path.front()) continue;
    // Only the end of a path must be in view. A node on the way needs only to be shown, as its
    // children may lie outside its box.
    if (path.size() == 1 && seenBox(child)) return &child;
    if (path.size() > 1)
      if (Node* found = follow(child, path.subspan(1))) return found;
  }
  return nullptr;
}

static Node* follow(const Node& from, Path path) {
  // A name may be a number, too: marks on a board carry that of their cell.
  Node* const named = search(from, path);
  if (named || !isNumber(path.front())) return named;
  // Digits that name no node count the shown children from 1: "list/3" is the third one in `list`,
  // hidden ones left out. For 0, or a number too large to parse, `number` is 0 and wraps around at
  // the first decrement, so nothing is found.
  size_t number = 0;
  std::from_chars(path.front().data(), path.front().data() + path.front().size(), number);
  for (const auto& child : from.holder().drawnChildren()) {
    if (!isShown(*child) || --number != 0) continue;
    return path.size() == 1 ? child.get() : follow(*child, path.subspan(1));
  }
  return nullptr;
}

Node* Driver::find(std::string_view widget) {
  // `split` gives at least one part, which `path.front()` relies on. The parts last until the call
  // returns; a `Path` only points to them.
  return follow(stage.scene(), split(widget, '/'));
}

template <class Visit>
static void visitSeen(const Node& node, Visit visit, int depth = 0) {
  if (!isShown(node)) return;
  // Children are visited even when the node itself is out of view, since they may reach beyond its
  // box. A hidden node ends its whole branch.
  if (const auto box = seenBox(node)) visit(node, *box, depth);
  for (const auto& child : node.drawnChildren()) visitSeen(*child, visit, depth + 1);
}

/// The class of a node without its namespace.
static std::string kindOf(const Node& node) {
  const std::string kind = readableName(typeid(node).name());
  // "platform::Layout" gives "Layout". Without a colon `rfind` returns `npos`, and adding 1 wraps
  // to 0, which keeps the whole name.
  return kind.substr(kind.rfind(':') + 1);
}

static std::string namesOnScreen() {
  std::vector<std::string> names;
  visitSeen(stage.scene(), [&](const Node& node, Rect, int) {
    if (!node.name().empty() && std::find(names.begin(), names.end(), node.name()) == names.end())
      names.push_back(node.name());
  });
  std::string text;
  for (const std::string& name : names) text += (text.empty() ? "" : ", ") + name;
  return text.empty() ? "nothing with a name" : text;
}

static const Node* findHidden(const Node& node, std::string_view name) {
  for (const auto& child : node.drawnChildren()) {
    if (child->name() == name) return child.get();
    if (const Node* found = findHidden(*child, name)) return found;
  }
  return nullptr;
}

/// Says why a widget can't be seen: it is hidden, out of view, or there are only others.
static std::string whyUnseen(std::string_view widget) {
  const std::string text = concat("no visible widget '", widget, "'");
  // Only the last name of the path is looked up, among hidden nodes, too, and the first match
  // explains the failure.
  if (const Node* hidden = findHidden(stage.scene(), split(widget, '/').back())) {
    // Climbs outward from the node, so the nearest hidden one is named as the cause.
    for (const Node* node = hidden; node; node = node->parent()) {
      if (isShown(*node)) continue;
      if (node == hidden) return text + ": it is hidden";
      return concat(text, ": it is hidden with the ", kindOf(*node), " '", node->name(), "' around it");
    }
    if (!seenBox(*hidden)) return text + ": it lies out of view";
  }
  // Also reached when a node with the last name is in view but the names before it don't lead
  // there.
  return text + "; there are: " + namesOnScreen();
}

bool Driver::sees(std::string_view widget) {
  return find(widget) != nullptr;
}

std::string Driver::text(std::string_view widget) {
  // A missing widget and one without text both give an empty text; only the stored failure tells
  // them apart.
  if (const Node* node = find(widget)) return node->shownText();
  fail(whyUnseen(widget));
  return {};
}

std::string Driver::list() {
  std::string lines;
  visitSeen(stage.scene(), [&](const Node& node, Rect box, int depth) {
    if (node.name().empty()) return;
    // A line at depth 2 reads `  ok  Layout  100,40 80x30`, with the box cut to its seen part.
    // Nameless nodes print nothing but still count for the depth, so the indent can grow by more
    // than one space.
    lines +=
        concat(std::string(depth, ' '), node.name(), "  ", kindOf(node), "  ", std::lround(box.origin.x), ",",
               std::lround(box.origin.y), " ", std::lround(box.size.x), "x", std::lround(box.size.y));
    if (const std::string text = node.shownText(); !text.empty()) lines += concat("  \"", text, "\"");
    lines += '\n';
  });
  return lines;
}

std::string Driver::texts() {
  struct Line {
    Vec2 place;
    std::string text;
  };
  std::vector<Line> lines;
  visitSeen(stage.scene(), [&](const Node& node, Rect box, int) {
    if (std::string text = node.shownText(); !text.empty()) lines.push_back({box.center(), std::move(text)});
  });
  // Sorts into reading order: y grows upward, so the greater y comes first, then the smaller x.
  // Centers must have exactly the same height to count as one row; texts at the same place stay in
  // the order of the visit.
  std::stable_sort(lines.begin(), lines.end(), [](const Line& a, const Line& b) {
    return a.place.y != b.place.y ? a.place.y > b.place.y : a.place.x < b.place.x;
  });
  std::string all;
  for (const Line& line : lines) all += line.text + '\n';
  return all;
}

bool Driver::reaches(Vec2 point, const Node& node) {
  return std::ranges::count(Touches::reachedAt(stage.scene(), point), &node) > 0;
}

static bool isControl(const Node& node) {
  const NodeTouch* touch = node.touch();
  return touch &&
         (touch->click || touch->tap || (touch->raw && touch->raw->ended && !touch->raw->everywhere));
}

static void collectControls(const Node& node, std::vector<const Node*>& found) {
  // Opacity plays no part here, unlike in `isShown`. A node that is invisible or not touchable
  // takes its children out with it.
  if (!node.visible() || !node.touchable()) return;
  for (const auto& child : node.drawnChildren()) collectControls(*child, found);
  if (isControl(node)) found.push_back(&node);
}

std::vector<const Node*> Driver::controls() {
  std::vector<const Node*> found;
  collectControls(stage.scene(), found);
  return found;
}

std::optional<Vec2> Driver::pointOn(const Node& control) {
  // The middle of a backdrop is often covered.
  constexpr Vec2 kParts[] = {{0.5, 0.5}, {0.5, 0.1}, {0.1, 0.5}, {0.9, 0.9}};
  const auto box = seenBox(control);
  if (!box) return {};
  // The parts are fractions of the seen box, so a control that is half clipped is tried where it
  // shows. A box of 200 by 100 at the origin gives (100, 50), (100, 10), (20, 50) and (180, 90);
  // the first point that reaches the control wins.
  for (const Vec2 part : kParts)
    if (const Vec2 point = box->origin + Vec2{box->size.x * part.x, box->size.y * part.y};
        reaches(point, control))
      return point;
  return {};
}

// ---- Time

bool Driver::isAtRest() const {
  // Endless actions are ignored, or a scene with a looping effect would not come to rest. A
  // skeletal animation is asked itself, because its step may be endless although it will end.
  const auto willEnd = [](const RunningAction& action) {
    if (!action.step->isEndless()) return true;
    const auto* animation = dynamic_cast<const Skeletal*>(action.owner);
    return animation && animation->willEnd();
  };
  return !Stage::inner().tasks.hasDue() && !Stage::inner().actions.any(willEnd);
}

void Driver::wait(double seconds) {
  constexpr double kEpsilon = 1e-9;
  // Steps at least once, so `wait(0)` still runs a frame, of no length. The last step takes the
  // remainder: 0.04 seconds make two full frames and one of about 0.0067. The epsilon keeps a
  // rounding error from adding a further step.
  do {
    window_.step(std::min(seconds, kFrame));
    seconds -= kFrame;
  } while (seconds > kEpsilon);
}

bool Driver::waitFor(const std::function<bool()>& condition, double limit) {
  // Simulated time costs nothing, but sockets and files need real time.
  constexpr double kUsualWait = 5;
  constexpr auto kRealPause = std::chrono::microseconds(500);
  // The condition is checked before the first step, so one that already holds costs no frame. With
  // a limit of 10, about 300 frames come after the fifth second and add at least 0.15 seconds of
  // real time.
  for (double waited = 0; !condition(); waited += kFrame) {
    if (waited > limit) return false;
    window_.step(kFrame);
    if (waited > kUsualWait) std::this_thread::sleep_for(kRealPause);
  }
  return true;
}

bool Driver::waitFor(std::string_view widget, double limit) {
  return waitFor([&] { return sees(widget); }, limit);
}

// ---- Input

/// Touches a widget, unless something covers it.
std::optional<Vec2> Driver::touchDown(std::string_view widget) {
  Node* const node = find(widget);
  if (!node) {
    fail(whyUnseen(widget));
    return {};
  }
  // A child found by its number may be out of view; then its whole box supplies the point.
  const Vec2 point = seenBox(*node).value_or(node->screenBox()).center();
  window_.touchDown(point);
  const auto claimed = Stage::inner().touches.claimed();
  // A claim by a node inside the widget or around it counts as the widget's own: a touch on the
  // text in a button belongs to the button. If nobody claims the touch, the point is accepted as
  // well.
  const bool gets =
      std::ranges::any_of(claimed, [&](const Node* it) { return it->isIn(*node) || node->isIn(*it); });
  if (claimed.empty() || gets) return point;
  // The touch is already down and no `touchUp` will follow, so it has to be called off here.
  Stage::inner().touches.cancel();
  fail(concat("'", widget, "' can't be touched: the ", kindOf(*claimed[0]), " '", claimed[0]->name(),
              "' lies over it"));
  return {};
}

void Driver::tap(std::string_view widget) {
  hold(widget, kFrame);
}

void Driver::hold(std::string_view widget, double seconds) {
  const auto point = touchDown(widget);
  if (!point) return;
  wait(seconds);
  // The release goes to the point of the press, even if the widget has moved during the wait.
  window_.touchUp(*point);
  wait(kFrame);
}

void Driver::tap(Vec2 point) {
  drag(point, point, kFrame);
}

void Driver::drag(Vec2 from, Vec2 to, double seconds) {
  window_.touchDown(from);
  // At least one step, so that a frame passes between press and release even in a drag of no
  // duration. Half a second gives 30 steps, and step 15 lies halfway. With equal ends no move is
  // sent, which makes it a tap.
  const int steps = std::max(1, int(std::lround(seconds / kFrame)));
  for (int i = 1; i <= steps; ++i) {
    window_.step(kFrame);
    if (from != to) window_.touchMove(from + (to - from) * (double(i) / steps));
  }
  window_.touchUp(to);
  wait(kFrame);
}

void Driver::type(std::string_view field, std::string_view text) {
  const size_t failures = failure_.size();
  tap(field);
  if (failure_.size() != failures) return;
  if (isTyping())
    window_.type(text);
  else
    fail(concat("'", field, "' takes no text"));
  wait(kFrame);
}

bool Driver::isTyping() const {
  return bool(Stage::inner().focus);
}

void Driver::key(std::string_view name) {
  window_.key(name);
  wait(kFrame);
}

// ---- Results

void Driver::screenshot(const std::string& path) {
  if (!savePng(capture(), path)) fail("can't write " + path);
}

void Driver::fail(std::string what) {
  // Later failures may just follow from the first, so they are dropped until it has been taken or
  // reset.
  if (failure_.empty()) failure_ = std::move(what);
}

std::string Driver::takeFailure() {
  return std::exchange(failure_, {});
}

}  // namespace platform
