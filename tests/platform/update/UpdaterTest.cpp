/*
 * Runs the updater against a local web server and checks which files end up in the storage folder.
 * SetUp() ships version 1.9.0 in one folder and gives the updater another, which is searched
 * first, so a placed file hides the shipped one of the same name. A test publishes a version, then
 * lets lastOf() run check and, if a version was found, download, frame by frame until a closing
 * event. The recurring rule is that an update takes effect as a whole or not at all: a failed one
 * leaves the installed files and the version as they were.
 */
#include <gmock/gmock.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "platform/base/Timers.h"
#include "platform/files/Disk.h"
#include "platform/files/Json.h"
#include "platform/storage/Digest.h"
#include "platform/update/Manifest.h"
#include "platform/update/UpdateFolder.h"
#include "platform/update/Updater.h"
#include "tests/support/FullDisk.h"
#include "tools/OwnFolder.h"
#include "tools/session/WebServer.h"

using namespace platform;
using Event = UpdateEvent;

namespace {

class UpdaterTest : public testing::Test {
 protected:
  using Contents = std::map<std::string, std::string>;

  void SetUp() override {
    std::filesystem::create_directory(device / "shipped");
    writeFile(device / "shipped/project.manifest",
              manifest("1.9.0", {{"res/a.json", "old a"}, {"res/b.json", "b"}}));
    // The folder named last is searched first, so new/ goes before shipped/.
    files.searchFirst(device / "shipped/");
    files.searchFirst(device / "new/");
    updater = Updater::create("project.manifest", device / "new/");
    updater->onEvent([this](Event event, double) { events.push_back(event); });
  }

  // The scratch file lies beside shipped/ and new/, so it does not disturb the tests that expect
  // new/ to be empty.
  std::string digestOf(const std::string& content) {
    writeFile(device / "content", content);
    return sha256OfFile(device / "content");
  }

  // Gives an object with version, url and files, where files maps each path to the digest of its
  // content. The two end() calls close files and the object around it.
  std::string manifest(const std::string& version, const Contents& contents) {
    JsonWriter out;
    out.object().add("version", version).add("url", server.url()).object("files");
    for (const auto& [path, content] : contents) out.add(path, digestOf(content));
    return out.end().end().text();
  }

  void publish(const std::string& version, const Contents& contents) {
    // The short manifest holds only the version and the full one adds the files. A check asks for
    // them in this order.
    server.publish("version.manifest", R"({"version":")" + version + "\"}");
    server.publish("project.manifest", manifest(version, contents));
    for (const auto& [path, content] : contents) server.publish(path, content);
  }

  /// As an interrupted update leaves it.
  void letWait(const std::string& path, const std::string& content) {
    // The waiting place depends on the digest as well as the path, so the content given here must
    // be the one published for the file to count as complete.
    writeFile(UpdateFolder(device / "new/").waiting({path, digestOf(content)}), content);
  }

  /// Frames until the event comes that ends a check or a download.
  Event lastOf(void (Updater::*work)()) {
    // Afterwards events holds only this run, which tests rely on when they compare the whole list.
    events.clear();
    (updater.get()->*work)();
    // The timers move 0.01 seconds a frame, while the sleep gives the server and the transfer real
    // time: 1000 frames of 5 ms are at least 5 seconds before it gives up.
    for (int frame = 0; frame < 1000; ++frame) {
      timers.advance(0.01);
      // DownloadBegins, FileFetched and Progress are missing here on purpose, since more follows
      // them.
      for (const Event end : {Event::NoLocalManifest, Event::ManifestNotFetched, Event::ManifestUnreadable,
                              Event::NewVersionFound, Event::UpToDate, Event::Failed, Event::Finished}) {
        if (!events.empty() && events.back() == end) return end;
      }
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    // This marks the test as failed by itself, so the Failed returned below cannot satisfy a test
    // that expects just that.
    ADD_FAILURE() << "the updater came to no end";
    return Event::Failed;
  }

  // Members are destroyed from the last to the first, so the updater goes before the server it
  // asks and the folder it writes to.
  OwnFolder device;
  WebServer server;
  std::unique_ptr<Updater> updater;
  std::vector<Event> events;
};

}  // namespace

TEST_F(UpdaterTest, NewVersionReplacesTheFilesThatDiffer) {
  publish("1.10.0", {{"res/a.json", "new a"}, {"res/b.json", "b"}, {"res/新 c.json", "c"}});
  ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
  ASSERT_EQ(lastOf(&Updater::download), Event::Finished);

  // Of the three files b.json is unchanged, which leaves two to fetch, each with its own Progress.
  EXPECT_EQ(events, (std::vector{Event::DownloadBegins, Event::FileFetched, Event::Progress,
                                 Event::FileFetched, Event::Progress, Event::Finished}));
  EXPECT_EQ(files.read("res/a.json"), "new a");
  EXPECT_EQ(readFile(device / "new/res/b.json"), std::nullopt) << "it did not differ";
  EXPECT_EQ(Json::parse(files.read("version.manifest"))["version"].text(), "1.10.0");
  EXPECT_EQ(lastOf(&Updater::check), Event::UpToDate);
}

