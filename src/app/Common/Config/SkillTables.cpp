/*
 * Describes how the sheets of skills, buffs, bloodlines and formations become rows, and answers a
 * few queries over the loaded rows. Each builder pairs the column names of one sheet with
 * conversions into the fields of its row type, and `skillSheets` hands them all to `allSheets`.
 * Nothing is read here: the conversions run later, when `Sheet::load` meets a cell of that column.
 * The queries go through the rows in a `Config`, so they need the sheets loaded first.
 */
#include "app/Common/Config/SkillTables.h"

#include "app/Common/Config/Conversions.h"

namespace app {
namespace {

using namespace conversion;

// clang-format off
Sheet skills() {
  using R = SkillRow;
  // "buffid" and "explain" are listed twice to fill two fields from one cell, and the entries of
  // each pair must stay adjacent or the second is not found. The sheet named at the end of a
  // column is not used while rows are filled, so it may come later in the load order, as
  // "skillbuff" does, or be this sheet itself. A cell that a row lacks leaves the field as it was,
  // so `cooldown` stays 0.
  return Sheet::of<R>("skill", &R::id, {
    {"id",              number(&R::id)},
    {"name",            text(&R::name)},
    {"pictureID",       number(&R::pictureID), "image"},
    {"nameImg",         number(&R::nameImg),   "image"},
    {"skillid",         number(&R::skillid),   "skill"},
    {"type",            number(&R::type)},
    {"type1",           number(&R::type1)},
    {"type2",           number(&R::type2)},
    {"lvmax",           number(&R::lvmax)},
    {"sound",           number(&R::sound),     "sound"},
    {"cooldown",        number(&R::cooldown)},
    {"xianshi",         number(&R::xianshi)},
    {"passiveType",     number(&R::passiveType)},
    {"jinengleixing",   number(&R::jinengleixing)},
    {"shanghaileixing", number(&R::shanghaileixing)},
    {"xiyoudu",         number(&R::xiyoudu)},
    {"aim",             number(&R::aim)},
    {"spxiaohao",       number(&R::spxiaohao)},
    {"counterattack",   number(&R::counterattack)},
    {"yanse",           number(&R::yanse)},
    {"baifenbi",        number(&R::baifenbi)},
    {"qianzhi",         number(&R::qianzhi),   "skill"},
    {"dongzuo",         firstText(&R::att)},
    {"link",            numbers(&R::links)},
    {"link2",           numbers(&R::links2)},
    {"buffid",          numbers(&R::buffids),  "skillbuff"},
    {"buffid",          number(&R::buffid)},
    {"yitu",            numbers(&R::yitus)},
    {"effectid1",       effect(&R::effectid1T)},
    {"effectid2",       effect(&R::effectid2T)},
    {"effectid3",       effect(&R::effectid3T)},
    {"explain",         text(&R::explain)},
    {"explain",         pieces(&R::explainT)},
    {"explainU",        pieces(&R::explainUT)},
    {"explainUI",       pieces(&R::explainUIT)},
  });
}

// The key is a kind of card, the number that skill rows hold in `jinengleixing`, and not the id of
// a skill.
Sheet setBonuses() {
  using R = SkillJCRow;
  return Sheet::of<R>("kapaishuoming", &R::id, {
    {"id",       number(&R::id)},
    {"buffid",   number(&R::buffid), "skillbuff"},
    {"xiaoguo",  numbers(&R::xiaoguo)},
    {"tiaojian", numbers(&R::tiaojian)},
    {"shuoming", pieces(&R::explainT)},
  });
}

Sheet skillLibrary() {
  using R = SkillKuRow;
  return Sheet::of<R>("jinengku", &R::id, {
    {"id",           number(&R::id)},
    {"duihuan",      number(&R::duihuan)},
    {"qianzhiSkill", numbers(&R::qianzhiSkill), "skill"},
    {"lie",          text(&R::lie)},
  });
}

// The id is that of a row in "zhiye", so there is one row for a profession. `skillIDs` and
// `needStars` belong together by position: the second star count is for the second skill.
Sheet professionSkills() {
  using R = SkillKu2Row;
  return Sheet::of<R>("jinengku2", &R::id, {
    {"id",      number(&R::id),        "zhiye"},
    {"skillID", numbers(&R::skillIDs), "skill"},
    {"stars",   numbers(&R::needStars)},
  });
}

// Both lists run in step: the first level in `lvLimtT` opens the first group in `skillIDsT`.
// `groups` keeps the ids in nested lists where `numbers` would give a single flat one.
Sheet specialties() {
  using R = ZhuanJingRow;
  return Sheet::of<R>("zhuanjing", &R::id, {
    {"id",       number(&R::id)},
    {"dengji",   numbers(&R::lvLimtT)},
    {"skillIDs", groups(&R::skillIDsT), "skill"},
  });
}

// Rows are looked up by `buffid`, as this sheet has no column "id". The three tips are cut into
// pieces so that values can be put between them. "effect1" and "effect2" are plain picture ids,
// unlike the "effectid" columns of skills, which go through `effect`.
Sheet skillBuffs() {
  using R = SkBuffRow;
  return Sheet::of<R>("skillbuff", &R::buffid, {
    {"buffid",       number(&R::buffid)},
    {"note",         text(&R::note)},
    {"type",         number(&R::type)},
    {"xianshi",      number(&R::xianshi)},
    {"value1",       number(&R::value1)},
    {"effecttype",   number(&R::effecttype)},
    {"buffordebuff", number(&R::buffordebuff)},
    {"picID",        number(&R::picID),   "image"},
    {"picID1",       number(&R::picID1),  "image"},
    {"picID2",       number(&R::picID2),  "image"},
    {"picID3",       number(&R::picID3),  "image"},
    {"effect1",      number(&R::effect1), "image"},
    {"effect2",      number(&R::effect2), "image"},
    {"bufftip",      pieces(&R::bufftipT)},
    {"bufftip1",     pieces(&R::buffHeroTipT)},
    {"bufftip2",     pieces(&R::buffRoomTipT)},
  });
}

// Shares its key with "skillbuff", so an id from here also finds the buff itself. The tips have
// the same column names as there but are kept as whole texts.
Sheet effectLibrary() {
  using R = TushuGuanRow;
  return Sheet::of<R>("tushuguan", &R::buffid, {
    {"buffid",   number(&R::buffid), "skillbuff"},
    {"picID",    number(&R::picID),  "image"},
    {"note",     text(&R::note)},
    {"bufftip",  text(&R::bufftip)},
    {"bufftip1", text(&R::bufftip1)},
  });
}

// Six columns fill one list. The number given to `place` travels in the column's `position` to the
// conversion and is the kind of weapon, so it must match the digit in the column name.
Sheet skillActions() {
  using R = SkillActionRow;
  return Sheet::of<R>("skilldongzuo", &R::id, {
    {"id",       number(&R::id), "skill"},
    {"dongzuo1", place(&R::acTable, 1)},
    {"dongzuo2", place(&R::acTable, 2)},
    {"dongzuo3", place(&R::acTable, 3)},
    {"dongzuo4", place(&R::acTable, 4)},
    {"dongzuo5", place(&R::acTable, 5)},
    {"dongzuo6", place(&R::acTable, 6)},
  });
}

Sheet teamSkills() {
  using R = SkillZuDuiRow;
  return Sheet::of<R>("skillzudui", &R::id, {
    {"id",        number(&R::id)},
    {"name",      text(&R::name)},
    {"skillID",   number(&R::skillID), "skill"},
    {"sound",     number(&R::sound),   "sound"},
    {"aim",       number(&R::aim)},
    {"effectid1", effect(&R::effectid1T)},
    {"effectid2", effect(&R::effectid2T)},
  });
}

// "netlanguageID" holds the id of a text, but `pieceMiaoshu` receives the text. That lookup
// happens during the load, so "netlanguage" has to come before this sheet in `kLoadOrder`.
Sheet bloodlines() {
  using R = XueMaiCTRow;
  return Sheet::of<R>("xuemaicitiao", &R::ID, {
    {"ID",            number(&R::ID)},
    {"name",          text(&R::name)},
    {"name2",         text(&R::name2)},
    {"netlanguageID", localized(&R::pieceMiaoshu)},
    {"shifou",        number(&R::shifou)},
    {"picID",         number(&R::picID),    "image"},
    {"imageID",       number(&R::imageID),  "image"},
    {"imageID1",      number(&R::imageID1), "image"},
    {"levelmax",      number(&R::levelmax)},
    {"link",          numbers(&R::links)},
    {"cailiao",       numbers(&R::cailiaos)},
    {"jinbi",         numbers(&R::jinbis)},
  });
}

// Some fields are named unlike their columns: "shuzhi" fills `links`, "zhandouli" fills `ctlinks`
// and "shuliang" fills `cailiaos`. "kezhi" points back into this same sheet.
Sheet formations() {
  using R = ZhenXingRow;
  return Sheet::of<R>("zhenxing", &R::ID, {
    {"ID",        number(&R::ID)},
    {"name",      text(&R::name)},
    {"name2",     text(&R::name2)},
    {"shifou",    number(&R::shifou)},
    {"kezhi",     number(&R::kezhi),  "zhenxing"},
    {"levelmax",  number(&R::levelmax)},
    {"itemID",    number(&R::itemID), "item"},
    {"shuzhi",    numbers(&R::links)},
    {"zhandouli", numbers(&R::ctlinks)},
    {"shuliang",  numbers(&R::cailiaos)},
    {"jinbi",     numbers(&R::jinbis)},
  });
}
// clang-format on

}  // namespace

// The order here does not matter, since `allSheets` sorts by `kLoadOrder`. A new sheet needs an
// entry in both places; if only the load order lacks it, a message is printed and the sheet is not
// loaded.
std::vector<Sheet> skillSheets() {
  return {skills(),        setBonuses(),   skillLibrary(), professionSkills(), specialties(), skillBuffs(),
          effectLibrary(), skillActions(), teamSkills(),   bloodlines(),       formations()};
}

// This is the number of rows, which need not be the highest id.
int getSkillZuDuiCount(const Config& sheets) {
  return int(sheets.rows<SkillZuDuiRow>().size());
}

// The limit itself is left out: of two skills of the wanted kind with ids 300 and 301, only 301 is
// returned. The ids keep the order of the rows, and a kind without skills gives an empty list.
std::vector<int> getSkillIDsByType(const Config& sheets, int category) {
  constexpr int kLastUnlisted = 300;
  std::vector<int> ids;
  for (const auto& skill : sheets.rows<SkillRow>()) {
    if (skill.jinengleixing == category && skill.id > kLastUnlisted) ids.push_back(skill.id);
  }
  return ids;
}

// Takes the ids as they stand in the rows, neither sorted nor checked against "skillbuff".
std::vector<int> getAllEffectIDs(const Config& sheets) {
  std::vector<int> ids;
  for (const auto& row : sheets.rows<TushuGuanRow>()) ids.push_back(row.buffid);
  return ids;
}

}  // namespace app
