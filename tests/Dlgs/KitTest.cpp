/*
 * Covers the dialogs shared by the rest of the game: boxes that ask, price prompts, tips,
 * settings, terms and the numbers dialogs get. A test opens a dialog with openDlg, taps widgets by
 * name and checks the callbacks, the texts and how many dialogs remain. Settings, buffs, files and
 * dialog numbers live in globals, which some tests set or replace to reach a known state. Closing
 * matters throughout: a dialog that closes itself tells its opener, while one that is replaced or
 * leaves with its scene stays silent.
 */
#include "app/Common/Config/TextTables.h"
#include "app/Data/DlgMgr.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/UserDefault.h"
#include "app/Dlgs/ComTipDlg.h"
#include "app/Dlgs/CommandDlg.h"
#include "app/Dlgs/CommandFeeDlg.h"
#include "app/Dlgs/CommonDlg.h"
#include "app/Dlgs/HelpDlg.h"
#include "app/Dlgs/SettingDlg.h"
#include "app/Media/SoundHelper.h"
#include "app/Network/messages/Buffs.h"
#include "app/Network/messages/Mall.h"
#include "app/Toast/Toast.h"
#include "platform/files/Files.h"
#include "platform/widgets/Button.h"
#include "tests/support/GameTest.h"

using namespace app;

/// The common dialogs, with the sheets in configs beside this file.
class KitTest : public GameTest {
 protected:
  KitTest() : GameTest({.account = "", .sheets = "tests/Dlgs/"}) {}

  /// Whatever was not stored is forgotten.
  static void restartDevice() {
    userdefault = UserDefault();
    userdefault.init();
  }
};

// ---- Boxes that ask

TEST_F(KitTest, TheMessageBoxHasSixButtonSets) {
  // The visible parts are collected in this order, so each set below has to list its parts in the
  // same order.
  constexpr std::string_view kParts[] = {"neirouTxt", "tuichu",   "saolei", "cangku", "queding",
                                         "quxiao",    "queding2", "shiqu",  "qingli"};
  struct Set {
    Buttons set;
    std::vector<std::string_view> shown;
    std::string_view confirms;
  };
  const Set kSets[] = {
      {Buttons::Confirm, {"neirouTxt", "queding2"}, "queding2"},
      {Buttons::ConfirmCancel, {"neirouTxt", "queding", "quxiao"}, "queding"},
      {Buttons::PickUpCancel, {"neirouTxt", "quxiao", "shiqu"}, "shiqu"},
      {Buttons::ClearWarehouse, {"neirouTxt", "cangku", "qingli"}, "qingli"},
      {Buttons::QuitGame, {"tuichu", "queding", "quxiao"}, "queding"},
      {Buttons::Minesweeper, {"saolei", "queding2"}, "queding2"},
  };
  for (const Set& set : kSets) {
    SCOPED_TRACE(int(set.set));
    int confirmed = 0;
    openDlg<CommonDlg>(Shade::Dark, 65, [&] { ++confirmed; }, Callback{}, set.set);
    std::vector<std::string_view> shown;
    std::ranges::copy_if(kParts, std::back_inserter(shown), [&](auto part) { return sees(part); });
    EXPECT_EQ(shown, set.shown);
    tap(set.confirms);
    // Confirming runs the callback once and also closes the box, which leaves the stage empty for
    // the next set.
    EXPECT_EQ(confirmed, 1);
    EXPECT_EQ(openDialogs(), 0);
  }
}

TEST_F(KitTest, TheMessageBoxTakesItsTextFromTheTableOrAsItStands) {
  openDlg<CommonDlg>(Shade::None, 65, Callback{}, Callback{}, Buttons::ConfirmCancel);
  EXPECT_EQ(textOf("neirouTxt"), config.find<NetLanguageRow>(65)->chinese);
  tap("quxiao");
  // A text passed directly is shown unchanged; its "%s" must not be taken for a format.
  openDlg<CommonDlg>(Shade::None, "100%s", Callback{}, Callback{}, Buttons::Confirm);
  EXPECT_EQ(textOf("neirouTxt"), "100%s");
}

