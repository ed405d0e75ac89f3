/*
 * Takes one piece of equipment through its whole life: found in a run, enhanced, merged, awakened,
 * rerolled, worn, enhanced again, taken off and sold. Each step reads the price and the promised
 * result from the dialog before confirming, then compares them with the bag and the gold. All
 * steps share onlyID, so their order matters: findInARun() sets it, merge() replaces it, and the
 * rest look the piece up by it. Between steps the numbers on the hub are compared to see that they
 * follow the equipment.
 */
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Config/ItemTables.h"
#include "app/Data/BagData.h"
#include "app/Data/HeroDataMgr.h"
#include "app/Data/PlayerData.h"
#include "app/Dlgs/Items/ItemGrid.h"
#include "app/Dlgs/RunFrame/LeaveRun.h"
#include "app/Network/messages/Workshop.h"
#include "app/ext/Command.h"
#include "practice/Hero.h"
#include "practice/Server.h"
#include "tests/Battle/RunTest.h"

using namespace app;

namespace {

constexpr int kBlue = 3;
constexpr int kShoes = 4;  // the hub does not show what they give

/// Follows one piece of equipment from a chest to its sale, by taps against the practice server.
class LifeOfAPieceTest : public RunTest {
 protected:
  LifeOfAPieceTest() : RunTest({.orders = {"progress 10", "tutorials"}, .scene = SceneKind::Battle}) {}

  // Accepts only pieces that the hero can wear and whose effect shows on the hub, as the test
  // later expects the numbers there to change. A position2 of 0 suits every profession; otherwise
  // it has to be one of the profession's weapon types or its fangju.
  static bool suitsTheHero(const EquipmentRow& row) {
    const auto profession = config.find<ArmRow>(herodatamgr.currentHero()->base->heroArm);
    return row.position != kShoes && (row.position2 == 0 || profession->wuqiTypes.contains(row.position2) ||
                                      row.position2 == profession->fangju);
  }
  void findInARun() {
    const int stored = int(bagdata.items.size());
    playRun({"run 4 7", "floor"});
    // Stops at the first fitting piece. If 20 chests hold none, onlyID stays 0 and the test ends
    // at its assertion.
    for (int chest = 0; chest < 20 && !onlyID; ++chest) {
      order("element 503 12");
      tapCell(12);
      wait(4);
      const auto newest = bagdata.getAllEquipGrid().back();
      const auto row = config.find<EquipmentRow>(newest->itemID);
      // An index beyond the number of items stored before the run marks a piece found in it. The
      // quality is fixed because merge() expects the next one up.
      if (newest->index > stored && row->quality == kBlue && row->cengji1 == 1 && suitsTheHero(*row))
        onlyID = newest->onlyID;
    }
    leaveRun();
    waitFor("jixu_0");
    tap("jixu_0");
    waitFor("hubUI");
    wait(1);
  }

  // Searches the tree depth first and returns null if no cell below the node holds the piece.
  static ItemGrid* findCell(Node& within, uint32_t id) {
    auto* cell = dynamic_cast<ItemGrid*>(&within);
    if (cell && cell->itemInfo() && cell->itemInfo()->onlyID == id) return cell;
    for (Node* child : within.children())
      if (ItemGrid* found = findCell(*child, id)) return found;
    return nullptr;
  }
  /// Taps a piece in the topmost dialog, after turning to its page.
  void tapPiece(uint32_t id) {
    // The last dialog among the scene's children is the topmost, so later ones replace earlier
    // ones. The piece must be on one of its pages from here on, since the loop below ends only
    // when it is found.
    Node* dialog = nullptr;
    for (Node* child : stage.scene().children())
      if (dynamic_cast<BaseDlg*>(child)) dialog = child;
    while (!findCell(*dialog, id)) tap("you");
    driver.tap(findCell(*dialog, id)->toScreen({56, 56}));
  }
  void useOnPiece(std::string_view button) {
    tapPiece(onlyID);
    press(button);
  }
  /// Taps, and waits for what it opens or for the answer.
  void press(std::string_view button) {
    tap(button);
    wait(0.5);
  }
  void leaveResult() {
    waitFor("continue");
    driver.tap(Vec2{360, 60});
  }
  void openWarehouse() {
    if (!sees("cangku")) tap("xia");
    waitFor("cangku");
    press("cangku");
  }

  /// The gold that the open dialog asks for.
  int price() {
    const std::string text = textOf("jiaqian");
    // Takes what follows the slash, so "500/120" gives 120. Without a slash find() returns npos,
    // and adding 1 wraps to 0, so the whole text is read.
    return std::stoi(text.substr(text.find('/') + 1));
  }
  // Looks in the bag first and then on the hero, so it works whether or not the piece is worn. It
  // must be in one of the two. The result is a copy and keeps its values when the piece changes.
  ItemInfo piece() const {
    const auto stored = bagdata.getItemByOnlyID(onlyID);
    return stored ? *stored : *herodatamgr.currentHero()->getItemByOnlyID(onlyID);
  }
  std::vector<std::string> heroOnTheHub() {
    const practice::Account& account = *session.server().playing()->account;
    // Worked out from the practice server's account, so the check below compares the client's life
    // with the server's.
    const int life = statsOf(*account.hero(), account, session.server().sheets).maxHp;
    EXPECT_EQ(textOf("hpTxt"), concat(life, "/", life));
    return {textOf("hpTxt"), textOf("zhiTxt"), textOf("hdmaxTxt"), textOf("moliTxt"), textOf("fanjiTxt")};
  }

