/*
 * Checks reading, walking and writing of JSON values, mostly through round trips and deliberately
 * bad input.
 */
#include "platform/files/Json.h"

#include <gtest/gtest.h>

#include "platform/files/BrokenLine.h"

using platform::findBrokenLine;
using platform::Json;
using platform::JsonWriter;

TEST(Json, AnswersWithTheFallbackWhereAValueIsMissingOrOfAnotherKind) {
  const Json json = Json::parse(R"({"n": -2.5, "t": "七", "list": [1, "b", {"x": 3}], "nothing": null})");
  EXPECT_EQ(json["n"].number(), -2.5);
  EXPECT_EQ(json["t"].text(), "七");
  EXPECT_EQ(json["t"].number(4), 4) << "a text is no number";
  EXPECT_EQ(json["n"].text("none"), "none");
  EXPECT_TRUE(json["nothing"].isAbsent());
  EXPECT_EQ(json["list"][2]["x"].number(), 3);
  // The list has the indices 0 to 2, so [3] is absent, and looking further into an absent value
  // gives another absent one.
  EXPECT_TRUE(json["list"][3]["x"]["y"].isAbsent());
  for (const char* broken : {"", "{", "[1, 2", "{\"a\": \"\xff\"}"})
    EXPECT_TRUE(Json::parse(broken).isAbsent());
}

TEST(Json, ABrokenFileMayConsistOfBrackets) {
  // Over a million open brackets stand on the second line; a reader that called itself for each
  // could run out of stack.
  EXPECT_EQ(findBrokenLine("[\n" + std::string(1 << 20, '[')), 2);
}

TEST(Json, KeepsTheOrderOfTheTextAndItsMemory) {
  std::string order;
  Json last;
  for (const auto& [key, value] :
       Json::parse("\xEF\xBB\xBF{\"b\": [], \"a\": {}, \"c\": [{\"d\": \"deep\"}]}")) {
    order += key;
    // The parsed document is a temporary that goes when the loop ends, so this copy must keep the
    // memory alive by itself.
    last = value;
  }
  EXPECT_EQ(order, "bac");
  EXPECT_EQ(last[0]["d"].text(), "deep") << "a value outlives the text that it came from";
}

TEST(JsonWriter, WritesWhatTheReaderReadsBack) {
  JsonWriter out;
  // The last text holds two bytes of a three-byte character, and each of them comes out as a
  // question mark.
  out.object().add("name", "引号\" \\ \n").add("muted", true).add("level", 100000).add("cut", "\xE5\x89");
  out.list("flags").add(1).add(0.5).object().end().end().object("empty").end();
  out.add("copy", Json::parse(R"({"a": [1, {"b": null}], "c": "d"})")).end();
  EXPECT_EQ(out.text(),
            "{\"name\":\"引号\\\" \\\\ \\u000a\",\"muted\":true,\"level\":100000,\"cut\":\"??\","
            "\"flags\":[1,0.5,{}],\"empty\":{},\"copy\":{\"a\":[1,{\"b\":null}],\"c\":\"d\"}}");
  EXPECT_EQ(Json::parse(out.text())["name"].text(), "引号\" \\ \n");
}
