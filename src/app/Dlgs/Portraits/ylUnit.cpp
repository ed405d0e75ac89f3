/*
 * Turns the record of a past hero into a card with his years, epitaph, fate and masked figure.
 * Whether a callback is passed decides the kind of card: it affects the layout, the equipment on
 * the figure and the taps. The card is filled once in the constructor and keeps no reference to
 * the record.
 */
#include "app/Dlgs/Portraits/ylUnit.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/Battle.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Portraits/HeroFigure.h"
#include "platform/widgets/Clip.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr int kTutorialEventText = 537;
constexpr int kUnnamedKiller = 7;  ///< stands for a killer id of 0 or less

constexpr double kFigureScale = 0.28;
constexpr Vec2 kMaskShift{-10, 10};  ///< from the middle of the holder
constexpr Vec2 kFeet{10, -150};      ///< from the middle of the mask
constexpr int kMaskOrder = 19;

/// Empty for a killer without a row.
std::string eventLine(const LifeRecord& life) {
  constexpr std::string_view kEvent = "事件：";
  // The study gate is tested before the fate, so a record from there gets the tutorial line
  // whether or not a monster is named.
  if (life.mapID == STUDY_GATE_ID) {
    const auto text = config.find<NetLanguageRow>(kTutorialEventText);
    return text ? concat(kEvent, text->chinese) : "";
  }
  // An unset isDeaded also differs from 0, so it counts as a return. Only a stored 0 goes on to
  // the killer.
  if (life.isDeaded != 0) return concat(kEvent, "从迷宫第", life.mapID, "层胜利归来");
  if (!life.killerMonsterID) return {};
  // An id of -1 or 0 looks up row 7, while an unset id has already given an empty line above.
  const auto killer =
      config.find<MonsterRow>(*life.killerMonsterID > 0 ? *life.killerMonsterID : kUnnamedKiller);
  return killer ? concat(kEvent, "被怪物", killer->name, "杀死。") : "";
}

void addFigure(Node& holder, const LifeRecord& life, bool equipped) {
  HeroLooks looks{.avatars = life.avatars, .memorial = true};
  // The record holds no gende, so it comes from the hero's row; without a row the default of
  // HeroLooks stands.
  if (const auto hero = config.find<HeroRow>(life.heroID)) looks.gende = hero->gende;
  if (equipped) looks.equips = life.equips;
  Clip& clip = holder.adopt(make<Clip>(make<Image>("yinglingdianUI/zhezhao.png")), kMaskOrder);
  // In a holder of 100 by 100 the clip sits at {40, 60}. The feet are placed within the clip, so
  // they move with it.
  clip.setPosition(holder.size() / 2 + kMaskShift);
  clip.add<HeroFigure>(looks, kFigureScale).setPosition(kFeet);
}

}  // namespace

ylUnit::ylUnit(const LifeRecord& life, std::function<void()> ShowDetails) {
  // Noted before the callback is moved away in the last line.
  const bool ofHall = ShowDetails != nullptr;
  // The first layout is for a card without a callback whose hero was killed. Hall cards and
  // returns, including an unset isDeaded, use the second.
  Layout& view = addLayout(!ofHall && life.isDeaded == 0 ? "ui/YLDUI01.json" : "ui/YLDUI02.json", "diban");
  // A hero who began in 300 and lived 40 years reads "300-340".
  view.text("shuzi").set(life.beginYear, "-", life.beginYear + life.LiveYear);
  view.text("xingming").set(life.name, ".", playerdata.roleInfo.nickName);
  view.text("dengji").set("LV. ", life.level);
  if (const auto epitaph = config.find<MuzhiRow>(life.textID)) view.text("miaoshu").set(epitaph->chinese);
  view.text("shijian").set(eventLine(life));
  addFigure(view.panel("touxiang"), life, ofHall);
  if (ofHall) onTap(std::move(ShowDetails));
}

}  // namespace app
