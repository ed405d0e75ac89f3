#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <exception>
#include <filesystem>
#include <string>

#include "platform/base/Faults.h"
#include "platform/base/Guard.h"
#include "platform/base/Random.h"
#include "platform/files/Files.h"

namespace {

/// An error that the frame loop survives is still a fault: it fails the test in which it came up.
class CaughtErrorsFail : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override { platform::takeErrorCount(); }
  void OnTestEnd(const testing::TestInfo&) override {
    EXPECT_EQ(platform::takeErrorCount(), 0) << "errors in callbacks; their traces stand above";
  }
};

/// So does a missing widget, picture, animation, sound or text.
class FaultsFail : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override { platform::takeFaults(); }
  void OnTestEnd(const testing::TestInfo&) override {
    for (const std::string& fault : platform::takeFaults()) ADD_FAILURE() << fault;
  }
};

/// Every test begins without any folder to find files in, and with the same chances; --gtest_shuffle gives
/// others with every seed.
class FreshStart : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override {
    platform::files = platform::Files();
    platform::seedRandom(uint64_t(testing::UnitTest::GetInstance()->random_seed()));
  }
};

/// What a test can't go on without ends it, wherever it is found missing. By itself the library would only
/// leave the helper that asked, and the test would go on with a hero who never came.
class FatalFailuresEndTheTest : public testing::EmptyTestEventListener {
  void OnTestPartResult(const testing::TestPartResult& result) override {
    const bool isBeingHandled =
        std::current_exception() != nullptr;  // the library tells of an error it caught
    if (result.fatally_failed() && !isBeingHandled) throw testing::AssertionException(result);
  }
};

/// Test runs side by side must not meet in one folder for passing files.
class OwnTemporaryFolder {
 public:
  OwnTemporaryFolder() {
    if (mkdtemp(path_.data())) setenv("TMPDIR", path_.c_str(), true);
    setenv("TEST_TMPDIR", path_.c_str(), true);
  }
  ~OwnTemporaryFolder() { std::filesystem::remove_all(path_); }

 private:
  std::string path_ = std::filesystem::temp_directory_path() / "tests-XXXXXX";
};

}  // namespace

#if __has_feature(thread_sanitizer)
/// The graphics driver, SDL and the Java machine are not built for the thread sanitizer, which can't see how
/// their threads agree.
extern "C" const char* __tsan_default_suppressions() {
  return "race:_dri.so\nrace:libSDL2-2.0.so\nrace:libgallium\nrace:libjvm.so\n";
}
#endif

int main(int argc, char** argv) {
  testing::InitGoogleMock(&argc, argv);
  std::filesystem::current_path(RUN_IN);
  testing::UnitTest::GetInstance()->listeners().Append(new CaughtErrorsFail);
  testing::UnitTest::GetInstance()->listeners().Append(new FaultsFail);
  testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
  // The last one, so that all others have heard of the failure.
  testing::UnitTest::GetInstance()->listeners().Append(new FatalFailuresEndTheTest);
  const OwnTemporaryFolder folder;
  return RUN_ALL_TESTS();
}
