#include <gtest/gtest.h>

#include "platform/text/LineBreaks.h"
#include "platform/text/Markup.h"
#include "platform/text/Utf8.h"

using namespace platform;

/// The lines of a text whose every letter is 1 wide.
static std::string broken(std::string_view text, double width) {
  const std::u32string letters = toLetters(text);
  std::string lines;
  for (const LineSpan& line : breakLines(letters, std::vector<double>(letters.size(), 1), width))
    lines += (lines.empty() ? "" : "|") + toUtf8(letters.substr(line.first, line.end - line.first));
  return lines;
}

TEST(Text, LinesBreakWhereAReaderExpectsIt) {
  const struct {
    std::string_view text;
    double width;
    std::string_view lines;
  } cases[] = {
      {"挖开墙壁点亮灯火", 3, "挖开墙|壁点亮|灯火"},
      {"挖开墙壁，点亮", 4, "挖开墙|壁，点亮"},   // no line starts with a comma
      {"去找（宝箱）吧", 3, "去找|（宝|箱）吧"},  // none ends with an opening bracket
      {"伤害提高15%", 5, "伤害提高|15%"},         // a number keeps its percent sign
      {"two words here", 9, "two words|here"},    // the space between belongs to no line
      {"abcdefgh", 3, "abc|def|gh"},              // a word longer than the line
      {"一\n\n二", 0, "一||二"},
      {"一二三四", 0, "一二三四"},
      {"", 5, ""},
  };
  for (const auto& [text, width, lines] : cases) EXPECT_EQ(broken(text, width), lines) << text;
}

/// Runs as "text#rrggbb/size" and "[picture]".
static std::string shown(std::string_view markup) {
  std::string all;
  for (const TextRun& run : parseMarkup(markup, {.size = 24, .color = {1, 2, 3}})) {
    char look[32];
    std::snprintf(look, sizeof look, "#%02x%02x%02x/%d ", run.style.color.r, run.style.color.g,
                  run.style.color.b, run.style.size);
    all += run.picture.empty() ? run.text + look : "[" + run.picture + "] ";
  }
  return all;
}

TEST(Text, MarkupColoursItsWords) {
  const struct {
    std::string_view markup, runs;
  } cases[] = {
      {"提高<div fontcolor=#9b4242>15%</div>。", "提高#010203/24 15%#9b4242/24 。#010203/24 "},
      {"<div fontcolor=\"#FF37732F\" fontsize='30'>a</div>", "a#37732f/30 "},
      {"<div fontsize=30>a<div fontcolor=#ff0000>b</div>c</div>", "a#010203/30 b#ff0000/30 c#010203/30 "},
      {"a<img src=emoji/3.png/>b", "a#010203/24 [emoji/3.png] b#010203/24 "},
      {"<img src='x.png' visible=false />", ""},
      {"血量<100 <b>粗</b>", "血量<100 #010203/24 粗#010203/24 "},
      {"<div fontcolor=red>a", "a#010203/24 "},
  };
  for (const auto& [markup, runs] : cases) EXPECT_EQ(shown(markup), runs) << markup;
}
