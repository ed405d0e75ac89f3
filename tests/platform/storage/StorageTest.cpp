/*
 * Checks what is kept on disk: signed settings, sealed secrets, plain values by key, and the
 * digests that files are checked with. Tests that touch the disk hold an OwnFolder, into which the
 * storage functions write by relative name, so nothing carries over from one test to the next. A
 * save may still be on its way when it returns: loading through SignedFile sees it regardless, but
 * reading the raw file needs finishWrites() first.
 */
#include <gtest/gtest.h>

#include "platform/files/Disk.h"
#include "platform/files/DiskWriter.h"
#include "platform/storage/Digest.h"
#include "platform/storage/Secret.h"
#include "platform/storage/Storage.h"
#include "tests/support/FullDisk.h"
#include "tools/OwnFolder.h"

using namespace platform;

TEST(StorageTest, SettingsThatAnotherHandTouchedDoNotLoad) {
  OwnFolder folder;
  const SignedFile settings("data.txt", "abcdefg");
  const std::string text = R"({"username":"林海","musicStop":1})";
  settings.save(text);
  finishWrites();
  const std::string good = readFile(folder / "data.txt").value();

  std::string louder = good;
  // The signature stands before the text, so the last '1' in the file is the value of musicStop.
  louder[louder.rfind('1')] = '0';
  const std::pair<const char*, std::string> spoilt[] = {
      {"one letter changed", louder},
      {"only half of it written", good.substr(0, good.size() / 2)},
      {"cut within the signature", good.substr(0, 10)},
      {"no signature", "\n" + text},
      {"empty", ""},
  };
  for (const auto& [how, content] : spoilt) {
    writeFile(folder / "data.txt", content);
    // A failed load must leave the caller's string alone, which a preset word makes visible.
    std::string loaded = "untouched";
    EXPECT_EQ(settings.load(loaded), SignedFile::Result::Forged) << how;
    EXPECT_EQ(loaded, "untouched") << how;
  }

  writeFile(folder / "data.txt", good);
  std::string loaded;
  // The bytes are good again, but the key differs, so the signature does not match. A file that
  // does not exist is told apart from a forged one further down.
  EXPECT_EQ(SignedFile("data.txt", "another").load(loaded), SignedFile::Result::Forged);
  EXPECT_EQ(settings.load(loaded), SignedFile::Result::Ok);
  EXPECT_EQ(loaded, text);
  EXPECT_EQ(SignedFile("none.txt", "abcdefg").load(loaded), SignedFile::Result::Missing);
}

TEST(StorageTest, LastOfManySavesIsTheOneThatLoads) {
  OwnFolder folder;
  const SignedFile settings("data.txt", "abcdefg");
  for (int saves = 1; saves <= 20; ++saves) {
    // Round 3 saves "1", "2" and "3" and must load "3" at once, without waiting for the writes
    // itself.
    for (int i = 1; i <= saves; ++i) settings.save(std::to_string(i));
    std::string loaded;
    ASSERT_EQ(settings.load(loaded), SignedFile::Result::Ok);
    EXPECT_EQ(loaded, std::to_string(saves));
  }
}

TEST(StorageTest, SaveJustBeforeTheEndOfTheProgramIsKept) {
  // The other process runs this test from its start, and must write into the folder of this one.
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  OwnFolder folder;
  // The false keeps a value that is already there. This process finds none and sets its own
  // folder; the other one inherits the variable, keeps it, and so moves to this folder although it
  // has made one of its own.
  setenv("FOLDER_OF_THE_PARENT", folder.path().c_str(), false);
  files.setWritableFolder(getenv("FOLDER_OF_THE_PARENT"));
  const SignedFile settings("data.txt", "abcdefg");
  // Nothing waits for the writes here, so they must be completed within std::exit, which still
  // runs exit handlers and the destructors of static objects.
  EXPECT_EXIT((settings.save("first"), settings.save("last"), std::exit(0)), testing::ExitedWithCode(0), "");
  // Since setenv does not overwrite, a repeated run in this process would otherwise be sent to a
  // folder of the past.
  unsetenv("FOLDER_OF_THE_PARENT");
  std::string loaded;
  EXPECT_EQ(settings.load(loaded), SignedFile::Result::Ok);
  EXPECT_EQ(loaded, "last");
}

TEST(StorageTest, WriteThatFailsKeepsTheOldFile) {
  OwnFolder folder;
  ASSERT_TRUE(writeFile(folder / "data.txt", "old"));
  const FullDisk disk(1000);
  EXPECT_FALSE(writeFile(folder / "data.txt", std::string(5000, 'x')));
  EXPECT_EQ(readFile(folder / "data.txt"), "old");
  const auto entries = std::filesystem::directory_iterator(folder.path());
  // Only data.txt may remain, whatever the failed write had begun beside it.
  EXPECT_EQ(std::distance(begin(entries), end(entries)), 1) << "the unfinished file was left behind";
}

TEST(StorageTest, SecretOpensOnlyWhereItWasSealed) {
  OwnFolder device;
  const std::string sealed = sealSecret("密码 123");
  EXPECT_EQ(openSecret(sealed), "密码 123");
  EXPECT_NE(sealSecret("密码 123"), sealed) << "equal secrets must not be told by their looks";
  using std::filesystem::perms;
  EXPECT_EQ(std::filesystem::status(device / "secret.key").permissions(),
            perms::owner_read | perms::owner_write);

  std::string changed = sealed;
  // Picks a digit that surely differs from the last one, so the text is changed in every case.
  changed.back() = changed.back() == '0' ? '1' : '0';
  for (const std::string& text : {changed, sealed.substr(0, 20), std::string("123456"), std::string()}) {
    EXPECT_EQ(openSecret(text), std::nullopt) << text;
  }

  // From here on the newer folder is the one in use, so the key of the first device is out of
  // reach. Sealing something creates another key, which must not open the old text either.
  OwnFolder otherDevice;
  EXPECT_EQ(openSecret(sealed), std::nullopt) << "there is no key yet";
  sealSecret("a key of its own");
  EXPECT_EQ(openSecret(sealed), std::nullopt);
}

TEST(StorageTest, ValuesAreKeptByKey) {
  OwnFolder folder;
  EXPECT_EQ(storedValue("APK_VERSION", "1.2.1"), "1.2.1");
  writeFile(files.writableFolder() + "values.json", R"({"APK_VERSION": "1.4.0"})");
  // The first call found nothing and gave the fallback. That answer must not be remembered, or the
  // file written since would go unseen.
  EXPECT_EQ(storedValue("APK_VERSION", "1.2.1"), "1.4.0");
}

TEST(StorageTest, DigestsMatchThePublishedOnes) {
  OwnFolder folder;
  writeFile(folder / "abc", "abc");
  EXPECT_EQ(md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(sha256OfFile(folder / "abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
  // A missing file gives an empty string, which no digest can be mistaken for.
  EXPECT_EQ(sha256OfFile(folder / "none"), "");
  EXPECT_EQ(hmacSha256("Jefe", "what do ya want for nothing?"),
            "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
}
