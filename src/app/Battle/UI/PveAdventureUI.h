#pragma once
#include <memory>

#include "app/Base/BaseLayer.h"
#include "app/Dlgs/Hosts/RoomHost.h"
#include "app/Dlgs/Hosts/RunHost.h"

namespace platform {
class Layout;
}

namespace app {

struct RunParts;

/// The adventure screen: the three panels over the board. Its parts are its children and fill them; the
/// dialogs of a run reach those parts through it.
class PveAdventureUI : public BaseLayer, public RunHost, public RoomHost {
 public:
  /// Puts the hero of this run in front of the others, and loads the panels.
  explicit PveAdventureUI(RunParts& run);

  /// Draws everything for the first time, once all parts and the first room stand.
  void initExploreUI();
  /// Resets counters, cards, buffs, music and speed for a room that was just entered.
  void EnterNewRoomUI();

  Layout& top() const { return top_; }
  Layout& bottom() const { return bottom_; }
  Layout& centre() const { return centre_; }

  /// Shows the hero as his record is, like `follow`. At the end of a run he has rested in it, which must not
  /// show before the settlement.
  void followHero(Node& part, std::function<void(const HeroData&)> draw);

  // RunHost
  HeroData& CurHero() const override;
  void openSkillKu(LibraryKind kind, std::function<void(uint32_t onlyID)> chosen) override;

  // RoomHost
  void update_skshow() override;
  Task dropFlyAni(std::string picture, Vec2 from, std::string name, int rarity) override;
  Task dropFlyAni(NodePtr<> card, Vec2 from, std::string name) override;
  void showDropName(std::string name, Vec2 at, Color color) override;
  ElementState& puzzle() const override;
  void showPackFull() override;
  Vec2 getCardBagPos() const override;
  Vec2 placeOfCell(int grid) const override;
  void AddTipEffect(RoomHint hint) override;
  void AddTishiTxtNum(int tries) override;
  void RemovenTishiTxtNum() override;

 private:
  bool onKey(std::string_view key);

  RunParts& run_;
  std::shared_ptr<HeroData> hero_;
  Layout& top_;
  Layout& bottom_;
  Layout& centre_;
};

}  // namespace app
