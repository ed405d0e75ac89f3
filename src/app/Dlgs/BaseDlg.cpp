#include "app/Dlgs/BaseDlg.h"

#include "app/Common/SoundHelper.h"
#include "app/Data/DlgMgr.h"

namespace app {

constexpr int kOpeningSound = 108;

BaseDlg::BaseDlg(Shade shade, std::optional<Vec2> size) : CoverLayer(shade, size) {
  setTag(dlgmgr.count() + 1);
}

void BaseDlg::show(Callback callfunc) {
  enrol(std::move(callfunc));
  soundhelper.simplePlayEffect(kOpeningSound);
}

void BaseDlg::enrol(Callback callfunc) {
  this->callfunc = std::move(callfunc);
  dlgmgr.add(tag());
}

Layout& BaseDlg::addBackdrop() {
  return add<Layout>("ui/heidi.json");
}

Layout& BaseDlg::addLayout(std::string_view file) {
  auto& layout = add<Layout>(file);
  layout.center();
  return layout;
}

void BaseDlg::popIn(Node& layout, double from, double seconds) {
  layout.setScale(from);
  layout.run(scaleTo(seconds, 1));
}

void BaseDlg::answer(const Callback& callback) {
  if (callback) callback();
  remove();
}

}  // namespace app
