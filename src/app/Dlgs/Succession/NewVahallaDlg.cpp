#include "app/Dlgs/Succession/NewVahallaDlg.h"

namespace app {

// Not built yet.
void NewVahallaDlg::show(Handle<HubHost>, Handle<SuccessionHost>, std::shared_ptr<HeroData>,
                         std::shared_ptr<SpouseInfo>, const HallOffer&) {
  BaseDlg::show();
  close();
}

}  // namespace app
