/*
 * Takes a new player from the intro to the first run. The intro leads to a form whose choices
 * gather in form_, which is itself the request that the OK button sends. A successful reply sets
 * founded_, records the family and asks for the tutorial's run. From then on the OK button only
 * repeats the request for the run, so a failed start can be tried again without founding twice.
 */
#include "app/Dlgs/Family/CreateFirstHeroDlg.h"

#include "app/Base/Ask.h"
#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/TextTables.h"
#include "app/Common/Constants/Battle.h"
#include "app/Common/Constants/EffectIds.h"
#include "app/Common/Constants/HeroTraits.h"
#include "app/Data/PlayerData.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/Adventure/RunStart.h"
#include "app/Dlgs/Controls/SkippableEffects.h"
#include "app/Dlgs/Controls/Widgets.h"
#include "app/Dlgs/Family/NameTips.h"
#include "app/Dlgs/Portraits/HeroFigure.h"
#include "app/Dlgs/Portraits/huizhangUnit.h"
#include "app/Jni/JniUtil.h"
#include "app/Media/Visuals.h"
#include "app/Network/Client.h"
#include "app/Network/messages/Run.h"
#include "app/Toast/Toast.h"
#include "platform/base/Log.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/Layout.h"
#include "platform/widgets/Text.h"
#include "platform/widgets/TextField.h"

namespace app {

namespace {

constexpr int kCurtain = dbEID::ID_89;
constexpr int kFamilyStory = dbEID::ID_458;
constexpr int kDice = dbEID::ID_456;

constexpr int kPartTypes[] = {2, 3, 4, 5};
constexpr double kFigureScale = 0.5;
constexpr Vec2 kFeet{100, 0};
constexpr std::string_view kIncompleteTip = "d13";

}  // namespace

void CreateFirstHeroDlg::show() {
  BaseDlg::show();
  runStart_ = add<RunStart>(RunMode::FirstHero);
  onAnswer<FoundFamily>([this](const auto&, const auto& reply) { onFounded(reply); });
  // A failed entry is only logged; the form stays, and its OK button can ask for the run again.
  listen<EnterMapReply>([](const EnterMapReply& reply) {
    if (reply.result != EnterNewMapResult::Success)
      print(concat("onCmdEnterNewMap result: ", int(reply.result)));
  });
  playIntro();
}

void CreateFirstHeroDlg::playIntro() {
  Layout& backdrop = addBackdrop();
  backdrop.add<Layout>("ui/xumuUI.json").center();
  // The callback ignores its argument, so the form opens in the same way however the effects end.
  SkippableEffects::play(*this, {{kCurtain, "kaishi"}, {kFamilyStory}, {kCurtain, "jieshu"}},
                         [this, &backdrop](bool) {
                           backdrop.remove();
                           EnterInitPlane();
                         });
}

void CreateFirstHeroDlg::EnterInitPlane() {
  jniutil.callJavaCallbackInitAttrs();
  view_ = addLayout("ui/chuangjianUI.json");

  view_->widget("huizhang").onClick([this] { view_->show("xuanhuizhang"); });
  fillBadgePicker(view_->widget("huizhangkuang"), [this](int id) { selectAHuizhang(id); });
  wireDice("suiji", [this] { view_->field("mingzi").set(randomSurname(config)); });
  wireDice("suiji2", [this] { rollHeroName(); });
  view_->button("nan").onClick([this] { SetSex(kMale); });
  view_->button("nv").onClick([this] { SetSex(kFemale); });
  view_->button("shuaxin").onClick([this] { randomXingxiang(); });
  view_->button("quedin").onClick([this] { onOKBtn(); });
  // This comes last because it draws into the widgets wired above. It also gives the form a sex, a
  // look and a hero name before the player touches anything.
  SetSex(kMale);
}

void CreateFirstHeroDlg::wireDice(std::string_view name, Callback rolled) {
  Button& button = view_->button(name);
  Effect& dice = addEffect(button, kDice, {.clip = "chixu", .loop = Loop::Forever});
  // A tap plays dianji once and then goes back to the chixu loop. The roll is handed to the effect
  // instead of running directly in the click handler.
  button.onClick([&dice, rolled = std::move(rolled)] { dice.playThen("dianji", "chixu", rolled); });
}

void CreateFirstHeroDlg::SetSex(int sex) {
  // The sex is stored first, because both the figure and the name below are made from form_.sex.
  // Switching it therefore replaces both.
  form_.sex = sex;
  for (const auto& [name, chosen] : {std::pair{"nan", sex == kMale}, std::pair{"nv", sex == kFemale}})
    view_->button(name).setChosen(chosen);
  randomXingxiang();
  rollHeroName();
}

void CreateFirstHeroDlg::randomXingxiang() {
  // Clearing first keeps one part for each entry of kPartTypes, in that order; otherwise every
  // roll would add four more to the request.
  form_.avatars.clear();
  for (const int type : kPartTypes) form_.avatars.push_back(randomAvatarIDsByType(config, type));

  Widget& holder = view_->widget("xingxiang");
  // The old figure must go, or the new one would be drawn together with it.
  holder.removeChildren();
  holder.add<HeroFigure>(HeroLooks{form_.sex, form_.avatars}, kFigureScale).setPosition(kFeet);
}

void CreateFirstHeroDlg::rollHeroName() {
  // The name is kept in the form as well as shown, since the OK button reads only the family name
  // from a widget.
  form_.heroName = randomHeroName(config, form_.sex);
  view_->text("mingzitxt_0").set(form_.heroName);
}

void CreateFirstHeroDlg::selectAHuizhang(int id) {
  form_.huizhangID = id;
  showIn<huizhangUnit>(view_->widget("huizhang"), id);
  view_->widget("xuanhuizhang").setVisible(false);
}

void CreateFirstHeroDlg::onOKBtn() {
  // Once the family exists, the form is not checked or sent again.
  if (founded_) return runStart_->request(STUDY_GATE_ID);
  // The family name is read only now, so that what the player typed over a rolled name counts.
  form_.familyName = view_->field("mingzi").get();
  // A badge id of 0 means that none has been picked. Either gap shows the tip and sends nothing.
  if (form_.familyName.empty() || form_.huizhangID == 0) return toast.tip(kIncompleteTip);
  ask(form_);
}

void CreateFirstHeroDlg::onFounded(const FoundFamilyResult& reply) {
  // A repeated reply would otherwise record the family and ask for the run a second time.
  if (founded_) return;
  // A refused name leaves founded_ false, so the player can change it and press OK again.
  if (reply.result != RoleReNameResult::Success) return showNameRefusal(reply.result, reply.newName);
  founded_ = true;
  userdefault.forgetFamily();

  // The player's data takes in the new family before the run is requested.
  playerdata.foundFamily(reply);
  jniutil.callJavaCallbackSetUserInfo(int(client.roleId), 1, reply.timeStamp, reply.newName, true);
  runStart_->request(STUDY_GATE_ID);
}

}  // namespace app
