#pragma once
#include <string>

#include "app/Dlgs/BaseDlg.h"

namespace app {

struct tagBuff;

/// The adventure screen, which waits while the tip of a buff is open.
class BuffTipOwner {
 public:
  virtual ~BuffTipOwner() = default;
  virtual void onBuffTipClosed() = 0;
};

/// Explains a buff, a talent or a profession in a few words. A touch beside it closes it.
class ComTipDlg : public BaseSmallDlg {
 public:
  using BaseSmallDlg::BaseSmallDlg;

  enum class Kind { HeroBuff = 2, CardSetBuff = 3, Talent = 5, Profession = 100 };
  /// A talent or a profession, by the id of its row.
  void show(Kind curFlag, int id);
  /// A buff with the values that the opener shows.
  void show(Kind curFlag, const tagBuff& sInfo, BuffTipOwner* Eui = nullptr);

 private:
  void open(const struct TipText& text);
  void onTouchEvent(const Touch& touch) override;

  Handle<Layout> view_;
  BuffTipOwner* Eui_ = nullptr;
};

/// A name and a description. What no row gives stays as the layout has it.
struct TipText {
  bool known = false;  ///< a row with that id exists
  std::string name;
  std::string description;
  bool describes = false;
};
TipText heroBuffTip(const tagBuff& shown);
TipText cardSetBuffTip(const tagBuff& shown);
TipText talentTip(int id);
TipText professionTip(int id);

}  // namespace app
