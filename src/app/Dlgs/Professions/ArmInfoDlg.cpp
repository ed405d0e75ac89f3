/*
 * Pages through the professions, shows pictures, cost, growth and skills of one, and sends
 * requests to unlock it or raise its star. UpdateInfoDisplay sets position_ and profession_, from
 * which the drawing methods read. Followers redraw when the records change. A successful answer
 * starts the star effect, and its end brings the new growth numbers and the rising gains. Until
 * then the growth texts are held back, so that number and celebration agree.
 */
#include "app/Dlgs/Professions/ArmInfoDlg.h"

#include "app/Base/Ask.h"
#include "app/Base/Follow.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/HeroTraits.h"
#include "app/Data/ArmDataMgr.h"
#include "app/Data/Lists.h"
#include "app/Data/Quantities.h"
#include "app/Dlgs/ComTipDlg.h"
#include "app/Dlgs/Controls/LevelUpPanel.h"
#include "app/Dlgs/Controls/Rising.h"
#include "app/Dlgs/Guide/Tutorial.h"
#include "app/Dlgs/Portraits/HeroTexts.h"
#include "app/Dlgs/Professions/ArmTianfu.h"
#include "app/Dlgs/Professions/StarUp.h"
#include "app/Dlgs/Professions/armTianfuUnit.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

enum Tab { InfoTab = 1, SkillsTab };

constexpr int kStarUpEffect = dbEID::ID_295;
constexpr int kEffectOrder = 10;
constexpr LevelUpLook kStarUpLook{.raiseButton = "jinjie", .glows = true};

/// The pictures by list position. Each holds "<name>_1" for the open profession and "<name>_2" for the
/// locked.
constexpr std::string_view kPictures[] = {"zhanshi",  "lieren", "xuetu",  "shouwei", "liulangzhe", "xiushi",
                                          "yemanren", "youxia", "shushi", "renzhe",  "jianhao",    "monv"};

/// What a star adds, in the order in which the gains rise.
constexpr Quantity kGains[] = {Quantity::HitPoints,      Quantity::Attack, Quantity::Magic,
                               Quantity::ShieldRegained, Quantity::Shield, Quantity::Counter};
constexpr double kGainInterval = 0.5;
constexpr Vec2 kGainAboveButton{0, 200};
constexpr Pop kStarGainPop{.hold = 0.3, .height = 84, .seconds = 0.5, .lastStretch = 0.3};

}  // namespace

void ArmInfoDlg::show(int position) {
  BaseDlg::show();
  // Tested before anything is built, since the code below reads profession_ without a check.
  if (!getArm(position)) return close();
  addBackdrop();
  view_ = addLayout("ui/zhiyexiangxiUI.json");
  popIn(*view_);
  tabs_.wire(*view_, {{"biaoqian1", "xingxiang"}, {"biaoqian2", "kazu"}},
             [this](int tab) { tab == InfoTab ? UpdateInfoPlane() : updateSkillPlane(); });
  // Must come before the tab is selected and the followers are set, as their functions read
  // profession_.
  UpdateInfoDisplay(position);
  tabs_.select(InfoTab);
  follow(*this, [this] {
    updateArmTypes();
    createNeedMoney();
    // The growth rises with the gains that follow the effect of a new star.
    const bool celebrates = !view_->panel("xingtexiao").children().empty();
    // Both tests are needed: the pending request covers the time until the answer, the effect's
    // node the time from there until the callback that draws the growth itself.
    if (!celebrates && !pendingRequests.has<StarUpProfession>()) createBaseAttri();
  });
  // The position is part of the pair, so paging between two professions with equal stars still
  // relists the skills.
  const auto stars = [this] { return std::pair(position_, profession_->base->armStar); };
  follow(*this, stars, [this](const auto&) { listSkills(); });

  backOn(view_->button("fanhui"));
  view_->button("qiehuan1").onClick([this] { UpdateInfoDisplay(position_ - 1); });
  view_->button("qiehuan2").onClick([this] { UpdateInfoDisplay(position_ + 1); });
  view_->button("gushi").onClick([this] { onGushiBtn(); });
  // Unlocking sends the same request as a new star, but straight away and without the skill
  // preview of onJinjieBtn.
  view_->button("jiesuo").onClick([this] { ask(StarUpProfession{profession_->base->armID}); });
  view_->button("jinjie").onClick([this] { onJinjieBtn(); });
  onAnswer<StarUpProfession>([this](const auto& sent, const auto& reply) {
    // The player may have paged on before the answer came. checkStarUp still runs for it, but the
    // effect plays only if the profession shown is the one that was sent.
    if (checkStarUp(reply) && sent.armID == profession_->base->armID) PlayLiveStarEffect();
  });
  tutorial::resume(*this, kStarUpTutorial, {{view_->button("jinjie"), [this] { onJinjieBtn(); }}},
                   {.delay = kStarUpTutorialDelay, .firstStage = 2});
}