TEST_F(UpdaterTest, WhatAnInterruptedUpdateHasPutInPlaceIsTakenBack) {
  // The new version has the same a.json as the shipped one, so comparing the two manifests alone
  // would show no difference. The leftover in new/ would then go on hiding the right file.
  writeFile(device / "new/res/a.json", "of a version that was never finished");
  publish("2.0.0", {{"res/a.json", "old a"}});
  ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
  ASSERT_EQ(lastOf(&Updater::download), Event::Finished);
  EXPECT_EQ(files.read("res/a.json"), "old a");
}

TEST(VersionTest, VersionsAreComparedNumberByNumber) {
  // As text "1.10.0" would sort before "1.9.3", because '1' comes before '9'.
  EXPECT_TRUE(isNewer("1.10.0", "1.9.3"));
  // The last part has twelve digits, too many for 32 bits.
  EXPECT_TRUE(isNewer("1.2.202612262157", "1.2.1")) << "a date with a time is a number, too";
  EXPECT_FALSE(isNewer("1.2", "1.2"));
}

TEST_F(UpdaterTest, ManifestThatNamesAPlaceOutsideIsRefusedWhole) {
  for (const std::string path : {"../a.json", "/etc/a.json", "res/../../a.json", "res//a.json", "", "..",
                                 ".update/a/b", "project.manifest"}) {
    // One bad path spoils the manifest, although good.json beside it is in order. The check
    // refuses it before any download can start. The list holds climbing and absolute paths, empty
    // parts, and names the updater keeps for itself.
    publish("2.0.0", {{"good.json", "good"}, {path, "evil"}});
    EXPECT_EQ(lastOf(&Updater::check), Event::ManifestUnreadable) << path;
  }
}

TEST_F(UpdaterTest, DigestsMayBeWrittenInCapitals) {
  publish("2.0.0", {{"res/a.json", "new a"}});
  std::string text = manifest("2.0.0", {{"res/a.json", "new a"}});
  const std::string digest = digestOf("new a");
  // Overwrites the digest in place. It is sure to be found, because manifest() got it from the
  // same digestOf().
  std::ranges::transform(digest, text.begin() + text.find(digest), [](char c) { return std::toupper(c); });
  server.publish("project.manifest", text);
  ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
  EXPECT_EQ(lastOf(&Updater::download), Event::Finished);
}

TEST_F(UpdaterTest, LinkInTheStorageFolderLeadsNowhere) {
  std::filesystem::create_directory(device / "outside");
  // A plain write to new/res/a.json would follow this link and land in outside/.
  std::filesystem::create_symlink(device / "outside", device / "new/res");
  publish("2.0.0", {{"res/a.json", "evil"}});
  ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
  EXPECT_EQ(lastOf(&Updater::download), Event::Failed);
  EXPECT_TRUE(std::filesystem::is_empty(device / "outside"));
}

TEST_F(UpdaterTest, OneWrongFileLeavesEverythingAsItWas) {
  publish("2.0.0", {{"res/a.json", "new a"}, {"res/b.json", "new b"}});
  // Replaces the file but not the manifest, so its digest no longer matches.
  server.publish("res/b.json", "another b");
  ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
  EXPECT_EQ(lastOf(&Updater::download), Event::Failed);
  // The good a.json must not be put in place on its own.
  EXPECT_EQ(readFile(device / "new/res/a.json"), std::nullopt);
  EXPECT_EQ(lastOf(&Updater::check), Event::NewVersionFound) << "the next start must find the version again";
}

TEST_F(UpdaterTest, AFileThatCannotBePlacedTakesBackAllOthers) {
  // Stands for the result of an earlier update, which a failed one has to bring back rather than
  // merely delete.
  writeFile(device / "new/res/a.json", "updated a");
  // Neither path can be created: a name of 300 letters is longer than common file systems allow,
  // and res/z/y needs a folder where the same update puts the file res/z. Contents is sorted, so
  // the impossible path is listed last, after files that can be placed.
  for (const std::string& impossible : {"res/" + std::string(300, 'z'), std::string("res/z/y")}) {
    publish("2.0.0", {{"res/a.json", "new a"}, {"res/z", "z"}, {impossible, "y"}});
    ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
    EXPECT_EQ(lastOf(&Updater::download), Event::Failed);
    EXPECT_EQ(readFile(device / "new/res/a.json"), "updated a");
    EXPECT_EQ(readFile(device / "new/res/z"), std::nullopt);
    EXPECT_EQ(readFile(device / "new/version.manifest"), std::nullopt);
  }
  // The same updater must still be able to finish once the impossible file is gone.
  publish("2.0.1", {{"res/a.json", "new a"}, {"res/z", "z"}});
  ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
  EXPECT_EQ(lastOf(&Updater::download), Event::Finished);
}

