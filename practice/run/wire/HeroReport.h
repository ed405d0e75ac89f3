#pragma once
#include <optional>

#include "practice/run/wire/Reporter.h"

namespace practice::run {

/// The hero's hit points, buffs, growth and gauges.
class HeroReport : Reporter {
 public:
  using Reporter::Reporter;

  void hp(HpMoment moment);
  void shield(HpMoment moment);
  void vitals();
  void buff(const tagBuff& buff, BuffMoment moment);
  void buffEnded(int buffID, EndMoment moment);
  void buffList();
  void list();
  void inheritance(eEffect_Attribute attribute = {}, int gain = 0);
  /// `gains`: what a new level brought.
  void experience(const std::vector<int>& gains);
  void experienceFlies(int num, int grid, ExpMoment moment);
  void bloodlines(Trigger trigger, const std::vector<int>& entries);
  void passiveSkill(Trigger trigger, int skillID);
  void energy(EnergyMoment moment = {});
  /// Only one push of the gauges goes out, with `sendGauges`; the last call names its moment.
  void gauges(HpMoment moment = HpMoment::HP_Direct_Update, int grid = kNoGrid);
  void sendGauges();

 private:
  std::optional<std::pair<HpMoment, int>> gauges_;
};

}  // namespace practice::run
