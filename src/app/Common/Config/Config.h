#pragma once
#include <functional>
#include <memory>
#include <string>

#include "app/Common/Config/Tables.h"
#include "platform/base/Subscription.h"

namespace app {

class Sheet;

/// The game data: loads the data sheets after the login and answers with their rows.
///
/// The kinds of rows, and the queries that do more than look up an id, are in the header of their subject:
/// TextTables.h, ItemTables.h, MapTables.h, SkillTables.h, HeroTables.h or HubTables.h.
class Config {
 public:
  enum class Load { Success, Complete, Failed };
  /// Told of each loaded sheet (Success), of the end (Complete, without a name) or of the sheet that failed.
  using Report = std::function<void(Load result, const std::string& filename)>;

  /// Loads the four sheets that the player's data need, within this call. Reports only the end or a failure.
  /// It drops all tables, and ends a full load that still runs.
  void startParse(const Report& callfunc);
  /// Loads all sheets, one a tick, and moves the loading bar on by one step for each. It ends with the
  /// subscription.
  [[nodiscard]] Subscription startParseConfig(std::function<void(int steps)> setLoadingPer, Report callfunc);
  static const int maxIndex;  ///< the sheets of the full load
  /// Loads all sheets within this call, for a program without a frame loop. False when one is broken.
  bool parseAll();

  /// All rows of a table in the order of its sheet.
  template <class R>
  Rows<R> rows() const {
    return tables_.all<R>();
  }

  /// The first row with that id, or nothing: `config.find<ItemRow>(itemID)`.
  template <class R>
  Row<R> find(int id) const {
    return tables_.find<R>(id);
  }
  /// The text of an id; the id itself as a number where there is none.
  std::string localize(int id) const;

 private:
  struct FullLoad;
  bool parse(const Sheet& sheet);
  void parseNext(FullLoad& load);

  Tables tables_;
  std::shared_ptr<FullLoad> load_;
};

extern Config config;

}  // namespace app