TEST_F(UpdaterTest, AnOversizedManifestIsNotRead) {
  publish("2.0.0", {});
  // Spaces after the JSON keep it valid, so only its size of 9 MiB can be the reason for the
  // refusal.
  server.publish("project.manifest", manifest("2.0.0", {}) + std::string(9 << 20, ' '));
  EXPECT_EQ(lastOf(&Updater::check), Event::ManifestNotFetched);
}

TEST_F(UpdaterTest, InterruptedDownloadGoesOnWhereItBroke) {
  publish("2.0.0", {{"res/a.json", std::string(100'000, 'a')}});
  ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
  server.breakOffAfter(60'000);
  ASSERT_EQ(lastOf(&Updater::download), Event::Failed);
  // Lifts the limit. The next download needs no new check and asks only for the 40,000 bytes that
  // are left.
  server.breakOffAfter(SIZE_MAX);
  EXPECT_EQ(lastOf(&Updater::download), Event::Finished);
  EXPECT_EQ(server.requests().back(), "res/a.json from 60000");
}

TEST_F(UpdaterTest, AFileThatWaitsCompleteIsNotFetchedAgain) {
  publish("2.0.0", {{"res/a.json", "new a"}, {"res/b.json", "new b"}});
  letWait("res/a.json", "new a");
  ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
  EXPECT_EQ(lastOf(&Updater::download), Event::Finished);
  EXPECT_EQ(files.read("res/a.json"), "new a");
  // The list is exact: both manifests and b.json were asked for, a.json was not.
  EXPECT_THAT(server.requests(), testing::ElementsAre("version.manifest", "project.manifest", "res/b.json"));
}

TEST_F(UpdaterTest, WhatDoesNotFitLeavesNothingBehind) {
  const std::string large(100'000, ' ');
  // The first case runs out of room while a file is stored. In the second the files are small and
  // the manifest is padded with 100,000 spaces, so it is the manifest that does not fit.
  for (const auto& [what, content, restOfManifest] :
       {std::tuple{"a file", large, std::string()}, {"the manifest", std::string("new b"), large}}) {
    publish("2.0.0", {{"res/a.json", "new a"}, {"res/b.json", content}});
    server.publish("project.manifest",
                   manifest("2.0.0", {{"res/a.json", "new a"}, {"res/b.json", content}}) + restOfManifest);
    letWait("res/a.json", "new a");
    ASSERT_EQ(lastOf(&Updater::check), Event::NewVersionFound);
    // The disk fills up only now, because publish() itself writes the large content to get its
    // digest. At the end of the round the limit is lifted again for the next one.
    const FullDisk disk(50'000);
    EXPECT_EQ(lastOf(&Updater::download), Event::Failed) << what;
    EXPECT_TRUE(std::filesystem::is_empty(device / "new")) << what;
  }
}

TEST_F(UpdaterTest, NothingWaitsForAnUpToDateClient) {
  // The server offers the version already shipped, so nothing will ever fetch the rest of this
  // update, and the check clears it away.
  letWait("res/a.json", "of a version that was taken back");
  publish("1.9.0", {});
  EXPECT_EQ(lastOf(&Updater::check), Event::UpToDate);
  EXPECT_TRUE(std::filesystem::is_empty(device / "new"));
}

TEST_F(UpdaterTest, ASecondCopyOfTheClientKeepsOut) {
  writeFile(device / "new/res/a.json", "just put in place by the first");
  EXPECT_EQ(Updater::create("project.manifest", device / "new/"), nullptr);
  // Clearing must also leave the folder alone while the first updater holds it, or it would delete
  // files the other copy has just placed.
  UpdateFolder(device / "new/").clearUnlessNewer("99.0");
  EXPECT_NE(readFile(device / "new/res/a.json"), std::nullopt);

  // The hold on the folder lasts as long as the updater, so a new one can be created now.
  updater.reset();
  EXPECT_NE(Updater::create("project.manifest", device / "new/"), nullptr);
}

TEST_F(UpdaterTest, ReleasedInsideAnEventItTellsNoMore) {
  publish("2.0.0", {{"res/a.json", "new a"}});
  int told = 0;
  updater->onEvent([&](Event, double) {
    // Counts before the reset, which may destroy this very callback along with the updater.
    ++told;
    updater.reset();
  });
  updater->check();
  for (int frame = 0; frame < 1000 && told == 0; ++frame) {
    std::this_thread::sleep_for(std::chrono::milliseconds(5));  // time for several events to gather
    timers.advance(0.01);
  }
  // One more frame gives any event still queued the chance to arrive, which would raise the count
  // to 2.
  timers.advance(0.01);
  EXPECT_EQ(told, 1);
}

TEST_F(UpdaterTest, NoServerIsAFailureToFetch) {
  // The updater already exists, so this works only because a check reads the local manifest anew.
  // Nothing is expected to listen at the port named here.
  writeFile(device / "shipped/project.manifest",
            R"({"version":"1.0","url":"http://127.0.0.1:1/","files":{}})");
  EXPECT_EQ(lastOf(&Updater::check), Event::ManifestNotFetched);
}
