#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "app/Base/BaseSprite.h"

namespace app {

class TianfuData;
class TianfuUnit2;

/// What the nodes of a talent tree ask of the screen that holds them.
struct TalentTree {
  std::function<void(TianfuUnit2&)> addSelected;  ///< a node was tapped
  std::function<void()> UpdateAllLock;            ///< a talent has reached its first level
  /// The connectors, by the `lie` of the prerequisite followed by the `lie` of the node.
  std::map<std::string, Handle<Node>> lines;
};

/// One node of a talent tree: a skill with its level, veiled while it is not held and locked while a
/// prerequisite is missing. No screen opens it.
class TianfuUnit2 : public BaseSprite {
 public:
  enum class Size { Plain = 0, Large = 1, Small = 2 };

  /// Without a tree the node only shows: it takes no taps and is neither veiled nor locked.
  TianfuUnit2(Size daxiao, int skillID, std::shared_ptr<const TalentTree> tree = nullptr);

  /// Whether the talent may be put into a slot of that size.
  bool isTakeSkill(Size daxiao) const;
  /// Flags the node if it may, and veils it otherwise.
  void setZhezhao(Size daxiao);
  /// Follows a change of the talent's level.
  void updateTianfu();
  /// Judges veil and lock anew, and shows the lines from the prerequisites that are held.
  void ResetLock();
  void setSelect(bool visible);

  int getTianfuLev() const { return skillLv_; }  ///< 0: not held; no screen calls it
  std::shared_ptr<TianfuData> getTianfuInfo() const;

 private:
  void showSkill();
  void showLevel();
  void showLock();

  Size size_;
  int skillID_;
  std::shared_ptr<const TalentTree> tree_;
  Layout& view_;
  Handle<Node> veil_;
  int skillLv_ = 0;  ///< 0: not held
  bool isLock_ = false;
};

}  // namespace app
