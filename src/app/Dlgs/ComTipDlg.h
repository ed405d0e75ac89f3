#pragma once
#include <optional>
#include <string>

#include "app/Dlgs/BaseSmallDlg.h"

namespace app {

struct tagBuff;

/// A name and a description. What no row gives stays as the layout has it.
struct TipText {
  std::optional<std::string> name;
  std::optional<std::string> description;
};
TipText heroBuffTip(const tagBuff& shown);
TipText cardSetBuffTip(const tagBuff& shown);
TipText talentTip(int id);
TipText professionTip(int id);

/// Explains a buff, a talent or a profession in a few words. A touch beside it closes it.
class ComTipDlg : public BaseSmallDlg {
 public:
  using BaseSmallDlg::BaseSmallDlg;

  enum class Kind { HeroBuff = 2, CardSetBuff = 3, Talent = 5, Profession = 100 };
  /// A talent or a profession, by the id of its row.
  void show(Kind kind, int id);
  /// A buff with the values that the opener shows.
  void show(Kind kind, const tagBuff& buff);

 private:
  void open(const TipText& text);
  void onTouchEvent(const Touch& touch) override;

  Handle<Layout> view_;
};

}  // namespace app
