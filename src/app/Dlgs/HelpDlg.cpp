/*
 * Shows either the age notice, which is part of the layout, or an agreement in a scroll area, its
 * text joined from a JSON sheet that is read on each call.
 */
#include "app/Dlgs/HelpDlg.h"

#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "platform/widgets/Button.h"
#include "platform/widgets/ScrollView.h"
#include "platform/widgets/Text.h"

namespace app {

namespace {

// Fixed rather than measured from the text, so a much longer agreement needs a larger value.
constexpr double kContentHeight = 12000;

void fillScroll(Panel& area, Agreement kind) {
  auto& scroll = area.add<ScrollView>(area.size());
  scroll.setContentHeight(kContentHeight);
  auto& page = scroll.content().add<Layout>("ui/yinsiUI.json");
  page.text("neirong").set(agreementText(kind));
  scroll.scrollToTop();
}

}  // namespace

void HelpDlg::show(Agreement kind) {
  BaseDlg::show();
  addBackdrop().opacity("diban", 0);
  Layout& view = addLayout("ui/shuoming.json");
  view.showOnly(kind == Agreement::Age ? "shiling" : "Panel_13", {"shiling", "Panel_13"});
  if (kind != Agreement::Age) fillScroll(view.panel("Panel_13"), kind);
  closeOn(view.button("fanhui"));
}

std::string agreementText(Agreement kind) {
  // Only `Privacy` reads "chinese"; the other kinds share "chinese2", though `show` asks for no
  // text for `Age`.
  const std::string_view column = kind == Agreement::Privacy ? "chinese" : "chinese2";
  std::string text;
  for (const auto& [_, row] : Json::parse(files.read("configs/xieyi_Sheet1.json")))
    text += row[column].text();
  return text;
}

}  // namespace app
