#pragma once
#include "app/Base/BaseSprite.h"
#include "app/Network/messages/Bloodline.h"

namespace app {

/// A bloodline in the library: its level, its fragments, and a mark when it can be raised. An owner that
/// wants taps calls `onTap`.
class XuemaiUnit : public BaseSprite {
 public:
  /// Whether fragments and mark are shown.
  enum class Progress { Shown, Hidden };

  explicit XuemaiUnit(const XuemaiInfo& bloodline, Progress progress = Progress::Shown);

  const XuemaiInfo& xuemaiInfo() const { return bloodline_; }
  void setSelectKuang(bool visible);
  void updateInfo(const XuemaiInfo& bloodline);
  /// Shows that a draw has credited the bloodline, and then its new record.
  void PlayEffect(const XuemaiInfo& bloodline);

 private:
  XuemaiInfo bloodline_;
  Progress progress_;
  Layout& view_;
};

}  // namespace app
