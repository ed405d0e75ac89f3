/*
 * Turns markup into a flat list of runs, each with its complete look. The parser goes through the
 * text from the front: whatever can be read as a tag is taken off whole, and the rest is gathered
 * letter by letter into the run under way. A stack of looks follows the open `div` elements, so an
 * inner one inherits what it doesn't set. Tags and attributes are views into the markup, which
 * must outlive them; the runs are built from these at the end of each step.
 */
#include "platform/text/Markup.h"

#include <algorithm>
#include <cctype>
#include <charconv>

namespace platform {

namespace {

constexpr std::string_view kSpace = " \t\r\n";

double toNumber(std::string_view text, double fallback) {
  double number = fallback;
  // from_chars leaves `number` alone when it finds none, which makes the fallback work. It stops
  // at the first character that doesn't fit, so "12px" gives 12.
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

/// For sizes and widths in design units, of which none is larger.
int toWhole(std::string_view text, int fallback) {
  // The fraction is cut off after clamping: "2.7" gives 2, "-3" gives 0 and "1500" gives 1000.
  return int(std::clamp(toNumber(text, fallback), 0.0, 1000.0));
}

/// The parts of a value such as "2,-2,4,#000000".
std::vector<std::string_view> parts(std::string_view value) {
  // Commas and spaces separate alike and leave no empty parts, so "2, -2" and "2,-2" give the same
  // two.
  std::vector<std::string_view> found;
  while (true) {
    const size_t start = value.find_first_not_of(" ,");
    if (start == value.npos) return found;
    const size_t end = std::min(value.find_first_of(" ,", start), value.size());
    found.push_back(value.substr(start, end - start));
    value.remove_prefix(end);
  }
}

/// One "<...>", taken apart.
struct Tag {
  std::string_view name;
  bool closes = false;      // </div>
  bool selfClosed = false;  // <img ... />
  std::vector<std::pair<std::string_view, std::string_view>> attributes;
};

/// The way through a tag.
struct Cursor {
  std::string_view rest;

  // The search gives npos when only space is left; the smaller of the two then empties `rest`.
  void skipSpace() { rest.remove_prefix(std::min(rest.find_first_not_of(kSpace), rest.size())); }
  std::string_view take(std::string_view until) {
    const std::string_view word = rest.substr(0, rest.find_first_of(until));
    rest.remove_prefix(word.size());
    return word;
  }
  bool takeOne(char it) {
    const bool there = rest.starts_with(it);
    if (there) rest.remove_prefix(1);
    return there;
  }
};

std::string_view takeValue(Cursor& at, Tag& tag) {
  for (const char quote : {'"', '\''}) {
    if (!at.takeOne(quote)) continue;
    // Without a closing quote this takes all that is left, and takeTag then finds no ">" and
    // treats the "<" as plain text.
    const std::string_view value = at.take({&quote, 1});
    at.takeOne(quote);
    return value;
  }
  std::string_view value = at.take(" \t\r\n>");
  // In `<img src=a/b.png/>` the unquoted value first comes out as "a/b.png/". Only a slash right
  // before ">" closes the tag; the others belong to the value.
  if (value.ends_with('/') && at.rest.starts_with('>')) {
    value.remove_suffix(1);
    tag.selfClosed = true;
  }
  return value;
}

bool takeAttribute(Cursor& at, Tag& tag) {
  const std::string_view name = at.take("= \t\r\n/>");
  at.skipSpace();
  const bool hasValue = at.takeOne('=');
  // True means that at least one character was taken, so the loop in takeTag moves on each time.
  if (name.empty() && !hasValue) return false;
  at.skipSpace();
  tag.attributes.emplace_back(name, hasValue ? takeValue(at, tag) : std::string_view());
  return true;
}

/// Takes a tag off the front of a text that starts with "<"; false if it is no tag but plain text.
bool takeTag(std::string_view& text, Tag& tag) {
  // Works on a copy of the view: `text` moves on only when the tag is complete, so after a false
  // the caller still has the "<" to show. "a < b" and "<3" fail at the name, which must start with
  // a letter.
  Cursor at{text.substr(1)};
  tag.closes = at.takeOne('/');
  tag.name = at.take(" \t\r\n/><");
  if (tag.name.empty() || !std::isalpha(static_cast<unsigned char>(tag.name[0]))) return false;
  for (at.skipSpace(); !at.takeOne('>'); at.skipSpace()) {
    if (at.rest.empty() || at.rest[0] == '<') return false;
    if (at.takeOne('/')) {
      tag.selfClosed = true;
    } else if (!takeAttribute(at, tag)) {
      return false;
    }
  }
  text = at.rest;
  return true;
}

// `run` comes in as a copy of the surrounding look. Attributes that are absent leave it as it is,
// and a size that can't be read keeps the inherited one.
void applyDiv(const Tag& tag, TextRun& run) {
  for (const auto& [name, value] : tag.attributes) {
    const auto list = parts(value);
    if (name == "fontname") {
      run.style.font = value;
    } else if (name == "fontsize") {
      run.style.size = toWhole(value, run.style.size);
    } else if (name == "fontcolor") {
      run.style.color = parseColor(value, run.style.color);
    } else if (name == "outline" && !list.empty()) {
      run.style.outlineWidth = toWhole(list[0], 1);
      run.style.outline = parseColor(list.back(), run.style.outline);
    } else if (name == "glow") {
      run.glow = parseColor(value);
    } else if (name == "shadow" && list.size() >= 2) {
      run.shadow.offset = {toNumber(list[0], 0), toNumber(list[1], 0)};
      // In "2,-2,#000000" the third part is the colour; read as a number it gives 0, so the shadow
      // is sharp.
      run.shadow.blur = list.size() > 2 ? toWhole(list[2], 0) : 0;
      run.shadow.color = parseColor(list.back(), {0, 0, 0});
    }
  }
}

void addPicture(const Tag& tag, const TextRun& look, std::vector<TextRun>& runs) {
  TextRun picture;
  // A picture takes the style of the text around it, but neither its glow nor its shadow.
  picture.style = look.style;
  bool visible = true;
  for (const auto& [name, value] : tag.attributes) {
    if (name == "src") picture.picture = value;
    if (name == "scale") picture.scale = toNumber(value, 1);
    if (name == "rotate") picture.rotation = toNumber(value, 0);
    if (name == "visible") visible = value != "false" && value != "0";
  }
  if (visible && !picture.picture.empty()) runs.push_back(std::move(picture));
}

}  // namespace

std::vector<TextRun> parseMarkup(std::string_view markup, const TextStyle& base) {
  std::vector<TextRun> runs;
  std::vector<TextRun> looks(1);  // of the elements that are open, the innermost last
  looks[0].style = base;
  TextRun words = looks[0];
  // Must run after the stack has changed: it stores the words under their old look, then starts
  // the next run with the new one. `a<div fontsize=30>b</div>c` thus gives "a" in the base style,
  // "b" in size 30 and "c" in the base style again.
  const auto finish = [&] {
    if (!words.text.empty()) runs.push_back(words);
    words = looks.back();
  };

  while (!markup.empty()) {
    Tag tag;
    if (markup[0] == '<' && takeTag(markup, tag)) {
      // The base look stays at the bottom of the stack, so a surplus `</div>` does no more than
      // end the run.
      if (tag.name == "div" && tag.closes && looks.size() > 1) looks.pop_back();
      if (tag.name == "div" && !tag.closes && !tag.selfClosed) {
        looks.push_back(looks.back());
        applyDiv(tag, looks.back());
      }
      finish();
      // Comes after `finish`, so that the words before the picture precede it in the runs.
      if (tag.name == "img") addPicture(tag, looks.back(), runs);
    } else if (markup.starts_with("\\n")) {  // as the data sheets write a line break
      words.text += '\n';
      markup.remove_prefix(2);
    } else {
      words.text += markup[0];
      markup.remove_prefix(1);
    }
  }
  finish();
  return runs;
}

}  // namespace platform