TEST_F(KitTest, WhoCantPayCantStart) {
  struct Case {
    CommandDlg::Type type;
    Cost cost;
    std::string_view shown;  ///< the price; empty: none
    std::string_view confirms;
    bool starts;
  };
  using enum CommandDlg::Type;
  const auto riddle = riddleCost(1, 2);
  EXPECT_EQ(riddle, 10 + 2 * 5);
  // A cost is the price and what the player has. 19 of 20 is refused and exactly 20 is enough.
  // Riddle 99 has no price, so nothing is shown and the start is free. A price of 0 is shown for a
  // riddle but not for a given cost. Five billion does not fit into 32 bits, and being short by
  // one must still refuse. Confirm ignores its cost.
  const Case kCases[] = {
      {Start, {}, "", "kaishi", true},
      {RiddleCost, {riddle, 19}, "20", "kaishi", false},
      {RiddleCost, {riddle, 20}, "20", "kaishi", true},
      {RiddleCost, {0, 0}, "0", "kaishi", true},
      {RiddleCost, {riddleCost(99, 2), 0}, "", "kaishi", true},
      {GivenCost, {0, 0}, "", "kaishi", true},
      {GivenCost, {5'000'000'000, 4'999'999'999}, "5000000000", "kaishi", false},
      {Confirm, {20, 0}, "", "queding", true},
  };
  for (const Case& it : kCases) {
    SCOPED_TRACE(testing::Message() << int(it.type) << " costs " << it.cost.price.value_or(-1));
    bool started = false;
    CommandDlg& dlg =
        openDlg<CommandDlg>(Shade::None, it.type, 65, [&] { started = true; }, Callback{}, it.cost);
    EXPECT_EQ(sees("tilitxt") ? textOf("tilitxt") : "", it.shown);
    tap(it.confirms);
    EXPECT_EQ(started, it.starts);
    EXPECT_EQ(openDialogs(), it.starts ? 0 : 1);
    // A refusal leaves the dialog open. It has to go by hand, or the next case would count two.
    if (!it.starts) dlg.remove();
  }
}

TEST_F(KitTest, GemPricesAreShownAndNeverRefused) {
  openDlg<CommandFeeDlg>(Shade::None, CommandFeeDlg::Type::BuyGold, 65, Callback{}, Callback{});
  EXPECT_EQ(textOf("jiaqian"), "50");
  EXPECT_TRUE(sees("baoshi"));
  tap("queding");
  // Here the price of 30 comes from the caller, whereas buying gold brings its own 50. The plain
  // type shows no price even when it is given one.
  openDlg<CommandFeeDlg>(Shade::None, CommandFeeDlg::Type::RefreshShop, 65, Callback{}, Callback{}, 30);
  EXPECT_EQ(textOf("jiaqian"), "30");
  tap("quxiao");
  openDlg<CommandFeeDlg>(Shade::None, CommandFeeDlg::Type::Plain, 65, Callback{}, Callback{}, 30);
  EXPECT_FALSE(sees("jiaqian"));
}

// ---- Tips

