#pragma once
#include <memory>

#include "app/Dlgs/BaseDlg.h"
#include "app/Dlgs/Hosts/SuccessionHost.h"

namespace app {

struct AnswerHallOfferResult;
struct HallHero;
struct HallOffer;

/// Offers the retiring hero a place in the hall. It ends by handing over to the heir choice or the dismissal.
class NewVahallaDlg : public BaseDlg {
 public:
  using BaseDlg::BaseDlg;

  /// The offer must name a hero.
  void show(Handle<SuccessionHost> succession, std::shared_ptr<HeroData> hero,
            std::shared_ptr<SpouseInfo> spouse, const HallOffer& offer);

 private:
  void showHero();
  void showSummary(const HallOffer& offer);
  void enter();
  void onAnswered(const AnswerHallOfferResult& reply);
  void showEntry();

  Handle<SuccessionHost> succession_;
  std::shared_ptr<HeroData> hero_;
  std::shared_ptr<SpouseInfo> spouse_;
  std::shared_ptr<HallHero> retiring_;
  Handle<Layout> view_;
  DlgSlot curDlg_{*this};
  bool hasProfession_ = false;
};

}  // namespace app
