#pragma once
#include <functional>
#include <string_view>

#include "app/ext/CoverLayer.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Layout.h"

namespace app {

using Callback = std::function<void()>;

/// The base of every dialog. Open one with `openDlg` or through a `DlgSlot`:
///
///   openDlg<CommonDlg>(Shade::Dark, 65, onOk, Callback{}, Buttons::Confirm);
///
/// which puts it on the running scene and calls its `show` with the arguments after the shade. A `show`
/// tells the dialog's story: open (`BaseDlg::show`), fill, react.
class BaseDlg : public CoverLayer {
 public:
  explicit BaseDlg(Shade shade, std::optional<Vec2> size = {});

  static constexpr int kOrder = 10;  ///< on the running scene: above its layers, below the tips

 protected:
  void show(Callback callfunc = {});

  /// The dimmed panel over the whole screen that keeps touches from what lies below.
  Layout& addBackdrop();
  /// The dialog's own layout, in the middle of the screen, above what was added before.
  Layout& addLayout(std::string_view file);
  /// Grows a layout to its size, as most dialogs open.
  static void popIn(Node& layout, double from = 0.1, double seconds = 0.2);

  /// Calls, if there is something to call, and closes: how prompts answer.
  void answer(const Callback& callback);

  Callback callfunc;  ///< for a dialog that reports a result: what `show` was given

  /// Gives the dialog its number, without a sound.
  void enrol(Callback callfunc);
};

/// Opens a dialog on the running scene.
template <class Dlg, class... Args>
Dlg& openDlg(Shade shade, Args&&... args) {
  Dlg& dlg = stage.scene().adopt(make<Dlg>(shade), Dlg::kOrder);
  dlg.show(std::forward<Args>(args)...);
  return dlg;
}

/// The place for the one dialog that a screen keeps open: opening another closes it, and so does the end of
/// the screen, which the dialog may still call.
class DlgSlot {
 public:
  DlgSlot() = default;
  DlgSlot(const DlgSlot&) = delete;
  ~DlgSlot() { close(); }

  template <class Dlg, class... Args>
  Dlg& open(Shade shade, Args&&... args) {
    close();
    Dlg& dlg = stage.scene().adopt(make<Dlg>(shade), Dlg::kOrder);
    dlg_ = dlg;
    dlg.show(std::forward<Args>(args)...);
    return dlg;
  }
  void close() { dlg_.remove(); }
  explicit operator bool() const { return bool(dlg_); }

 private:
  Handle<Node> dlg_;
};

}  // namespace app
