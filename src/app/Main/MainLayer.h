#pragma once
#include "app/Base/BaseLayer.h"
#include "app/Dlgs/Hosts/HubHost.h"
#include "app/Dlgs/SettingDlg.h"

namespace app {

class HubTutorial;
class HubView;
class Succession;
enum class HubArea;

/// The hub, the home screen of the game. It builds its parts, decides what the player sees first, and answers
/// the dialogs that it opens. Its buttons, openers and badges are the tables of HubButtons.cpp, Openers.cpp
/// and HubBadges.cpp.
class MainLayer : public BaseLayer, public HubHost, public SettingOwner {
 public:
  MainLayer();

  static void playMusic();

  DlgSlot& curDlg() { return curDlg_; }
  HubView& view() { return view_; }
  HubTutorial& steps() { return steps_; }
  Succession& succession() { return succession_; }

  /// Leaves the dialog in the slot for the adventure tab, unless the warehouse is full. No dialog calls it.
  void EnterMapSelect();

  void open(HubPlace place) override;
  void TtyOpenStudy(std::optional<HubPlace> goTo) override;
  bool cheakBagIsFull() override;
  void TryLiveup(Node& over) override;
  void holdUserMoney() override { money_.stop(); }
  void updateUserMoney() override;
  void ResumeMusic() override { playMusic(); }
  Node& gemTxt() override;
  Node& zhezhao() override;
  void DisMijingItems(const std::vector<RewardItem>& items, Node& parent, std::string_view text) override;

 private:
  void createUi();
  void onAreaBuilt(HubArea area);
  void route();
  void addCommand() override;
  Node& frontScreen();
  void ReturnFromJiazhu();

  DlgSlot curDlg_{*this};
  DlgSlot fullPrompt_{*this};
  HubView& view_;
  Succession& succession_;
  HubTutorial& steps_;
  Running money_;
};

}  // namespace app
