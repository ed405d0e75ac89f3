/*
 * Maps the columns of thirteen sheets to the fields of their row types, and answers queries over
 * the loaded rows. Each sheet function pairs a column of the data with a conversion into a member,
 * and may name the sheet that the column's ids belong to. heroSheets hands these descriptions out
 * for loading; the queries then walk the rows in the order of their sheet, and find none before
 * the load. Grades and monster ranks each share one helper, which the public functions call with
 * their range or rank.
 */
#include "app/Common/Config/HeroTables.h"

#include "app/Common/Config/Conversions.h"
#include "platform/base/Random.h"

namespace app {
namespace {

using namespace conversion;

// clang-format off
Sheet professions() {
  using R = ArmRow;
  // Column and member names differ in places: "skillID" fills professSkills and "suipian" fills
  // needPieces. The left side has to match the data. The three localized columns hold text ids but
  // store the text, while tubiao1, tubiao2 and pugong stay ids.
  return Sheet::of<R>("zhiye", &R::ID, {
    {"ID",                 number(&R::ID)},
    {"name",               text(&R::name)},
    {"rarity",             number(&R::rarity)},
    {"tubiao1",            number(&R::tubiao1),        "image"},
    {"tubiao2",            number(&R::tubiao2),        "image"},
    {"netlanguageID",      localized(&R::miaoshu)},
    {"netlanguageID1",     localized(&R::miaoshu1)},
    {"netlanguageID2",     localized(&R::miaoshu2)},
    {"leixing",            number(&R::leixing)},
    {"ruodian",            number(&R::ruodian)},
    {"qiangxiang",         number(&R::qiangxiang)},
    {"fangju",             number(&R::fangju)},
    {"pugong",             number(&R::pugong),         "skill"},
    {"dodge",              number(&R::dodge)},
    {"crit",               number(&R::crit)},
    {"ductile",            number(&R::ductile)},
    {"BaseMingzhongPer",   number(&R::BaseMingzhongPer)},
    {"BaseShanbiPer",      number(&R::BaseShanbiPer)},
    {"BasebaojiPer",       number(&R::BasebaojiPer)},
    {"BaseBaojidikangPer", number(&R::BaseBaojidikangPer)},
    {"Basefanjidikang",    number(&R::Basefanjidikang)},
    {"baojizengshang",     number(&R::baojizengshang)},
    {"lianjizengshang",    number(&R::lianjizengshang)},
    {"yazhizengshang",     number(&R::yazhizengshang)},
    {"huozengshang",       number(&R::huozengshang)},
    {"shuizengshang",      number(&R::shuizengshang)},
    {"tuzengshang",        number(&R::tuzengshang)},
    {"fengzengshang",      number(&R::fengzengshang)},
    {"guangzengshang",     number(&R::guangzengshang)},
    {"anzengshang",        number(&R::anzengshang)},
    {"skillID",            numbers(&R::professSkills), "skill"},
    {"wuqi",               numbers(&R::wuqiTypes)},
    {"suipian",            numbers(&R::needPieces)},
    {"jinbi",              numbers(&R::needMoneys)},
    {"life",               numbers(&R::lifes)},
    {"attack",             numbers(&R::attacks)},
    {"yuansu",             numbers(&R::yuansus)},
    {"hujia",              numbers(&R::hujias)},
    {"huidun",             numbers(&R::huiduns)},
    {"fanji",              numbers(&R::fanjis)},
    {"jiesuo",             numbers(&R::jiesuos)},
    {"lifeup",             numbers(&R::lifeups)},
    {"hujiaup",            numbers(&R::hujiaMaxups)},
    {"attackup",           numbers(&R::attackups)},
    {"fanjiup",            numbers(&R::fanjiups)},
    {"yuansuup",           numbers(&R::yuansuups)},
    {"huidunup",           numbers(&R::huidunups)},
  });
}

Sheet professionStars() {
  using R = ArmLiveupRow;
  return Sheet::of<R>("zhiyechengzhang", &R::ID, {
    {"ID",         number(&R::ID)},
    {"suipian",    number(&R::suipian)},
    {"jinbi",      number(&R::jinbi)},
    {"zhuisuizhe", numbers(&R::spoujvs)},
  });
}

// The zeros given in HeroRow last only where no conversion runs. A cell that is there but holds no
// number overwrites the 0 with an absent value.
Sheet heroTemplates() {
  using R = HeroRow;
  return Sheet::of<R>("hero", &R::ID, {
    {"ID",        number(&R::ID)},
    {"gende",     number(&R::gende)},
    {"morenwuqi", number(&R::morenwuqi), "equipment"},
    {"shengming", number(&R::shengming)},
    {"hudun",     number(&R::hudun)},
    {"huidun",    number(&R::huidun)},
  });
}

// The picture conversion looks the image row up while this sheet loads, so the image rows have to
// be in the tables by then. The weapon and the skill stay plain ids.
Sheet creationChoices() {
  using R = ChuangjianRow;
  return Sheet::of<R>("chuangjian", &R::ID, {
    {"ID",              number(&R::ID)},
    {"imageID",         picture(&R::image)},
    {"hp",              number(&R::hp)},
    {"gong",            number(&R::gong)},
    {"dun",             number(&R::dun)},
    {"fanji",           number(&R::fanji)},
    {"moli",            number(&R::moli)},
    {"shanbi",          number(&R::shanbi)},
    {"baoji",           number(&R::baoji)},
    {"mingzhong",       number(&R::mingzhong)},
    {"yazhizengshang",  number(&R::yazhizengshang)},
    {"baojizengshang",  number(&R::baojizengshang)},
    {"lianjizengshang", number(&R::lianjizengshang)},
    {"gongjileixing",   number(&R::gongjileixing)},
    {"morenwuqi",       number(&R::morenwuqi), "equipment"},
    {"wuqileixing",     number(&R::wuqileixing)},
    {"skillID",         number(&R::skillID),   "skill"},
  });
}

// The itemID column packs two numbers in one cell: "12|5" becomes items.id 12 and items.num 5.
Sheet qualityGrades() {
  using R = PinzhiLevelRow;
  return Sheet::of<R>("pinzhidangwei", &R::ID, {
    {"ID",     number(&R::ID)},
    {"hp",     number(&R::hp)},
    {"gong",   number(&R::gong)},
    {"dun",    number(&R::dun)},
    {"huidun", number(&R::huidun)},
    {"fanji",  number(&R::fanji)},
    {"moli",   number(&R::moli)},
    {"shanbi", number(&R::shanbi)},
    {"baoji",  number(&R::baoji)},
    {"itemID", reward(&R::items), "item"},
  });
}

// gradeOf takes the first number of qujian or dianshu as the lowest value and the second as the
// highest. A piece that is no number leaves no gap: "x|20" makes 20 the lowest, and the grade,
// without a highest, never matches.
Sheet growthGrades() {
  using R = ChengZhangRow;
  return Sheet::of<R>("chengzhang", &R::ID, {
    {"ID",      number(&R::ID)},
    {"pinzhi",  text(&R::pinzhi)},
    {"yanse",   color(&R::rgbs)},
    {"qujian",  numbers(&R::pointArea)},
    {"dianshu", numbers(&R::pointAddArea)},
  });
}

// Pieces keep empty entries, where a list of numbers would drop them, so a position in one column
// still means the same position in the other two.
Sheet avatarParts() {
  using R = AvatarRow;
  return Sheet::of<R>("xingxiang", &R::id, {
    {"id",     number(&R::id)},
    {"type",   number(&R::type)},
    {"name",   pieces(&R::name)},
    {"name2",  pieces(&R::name2)},
    {"bujian", pieces(&R::bujian)},
  });
}

// A monster reaches its picture in two steps: its model is an id of this sheet, and modelId here
// is an id of the image sheet.
Sheet models() {
  using R = ModelRow;
  return Sheet::of<R>("model", &R::id, {
    {"id",      number(&R::id)},
    {"modelId", number(&R::modelId), "image"},
    {"Scale",   number(&R::Scale)},
    {"Scale1",  number(&R::Scale1)},
    {"uiPosY",  number(&R::uiPosY)},
  });
}

// The isboss and ID2 columns decide which of the monster queries return a row.
Sheet monsters() {
  using R = MonsterRow;
  return Sheet::of<R>("monster", &R::ID, {
    {"ID",        number(&R::ID)},
    {"name",      text(&R::name)},
    {"model",     number(&R::model),          "model"},
    {"isboss",    number(&R::isboss)},
    {"ID2",       number(&R::ID2)},
    {"stirps1",   number(&R::stirps1)},
    {"stirps2",   number(&R::stirps2)},
    {"leixing",   number(&R::leixing)},
    {"gongqiang", number(&R::gongqiang)},
    {"hpqiang",   number(&R::hpqiang)},
    {"ruodian",   numbers(&R::ruodian)},
    {"life",      numbers(&R::life)},
    {"attack",    numbers(&R::attack)},
    {"fanji",     numbers(&R::fanji)},
    {"imageID",   numbers(&R::imageIDs),      "image"},
    {"zdskill",   numbers(&R::activeSkills),  "skill"},
    {"bdskill",   numbers(&R::passiveSkills), "skill"},
  });
}

Sheet affections() {
  using R = HaoganRow;
  return Sheet::of<R>("haogan", &R::ID, {
    {"ID",     number(&R::ID)},
    {"pinzhi", number(&R::pinzhi)},
  });
}

// A fraction is lost in effectAttri, a whole number, but kept in value: 0.5 would become 0 in the
// first and stays 0.5 in the second.
Sheet births() {
  using R = ChushengRow;
  return Sheet::of<R>("chushen", &R::ID, {
    {"ID",          number(&R::ID)},
    {"effectAttri", number(&R::effectAttri)},
    {"value",       number(&R::value)},
  });
}

// The key is level, so the id given to find is the level itself. The last six columns fill one
// list, each at its fixed position; the guardians' sheet uses the same order for its first six
// kinds.
Sheet levels() {
  using R = MainRow;
  return Sheet::of<R>("main", &R::level, {
    {"level",      number(&R::level)},
    {"mainexp",    number(&R::mainexp)},
    {"mainexp1",   number(&R::mainexp1)},
    {"clevelexp",  number(&R::clevelexp)},
    {"jinbi",      number(&R::jinbi)},
    {"baoshi",     number(&R::baoshi)},
    {"baoshi1",    number(&R::baoshi1)},
    {"dropID",     number(&R::dropID)},
    {"jiesuo",     number(&R::jiesuo)},
    {"imageID1",   number(&R::imageID1)},
    {"imageID2",   number(&R::imageID2)},
    {"shuoming1",  number(&R::shuoming1),  "netlanguage"},
    {"shuoming2",  number(&R::shuoming2),  "netlanguage"},
    {"mingcheng1", text(&R::mingcheng1)},
    {"mingcheng2", text(&R::mingcheng2)},
    {"itemID",     reward(&R::items),      "item"},
    {"itemID1",    reward(&R::item1s),     "item"},
    {"itemID2",    reward(&R::item2s),     "item"},
    {"itemID3",    reward(&R::item3s),     "item"},
    {"zhiyeID",    reward(&R::armPieces),  "zhiye"},
    {"zhiyeID1",   reward(&R::armPiece1s), "zhiye"},
    {"shengming",  place(&R::attrNeeds, 1)},
    {"gongji",     place(&R::attrNeeds, 2)},
    {"moli",       place(&R::attrNeeds, 3)},
    {"fanji",      place(&R::attrNeeds, 4)},
    {"hudun",      place(&R::attrNeeds, 5)},
    {"huidun",     place(&R::attrNeeds, 6)},
  });
}

// Positions 1 to 6 mean the same kind in turnVals and addAttrVals, so kind 2 has its percentage
// from "gongjibili" and its addition from "gongji"; kinds 7 to 9 have no addition. Renumbering a
// place would hand its values to another kind.
Sheet guardians() {
  using R = ShouhuRow;
  return Sheet::of<R>("shouhu", &R::ID, {
    {"ID",            number(&R::ID)},
    {"suipian",       number(&R::suipian)},
    {"jinbi",         number(&R::jinbi)},
    {"shengmingbili", place(&R::turnVals, 1)},
    {"gongjibili",    place(&R::turnVals, 2)},
    {"molibili",      place(&R::turnVals, 3)},
    {"fanjibili",     place(&R::turnVals, 4)},
    {"hudunbili",     place(&R::turnVals, 5)},
    {"huidunbili",    place(&R::turnVals, 6)},
    {"jinbibili",     place(&R::turnVals, 7)},
    {"jingyanbili",   place(&R::turnVals, 8)},
    {"daojubili",     place(&R::turnVals, 9)},
    {"shengming",     place(&R::addAttrVals, 1)},
    {"gongji",        place(&R::addAttrVals, 2)},
    {"moli",          place(&R::addAttrVals, 3)},
    {"fanji",         place(&R::addAttrVals, 4)},
    {"hudun",         place(&R::addAttrVals, 5)},
    {"huidun",        place(&R::addAttrVals, 6)},
    {"chuancheng",    text(&R::chuancheng)},
    {"miaoshu",       text(&R::miaoshu)},
  });
}
// clang-format on

template <auto range>
int gradeOf(const Rows<ChengZhangRow>& grades, double value) {
  constexpr int kOutsideAllGrades = 7;
  for (const auto& grade : grades) {
    const Number lowest = (grade.*range).nth(1);
    const Number highest = (grade.*range).nth(2);
    // Both ends belong to the grade. With ranges 0 to 10 and 10 to 20 the value 10 gets the first
    // in the sheet; with 0 to 10 and 11 to 20 the value 10.5 gets none.
    if (lowest.present() && highest.present() && lowest <= value && value <= highest) return grade.ID;
  }
  // Reached for a value below, above or between the ranges, and for an empty table.
  return kOutsideAllGrades;
}

std::vector<int> monstersOfRank(const Rows<MonsterRow>& monsters, int rank) {
  std::vector<int> ids;
  for (const auto& monster : monsters) {
    if (monster.isboss == rank && monster.ID2 != 0) ids.push_back(monster.ID);
  }
  return ids;
}

}  // namespace

// The sheet functions are local to this file, so a new one takes effect only when it is listed
// here.
std::vector<Sheet> heroSheets() {
  return {professions(),  professionStars(), heroTemplates(), creationChoices(), qualityGrades(),
          growthGrades(), avatarParts(),     models(),        monsters(),        affections(),
          births(),       levels(),          guardians()};
}

// Counts rows, so the result is the highest level only while the levels run from 1 without gaps or
// repeats: rows 1 to 60 give 60.
int getFamilyMaxLev(const Config& sheets) {
  return int(sheets.rows<MainRow>().size());
}

// Rests on the same gapless numbering from 1, here of ID.
int getShouhuMaxLev(const Config& sheets) {
  return int(sheets.rows<ShouhuRow>().size());
}

int getChengZhangIDByPoint(const Config& sheets, double value) {
  return gradeOf<&ChengZhangRow::pointArea>(sheets.rows<ChengZhangRow>(), value);
}

int getChengZhangIDByAddPoint(const Config& sheets, double value) {
  return gradeOf<&ChengZhangRow::pointAddArea>(sheets.rows<ChengZhangRow>(), value);
}

int randomAvatarIDsByType(const Config& sheets, int type) {
  std::vector<int> ids;
  for (const auto& avatar : sheets.rows<AvatarRow>()) {
    if (avatar.type == type) ids.push_back(avatar.id);
  }
  // An unknown type leaves the list empty and gives 0, so pick gets only a list with entries.
  return ids.empty() ? 0 : pick(ids);
}

std::vector<int> getAllCommonMonsterID(const Config& sheets) {
  return monstersOfRank(sheets.rows<MonsterRow>(), 1);
}

std::vector<int> getAllJingyingMonsterID(const Config& sheets) {
  return monstersOfRank(sheets.rows<MonsterRow>(), 2);
}

std::vector<int> getAllBossMonsterID(const Config& sheets) {
  return monstersOfRank(sheets.rows<MonsterRow>(), 3);
}

// Joins the three ranks in a fixed order, each in the order of the sheet. Commons 4 and 9, an
// elite 2 and a boss 7 give 4, 9, 2, 7.
std::vector<int> getAllMonsterID(const Config& sheets) {
  std::vector<int> ids = getAllCommonMonsterID(sheets);
  for (const auto& others : {getAllJingyingMonsterID(sheets), getAllBossMonsterID(sheets)}) {
    ids.insert(ids.end(), others.begin(), others.end());
  }
  return ids;
}

}  // namespace app