// Null means that there is no profession at this position: show closes on it, and the paging
// buttons become unusable.
std::shared_ptr<const ArmData> ArmInfoDlg::getArm(int position) {
  return position <= kLastPosition ? entry(armdatamgr.getAllArms(), position) : nullptr;
}

void ArmInfoDlg::UpdateInfoDisplay(int position) {
  // Effects and gains still under way belong to the profession being left, so they end before
  // profession_ changes.
  stopCelebrating();
  position_ = position;
  profession_ = getArm(position);
  const auto row = profession_->conf();
  view_->text("zhiyeming").set(row ? std::string(row->name) : "");
  // UpdateInfoDisplay reads the profession unchecked, so the buttons that lead to it are usable
  // only where a neighbour exists.
  view_->button("qiehuan1").setUsable(getArm(position - 1) != nullptr);
  view_->button("qiehuan2").setUsable(getArm(position + 1) != nullptr);
  UpdateInfoPlane();
  updateSkillPlane();
}

void ArmInfoDlg::UpdateInfoPlane() {
  updateArmTypes();
  createNeedMoney();
  Button& story = view_->button("gushi");
  // The mark is taken off first and put back only with at least one star, so paging to a locked
  // profession leaves none behind.
  switchEffect(story, EffectId::StoryMark, false);
  switchEffect(story, EffectId::StoryMark, profession_->base->armStar > 0, {.order = kEffectOrder});
}

void ArmInfoDlg::updateArmTypes() {
  const int stars = profession_->base->armStar;
  for (int position = 1; const std::string_view picture : kPictures) {
    // Positions count from 1. At position 3 with 2 stars "xuetu" and "xuetu_1" are shown; with 0
    // stars it is "xuetu_2" instead of "xuetu_1".
    const bool shown = position++ == position_;
    view_->widget(picture).setVisible(shown);
    view_->widget(concat(picture, "_1")).setVisible(shown && stars > 0);
    view_->widget(concat(picture, "_2")).setVisible(shown && stars == 0);
  }
  view_->text("dengji").set(stars);
}

void ArmInfoDlg::createNeedMoney() {
  const ArmInfo& held = *profession_->base;
  const bool atTop = held.armStar >= kTopStar;
  view_->showOnly(atTop ? "maji" : "shengji", {"maji", "shengji"});

  bool affordable = false;
  // The cost row is that of the stars already held, so going from 2 to 3 reads row 2. A missing
  // row is treated like the top star here: no cost, and not affordable.
  if (const auto cost = atTop ? nullptr : config.find<ArmLiveupRow>(held.armStar)) {
    if (const auto row = profession_->conf()) showPicture(view_->panel("suipian"), row->tubiao2);
    affordable = showStepCost(*view_, {held.armPices, cost->suipian, cost->jinbi}, kStarUpLook);
  } else {
    hideStepCost(*view_, kStarUpLook);
    view_->text("suipianTxt").set("");
    view_->text("jinbiTxt").set("");
  }
  showStepButton(*view_, held.armStar > 0, affordable, kStarUpLook);
  // Comes after showStepButton, so that its choice of button doesn't stand at the top star.
  if (atTop) view_->hide("jinjie");
}

