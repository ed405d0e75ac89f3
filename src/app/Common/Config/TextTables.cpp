/*
 * Describes how the columns of the text, picture and name sheets fill the fields of their rows,
 * and answers a few questions about the loaded rows. Each sheet function pairs a column's name
 * with a filler for one field, and textSheets hands all these descriptions out together. The
 * queries below it work on the rows that a Config already holds, so they belong after loading.
 * They keep no state and return copies.
 */
#include "app/Common/Config/TextTables.h"

#include <algorithm>

#include "app/Common/Config/Conversions.h"
#include "config/Settings.h"
#include "platform/base/Random.h"

namespace app {
namespace {

using namespace conversion;

// clang-format off
Sheet images() {
  using R = ImageRow;
  return Sheet::of<R>("image", &R::id, {
    {"id",      number(&R::id)},
    {"jiazai",  number(&R::jiazai)},
    {"leixing", number(&R::leixing)},
    {"path",    text(&R::path)},
  });
}

Sheet netLanguages() {
  using R = NetLanguageRow;
  // Read from the settings on the first call and then kept, so a later change of the setting does
  // not change which column is read.
  static const std::string language = settings.DEFAULT_LANGUAGE;
  // One column fills two fields: the text itself and the flag that tells whether the row has one.
  return Sheet::of<R>("netlanguage", &R::id, {
    {"id",     number(&R::id)},
    {language, text(&R::chinese)},
    {language, given(&R::translated)},
  });
}

Sheet sounds() {
  using R = SoundRow;
  return Sheet::of<R>("sound", &R::id, {
    {"id",   number(&R::id)},
    {"type", number(&R::type)},
    {"name", text(&R::name)},
    {"name", text(&R::path)},
  });
}

Sheet dialogueLines() {
  using R = DuihuaRow;
  return Sheet::of<R>("duihua", &R::ID, {
    {"ID",      number(&R::ID)},
    {"chinese", text(&R::chinese)},
  });
}

Sheet heroNames() {
  using R = HeroNameRow;
  return Sheet::of<R>("heroname", &R::ID, {
    {"ID",    number(&R::ID)},
    {"name1", text(&R::name1)},
    {"name2", text(&R::name2)},
  });
}

Sheet userNames() {
  using R = UserNameRow;
  // A third entry names the sheet whose ids the column holds; here a hint is a row of
  // "netlanguage".
  return Sheet::of<R>("username", &R::ID, {
    {"ID",            number(&R::ID)},
    {"surname",       text(&R::surname)},
    {"netlanguageID", number(&R::netlanguageID), "netlanguage"},
  });
}

Sheet badges() {
  using R = HuizhangRow;
  return Sheet::of<R>("huizhang", &R::id, {
    {"id",   number(&R::id)},
    {"path", text(&R::path)},
  });
}

Sheet emoticons() {
  using R = BiaoqingRow;
  return Sheet::of<R>("biaoqing", &R::id, {
    {"id",   number(&R::id)},
    {"path", text(&R::path)},
  });
}

Sheet epitaphs() {
  using R = MuzhiRow;
  return Sheet::of<R>("muzhiming", &R::ID, {
    {"ID",      number(&R::ID)},
    {"chinese", text(&R::chinese)},
  });
}

Sheet helpPages() {
  using R = JiaoxueRow;
  // Unlike a tutorial step, which keeps the picture's number, a help page holds the image's row
  // itself.
  return Sheet::of<R>("jiaoxue", &R::ID, {
    {"ID",      number(&R::ID)},
    {"name",    text(&R::name)},
    {"imageID", picture(&R::image)},
  });
}

Sheet tutorialSteps() {
  using R = YindaoRow;
  return Sheet::of<R>("jiaoxue2", &R::ID, {
    {"ID",             number(&R::ID)},
    {"imageID",        number(&R::imageID),   "image"},
    {"netlanguageID",  numbers(&R::textIDs),  "netlanguage"},
    {"netlanguageID1", numbers(&R::textID2s), "netlanguage"},
  });
}

Sheet questions() {
  using R = QuestionRow;
  return Sheet::of<R>("question", &R::questionID, {
    {"questionID",    number(&R::questionID)},
    {"netlanguageID", number(&R::netlanguageID), "netlanguage"},
    {"answerID1",     number(&R::answerID1),     "answer"},
    {"answerID2",     number(&R::answerID2),     "answer"},
    {"answerID3",     number(&R::answerID3),     "answer"},
    {"answerID4",     number(&R::answerID4),     "answer"},
  });
}

Sheet answers() {
  using R = AnswerRow;
  // Four columns share one list, each with its own place in it: "jianyi" goes to place 3, the
  // first loss. The row starts with four zeros, so the places exist before any column is read.
  return Sheet::of<R>("answer", &R::answerID, {
    {"answerID",      number(&R::answerID)},
    {"netlanguageID", number(&R::netlanguageID), "netlanguage"},
    {"complaints",    number(&R::complaints),    "netlanguage"},
    {"zengyi1",       place(&R::effectTypes, 1)},
    {"zengyi2",       place(&R::effectTypes, 2)},
    {"jianyi",        place(&R::effectTypes, 3)},
    {"jianyi2",       place(&R::effectTypes, 4)},
    {"jieguo",        text(&R::jieguo)},
  });
}

Sheet riddles() {
  using R = DengmiRow;
  return Sheet::of<R>("dengmi", &R::ID, {
    {"ID",    number(&R::ID)},
    {"shiqi", numbers(&R::shiqiCost)},
  });
}
// clang-format on

template <class R>
std::vector<int> ascendingIds(const Rows<R>& rows) {
  // Works only for row types whose key is called `id`; those with `ID` do not compile here. The
  // rows stay in sheet order, only the copied ids are sorted.
  std::vector<int> ids;
  for (const R& row : rows) ids.push_back(row.id);
  std::sort(ids.begin(), ids.end());
  return ids;
}

/// Any of the texts, or an empty one when there is none.
std::string any(const std::vector<std::string>& texts) {
  // An empty list is answered here, so that `pick` gets at least one text to choose from.
  return texts.empty() ? std::string() : pick(texts);
}

}  // namespace

// The functions above are local to this file, so a new sheet reaches the loader only when it is
// added to this list.
std::vector<Sheet> textSheets() {
  return {images(),    netLanguages(), sounds(),    dialogueLines(), heroNames(), userNames(), badges(),
          emoticons(), epitaphs(),     helpPages(), tutorialSteps(), questions(), answers(),   riddles()};
}

std::vector<int> getAllHuizhang(const Config& sheets) {
  return ascendingIds(sheets.rows<HuizhangRow>());
}

std::vector<int> getAllBiaoqing(const Config& sheets) {
  return ascendingIds(sheets.rows<BiaoqingRow>());
}

std::string randomHeroName(const Config& sheets, int sex) {
  std::vector<std::string> names;
  for (const auto& row : sheets.rows<HeroNameRow>()) {
    const CellText& name = sex == 1 ? row.name1 : row.name2;
    // Either column may have gaps; without this test an empty name could be drawn although others
    // exist.
    if (!name.empty()) names.push_back(name);
  }
  return any(names);
}

std::string randomSurname(const Config& sheets) {
  std::vector<std::string> names;
  for (const auto& row : sheets.rows<UserNameRow>()) {
    // Rows that only carry a hint must not be drawn as nicknames.
    if (!row.surname.empty()) names.push_back(row.surname);
  }
  return any(names);
}

std::vector<int> getAllTipsID(const Config& sheets) {
  std::vector<int> texts;
  for (const auto& row : sheets.rows<UserNameRow>()) {
    // These are ids of texts, not of the rows they stand in. They keep the order of the sheet, and
    // a text named twice appears twice.
    if (row.netlanguageID.present()) texts.push_back(row.netlanguageID);
  }
  return texts;
}

}  // namespace app
