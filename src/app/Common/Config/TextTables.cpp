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
  static const std::string language = settings.DEFAULT_LANGUAGE;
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
  std::vector<int> ids;
  for (const R& row : rows) ids.push_back(row.id);
  std::sort(ids.begin(), ids.end());
  return ids;
}

/// Any of the texts, or an empty one when there is none.
std::string any(const std::vector<std::string>& texts) {
  return texts.empty() ? std::string() : pick(texts);
}

}  // namespace

std::vector<Sheet> textSheets() {
  return {images(),    netLanguages(), sounds(),    dialogueLines(), heroNames(), userNames(), badges(),
          emoticons(), epitaphs(),     helpPages(), tutorialSteps(), questions(), answers(),   riddles()};
}

Row<ImageRow> Config::getImage(int id) const {
  return tables_.find<ImageRow>(id);
}
Rows<ImageRow> Config::getImageAll() const {
  return rows<ImageRow>();
}
Row<NetLanguageRow> Config::getNetLanguage(int id) const {
  return tables_.find<NetLanguageRow>(id);
}
Row<SoundRow> Config::getSound(int id) const {
  return tables_.find<SoundRow>(id);
}
Row<DuihuaRow> Config::getDuihua(int id) const {
  return tables_.find<DuihuaRow>(id);
}
Row<HeroNameRow> Config::getHeroName(int id) const {
  return tables_.find<HeroNameRow>(id);
}
Row<UserNameRow> Config::getUserName(int id) const {
  return tables_.find<UserNameRow>(id);
}
Row<HuizhangRow> Config::getHuizhuang(int id) const {
  return tables_.find<HuizhangRow>(id);
}
Row<BiaoqingRow> Config::getbiaoqing(int id) const {
  return tables_.find<BiaoqingRow>(id);
}
Row<MuzhiRow> Config::getTheMuzhi(int id) const {
  return tables_.find<MuzhiRow>(id);
}
Row<JiaoxueRow> Config::getJiaoxue(int id) const {
  return tables_.find<JiaoxueRow>(id);
}
Rows<JiaoxueRow> Config::getAllJiaoxueMulu() const {
  return rows<JiaoxueRow>();
}
Row<YindaoRow> Config::getYindaoConf(int step) const {
  return tables_.find<YindaoRow>(step);
}
Row<QuestionRow> Config::getTheQuesetion(int id) const {
  return tables_.find<QuestionRow>(id);
}
Row<AnswerRow> Config::getTheAnswer(int id) const {
  return tables_.find<AnswerRow>(id);
}
Row<DengmiRow> Config::getDengmi(int id) const {
  return tables_.find<DengmiRow>(id);
}
std::vector<int> Config::getAllHuizhang() const {
  return ascendingIds(rows<HuizhangRow>());
}
std::vector<int> Config::getAllBiaoqing() const {
  return ascendingIds(rows<BiaoqingRow>());
}

std::string Config::localize(int id) const {
  const auto* row = tables_.peek<NetLanguageRow>(id);
  return row && row->translated ? row->chinese : std::to_string(id);
}

std::string Config::randomHeroName(int sex) const {
  std::vector<std::string> names;
  for (const auto& row : rows<HeroNameRow>()) {
    const CellText& name = sex == 1 ? row.name1 : row.name2;
    if (!name.empty()) names.push_back(name);
  }
  return any(names);
}

std::string Config::randomSurname() const {
  std::vector<std::string> names;
  for (const auto& row : rows<UserNameRow>()) {
    if (!row.surname.empty()) names.push_back(row.surname);
  }
  return any(names);
}

std::vector<int> Config::getAllTipsID() const {
  std::vector<int> texts;
  for (const auto& row : rows<UserNameRow>()) {
    if (row.netlanguageID.present()) texts.push_back(row.netlanguageID);
  }
  return texts;
}

}  // namespace app
