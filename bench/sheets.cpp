// How long the data sheets take to load, all that ship and some of 20,000 rows, and how many times as long as
// the bare parse of their text. Both are timed in turns, so that a busy machine slows both.
#include <benchmark/benchmark.h>
#include <simdjson.h>

#include <algorithm>
#include <limits>

#include "app/Common/Config/Config.h"
#include "app/Common/Config/Sheet.h"
#include "bench/Cost.h"
#include "platform/files/Files.h"

using namespace app;

namespace {

struct SheetText {
  const Sheet* sheet;
  std::string text;
};

/// The rows of a shipped sheet again and again, each with an id of its own.
std::string enlarged(const SheetText& shipped, int count) {
  const Json rows = Json::parse(shipped.text);
  const std::string_view id = shipped.sheet->columns.front().name;
  JsonWriter out;
  out.list();
  for (int written = 0; written < count;) {
    for (const auto& [none, row] : rows) {
      if (written == count) break;
      out.object().add(id, ++written);
      for (const auto& [column, cell] : row) {
        if (column != id) out.add(column, cell);
      }
      out.end();
    }
  }
  return out.end().text();
}

/// Loads into empty tables, as after a login. It compares the fastest turns: on a busy machine they tell most
/// about the work itself.
void load(benchmark::State& state, const std::vector<SheetText>& sheets) {
  simdjson::dom::parser parser;
  double fastestParse = std::numeric_limits<double>::max();
  double fastestLoad = fastestParse;
  for (auto _ : state) {
    std::vector<std::string> texts;  // with the room behind them that the parser would else have to make
    for (const auto& [sheet, text] : sheets) {
      texts.emplace_back().reserve(text.size() + simdjson::SIMDJSON_PADDING);
      texts.back() = text;
    }
    const Cost parsing = measure([&] {
      for (const auto& text : texts) benchmark::DoNotOptimize(parser.parse(text).error());
    });
    Tables tables;
    const Cost loading = measure([&] {
      for (size_t i = 0; i < sheets.size(); ++i) sheets[i].sheet->load(std::move(texts[i]), config, tables);
    });
    state.SetIterationTime(loading.clock / 1e3);
    fastestParse = std::min(fastestParse, parsing.clock);
    fastestLoad = std::min(fastestLoad, loading.clock);
  }
  state.counters["fastest ms"] = fastestLoad;
  state.counters["times the parse"] = fastestLoad / fastestParse;
}

}  // namespace

int main(int argc, char** argv) {
  files.searchLast("res/");
  config.startParse([](Config::Load, const std::string&) {});
  const auto add = [](const std::string& name, std::vector<SheetText> sheets) {
    benchmark::RegisterBenchmark(name.c_str(), [sheets](benchmark::State& state) { load(state, sheets); })
        ->UseManualTime()
        ->Unit(benchmark::kMillisecond);
  };
  std::vector<SheetText> all;
  for (const Sheet& sheet : allSheets()) all.push_back({&sheet, files.read("configs/" + sheet.file)});
  add("all sheets", all);
  for (const SheetText& shipped : all) {
    for (const char* large : {"netlanguage", "image", "item", "equipment", "monster", "skill"}) {
      if (shipped.sheet->name != large) continue;
      add("20000 rows of " + std::string(large), {{shipped.sheet, enlarged(shipped, 20000)}});
    }
  }
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
