/*
 * Checks the row reader by turning whole texts into one short line and comparing that line with
 * the expected one. The helper drains rows and, within each, cells, and only then asks whether the
 * text was broken, so a fault behind good rows still counts. Tables of inputs cover accepted lists
 * and refused texts.
 */
#include "platform/files/JsonRows.h"

#include <gtest/gtest.h>

using platform::JsonRows;

namespace {

/// "0 id=1, 1 name='x'; 0 id=2": the cells with the numbers of their columns, texts in quotes.
std::string read(std::string text) {
  JsonRows rows(text);
  std::string found;
  while (rows.nextRow()) {
    if (!found.empty()) found += "; ";
    std::string row;
    while (rows.nextCell()) {
      if (!row.empty()) row += ", ";
      // The text, column and name belong to the cell that nextCell() reached last, so they are
      // read before the next step.
      const std::string value(rows.cell().text);
      row += std::to_string(rows.column()) + " " + std::string(rows.name()) + "=";
      row += rows.cell().isNumber ? value : "'" + value + "'";
    }
    // A row without cells becomes "-", which tells "[{}]" from "[]", where nothing is found.
    found += row.empty() ? "-" : row;
  }
  return rows.areBroken() ? "broken" : found;
}

}  // namespace

TEST(JsonRows, GiveTheNumbersAndTextsOfEachRow) {
  // A name keeps the column number of its first appearance: "c" comes first in the third row and
  // is still 1. Nulls, lists, objects and booleans are passed over without taking a number, so "e"
  // gets 0.
  const std::pair<const char*, const char*> cases[] = {
      {"[]", ""},
      {" [ { } ,\n{\"id\" : -2.5 , \"name\" : \"a { b\" } ]\n", "-; 0 id=-2.5, 1 name='a { b'"},
      {"\xEF\xBB\xBF[{\"id\":1}]", "0 id=1"},
      {R"([{"a":1,"c":3},{"a":1,"b":2,"c":3},{"c":3,"a":1}])",
       "0 a=1, 1 c=3; 0 a=1, 2 b=2, 1 c=3; 1 c=3, 0 a=1"},
      {R"([{"netlanguageID":1,"netlanguageID1":2,"netlanguageID2":3},{"netlanguageID2":4}])",
       "0 netlanguageID=1, 1 netlanguageID1=2, 2 netlanguageID2=3; 2 netlanguageID2=4"},
      {R"([{"a":null,"b":[1,{"c":"]"}],"d":true,"e":"kept"}])", "0 e='kept'"},
      {R"([{"a":"引\"号\\\n\u5251","b":"plain"}])", "0 a='引\"号\\\n剑', 1 b='plain'"},
  };
  for (const auto& [text, cells] : cases) EXPECT_EQ(read(text), cells) << text;
}

TEST(JsonRows, RefuseWhatIsNoListOfObjects) {
  for (const char* text : {"",
                           " ",
                           "{}",
                           "7",
                           "[",
                           "[{",
                           "[{\"a\"",
                           "[{\"a\":",
                           "[{\"a\":1",
                           "[{\"a\":1}",
                           "[1]",
                           "[{},2]",
                           "[{},]",
                           "[{}{}]",
                           "[{\"a\":1,}]",
                           "[{\"a\":1 \"b\":2}]",
                           "[{,\"a\":1}]",
                           "[{\"a\" 1}]",
                           "[{a:1}]",
                           "[{\"a\":x}]",
                           "[{\"a\":[1}]",
                           "[{}] {}",
                           "[{}] []",
                           "[{\"a\":\"b}]",
                           "[{\"a\":\"\\x\"}]",
                           "[{\"a\":\"\xff\"}]"}) {
    EXPECT_EQ(read(text), "broken") << text;
  }
}
