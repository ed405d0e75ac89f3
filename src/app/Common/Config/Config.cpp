/*
 * Fills one shared set of tables from the data sheets, either within one call or one sheet a tick,
 * and looks up texts in them. Both ways go through parse, which reads a sheet's file and hands it
 * to the sheet together with the tables. The paced way keeps its state in load_, which a new load
 * cancels and replaces, so at most one paced load runs.
 */
#include "app/Common/Config/Config.h"

#include <algorithm>

#include "app/Common/Config/Sheet.h"
#include "app/Common/Config/TextTables.h"
#include "platform/base/Timers.h"
#include "platform/files/Files.h"

namespace app {

Config config;

/// A full load under way. It ends with its last sheet, a failure, its owner or the next load.
struct Config::FullLoad {
  std::function<void(int steps)> setLoadingPer;
  Report callfunc;
  size_t next = 0;
  bool cancelled = false;
  Subscription timer;

  void cancel() {
    cancelled = true;
    timer.end();
  }
};

std::string Config::localize(int id) const {
  // An id without a row, or with a row not marked as translated, reads as its own digits: 57 gives
  // "57".
  const auto* row = tables_.peek<NetLanguageRow>(id);
  return row && row->translated ? row->chinese : std::to_string(id);
}

bool Config::parse(const Sheet& sheet) {
  return sheet.load(files.read("configs/" + sheet.file), *this, tables_);
}

void Config::startParse(const Report& callfunc) {
  if (load_) load_->cancel();
  load_.reset();
  tables_.clear();
  constexpr size_t kFirstSheets = 4;  // the sheets that the player's data need come first
  for (size_t i = 0; i < kFirstSheets; ++i) {
    const Sheet& sheet = allSheets()[i];
    if (!parse(sheet)) return callfunc(Load::Failed, sheet.file);
  }
  callfunc(Load::Complete, "");
}

bool Config::parseAll() {
  return std::ranges::all_of(allSheets(), [this](const Sheet& sheet) { return parse(sheet); });
}

Subscription Config::startParseConfig(std::function<void(int steps)> setLoadingPer, Report callfunc) {
  if (load_) load_->cancel();
  load_ = std::make_shared<FullLoad>(FullLoad{std::move(setLoadingPer), std::move(callfunc)});
  const std::weak_ptr<FullLoad> weak = load_;
  load_->timer = timers.every(0.01, [this, weak] {
    // The lock keeps the load alive until parseNext returns, even when its callback starts another
    // load and so replaces load_.
    if (const auto load = weak.lock()) parseNext(*load);
  });
  return Subscription([weak] {
    if (const auto load = weak.lock()) load->cancel();
  });
}

void Config::parseNext(FullLoad& load) {
  const Sheet& sheet = allSheets()[load.next++];
  const bool loaded = parse(sheet);
  const bool last = load.next == allSheets().size();
  // The timer ends before the report, so no further tick can take an index past the last sheet.
  if (!loaded || last) load.timer.end();
  if (!loaded) return load.callfunc(Load::Failed, sheet.file);
  if (last) {
    load.callfunc(Load::Complete, "");
  } else {
    load.callfunc(Load::Success, sheet.file);
  }
  // The callback may have ended the load and removed the bar.
  if (!load.cancelled) load.setLoadingPer(1);
}

}  // namespace app
