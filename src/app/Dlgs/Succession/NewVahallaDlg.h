#pragma once
#include <memory>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "app/Dlgs/Hosts/SuccessionHost.h"

namespace app {

struct HallOffer;

/// Offers the retiring hero a place in the hall. It ends by handing over to `DelayOpenChildDisplay`.
class NewVahallaDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  void show(Handle<HubHost> hub, Handle<SuccessionHost> succession, std::shared_ptr<HeroData> hero,
            std::shared_ptr<SpouseInfo> spouse, const HallOffer& offer);
};

}  // namespace app
