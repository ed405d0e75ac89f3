#pragma once
#include <functional>
#include <memory>
#include <string_view>

#include "app/Base/CoverLayer.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Layout.h"

namespace app {

using Callback = std::function<void()>;

/// The base of every dialog. Open one with `openDlg` or through a `DlgSlot`:
///
///   openDlg<CommonDlg>(Shade::Dark, 65, onOk, Callback{}, Buttons::Confirm);
///
/// which puts it on the running scene and calls its `show` with the arguments after the shade. A `show`
/// tells the dialog's story: open (`BaseDlg::show`), fill, react. It ends with `close` or `back`, and
/// its opener hears of that through `onClosed`:
///
///   slot.open<MailDlg>(Shade::None).onClosed([this] { goOnWithTutorial(); });
class BaseDlg : public CoverLayer {
 public:
  explicit BaseDlg(Shade shade, std::optional<Vec2> size = {});

  static constexpr int kOrder = 10;  ///< on the running scene: above its layers, below the tips

  /// Called once, after the dialog has closed by `close` or `back`; at once if it has closed already. A
  /// dialog that is replaced in its slot, removed, or ends with its scene calls nobody. An opener that may go
  /// before the dialog, because it keeps it in no slot, wraps the callback in `whileAlive`.
  BaseDlg& onClosed(Callback closed);
  /// Removes the dialog without a sound and tells its opener.
  void close();
  /// The same with the sound of a back button.
  void back();

 protected:
  void show();
  /// Makes a button the dialog's back button.
  void backOn(Node& button);
  /// Makes a button close the dialog without a sound.
  void closeOn(Node& button);

  /// The dimmed panel over the whole screen that keeps touches from what lies below.
  Layout& addBackdrop();
  /// The same under a prompt, which dims the screen less.
  Layout& addLightBackdrop();
  /// The dialog's own layout, in the middle of the screen, above what was added before.
  Layout& addLayout(std::string_view file);

  /// Calls, if there is something to call, and closes: how prompts answer.
  void answer(const Callback& callback);

  /// Gives the dialog its number, without a sound.
  void enrol();

 private:
  Callback onClosed_;
  bool closed_ = false;
};

inline constexpr double kPopInSeconds = 0.2;
/// Grows a node to its size, as most dialogs and pop-ups open.
void popIn(Node& node, double from = 0.1, double seconds = kPopInSeconds);

/// Opens a dialog on the running scene.
template <class Dlg, class... Args>
Dlg& openDlg(Shade shade, Args&&... args) {
  Dlg& dlg = stage.scene().adopt(make<Dlg>(shade), Dlg::kOrder);
  dlg.show(std::forward<Args>(args)...);
  return dlg;
}

/// The place for the one dialog that a screen keeps open: opening another removes it, and so does the end of
/// the screen. The slot goes empty by itself when its dialog closes.
class DlgSlot {
 public:
  /// For a slot that is a local variable, of a task for example.
  DlgSlot() = default;
  /// For a member. The dialog goes when the owner is removed, not only at its deletion at the frame's end.
  explicit DlgSlot(Node& owner);
  DlgSlot(const DlgSlot&) = delete;
  ~DlgSlot() { close(); }

  template <class Dlg, class... Args>
  Dlg& open(Shade shade, Args&&... args) {
    close();
    Dlg& dlg = stage.scene().adopt(make<Dlg>(shade), Dlg::kOrder);
    *dlg_ = dlg;
    dlg.show(std::forward<Args>(args)...);
    return dlg;
  }
  /// Removes the dialog; its `onClosed` is not called.
  void close() { dlg_->remove(); }
  explicit operator bool() const { return bool(*dlg_); }
  Node* get() const { return dlg_->get(); }

 private:
  std::shared_ptr<Handle<Node>> dlg_ = std::make_shared<Handle<Node>>();  ///< shared with the owner
};

}  // namespace app