TEST_F(KitTest, TipsJoinTheirPiecesWithTheValues) {
  // The hero has the buff at 15 for 2 more rounds; the opener's record says 30 and 4.
  struct Case {
    int buff;
    std::string_view ofHero, ofCardSet;
  };
  // The hero's tip takes its numbers from his own buff and the card set's from the record. Buff 7
  // mixes them: the hero's 2 rounds stand beside the 30 of the record. Buff 2 joins rounds and
  // value without a space, so 4 and 30 read "430", but only for the card set.
  constexpr Case kCases[] = {
      {1, "in this room", "a30b"},
      {2, "immune", "immune430"},
      {3, "up 15%.", "up 30."},
      {4, "up 15.", "up 30."},
      {5, "up 15%.", "up 30%."},
      {6, "up 15.", "up 30."},
      {7, "for 2 rounds 30.", "for 4 rounds 30."},
  };
  for (const Case& it : kCases) {
    SCOPED_TRACE(it.buff);
    herodatamgr.HeroBuffs = {{it.buff, 2, 15}};
    EXPECT_EQ(heroBuffTip({it.buff, 4, 30}).description, it.ofHero);
    EXPECT_EQ(cardSetBuffTip({it.buff, 4, 30}).description, it.ofCardSet);
  }
  herodatamgr.HeroBuffs.clear();
  EXPECT_EQ(heroBuffTip({4, 4, 30}).description, "up .") << "a hero without the buff has no value";
  EXPECT_EQ(talentTip(1).description, "life up 10%.");
}

TEST_F(KitTest, ATipStaysUntilAFingerIsLiftedBesideIt) {
  auto& opener = stage.scene().add<Button>();
  opener.setName("opener").setSize({100, 100}).setPosition({100, 100});
  // Counted with the opener on the stage, so that the same number at the end means nothing of the
  // tip is left.
  const size_t before = stage.scene().children().size();
  opener.onClick([] { openDlg<ComTipDlg>(Shade::None, ComTipDlg::Kind::Talent, 1); });
  tap("opener");
  wait(0.2);
  EXPECT_EQ(textOf("jinengming"), "bear") << "the tap that opens it must not close it";

  tap("jinengming");
  EXPECT_TRUE(sees("jinengming"));
  // The finger goes down in the centre and is lifted elsewhere; the place of lifting decides.
  driver.drag(stage.center(), {360, 100});
  EXPECT_EQ(stage.scene().children().size(), before) << "the tip and its cover are gone";
}

TEST_F(KitTest, AnOpenerHearsOnlyOfADialogThatClosesItself) {
  DlgSlot slot;
  int told = 0;
  const auto open = [&]() -> BaseDlg& {
    return slot.open<HelpDlg>(Shade::Dark, Agreement::Age).onClosed([&] {
      // The slot is emptied before the callback runs, so opening another dialog from there does
      // not collide with the one that is closing.
      EXPECT_FALSE(slot) << "the opener may open the next dialog";
      ++told;
    });
  };
  open();
  // Opening again through the slot replaces the first dialog, and its opener is not told.
  open();
  EXPECT_EQ(told, 0);
  tap("fanhui");
  EXPECT_EQ(told, 1);

  BaseDlg& twice = open();
  twice.back();
  // The dialog has already closed through back(), so this second call must not tell the opener
  // again: `told` goes from 1 to 2, not to 3.
  twice.close();
  EXPECT_EQ(told, 2);
  // The dialog is closed by now, so a callback set this late runs at once instead of being lost.
  twice.onClosed([&] { ++told; });
  EXPECT_EQ(told, 3) << "a dialog may close inside its own show";

  open();
  stage.replaceScene<Scene>();
  EXPECT_EQ(told, 3);
}

TEST_F(KitTest, RisingTipsStandAboveDialogs) {
  // The tip comes first and the dialog second, so the tip stays on top by its order and not by
  // being added last.
  toast.tip("j131");
  openDlg<CommonDlg>(Shade::Dark, 65, Callback{}, Callback{}, Buttons::Confirm);
  EXPECT_GT(stage.scene().children().back()->order(), BaseDlg::kOrder);
  EXPECT_THAT(shownTip(), testing::HasSubstr("仓库空间不足"));
  wait(1.1);
  EXPECT_EQ(shownTip(), "");
}

// ---- Settings and terms

