#pragma once
#include <string>

#include "app/Data/HeroNumbers.h"

namespace app {

/// What a skill does at one level.
struct SkillExplanation {
  std::string nowLvString;  ///< rich text
  std::string nowLvHurt;    ///< damage or shield
  std::string nowNextLv;    ///< the next level, "MAX" above the top
};

/// The short tip of a card in a run.
struct SkillTip {
  std::string curTipString;  ///< rich text
  std::string curTipHurt;    ///< damage or shield
};

/// A hero: the server's record (`HeroRecord`), what adds to his attributes (`HeroAttributes`), his combat
/// numbers (`HeroNumbers`), and here his skills in words.
class HeroData : public HeroNumbers {
 public:
  using HeroNumbers::HeroNumbers;

  /// With level 0 it is the level at which he has the skill.
  SkillExplanation getTheSkExplain(int skillID, int level) const;
  /// The description and, below the top level, what the next one brings.
  std::string getTheSkExplain_nowAndNextLv(int skillID, int level) const;

  static std::string creatExplain(const SkillRow& skill, int level);
  SkillTip creatExplain1(const SkillRow& skill, int level) const;
  std::string creatExpainHurt(const SkillRow& skill, int level) const;
  static std::string creatExpainNextLv(const SkillRow& skill, int level);
  static std::string creatExplain_nextLv(const SkillRow& skill, int level);
  /// By the column `yanse`, not by the id.
  static std::string_view getColorBy_skId(const SkillRow& skill);
};

}  // namespace app
