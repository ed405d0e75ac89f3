#include <fcntl.h>
#include <gtest/gtest.h>
#include <poll.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <thread>
#include <vector>

#include "platform/audio/Audio.h"
#include "platform/base/Faults.h"
#include "platform/files/Disk.h"
#include "tools/OwnFolder.h"

using namespace platform;

namespace {

/// A sound whose samples all have one value, so that a test hears which file plays. The mixer halves them.
std::string tone(int16_t value, int seconds) {
  constexpr uint32_t kRate = 44100;
  const uint32_t bytes = seconds * kRate * 4;
  std::string wav(44 + bytes, '\0');
  const auto put = [&](size_t at, auto number) { std::memcpy(&wav[at], &number, sizeof number); };
  std::memcpy(&wav[0], "RIFF....WAVEfmt ", 16);
  put(4, 36 + bytes);
  put(16, uint32_t{16});  // size of the format
  put(20, uint16_t{1});   // plain samples
  put(22, uint16_t{2});   // stereo
  put(24, kRate);
  put(28, kRate * 4);
  put(32, uint16_t{4});
  put(34, uint16_t{16});
  std::memcpy(&wav[36], "data", 4);
  put(40, bytes);
  for (size_t at = 44; at < wav.size(); at += 2) put(at, int16_t(2 * value));
  return wav;
}

/// Plays into a pipe in place of a loudspeaker. No more is played than the test has listened to, so it hears
/// every sound, however busy the machine is.
class AudioTest : public testing::Test {
 protected:
  void SetUp() override {
    mkfifo((folder / "heard").c_str(), 0600);
    ear_ = open((folder / "heard").c_str(), O_RDWR | O_CLOEXEC);
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", (folder / "heard").c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "1", 1);         // one millisecond for 23: a second of sound takes 43
    writeFile(folder / "hub.mp3", tone(100, 1));  // whatever its name says
    writeFile(folder / "fight.wav", tone(200, 10));
    writeFile(folder / "tap.wav", tone(4000, 30));
    writeFile(folder / "broken.wav", "no sound");
    files.searchFirst(folder.path());
  }
  void TearDown() override {
    const auto before = std::signal(SIGPIPE, SIG_IGN);  // what is still being played meets a closed pipe
    close(ear_);
    speaker.turnOff();
    std::signal(SIGPIPE, before);
    unsetenv("SDL_AUDIODRIVER");
  }

  /// Waits until the pipe takes no more, so that the device hangs.
  void fillThePipe() const {
    pollfd room{ear_, POLLOUT, 0};
    while (poll(&room, 1, 0) == 1) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }

  /// Whether within a minute of sound nothing but samples of this value comes out for a moment.
  bool hears(int16_t value) {
    constexpr int kMoments = 60 * 44100 / 1024;
    for (int moment = 0; moment < kMoments; ++moment) {
      const auto samples = listen();
      if (samples.empty()) return false;
      if (std::ranges::count(samples, value) == std::ssize(samples)) return true;
    }
    return false;
  }

  OwnFolder folder;
  Audio speaker;

 private:
  /// The next 23 ms; nothing when no sound comes at all.
  std::vector<int16_t> listen() const {
    constexpr int kPatience = 20'000;  // milliseconds
    std::vector<int16_t> samples(2 * 1024);
    char* to = reinterpret_cast<char*>(samples.data());
    for (size_t missing = samples.size() * 2; missing > 0;) {
      pollfd waiting{ear_, POLLIN, 0};
      const ssize_t got = poll(&waiting, 1, kPatience) == 1 ? read(ear_, to, missing) : 0;
      if (got <= 0) return {};
      to += got;
      missing -= size_t(got);
    }
    return samples;
  }

  int ear_ = -1;
};

}  // namespace

TEST_F(AudioTest, OneMusicAndManyEffects) {
  speaker.playMusic("hub.mp3", true);
  EXPECT_TRUE(hears(100));

  speaker.playMusic("fight.wav");
  EXPECT_TRUE(hears(200));
  EXPECT_TRUE(hears(0)) << "it was to play once";

  speaker.playMusic("hub.mp3", true);
  speaker.playEffect("tap.wav");
  speaker.playEffect("fight.wav");
  EXPECT_TRUE(hears(100 + 4000 + 200));
}

TEST_F(AudioTest, AnEffectThatPlaysIsNotForgottenToMakeRoom) {
  speaker.playEffect("tap.wav");  // larger than all that is kept
  speaker.playEffect("fight.wav");
  EXPECT_TRUE(hears(4000 + 200));
}

TEST_F(AudioTest, WhatCannotBePlayedIsSilence) {
  EXPECT_FALSE(speaker.playEffect("none.wav"));
  speaker.preloadMusic("none.wav");
  speaker.playEffect("broken.wav");
  speaker.playMusic("broken.wav");
  std::string noChannels = tone(100, 1);
  noChannels[22] = 0;
  writeFile(folder / "channels.wav", noChannels);
  speaker.playMusic("channels.wav");
  speaker.playEffect("tap.wav");
  EXPECT_TRUE(hears(4000)) << "the next sound still plays";
  EXPECT_EQ(takeFaults().size(), 1u) << "what is missing is reported";
}

TEST_F(AudioTest, MachineWithoutSoundPlaysOn) {
  setenv("SDL_AUDIODRIVER", "there is none", 1);
  for (int tries = 0; tries < 500 && speaker.playEffect("tap.wav"); ++tries) {
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  EXPECT_FALSE(speaker.playEffect("tap.wav"));
}

// In a process of its own, because the thread that hangs stays behind.
TEST_F(AudioTest, ADeviceThatHangsDoesNotKeepTheClientFromQuitting) {
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  const auto quit = [this] {
    alarm(10);
    speaker.playMusic("fight.wav");
    fillThePipe();
    speaker.turnOff();
    std::exit(0);
  };
  EXPECT_EXIT(quit(), testing::ExitedWithCode(0), "");
}
