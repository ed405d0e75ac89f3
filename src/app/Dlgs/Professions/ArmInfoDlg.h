#pragma once
#include <memory>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Controls/Tabs.h"

namespace app {

class ArmData;

/// One profession, to be unlocked or given its next star: a tab with its picture and the price, and one with
/// its skills, growth and chances. Arrows lead to its neighbours in the list.
class ArmInfoDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  static constexpr int kLastPosition = 6;  ///< the professions behind it have no detail

  /// `position` is the place in the list of professions, from 1.
  void show(int position);

 private:
  static std::shared_ptr<const ArmData> getArm(int position);

  void UpdateInfoDisplay(int position);
  void UpdateInfoPlane();
  void updateArmTypes();
  /// Shows what the next star costs, or that there is none.
  void createNeedMoney();
  void updateSkillPlane();
  void listSkills();
  void createBaseAttri();

  void onJinjieBtn();
  void onGushiBtn();

  void PlayLiveStarEffect();
  void PiaoAddAttributes();
  void stopCelebrating();

  Handle<Layout> view_;
  Tabs tabs_;
  int position_ = 0;
  std::shared_ptr<const ArmData> profession_;
};

}  // namespace app
