/*
 * Turns a drawn room into the record a server would send, and brings drawings into the form in
 * which tests compare boards. `record` splits the text into thirty words, lets `draw` add each
 * cell with its fog, object and monster, and then hands the result to the sketch's `edit`. `tidy`
 * splits the text in the same way, so a shortened drawing and a full board compare as equal
 * strings.
 */
#include "tests/Battle/RoomSketch.h"

#include <iterator>
#include <regex>
#include <sstream>

#include "app/Battle/Monster/Monster.h"
#include "app/Battle/Shared/BoardGeometry.h"
#include "app/Battle/Terrain/TerrainSoil.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"

using namespace app;

namespace {

std::vector<std::string> wordsOf(const std::string& cells) {
  std::istringstream text(cells);
  std::vector<std::string> words{std::istream_iterator<std::string>(text), {}};
  // This must come before the padding, which would bring a wrong number of words to thirty and
  // hide the mistake.
  if (words.size() % kRoomWidth != 0 || words.size() > kGridCount)
    throw std::invalid_argument("a sketch has up to six rows of five words");
  words.resize(kGridCount, ".");
  return words;
}

void draw(EnterRoomResult& room, int grid, const std::string& word) {
  // Each part is optional, but the order is fixed: fog, cover, object, monster, hit points.
  // "~#m2:35" gives fog, a wall, monster 2 and 35 hit points; "752m2" gives an object and a
  // monster.
  static const std::regex kWord(R"((~)?(?:\.|(#)|(O)|\[(\d+)\])?(\d+)?(?:m(\d+)(?::(\d+))?)?)");
  // The values are the numbers of the capture groups in `kWord`, starting at 1 because group 0 is
  // the whole match. A new group has to be added in both places.
  enum Piece { Fog = 1, Wall, Hole, SpecialWall, Object, Monster, HitPoints };
  std::smatch pieces;
  if (!std::regex_match(word, pieces, kWord)) throw std::invalid_argument("no cell is drawn as " + word);
  const auto number = [&](Piece piece) { return pieces[piece].matched ? std::stoi(pieces[piece]) : 0; };

  MapGrid cell{.gridPic = WallId::FirstStyle, .coverLay = number(SpecialWall), .goodsLay = number(Object)};
  if (pieces[Wall].matched) cell.coverLay = WallId::FirstStyle;
  if (pieces[Hole].matched) cell.coverLay = WallId::Hole;
  // The cell gets its index from its place in the list, so `draw` must be called once for each
  // grid, in order.
  room.mapGrids.push_back(cell);
  if (!pieces[Fog].matched) room.TipGrids.push_back(grid);
  if (!pieces[Monster].matched) return;

  const auto monster = monsterRecord(grid, number(Monster));
  if (pieces[HitPoints].matched) monster->curHP = number(HitPoints);
  // A monster under a wall, a hole or a slab starts hidden, whatever `monsterRecord` gave it.
  if (cell.coverLay != 0 || cell.goodsLay == WallId::Slab) monster->curState = MonsterState::Hidden;
  room.monsters.push_back(monster);
}

}  // namespace

EnterRoomResult RoomSketch::record() const {
  EnterRoomResult record{.result = EnterRoomOutcome::Entered,
                         .curRoomID = uint32_t(room),
                         .curRoomTypeID = room,
                         .curPos = kHeroGrid,
                         .elements = elements};
  const std::vector<std::string> words = wordsOf(cells);
  for (const int grid : allGrids()) draw(record, grid, words[size_t(grid)]);
  // Runs last, so it can override anything that was drawn.
  if (edit) edit(record);
  return record;
}

std::string RoomSketch::tidy(const std::string& cells) {
  static const std::regex kUnseen(R"(~|:\d+)");
  std::string text;
  // Counts words, so a line ends after every fifth one, however the sketch was spaced.
  int column = 0;
  for (const std::string& word : wordsOf(cells))
    text += std::regex_replace(word, kUnseen, "") + (++column % kRoomWidth == 0 ? "\n" : " ");
  return text;
}

// The id must have a row in the sheet of monsters, as the row is read without a check. The active
// skill goes in first, which makes it `mSkills[0]`; entries of 0 in the sheet are left out.
std::shared_ptr<MonsterInfo> monsterRecord(int grid, int monsterID, int hp) {
  MonsterInfo monster{
      .gridNO = grid, .monsterID = monsterID, .monsterLv = 1, .curHP = hp, .curState = MonsterState::Shown};
  const auto row = config.find<MonsterRow>(monsterID);
  if (row->activeSkills.nth(1) > 0) monster.mSkills.push_back({row->activeSkills.nth(1)});
  for (const int skillID : row->passiveSkills)
    if (skillID > 0) monster.mSkills.push_back({skillID});
  return std::make_shared<MonsterInfo>(monster);
}
