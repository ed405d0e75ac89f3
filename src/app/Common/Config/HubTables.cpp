/*
 * Describes how the hub's sheets become typed rows. A description gives the sheet's name, the
 * member that is the row's key, and the columns with the conversion that fills a member; a third
 * entry on a column names the sheet that its ids belong to. hubSheets() gathers the descriptions
 * into one list, and the functions after it count the rows of a Config. The row type ties the two
 * halves together: a description is made for it, and a Config is asked for rows by it.
 */
#include "app/Common/Config/HubTables.h"

#include "app/Common/Config/Conversions.h"

namespace app {
namespace {

using namespace conversion;

// Only the server needs the goods' item ids; the practice server reads them from the sheet.
bool isItem(const Json& goods) {
  return code(goods, "leixing") == 1;
}
// Written as the negation so that the two conditions split the goods without gap or overlap:
// leixing 1 belongs to isItem, while 2, 3 or another number lands here.
bool isFragment(const Json& goods) {
  return !isItem(goods);
}

// clang-format off
Sheet tasks() {
  using R = TaskRow;
  // Column and member numbers are out of step: item1 fills items, and item2 fills item1s.
  return Sheet::of<R>("task", &R::taskID, {
    {"taskID",    number(&R::taskID)},
    {"type",      number(&R::type)},
    {"type1",     number(&R::type1)},
    {"shuliang",  number(&R::shuliang)},
    {"jifen",     number(&R::jifen)},
    {"exp",       number(&R::exp)},
    {"money",     number(&R::money)},
    {"IB",        number(&R::IB)},
    {"item1",     reward(&R::items),   "item"},
    {"item2",     reward(&R::item1s),  "item"},
    {"pieceID",   reward(&R::pieces),  "zhiye"},
    {"equipID",   numbers(&R::equips), "equipment"},
    {"introduce", text(&R::introduce)},
    {"wenben",    text(&R::wenben)},
  });
}

Sheet taskChests() {
  using R = GradeRow;
  // The key is index, the chest, and not ID, which holds points. Finding a row by its points would
  // need a scan.
  return Sheet::of<R>("jifen", &R::index, {
    {"index", number(&R::index)},
    {"ID",    number(&R::ID)},
    {"boxid", number(&R::boxid)},
  });
}

Sheet trialTrack() {
  using R = GradeTqRow;
  // The columns form two runs, up to zhiyeID without the privilege and from baoshi1 on with it.
  // The suffixes of itemID count through both runs, so itemID2 and itemID3 are the first and
  // second item of the privilege.
  return Sheet::of<R>("jifentequan", &R::level, {
    {"level",    number(&R::level)},
    {"jifen",    number(&R::jifen)},
    {"jinbi",    number(&R::jinbi)},
    {"baoshi",   number(&R::baoshi)},
    {"itemID",   reward(&R::items),      "item"},
    {"itemID1",  reward(&R::item1s),     "item"},
    {"zhiyeID",  reward(&R::armPieces),  "zhiye"},
    {"baoshi1",  number(&R::baoshi1)},
    {"itemID2",  reward(&R::item2s),     "item"},
    {"itemID3",  reward(&R::item3s),     "item"},
    {"zhiyeID1", reward(&R::armPiece1s), "zhiye"},
  });
}

Sheet achievements() {
  using R = AchievementRow;
  return Sheet::of<R>("chengjiu", &R::ID, {
    {"ID",       number(&R::ID)},
    {"name",     text(&R::name)},
    {"miaoshu",  text(&R::miaoshu)},
    {"num",      numbers(&R::maxNums)},
    {"leibie",   numbers(&R::awardTypes)},
    {"shuliang", numbers(&R::awardNums)},
  });
}

Sheet privileges() {
  using R = TequanRow;
  return Sheet::of<R>("tequan", &R::id, {
    {"id",      number(&R::id)},
    {"name",    text(&R::name)},
    {"tequan",  text(&R::tequan)},
    {"leixing", number(&R::leixing)},
    {"jiage",   number(&R::jiage)},
    {"shijian", number(&R::shijian)},
    {"baoshi",  number(&R::baoshi)},
    {"itemID",  reward(&R::itemIDInfo1), "item"},
    {"itemID2", reward(&R::itemIDInfo2), "item"},
    {"itemID3", reward(&R::itemIDInfo3), "item"},
  });
}

// Both funds share one column list because their row types add nothing to FundRow. They still have
// to be two types, since rows are asked for by type. The members named through R are inherited, so
// a new column needs its member in FundRow and one line here.
template <class R>
Sheet fund(std::string_view name) {
  return Sheet::of<R>(name, &R::ID, {
    {"ID",      number(&R::ID)},
    {"jinbi",   number(&R::jinbi)},
    {"baoshi",  number(&R::baoshi)},
    {"itemID",  reward(&R::items),     "item"},
    {"itemID1", reward(&R::item1s),    "item"},
    {"zhiyeID", reward(&R::armPieces), "zhiye"},
  });
}

Sheet monthCards() {
  using R = YuekaRow;
  // The unnumbered itemID fills mats, which shifts the rest by one: itemID2 goes to items1 and
  // itemID3 to items2.
  return Sheet::of<R>("yueka", &R::id, {
    {"id",      number(&R::id)},
    {"baoshi",  number(&R::baoshi)},
    {"jiage",   number(&R::jiage)},
    {"itemID",  reward(&R::mats),   "item"},
    {"itemID2", reward(&R::items1), "item"},
    {"itemID3", reward(&R::items2), "item"},
  });
}

Sheet signInDays() {
  using R = QiandaoRow;
  // A day can give fragments of several professions, so zhiyeID takes rewards() into a list, while
  // itemID takes reward() for a single one.
  return Sheet::of<R>("qiandao", &R::ID, {
    {"ID",        number(&R::ID)},
    {"imageID",   number(&R::imageID),    "image"},
    {"dropID",    number(&R::dropID)},
    {"mingcheng", text(&R::mingcheng)},
    {"shuoming",  text(&R::shuoming)},
    {"jinbi",     number(&R::jinbi)},
    {"baoshi",    number(&R::baoshi)},
    {"zhiyeID",   rewards(&R::armPieces), "zhiye"},
    {"itemID",    reward(&R::items),      "item"},
  });
}

Sheet unlocks() {
  using R = JieSuoRow;
  return Sheet::of<R>("jiesuo", &R::ID, {
    {"ID",      number(&R::ID)},
    {"mapID",   number(&R::mapID), "map"},
    {"name",    text(&R::name)},
    {"miaoshu", text(&R::miaoshu)},
    {"xianshi", text(&R::xianshi)},
  });
}

Sheet shops() {
  using R = ShopNewRow;
  return Sheet::of<R>("shangdian", &R::id, {
    {"id",        number(&R::id)},
    {"shuaxin",   numbers(&R::shuaxins)},
    {"shuoming",  text(&R::shuoming)},
    {"shuoming1", text(&R::shuoming1)},
  });
}

Sheet shopGoods() {
  using R = ShopItemRow;
  // The row has no member for the item id, so both itemID lines give only the ids and where they
  // belong. The conditions choose by leixing: a row with 1 refers to item, a row with 2 to zhiye.
  // With one unconditional line, fragments would be looked for among the items.
  return Sheet::of<R>("shangdianwupin", &R::ID, {
    {"ID",       number(&R::ID)},
    {"type",     number(&R::type)},
    {"leixing",  number(&R::leixing)},
    {"shuliang", number(&R::shuliang)},
    {"jiage",    number(&R::jiage)},
    {"jilv",     number(&R::jilv)},
    {"itemID",   Ids::All, {"item", isItem}},
    {"itemID",   Ids::All, {"zhiye", isFragment}},
  });
}

Sheet treasureDraws() {
  using R = ChouBoxRow;
  return Sheet::of<R>("chouka", &R::ID, {
    {"ID",    number(&R::ID)},
    {"jiage", number(&R::jiage)},
  });
}

Sheet staminaPurchases() {
  using R = BuyTiliRow;
  return Sheet::of<R>("tili", &R::id, {
    {"id",     number(&R::id)},
    {"jiage",  number(&R::jiage)},
    {"jiage1", numbers(&R::flushMoneys)},
  });
}

Sheet quickIdling() {
  using R = QuikyGuajiRow;
  return Sheet::of<R>("kuaisuguaji", &R::id, {
    {"id",     number(&R::id)},
    {"baoshi", number(&R::baoshi)},
  });
}

Sheet buildings() {
  using R = BuildingRow;
  // numbers() fills both kinds of list here: effects holds Numbers, unlockLevs and needMoneys hold
  // Wholes. The member's type decides which.
  return Sheet::of<R>("jianzhu", &R::id, {
    {"id",            number(&R::id)},
    {"picID",         number(&R::picID), "image"},
    {"type",          number(&R::type)},
    {"name",          text(&R::name)},
    {"netlanguageID", localized(&R::discrion)},
    {"xiaoguo",       numbers(&R::effects)},
    {"requirement",   numbers(&R::unlockLevs)},
    {"gold",          numbers(&R::needMoneys)},
  });
}

Sheet settings() {
  using R = SetRow;
  return Sheet::of<R>("set", &R::ID, {
    {"ID",        number(&R::ID)},
    {"attribute", number(&R::attribute)},
    {"number",    number(&R::number)},
  });
}
// clang-format on

}  // namespace

// A new description has to be added here as well, as nothing outside this file can reach the
// functions above. The two funds get their sheet names here, so this is the place that pairs each
// row type with its sheet.
std::vector<Sheet> hubSheets() {
  return {tasks(),
          taskChests(),
          trialTrack(),
          achievements(),
          privileges(),
          fund<YongZheTqRow>("yongzhe"),
          fund<JiaZuTqRow>("jiazu"),
          monthCards(),
          signInDays(),
          unlocks(),
          shops(),
          shopGoods(),
          treasureDraws(),
          staminaPurchases(),
          quickIdling(),
          buildings(),
          settings()};
}

// Counts rows and does not look at level. The result is also the last level only while the levels
// run from 1 without a gap: rows 1 to 30 give 30, but without row 7 they give 29.
int getTheGradeCount(const Config& sheets) {
  return int(sheets.rows<GradeTqRow>().size());
}

// Relies on one row for each day, numbered from 1; an empty sheet gives 0.
int getQiandaoMaxDay(const Config& sheets) {
  return int(sheets.rows<QiandaoRow>().size());
}

// The limit is the length of the price list: with rows for purchases 1 to 5 the answer is 5, and a
// sixth row raises it to 6.
int getBuyTiliMaxNum(const Config& sheets) {
  return int(sheets.rows<BuyTiliRow>().size());
}

}  // namespace app
