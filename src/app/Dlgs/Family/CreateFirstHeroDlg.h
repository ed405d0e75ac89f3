#pragma once
#include "app/Dlgs/BaseDlg.h"
#include "app/Network/messages/Family.h"

namespace app {

class RunStart;

/// Founds the family: its name, badge and first hero. It ends by starting the tutorial's run.
class CreateFirstHeroDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show();

 private:
  void playIntro();
  void EnterInitPlane();
  void wireDice(std::string_view button, Callback rolled);

  void SetSex(int sex);
  void randomXingxiang();
  void rollHeroName();
  void selectAHuizhang(int id);

  void onOKBtn();
  void onFounded(const FoundFamilyResult& reply);

  Handle<Layout> view_;
  Handle<RunStart> runStart_;
  FoundFamily form_;
  bool founded_ = false;
};

}  // namespace app
