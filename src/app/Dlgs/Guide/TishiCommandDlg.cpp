/*
 * Loads one layout that holds the panels of all stories and leaves visible the one asked for.
 * tellStoryOn() ties a button to that dialog, with story and shade copied into the handler.
 */
#include "app/Dlgs/Guide/TishiCommandDlg.h"

#include "platform/widgets/Button.h"

namespace app {

namespace {

// Each value of Story has an entry here. One without an entry would open the dialog with all these
// panels hidden.
constexpr struct {
  Story story;
  std::string_view panel;
} kPanels[] = {
    {Story::Game, "shuoming"},          {Story::Deck, "kacao"},
    {Story::Guardians, "shouhu"},       {Story::Heir, "xuanzehoudai"},
    {Story::Bestiary, "tushuguan"},     {Story::Professions, "zhiye"},
    {Story::Dismissal, "puxiechuanqi"}, {Story::FamilyHall, "jiazudating"},
    {Story::Lineup, "buzhen"},          {Story::Arena, "rongyaoshengdian"},
    {Story::HallRoster, "yuanlaohui"},  {Story::Merging, "zhuangbeihecheng"},
    {Story::Spouse, "zhuisuizhe"},      {Story::Tower, "wujingaota"},
    {Story::TrialTemple, "shilian"},    {Story::DailyRealm, "moku"},
    {Story::Mall, "jiuguan"},
};

}  // namespace

void TishiCommandDlg::show(Story ntype) {
  BaseDlg::show();
  addLightBackdrop();
  Layout& view = addLayout("ui/tishi5UI.json");
  // Sets the hidden panels as well as the shown one, so the visibility in the layout file does not
  // matter.
  for (const auto& [story, panel] : kPanels) view.widget(panel).setVisible(story == ntype);
  closeOn(view.button("fanhui"));
}

void tellStoryOn(Node& button, Story story, Shade shade) {
  button.onClick([story, shade] { openDlg<TishiCommandDlg>(shade, story); });
}

}  // namespace app