  void enhance() {
    useOnPiece("qianghua");
    for (int level = 0; level < 3; ++level) tap("tianchong");
    // Gold and promises are read after the materials are filled in and before confirming, while
    // the preview is still on screen.
    const int64_t left = gold() - price();
    const auto promised = [&](std::string_view name) { return std::stoi(textOf(name)); };
    const std::vector promise{promised("gongjileixing_1_0_1_0_1"), promised("qianghuahou1"),
                              promised("qianghuahou4"), promised("qianghuahou5")};
    tap("qianghuab");
    leaveResult();
    const ItemInfo after = piece();
    EXPECT_EQ((std::vector{after.equipLevel, after.equipBaseEntrys[0].attriVal,
                           after.equipPinzhiEntrys[0].attriVal, after.equipPinzhiEntrys[1].attriVal}),
              promise);
    EXPECT_EQ(gold(), left);
    tap("fanhui");
  }
  void merge() {
    std::vector pieces{onlyID};
    for (int more = 0; more < 2; ++more) {
      // A merge takes three pieces of the same itemID, so two more are ordered.
      order(concat("piece ", piece().itemID));
      pieces.push_back(bagdata.getAllEquipGrid().back()->onlyID);
    }
    press("hechang");
    for (const uint32_t id : pieces) tapPiece(id);
    const int64_t left = gold() - price();
    const Subscription merged = command.add<MergeEquipResult>(
        [this](const MergeEquipResult& reply) { onlyID = reply.finaEquipInfo->onlyID; });
    tap("hechengbt");
    leaveResult();
    tap("guanbi_0");
    EXPECT_EQ(config.find<EquipmentRow>(piece().itemID)->quality, kBlue + 1);
    EXPECT_EQ(gold(), left);
    for (const uint32_t id : pieces) EXPECT_FALSE(bagdata.getItemByOnlyID(id));
    tap("fanhui");
  }
  void awaken() {
    useOnPiece("juexing");
    const int64_t left = gold() - price();
    const std::string promised = textOf("nameAfter");
    tap("xilian");
    leaveResult();
    EXPECT_FALSE(sees("juexingUI"));
    EXPECT_EQ(nameOf(asReward(piece())), promised);
    EXPECT_EQ(gold(), left);
  }
  void reroll() {
    useOnPiece("xilian");
    // Locks the first entry: it has to stay the same while the entries as a whole change.
    tap("suo1");
    const int64_t left = gold() - price();
    // Reads the piece anew on each call, so the same lambda serves for before and after.
    const auto entries = [this] {
      std::vector<std::pair<int, int>> all;
      for (const auto& [id, value] : piece().equipPinzhiEntrys) all.emplace_back(id, value);
      return all;
    };
    const auto before = entries();
    press("xilian");
    EXPECT_EQ(entries().front(), before.front());
    EXPECT_NE(entries(), before);
    EXPECT_EQ(gold(), left);
    tap("guanbi");
  }
  void sell() {
    tap("zhuangbei");
    tapPiece(onlyID);
    tap("guanbi");
    tap("mai");
    tapPiece(onlyID);
    // Here the text is the amount to be received, so it is added to the gold.
    const int64_t after = gold() + std::stoi(textOf("jiaqian"));
    press("queren");
    EXPECT_FALSE(bagdata.getItemByOnlyID(onlyID));
    EXPECT_EQ(gold(), after);
  }

  uint32_t onlyID = 0;
};

}  // namespace

TEST_F(LifeOfAPieceTest, EveryPreviewIsKeptAndTheHeroOnTheHubFollows) {
  findInARun();
  ASSERT_NE(onlyID, 0);
  press("chuancheng");
  const auto atFirst = heroOnTheHub();

  openWarehouse();
  enhance();
  tap("fanhui");

  press("juese");
  merge();
  awaken();
  reroll();
  tapPiece(onlyID);
  // Only one of the two buttons is offered, and either puts the piece on.
  press(sees("tihuan") ? "tihuan" : "zhuangbei");
  tap("fanhui");
  const auto wearingIt = heroOnTheHub();
  EXPECT_NE(wearingIt, atFirst);

  press("juese");
  enhance();
  tap("fanhui");
  const auto enhanced = heroOnTheHub();
  EXPECT_NE(enhanced, wearingIt);

  press("juese");
  // The piece has to come off first, because the sale picks it from the warehouse.
  useOnPiece("xiexia");
  tap("fanhui");
  EXPECT_NE(heroOnTheHub(), enhanced);
  openWarehouse();
  sell();
}