namespace {

// Stands in for the owner of the settings and notes what the dialog asks of it. `rewards` holds
// the size of the latest list, not a sum.
struct Opener : Node, SettingOwner {
  void ResumeMusic() override { ++resumed; }
  void DisMijingItems(const std::vector<RewardItem>& items, Node&, std::string_view) override {
    rewards = items.size();
  }
  int resumed = 0;
  size_t rewards = 0;
};

}  // namespace

TEST_F(KitTest, EachSwitchIsStoredAtOnce) {
  Opener opener;
  openDlg<SettingDlg>(Shade::None, opener);
  EXPECT_TRUE(sees("guan")) << "push notices are off at first";
  for (auto name : {"kaiguan1", "kaiguan2", "guan"}) tap(name);
  restartDevice();
  // The flags point opposite ways. For music and effects 1 means silenced, and the music resumes
  // when its flag returns to 0. For push notices 1 means on, reached by tapping "guan", the widget
  // shown while they are off.
  EXPECT_EQ(userdefault.getSoundFlag(SoundHelper::music), 1);
  EXPECT_EQ(userdefault.getSoundFlag(SoundHelper::effect), 1);
  EXPECT_EQ(userdefault.getTuisongFlag(), 1);
  EXPECT_EQ(opener.resumed, 0);

  for (auto name : {"kaiguan1", "kaiguan2", "kai"}) tap(name);
  restartDevice();
  EXPECT_EQ(userdefault.getSoundFlag(SoundHelper::music), 0);
  EXPECT_EQ(userdefault.getSoundFlag(SoundHelper::effect), 0);
  EXPECT_EQ(userdefault.getTuisongFlag(), 0);
  EXPECT_EQ(opener.resumed, 1);
}

TEST_F(KitTest, GiftCodesAnswerWhileTheSettingsAreOpenAndNoLonger) {
  Opener opener;
  openDlg<SettingDlg>(Shade::None, opener);
  answer(RedeemCode{}, {.result = GiftOutcome{3}});
  EXPECT_THAT(driver.texts(), testing::HasSubstr("兑换码无效"));
  answer(RedeemCode{}, {.result = GiftOutcome::Claimed, .items = {{.itemID = 2, .itemNum = 5}}});
  EXPECT_EQ(opener.rewards, 1u);

  stage.replaceScene<Scene>();
  // Two items this time, so a dialog that still listened would raise the number from 1 to 2.
  answer(RedeemCode{}, {.result = GiftOutcome::Claimed, .items = {{}, {}}});
  EXPECT_EQ(opener.rewards, 1u) << "a dialog that left with its scene still listens";
}

TEST_F(KitTest, TermsAreJoinedFromTheirSheet) {
  openDlg<HelpDlg>(Shade::Dark, Agreement::Privacy);
  EXPECT_THAT(textOf("neirong"), testing::StartsWith("隐私政策"));
  EXPECT_NE(agreementText(Agreement::Privacy), agreementText(Agreement::User));
  tap("fanhui");
  openDlg<HelpDlg>(Shade::Dark, Agreement::Age);
  EXPECT_TRUE(sees("shiling"));
  EXPECT_FALSE(sees("neirong"));

  // With a fresh Files the sheet of the terms is no longer found, and the text comes back empty
  // instead of failing.
  files = Files();
  EXPECT_EQ(agreementText(Agreement::User), "");
}

// ---- Numbers of dialogs

TEST_F(KitTest, ANumberOnceShownIsNeverGivenAgain) {
  auto ask = [] { return &openDlg<CommonDlg>(Shade::None, 65, Callback{}, Callback{}, Buttons::Confirm); };
  // Earlier dialogs may have used up numbers; a new manager starts over, with 151 as the first one
  // given.
  dlgmgr = DlgMgr();
  EXPECT_EQ(ask()->tag(), 151);
  tap("queding2");
  // Made but never opened. The number is given on showing, so the next dialog gets 152 and not
  // 153.
  make<CommonDlg>(Shade::None);
  EXPECT_EQ(ask()->tag(), 152) << "one that was never shown took no number";
}
