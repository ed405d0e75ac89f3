/*
 * Checks for newer game files and leads the player through the download. The updater reports
 * events, and onUpdateEvent() looks each one up in kEventRules for the line to show and the step
 * to take: ask, show progress, finish or go on to the login. Check and download share this one
 * path. A finished update empties the caches and restarts the game's modules, while the other
 * endings return through JumpCheckUpdate(), which closes this dialog.
 */
#include "app/Login/HotUpdateDlg.h"

#include "app/Login/DevLoginLayer.h"
#include "app/Login/ReturnToLogin.h"
#include "app/Login/UpdateTipDlg.h"
#include "platform/animation/Skeletons.h"
#include "platform/base/Log.h"
#include "platform/files/Files.h"
#include "platform/render/Texture.h"
#include "platform/widgets/Bar.h"
#include "platform/widgets/Digits.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

constexpr char kManifest[] = "project.manifest";
constexpr char kStorage[] = "vostrel/";

enum class Reaction { None, SkipToLogin, Ask, Progress, Finish };

/// What the player reads at each event, and what then happens. Every final failure leads on to the login.
struct EventRule {
  UpdateEvent event;
  std::string_view line;  ///< empty: the line stays
  Reaction reaction;
};
constexpr EventRule kEventRules[] = {
    {UpdateEvent::NoLocalManifest, "发生错误:本地资源清单文件未找到", Reaction::SkipToLogin},
    {UpdateEvent::ManifestNotFetched, "发生错误:远程资源清单文件下载失败", Reaction::SkipToLogin},
    {UpdateEvent::ManifestUnreadable, "发生错误:资源清单文件解析失败", Reaction::SkipToLogin},
    {UpdateEvent::NewVersionFound, "发现新版本,准备开始更新", Reaction::Ask},
    {UpdateEvent::UpToDate, "已经更新到最新版本", Reaction::SkipToLogin},
    {UpdateEvent::Progress, {}, Reaction::Progress},
    {UpdateEvent::Failed, "发生错误:更新过程中遇到错误", Reaction::SkipToLogin},
    {UpdateEvent::Finished, "更新完成了!", Reaction::Finish},
    {UpdateEvent::UpdateFailed, "更新失败事件", Reaction::SkipToLogin},
    {UpdateEvent::NotDecompressed, {}, Reaction::SkipToLogin},
    {UpdateEvent::DownloadBegins, "版本更新中，请保持网络畅通", Reaction::None},
    {UpdateEvent::NotInitialised, {}, Reaction::SkipToLogin},
    {UpdateEvent::LocalFileMissing, {}, Reaction::SkipToLogin},
};

}  // namespace

void HotUpdateDlg::show(Handle<DevLoginLayer> login) {
  BaseDlg::show();
  login_ = std::move(login);
  Layout& view = add<Layout>("ui/gengxinUI.json");
  view_ = view;
  view.bar("tiao2").setPercent(0);
  view.text("miaoshu").set("检查版本信息，请稍后");

  updater_ = Updater::create(kManifest, files.writableFolder() + kStorage);
  // Without an updater no event will ever arrive, so the login has to be released from here.
  if (!updater_) {
    view.text("miaoshu").set("无法检查更新，将使用已安装的资源");
    // The opener learns of it once it holds this dialog.
    after(0, [this] { skipToLogin(); });
    return;
  }
  // The handler is set before check(), so that no event of the check is missed.
  updater_->onEvent([this](UpdateEvent event, double percent) { onUpdateEvent(event, percent); });
  updater_->check();
}

// An event without a row in the table is logged and otherwise passed over. Progress has a row with
// an empty line, so the last message stays while the bar moves.
void HotUpdateDlg::onUpdateEvent(UpdateEvent event, double percent) {
  printDetail("update: event " + std::to_string(int(event)));
  for (const EventRule& rule : kEventRules) {
    if (rule.event != event) continue;
    if (!rule.line.empty()) view_->text("miaoshu").set(rule.line);
    switch (rule.reaction) {
      case Reaction::None:
        return;
      case Reaction::SkipToLogin:
        return skipToLogin();
      case Reaction::Ask:
        return askPlayer();
      case Reaction::Progress:
        return showProgress(percent);
      case Reaction::Finish:
        return finish();
    }
  }
}

// The bar takes the exact value and the number its whole part: 42.7 sets the bar to 42.7 and shows
// 42.
void HotUpdateDlg::showProgress(double percent) {
  view_->bar("tiao2").setPercent(percent);
  Panel& holder = view_->panel("shuzi");
  // Each progress event adds new digits, so the old ones must go first or they would pile up.
  holder.removeChildren();
  holder.add<Digits>("explorecommon/number/lv0-9.png", Vec2{16, 20}, "/", int(percent)).dock({1, 0.5});
}

// Both answers use members of this dialog but are held by another one, hence whileAlive() around
// them.
void HotUpdateDlg::askPlayer() {
  const auto download = whileAlive([this] {
    updater_->download();
    showProgress(0);
    view_->show("Panel_11");
  });
  // JumpCheckUpdate() is not called here, so the confirm buttons of the login screen stay hidden
  // and the player is left with this message.
  const auto decline =
      whileAlive([this] { view_->text("miaoshu").set("更新已取消，请重新启动游戏完成更新"); });
  openDlg<UpdateTipDlg>(Shade::None, download, decline);
}

// The login screen closes this dialog in turn, through its own handle and closeDlg().
void HotUpdateDlg::skipToLogin() {
  login_->JumpCheckUpdate();
}

// The order matters: the file lookup is refreshed and the cached layouts, skeletons and textures
// are dropped before reloadScript(), so that the restarted modules load the new files.
void HotUpdateDlg::finish() {
  files.refresh();
  forgetLayouts();
  skeletons.clear();
  textures.clear();
  closeDlg();
  reloadScript();
}

// The empty handler keeps further events away from a dialog that is on its way out. updater_ is
// null if it could not be created.
void HotUpdateDlg::closeDlg() {
  // The updater may be inside an event now; dialog and updater are destroyed after the frame.
  if (updater_) updater_->onEvent({});
  remove();
}

}  // namespace app
