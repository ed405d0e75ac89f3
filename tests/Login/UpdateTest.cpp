/*
 * Tests how the client fetches an update from a web server and when it drops one it already has.
 * The UpdateTest fixture lays out the device folder and publishes the new version before the
 * client starts; the tests then accept, decline or disturb the download. The OldUpdateTest cases
 * start no client: they fill a folder by hand, call setSearchPaths() and look at what is left.
 * Both work on the global files object, which has to be refreshed or replaced whenever the folders
 * change behind it.
 */
#include <filesystem>

#include "platform/base/Faults.h"
#include "platform/files/Disk.h"
#include "platform/files/Json.h"
#include "platform/storage/Digest.h"
#include "platform/update/UpdateFolder.h"
#include "platform/widgets/Layout.h"
#include "tests/support/PracticePlay.h"
#include "tools/session/WebServer.h"

using namespace app;

/// A client that has taken an update to 1.0 and finds 2.0 on a web server, with another login screen in it.
class UpdateTest : public PracticePlay {
 protected:
  UpdateTest() {
    std::filesystem::create_directory(device / "vostrel");
    writeFile(device / "vostrel/project.manifest", manifest("1.0", {}));

    std::string screen = files.read("ui/dengluUI.json");
    // If the old title were missing from the layout, find() would return npos and replace() would
    // throw, so a renamed title stops the fixture at once.
    screen.replace(screen.find(kOldTitle), kOldTitle.size(), kNewTitle);
    web.publish("res/ui/dengluUI.json", screen);
    // This copy serves to compute the digest. It has to hold the same bytes as the published
    // screen, or the manifest would not match the download.
    writeFile(device / "screen", screen);
    web.publish("version.manifest", R"({"version": "2.0"})");
    web.publish("project.manifest", manifest("2.0", sha256OfFile(device / "screen")));
  }

  void startAndCheck() {
    start();
    tap("tongyi");
  }
  void startAndFindVersion() {
    startAndCheck();
    waitForDownload("queding");
  }

  /// The web server works in the machine's own time, of which a minute of play takes little.
  void waitForDownload(std::string_view widget) { ASSERT_TRUE(driver.waitFor(widget, 300)); }

  std::string manifest(std::string_view version, const std::string& digest) {
    JsonWriter out;
    out.object().add("version", version).add("url", web.url()).object("files");
    // An empty digest leaves the list of files empty, as for the installed version 1.0.
    if (!digest.empty()) out.add("res/ui/dengluUI.json", digest);
    return out.end().end().text();
  }

  static constexpr std::string_view kOldTitle = "迷宫世家", kNewTitle = "新的迷宫";
  WebServer web;
};

TEST_F(UpdateTest, ShowsWhatItBroughtWithoutAnotherStart) {
  startAndFindVersion();
  // The login stays closed while the question is open.
  EXPECT_FALSE(sees("queren"));
  tap("queding");
  waitForDownload("queren");
  EXPECT_TRUE(reads(std::string(kNewTitle)));
  EXPECT_EQ(textOf("banhao"), "2.0");
  enterHub("linhai");
}

TEST_F(UpdateTest, AServerThatBreaksOffLeavesThePlayerWithWhatHeHas) {
  startAndFindVersion();
  // Set after the version was found, so the check succeeds and the break hits the download itself.
  // The old title then shows that no part of the update is in use.
  web.breakOffAfter(100);
  tap("queding");
  waitForDownload("queren");
  EXPECT_TRUE(reads(std::string(kOldTitle)));
  enterHub("linhai");
}

TEST_F(UpdateTest, ASecondCopyOfTheClientLogsInWithoutTheUpdate) {
  // Holds the update folder open until the test ends, as a first running copy would. The client
  // then reaches the login without asking.
  UpdateFolder first(device / "vostrel/");
  ASSERT_TRUE(first.open());
  startAndCheck();
  waitForDownload("queren");
  EXPECT_TRUE(reads(std::string(kOldTitle)));
  enterHub("linhai");
}

TEST_F(UpdateTest, DecliningSaysSoAndKeepsTheLoginClosed) {
  startAndFindVersion();
  tap("quxiao");
  EXPECT_TRUE(reads("更新已取消"));
  EXPECT_FALSE(sees("queren"));
}

TEST_F(UpdateTest, AnUpdateThatBrokeTheQuestionIsReplacedWithoutIt) {
  std::filesystem::create_directories(device / "vostrel/res/ui");
  writeFile(device / "vostrel/res/ui/xinxiUI.json", "{");
  // The broken layout was written behind the client's back. Both the index of files and the
  // layouts already read have to be dropped before it can take effect.
  files.refresh();
  forgetLayouts();
  startAndCheck();
  // No tap on "queding" comes before this: the question can't be shown, so the update runs without
  // an answer.
  waitForDownload("queren");
  EXPECT_EQ(textOf("banhao"), "2.0");
  takeFaults();  // they tell of the broken layout
}

TEST(OldUpdateTest, AnUpdateGoesOnceThePackageIsAsNew) {
  const std::string packaged = readFile("res/version/version.manifest").value();
  // An update stays if its version is above the packaged one. An older, an unreadable and an equal
  // version all lead to an emptied folder.
  for (const auto& [version, stays] : {std::pair{R"({"version": "1.0.0"})", false},
                                       {"stopped before it was complete", false},
                                       {packaged.c_str(), false},
                                       {R"({"version": "999.0"})", true}}) {
    const OwnFolder device;
    std::filesystem::create_directories(device / "vostrel/res/ui");
    writeFile(device / "vostrel/version.manifest", version);
    writeFile(device / "vostrel/res/ui/dengluUI.json", "updated");
    // Starts from a new object, so nothing from the folder of the previous round is carried over.
    files = Files();
    files.setWritableFolder(device.path());
    setSearchPaths();
    EXPECT_EQ(files.read("ui/dengluUI.json") == "updated", stays) << version;
    EXPECT_EQ(std::filesystem::is_empty(device / "vostrel"), !stays) << version;
  }
}

TEST(OldUpdateTest, APackageIsAsNewAsItsListOfFilesSays) {
  const OwnFolder device;
  writeFile(device / "res/version/project.manifest", R"({"version": "3.0"})");
  writeFile(device / "res/version/version.manifest", R"({"version": "1.0"})");
  // 2.0 lies between the two versions of the package, so the result shows which list was used:
  // measured against 1.0 the update would stay, against 3.0 it goes.
  writeFile(device / "vostrel/version.manifest", R"({"version": "2.0"})");
  files = Files();
  files.setWritableFolder(device.path());
  const std::filesystem::path checkout = std::filesystem::current_path();
  // The package is looked up relative to the working directory, so the test moves there for this
  // one call. It moves back before the check, because other tests read packaged files by relative
  // paths too.
  std::filesystem::current_path(device.path());
  setSearchPaths();
  std::filesystem::current_path(checkout);
  EXPECT_TRUE(std::filesystem::is_empty(device / "vostrel"));
}
