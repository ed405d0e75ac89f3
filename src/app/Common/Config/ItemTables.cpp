/*
 * Describes the sheets for items, equipment, attributes and rewards, and answers two questions
 * from their rows. itemSheets() hands out the descriptions, which also say which sheet the ids in
 * a column belong to. getEquipZhanli goes from an equipment row to the power row of its quality,
 * then to the numbers of its tier, so it depends on the order in which equipmentPower() fills the
 * tiers. getArenaAward scans the brackets for the one around a rank.
 */
#include "app/Common/Config/ItemTables.h"

#include "app/Common/Config/Conversions.h"
#include "app/Common/RoundDown.h"

namespace app {
namespace {

using namespace conversion;

// The enum is scoped and does not convert by itself, hence the cast; the value compared is 21.
bool isEquipment(const Json& item) {
  return code(item, "type") == int(ItemType::EQUIPMENT);
}

// clang-format off
Sheet items() {
  using R = ItemRow;
  // itemID stands here twice: the first line stores it, the second ties it to the equipment sheet,
  // but only for type 21. Without the condition a gem or a scroll would refer to equipment as
  // well.
  return Sheet::of<R>("item", &R::itemID, {
    {"itemID",         number(&R::itemID)},
    {"itemID",         Ids::All, {"equipment", isEquipment}},
    {"type",           number(&R::type)},
    {"netlanguageID1", localized(&R::name)},
    {"netlanguageID2", localized(&R::description)},
    {"rarity",         number(&R::rarity)},
    {"moneySell",      number(&R::moneySell)},
    {"maxWarpNum",     number(&R::maxWarpNum)},
    {"buffID",         number(&R::buffID)},
    {"dropID",         number(&R::dropID)},
    {"imageID",        picture(&R::image)},
    {"imageID2",       picture(&R::image2)},
    {"dropeffectID",   effect(&R::dEff)},
    {"exp",            number(&R::provExp)},
    {"pingfen",        numbers(&R::Pinfens)},
    {"jiazhi",         numbers(&R::fireNums)},
    {"dianjin",        number(&R::dianjin)},
  });
}

Sheet equipment() {
  using R = EquipmentRow;
  // pinzhi fills two members from one cell: quality as a plain number, and pinzhi as the id of a
  // row in equpower, which getEquipZhanli follows. mofashuxingID3 and mofashuxingID1 share the
  // single list baseAttrs, and the flag of joined() tells the two columns apart. hechengID refers
  // back to this same sheet.
  return Sheet::of<R>("equipment", &R::ID, {
    {"ID",             number(&R::ID),               "item"},
    {"netlanguageID1", localized(&R::name)},
    {"leixingtubiao",  picture(&R::typeIconPath)},
    {"jiaobiao",       picture(&R::jiecengIconPath)},
    {"position",       number(&R::position)},
    {"position2",      number(&R::position2)},
    {"pinzhi",         number(&R::quality)},
    {"pinzhi",         number(&R::pinzhi),           "equpower"},
    {"dajileixing",    number(&R::dajileixing)},
    {"hechengID",      number(&R::hechengID),        "equipment"},
    {"jieceng",        number(&R::jieceng)},
    {"cengji1",        number(&R::cengji1)},
    {"cengji",         text(&R::cengji)},
    {"mofashuxingID3", joined(&R::baseAttrs, true),  "mofashuxing"},
    {"mofashuxingID1", joined(&R::baseAttrs, false), "mofashuxing"},
    {"mofashuxingID4", numbers(&R::pinzhiAttrs),     "mofashuxing"},
    {"model",          number(&R::model),            "xingxiang"},
  });
}

Sheet equipmentPower() {
  using R = EquipPowerRow;
  // Five columns become one list, and the place numbers must agree with cengji1 of the equipment:
  // DJIE is tier 1, SJIE tier 5. Swapping two places would give pieces of those tiers each other's
  // power.
  return Sheet::of<R>("equpower", &R::ID, {
    {"ID",   number(&R::ID)},
    {"DJIE", place(&R::allCengs, 1)},
    {"CJIE", place(&R::allCengs, 2)},
    {"BJIE", place(&R::allCengs, 3)},
    {"AJIE", place(&R::allCengs, 4)},
    {"SJIE", place(&R::allCengs, 5)},
  });
}

Sheet attributeEntries() {
  using R = MagicAttrRow;
  // zengliang is one number and zengliang2 a list by level; they fill separate members, and
  // nothing is merged here.
  return Sheet::of<R>("mofashuxing", &R::id, {
    {"id",          number(&R::id)},
    {"effectAttri", number(&R::effectAttri)},
    {"isPer",       number(&R::isPer)},
    {"type",        number(&R::type)},
    {"zengliang",   number(&R::zengliang)},
    {"zengliang2",  numbers(&R::addMofaVals)},
    {"value",       numbers(&R::values)},
    {"explain",     text(&R::explain)},
  });
}

Sheet talents() {
  using R = TianfuRow;
  return Sheet::of<R>("tianfu", &R::ID, {
    {"ID",          number(&R::ID)},
    {"effectAttri", number(&R::effectAttri)},
    {"shifou",      number(&R::shifou)},
    {"link",        number(&R::link)},
    {"imageID",     number(&R::imageID), "image"},
    {"name",        text(&R::name)},
    {"name1",       text(&R::name1)},
  });
}

Sheet arenaAwards() {
  using R = ArenaAwardRow;
  // qujian becomes the list level, whose first two numbers getArenaAward reads as the ends of the
  // bracket. A bracket for a single rank therefore needs it twice, as 1 and 1.
  return Sheet::of<R>("jiangli2", &R::ID, {
    {"ID",      number(&R::ID)},
    {"dropID",  number(&R::dropID)},
    {"baoshi",  number(&R::baoshi)},
    {"jinbi",   number(&R::jinbi)},
    {"qujian",  numbers(&R::level)},
    {"itemID",  reward(&R::item1), "item"},
    {"itemID1", reward(&R::item2), "item"},
    {"zhiyeID", reward(&R::chip),  "zhiye"},
  });
}

Sheet equipmentLevels() {
  using R = EquipExpRow;
  // jiazhi1 to jiazhi5 are gathered into one list by quality, so quality 3 is read from place 3.
  // Two pairs are easily mixed up: jinbi is for levelling and jinbi1 for rerolling, itemID is what
  // rerolling takes and NeedMatID what dismantling yields.
  return Sheet::of<R>("equexp", &R::level, {
    {"level",     number(&R::level)},
    {"jingyan",   number(&R::jingyan)},
    {"jinbi",     number(&R::jinbi)},
    {"itemID",    number(&R::itemID),    "item"},
    {"jiazhi1",   place(&R::provideExps, 1)},
    {"jiazhi2",   place(&R::provideExps, 2)},
    {"jiazhi3",   place(&R::provideExps, 3)},
    {"jiazhi4",   place(&R::provideExps, 4)},
    {"jiazhi5",   place(&R::provideExps, 5)},
    {"NeedMatID", number(&R::NeedMatID), "item"},
    {"shuliang",  numbers(&R::xlitemNums)},
    {"jinbi1",    numbers(&R::needxlMoneys)},
  });
}

Sheet merges() {
  using R = HechengRow;
  return Sheet::of<R>("hecheng", &R::ID, {
    {"ID",      number(&R::ID)},
    {"mapID",   number(&R::mapID),  "map"},
    {"jinbi",   number(&R::jinbi)},
    {"jinbi1",  number(&R::jinbi1)},
    {"itemID",  reward(&R::jxItem), "item"},
    {"jieceng", text(&R::jieceng)},
    {"guanqia", text(&R::guanqia)},
  });
}

Sheet quickPurchases() {
  using R = BianjieRow;
  // The key is itself an item id, so a price is found directly by the item that is missing, and an
  // item has one row at most to be found by.
  return Sheet::of<R>("bianjie", &R::itemID, {
    {"itemID",   number(&R::itemID), "item"},
    {"type",     number(&R::type)},
    {"jiage",    number(&R::jiage)},
    {"jiage1",   number(&R::jiage1)},
    {"shuoming", text(&R::shuoming)},
  });
}

Sheet buffs() {
  using R = BuffRow;
  return Sheet::of<R>("buff", &R::ID, {
    {"ID",              number(&R::ID)},
    {"type",            number(&R::type)},
    {"element",         number(&R::element)},
    {"function_object", number(&R::function_object)},
    {"effect",          number(&R::effect)},
    {"effecttype",      number(&R::effecttype)},
    {"round",           number(&R::round)},
    {"area",            number(&R::area)},
  });
}

Sheet equipmentStars() {
  using R = EquipmentStarAttrRow;
  // The places are one ahead of the stars, because place 1 is taken by type_number, the value
  // without a star. Three stars are thus star_number_3 at place 4. The row starts with six zeros,
  // one for each place filled here.
  return Sheet::of<R>("stunt", &R::id, {
    {"id",            number(&R::id)},
    {"type",          number(&R::type)},
    {"type_number",   place(&R::attrPercent, 1)},
    {"star_number_1", place(&R::attrPercent, 2)},
    {"star_number_2", place(&R::attrPercent, 3)},
    {"star_number_3", place(&R::attrPercent, 4)},
    {"star_number_4", place(&R::attrPercent, 5)},
    {"star_number_5", place(&R::attrPercent, 6)},
  });
}

Sheet drops() {
  using R = DropRow;
  // Only the id is kept in the row. The itemID column is named for its ids alone, of which the
  // first of each group counts, and they may belong to item or to skill.
  return Sheet::of<R>("drop", &R::ID, {
    {"ID",     number(&R::ID)},
    {"itemID", Ids::FirstOfGroups, "item|skill"},
  });
}

Sheet challengeConditions() {
  using R = TiaojianRow;
  return Sheet::of<R>("tiaojian", &R::tiaojianID, {
    {"tiaojianID", number(&R::tiaojianID)},
    {"shuliang",   number(&R::shuliang)},
  });
}

Sheet rewardRows() {
  using R = JiangliRow;
  // Not to be confused with jiangli2, the sheet of the arena brackets.
  return Sheet::of<R>("jiangli", &R::ID, {
    {"ID",       number(&R::ID)},
    {"shuijing", number(&R::shuijing)},
  });
}
// clang-format on

}  // namespace

// The descriptions above are local to this file, so a new one takes effect only once it is listed
// here.
std::vector<Sheet> itemSheets() {
  return {items(),
          equipment(),
          equipmentPower(),
          attributeEntries(),
          talents(),
          arenaAwards(),
          equipmentLevels(),
          merges(),
          quickPurchases(),
          buffs(),
          equipmentStars(),
          drops(),
          challengeConditions(),
          rewardRows()};
}

// Power is the tier's base plus a fixed step for each level after the first. With the numbers 100
// and 12.5, level 1 gives 100 and level 4 gives 100 + 12.5 * 3 = 137.5, rounded down to 137.
int getEquipZhanli(const Config& sheets, int itemID, int equipLevel) {
  const auto piece = sheets.find<EquipmentRow>(itemID);
  // The test of piece comes first because an id that is no equipment finds no row, and pinzhi
  // could not be read from it. Both misses then end in the one check below.
  const auto power = piece ? sheets.find<EquipPowerRow>(piece->pinzhi) : nullptr;
  if (!power) return 0;
  const Numbers& tier = power->allCengs.nth(piece->cengji1);
  // Rounding comes last, on the whole sum. Rounding the step first would lose its fraction at each
  // level: 12 * 3 instead of 12.5 * 3 makes 136 out of 137.
  return roundDown(tier.nth(1) + tier.nth(2) * (equipLevel - 1));
}

// Goes through the brackets in sheet order and takes the first that fits, so overlapping ones are
// decided by their order. With 1 to 1, 2 to 3 and 4 to 10, rank 3 passes over the first and stops
// at the second.
Row<ArenaAwardRow> getArenaAward(const Config& sheets, int rank) {
  const auto brackets = sheets.rows<ArenaAwardRow>();
  for (const auto& bracket : brackets) {
    const Whole best = bracket.level.nth(1);
    const Whole worst = bracket.level.nth(2);
    // Both ends must be present before they are compared, so a bracket with a missing end is
    // skipped and does not count as open-ended.
    if (best.present() && worst.present() && best <= rank && rank <= worst) return brackets.share(bracket);
  }
  // Reached for a rank outside the brackets, such as 11 when the last ends at 10; callers have to
  // test the result before reading it.
  return nullptr;
}

}  // namespace app