void ArmInfoDlg::updateSkillPlane() {
  listSkills();
  createBaseAttri();
}

void ArmInfoDlg::listSkills() {
  std::vector<ProfessionSkill> skills = skillsOf(*profession_->base);
  // The list describes the profession, so each skill is shown at level 1 whatever the record says.
  for (ProfessionSkill& skill : skills) skill.skillLev = 1;
  armTianfuUnit::fill(view_->list("kapai"), skills);
}

void ArmInfoDlg::createBaseAttri() {
  showGrowth(*view_, *profession_);
  const int stars = profession_->base->armStar;
  // A locked profession has no row, so all the chances read "-", as an absent cell does. A cell of
  // 5 reads "5%".
  const auto row = stars > 0 ? config.find<ArmLiveupRow>(stars) : nullptr;
  for (int quality = 1; quality <= kQualities; ++quality) {
    const Number chance = row ? row->spoujvs.nth(quality) : Number();
    view_->text(concat("p", quality)).set(chance.present() ? chance.text() + "%" : "-");
  }
}

void ArmInfoDlg::onJinjieBtn() {
  // The confirmation would name a star that the pending request has bought already.
  if (pendingRequests.has<StarUpProfession>()) return;
  // The id is copied now, so the request stays with this profession whatever is shown when the
  // player confirms. whileAlive binds it to this dialog.
  const Callback request = whileAlive([armID = profession_->base->armID] { ask(StarUpProfession{armID}); });
  // If the next star brings a skill, the preview receives the request to send later; otherwise it
  // goes out at once.
  if (const auto skill = skillOfNextStar(*profession_->base)) {
    openDlg<ArmTianfu>(Shade::None, *profession_, *skill, request);
  } else {
    request();
  }
}

void ArmInfoDlg::onGushiBtn() {
  // Reading the story clears its mark until UpdateInfoPlane runs again.
  switchEffect(view_->button("gushi"), EffectId::StoryMark, false);
  openDlg<ComTipDlg>(Shade::None, ComTipDlg::Kind::Profession, profession_->base->armID);
}

void ArmInfoDlg::PlayLiveStarEffect() {
  // The node that plays here is what the follower in show looks for when it holds back the growth.
  // The callback writes the new growth first and then lets the gains rise.
  playEffect(view_->panel("xingtexiao"), kStarUpEffect, {.clip = "shengxing0", .order = kEffectOrder},
             [this] {
               createBaseAttri();
               PiaoAddAttributes();
             });
}

void ArmInfoDlg::PiaoAddAttributes() {
  const auto row = profession_->conf();
  if (!row) return;
  Node& gains = view_->panel("piaozi");
  // The button's place is converted into the coordinates of the panel that holds the labels. A
  // button at {300, 60} there gives a start at {300, 260}.
  const Vec2 start = gains.placeOf(view_->button("jinjie")) + kGainAboveButton;
  int earlier = 0;
  for (const Quantity quantity : kGains) {
    const QuantityRow& gained = rowOf(quantity);
    const Number gain = ((*row).*gained.growth).nth(2);
    if (gain <= 0) continue;
    // The counter advances only for gains that are shown, so skipped quantities leave no pause: if
    // the first and third count, they rise at 0 and 0.5 seconds. The text is built now and stored
    // in the timer, which runs on the same panel that it refers to.
    gains.after(kGainInterval * earlier++, [&gains, start, text = concat(gained.name, "资质+", gain.text())] {
      popUp(gains, makeGainLabel(text), start, kStarGainPop);
    });
  }
}

void ArmInfoDlg::stopCelebrating() {
  for (const auto name : {"xingtexiao", "piaozi"}) {
    // Stopping the actions cancels gains that haven't risen yet, and removing the children clears
    // those on screen. Emptying "xingtexiao" also lets the follower write the growth again.
    view_->panel(name).stopActions();
    view_->panel(name).removeChildren();
  }
}

}  // namespace app
