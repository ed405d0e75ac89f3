/*
 * Carries a dialog from its number and opening sound to its removal and the call to its opener.
 * All the ways to close meet in `close`, which acts only while the dialog is running. A slot
 * removes its dialog directly and so bypasses the callback.
 */
#include "app/Dlgs/BaseDlg.h"

#include <typeinfo>

#include "app/Data/DlgMgr.h"
#include "app/Media/SoundHelper.h"
#include "platform/base/Log.h"
#include "platform/base/Trace.h"

namespace app {

BaseDlg::BaseDlg(Shade shade, std::optional<Vec2> size) : CoverLayer(shade, size) {
  // One above the manager's count: with two counted, the new dialog gets 3.
  setTag(dlgmgr.count() + 1);
}

void BaseDlg::show() {
  enrol();
  soundhelper.simplePlayEffect(SoundId::OpenDialog);
}

void BaseDlg::enrol() {
  dlgmgr.add(tag());
  // `typeid` names the derived dialog only after construction; in the constructor it would name
  // `BaseDlg`.
  printDetail("dialog: " + readableName(typeid(*this).name()));
}

Layout& BaseDlg::addBackdrop() {
  return add<Layout>("ui/heidi.json");
}

Layout& BaseDlg::addLightBackdrop() {
  constexpr int kOpacity = 100;
  Layout& backdrop = addBackdrop();
  backdrop.opacity("diban", kOpacity);
  return backdrop;
}

Layout& BaseDlg::addLayout(std::string_view file) {
  auto& layout = add<Layout>(file);
  layout.center();
  return layout;
}

void BaseDlg::answer(const Callback& callback) {
  // Runs while the dialog is still there. If the callback closes it, the `close` below does
  // nothing.
  if (callback) callback();
  close();
}

BaseDlg& BaseDlg::onClosed(Callback closed) {
  // A dialog may close within its own `show`, as `MonsterTipsDlg` does, before its opener can
  // register.
  if (!closed_) {
    onClosed_ = std::move(closed);
  } else if (closed) {
    closed();
  }
  return *this;
}

void BaseDlg::close() {
  if (!isRunning()) return;
  closed_ = true;
  remove();
  // Moved out before the call, so that it runs once even if it leads back here.
  if (const Callback closed = std::exchange(onClosed_, {})) closed();
}

void BaseDlg::back() {
  if (isRunning()) soundhelper.simplePlayEffect(SoundId::Back);
  close();
}

void BaseDlg::backOn(Node& button) {
  button.onClick([this] { back(); });
}

void BaseDlg::closeOn(Node& button) {
  button.onClick([this] { close(); });
}

DlgSlot::DlgSlot(Node& owner) {
  // Holds a share of the handle and not the slot itself, so it stays valid whichever of owner and
  // slot goes first.
  owner.hold(Subscription([dlg = dlg_] { dlg->remove(); }));
}

void popIn(Node& node, double from, double seconds) {
  node.setScale(from).run(scaleTo(seconds, 1));
}

}  // namespace app
