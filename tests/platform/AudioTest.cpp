/*
 * Plays sounds through Audio and checks the samples that come out. SDL's disk driver writes them
 * to a file in the test's own folder, and hears reads on in it from where it last stopped. Each
 * sound holds a single value, so the sum in the output tells which sounds are playing together.
 * The fixture changes the global files and the environment, and puts back files and the driver
 * afterwards.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <cstring>
#include <set>
#include <thread>

#include "platform/audio/Audio.h"
#include "platform/files/Disk.h"
#include "tests/support/OwnFolder.h"

using namespace platform;

namespace {

/// A sound whose samples all have one value, so that a test hears which file plays.
std::string tone(int16_t value, int seconds) {
  constexpr uint32_t kRate = 44100;
  // A frame is two samples of 2 bytes, so a second takes 44100 * 4 = 176400 bytes.
  const uint32_t bytes = seconds * kRate * 4;
  std::string wav(44 + bytes, '\0');
  // Writes as many bytes as the type of the number has, so the casts below decide the width of
  // each field.
  const auto put = [&](size_t at, auto number) { std::memcpy(&wav[at], &number, sizeof number); };
  std::memcpy(&wav[0], "RIFF....WAVEfmt ", 16);
  // The size in a RIFF header leaves out the first 8 bytes: 44 + bytes - 8.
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
  for (size_t at = 44; at < wav.size(); at += 2) put(at, value);
  return wav;
}

/// Plays into a file in place of a loudspeaker.
class AudioTest : public testing::Test {
 protected:
  void SetUp() override {
    // SDL looks these up when it opens the audio device, so they must be set before a test plays
    // its first sound.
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
    files = before;
    unsetenv("SDL_AUDIODRIVER");
  }

  /// Whether for a while nothing comes out but samples of this value.
  bool hears(int value) {
    // Each try looks only at what was written since the last one. A mix of values or nothing new
    // means another try, 500 at most, which is about 5 seconds.
    constexpr auto kWhile = std::chrono::milliseconds(10);
    for (int tries = 0; tries < 500; ++tries) {
      std::this_thread::sleep_for(kWhile);
      if (newSamples() == std::set{value}) return true;
    }
    return false;
  }

  OwnFolder folder;
  // Copied while the fixture is built, before SetUp adds the folder to the search.
  const Files before = files;
  Audio speaker;

 private:
  std::set<int> newSamples() {
    const std::string all = readFile(folder / "heard").value_or("");
    std::set<int> values;
    // A sample of which only one byte has been written stays for the next call.
    for (; place_ + 2 <= all.size(); place_ += 2) {
      int16_t value;
      std::memcpy(&value, &all[place_], 2);
      values.insert(value);
    }
    return values;
  }

  size_t place_ = 0;
};

}  // namespace

TEST_F(AudioTest, OneMusicAndManyEffects) {
  speaker.playMusic("hub.mp3", true);
  EXPECT_TRUE(hears(100));

  const int first = speaker.playEffect("tap.wav");
  speaker.playEffect("tap.wav");
  // The music and both taps add up: 100 + 4000 + 4000 = 8100.
  EXPECT_TRUE(hears(100 + 2 * 4000));
  speaker.stopEffect(first);
  EXPECT_TRUE(hears(100 + 4000));
  speaker.stopEffects();
  EXPECT_TRUE(hears(100));

  speaker.playMusic("fight.wav");
  EXPECT_TRUE(hears(200));
  EXPECT_TRUE(hears(0)) << "it was to play once";
}

TEST_F(AudioTest, WhatCannotBePlayedIsSilence) {
  EXPECT_EQ(speaker.playEffect("none.wav"), 0);
  speaker.preloadMusic("none.wav");
  speaker.playEffect("broken.wav");
  speaker.playMusic("broken.wav");
  speaker.playEffect("tap.wav");
  EXPECT_TRUE(hears(4000)) << "the next sound still plays";
}

TEST_F(AudioTest, MachineWithoutSoundPlaysOn) {
  setenv("SDL_AUDIODRIVER", "there is none", 1);
  // The missing device may show only after a while, so this asks for up to 5 seconds until no
  // effect starts.
  for (int tries = 0; tries < 500 && speaker.playEffect("tap.wav") != 0; ++tries) {
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  EXPECT_EQ(speaker.playEffect("tap.wav"), 0);
}
