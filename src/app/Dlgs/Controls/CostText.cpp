/*
 * Writes "held/needed" and colours it. The item and plain versions meet in showCost, the gold
 * version writes its own shortened text, and all end in colorCost, which decides, and colorPrice,
 * which restyles.
 */
#include "app/Dlgs/Controls/CostText.h"

#include "app/Base/Follow.h"
#include "app/Common/GameHelper.h"
#include "app/Data/BagData.h"
#include "app/Data/PlayerData.h"

namespace app {

bool showCost(Text& text, int64_t held, int64_t needed, Color enough) {
  return colorCost(text.set(held, "/", needed), held, needed, enough);
}

bool showItemCost(Text& text, int itemID, int64_t needed, Color enough) {
  return showCost(text, bagdata.getItemNum(itemID), needed, enough);
}

void followItemCost(Text& text, int itemID, int64_t needed, Color enough) {
  // Drops the answer of showItemCost, so a caller that enables a button by it must ask separately.
  follow(text, [=, &text] { showItemCost(text, itemID, needed, enough); });
}

bool showGoldCost(Text& text, int64_t needed, Color enough) {
  const int64_t gold = playerdata.roleInfo.basicInfo.money;
  text.set(gamehelper::turnNumberToKM(gold), "/", gamehelper::turnNumberToKM(needed));
  // Compares the full amounts, so the shortening in the text can't sway the result.
  return colorCost(text, gold, needed, enough);
}

bool colorCost(Text& text, int64_t held, int64_t needed, Color enough) {
  colorPrice(text, held >= needed, enough);
  // Holding exactly the price is enough: 10/10 is affordable.
  return held >= needed;
}

void colorPrice(Text& text, bool affordable, Color enough) {
  TextStyle style = text.style();
  style.color = affordable ? enough : kCostShort;
  // Red alone can't be read on dark ground, where texts have an outline: that turns light.
  style.outline = affordable ? kCostOnPaper : kCostOnDark;
  // Width 0 is left alone, so a text without an outline doesn't gain one.
  if (style.outlineWidth > 0) style.outlineWidth = 2;
  text.setStyle(style);
}

}  // namespace app
