/*
 * Synthesises sound effects and music from tables of tones instead of reading recordings.
 * addSounds queues one job per file. When the job runs, makeEffect or makeMusic takes the first
 * table row whose word occurs in the file's name, mixes its tones into a Tape and saves that as
 * 16-bit mono. Random numbers are seeded from a pitch or from the file's name, so a name gives the
 * same sound on each run. Jobs share only tables that don't change once built, so they can run
 * side by side.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <numbers>
#include <random>
#include <stdexcept>

#include "art/Jobs.h"

namespace art {

namespace {

constexpr int kRate = 22050;  ///< samples a second
constexpr int kSampleBytes = 2;
// Below the 32767 that 16 bits can hold, so a sample at full strength still fits.
constexpr int kPeak = 30000;  ///< the loudest sample

/// A sine wave by its turns. A table is quick and, for a sound, exact enough.
double sine(double turns) {
  // The turns must not be negative, as they become an unsigned index. A quarter turn gives 0.25 *
  // 4096 = 1024, where the table holds 1; whole turns drop out in the remainder.
  constexpr size_t kSteps = 4096;
  static const auto table = [] {
    std::array<double, kSteps> values;
    for (size_t i = 0; i < kSteps; ++i) values[i] = std::sin(2 * std::numbers::pi * i / kSteps);
    return values;
  }();
  return table[size_t(turns * kSteps) % kSteps];
}

enum class Timbre { Soft, Pluck, Bell, Noise, Growl };

/// One sound of a recipe: it glides from one pitch to another and dies away.
struct Tone {
  Timbre timbre;
  double start, seconds;
  double pitch, toPitch;  ///< hertz
  // Holds for the recipe rows that give five values instead of six.
  double volume = 0.5;
};

/// A mono recording into which tones are mixed.
class Tape {
 public:
  // The tape starts silent. It must last at least one sample, because add() takes a remainder by
  // its size.
  explicit Tape(double seconds) : samples_(size_t(seconds * kRate)) {}

  /// What rings on beyond the end goes on at the beginning, so a loop has no seam.
  void add(const Tone& tone) {
    const size_t length = size_t(tone.seconds * kRate), first = size_t(tone.start * kRate);
    // Seeded by the pitch, so the noise of a tone is the same each time it is made.
    std::minstd_rand random(1 + unsigned(tone.pitch));
    // The factor for one sample; length such steps multiply to toPitch / pitch. From 160 to 70
    // hertz in 0.5 seconds, 11025 steps make 0.4375, and halfway the pitch is about 106. Both
    // pitches must be above zero.
    const double glide = std::pow(tone.toPitch / tone.pitch, 1.0 / length);
    double phase = 0, noise = 0, pitch = tone.pitch;
    for (size_t i = 0; i < length; ++i) {
      // The attack rises from 0 to 1 within 6 ms, about 132 samples; a tone that began at full
      // strength would click.
      const double way = double(i) / length, attack = std::min(1.0, i / (kRate * 0.006));
      pitch *= glide;
      // Counted in turns and summed up sample by sample, so the wave stays continuous while the
      // pitch glides.
      phase += pitch / kRate;
      double wave = sine(phase), fade = (1 - way) * (1 - way);
      switch (tone.timbre) {
        case Timbre::Soft:
          // Half a turn over the whole tone: it swells from 0 to its loudest in the middle and
          // sinks back, where the other timbres start loud.
          fade = sine(way / 2);
          break;
        case Timbre::Pluck:
          // The overtones are multiplied by fade here and again in the mix, so they die first:
          // halfway through, fade is 0.25 for the ground tone but 0.0625 in effect for them.
          wave = wave * 0.7 + sine(phase * 2) * 0.2 * fade + sine(phase * 3) * 0.1 * fade;
          break;
        case Timbre::Bell:
          // Overtones at uneven multiples of the pitch sound like metal; the highest one fades
          // fastest.
          wave = wave * 0.6 + sine(phase * 2.76) * 0.25 * fade + sine(phase * 5.4) * 0.15 * fade * fade;
          break;
        case Timbre::Noise:
          // A low-pass filter steered by the pitch: at 1000 hertz the noise moves a quarter of the
          // way to each new random value and sounds dull; from 4000 up it takes the value as it
          // is.
          noise += (std::uniform_real_distribution(-1.0, 1.0)(random) - noise) * std::min(1.0, pitch / 4000);
          wave = noise * 1.6;
          break;
        case Timbre::Growl:
          // Overdriving the sine flattens its tops, which makes it rough. The drive wavers between
          // 0.6 and 3, at 130 hertz about 17 times a second.
          wave = std::tanh(3 * wave * (0.6 + 0.4 * sine(phase * 0.13)));
          break;
      }
      samples_[(first + i) % samples_.size()] += wave * fade * attack * tone.volume;
    }
  }

  /// As a wave file, whatever its name ends in: the player looks at the content.
  void save(const std::string& path) const {
    std::ofstream out(path, std::ios::binary);
    // Lowest byte first, as the format wants, whatever the byte order of the machine: 22050 is
    // 0x5622 and goes out as 22 56 00 00.
    const auto number = [&](uint32_t value, int bytes) {
      for (int i = 0; i < bytes; ++i) out.put(char(value >> (8 * i)));
    };
    const uint32_t size = uint32_t(samples_.size() * kSampleBytes);
    out << "RIFF";
    // What follows this number besides the samples: 4 bytes "WAVE", 24 of the format chunk and 8
    // that head the data.
    number(36 + size, 4);
    out << "WAVEfmt ";
    number(16, 4);  // bytes of this chunk
    number(1, 2);   // PCM
    number(1, 2);   // channels
    number(kRate, 4);
    // Bytes a second, then bytes for one moment of sound, then bits a sample.
    number(kRate * kSampleBytes, 4);
    number(kSampleBytes, 2);
    number(kSampleBytes * 8, 2);
    out << "data";
    number(size, 4);
    // Overlapping tones can add up beyond 1; tanh bends the sum back between -1 and 1, so the
    // conversion can't overflow. A sum of 0.5 becomes about 13860. Going through int16_t keeps the
    // sign bits of negative samples.
    for (const double sample : samples_) number(uint16_t(int16_t(std::tanh(sample) * kPeak)), kSampleBytes);
    // A file that couldn't be opened shows up here too, since the stream keeps its failed state.
    if (!out.flush()) throw std::runtime_error("can't write " + path);
  }

 private:
  std::vector<double> samples_;
};

/// Effects by a word in their file's name; the first row that fits holds.
struct Recipe {
  std::string_view word;
  std::vector<Tone> tones;
};
// A word that contains another must stand above it: with "gongji" before "gongji_gong", the longer
// row would never be reached. The word may occur anywhere in the path, so
// "sound/profession_lvup.mp3" finds "lvup".
const std::vector<Recipe>& recipes() {
  using enum Timbre;
  // clang-format off
  static const std::vector<Recipe> all{
      {"shengji",  {{Bell, 0, 0.5, 523, 523}, {Bell, 0.12, 0.5, 659, 659}, {Bell, 0.24, 0.5, 784, 784}, {Bell, 0.36, 0.9, 1047, 1047, 0.6}}},
      {"lvup",     {{Bell, 0, 0.5, 587, 587}, {Bell, 0.12, 0.5, 740, 740}, {Bell, 0.24, 0.9, 880, 880, 0.6}}},
      {"xuexi",    {{Bell, 0, 0.6, 784, 784, 0.4}, {Bell, 0.1, 0.7, 1175, 1175, 0.4}}},
      {"qiuai",    {{Bell, 0, 0.7, 659, 659, 0.4}, {Bell, 0.2, 0.9, 988, 988, 0.4}}},
      {"kapai",    {{Noise, 0, 0.18, 5000, 1200, 0.5}, {Pluck, 0.08, 0.25, 660, 660, 0.4}}},
      {"jinbi",    {{Bell, 0, 0.3, 1568, 1568, 0.35}, {Bell, 0.07, 0.4, 2093, 2093, 0.35}}},
      {"goumai",   {{Bell, 0, 0.3, 1318, 1318, 0.35}, {Bell, 0.08, 0.45, 1760, 1760, 0.35}}},
      {"chushou",  {{Bell, 0, 0.3, 1318, 1318, 0.3}, {Bell, 0.08, 0.4, 1047, 1047, 0.3}}},
      {"jiangli",  {{Bell, 0, 0.3, 1047, 1047, 0.35}, {Bell, 0.06, 0.3, 1318, 1318, 0.35}, {Bell, 0.12, 0.5, 1568, 1568, 0.35}}},
      {"jianqu",   {{Pluck, 0, 0.2, 700, 1100, 0.5}}},
      {"gongji_gong", {{Noise, 0, 0.25, 6000, 1500, 0.5}, {Pluck, 0, 0.2, 220, 150, 0.5}}},
      {"gongji_chui", {{Noise, 0, 0.12, 3000, 900, 0.5}, {Pluck, 0.08, 0.35, 130, 55, 0.9}}},
      {"gongji",   {{Noise, 0, 0.2, 6000, 1800, 0.7}, {Bell, 0.1, 0.3, 1900, 1800, 0.2}}},
      {"fashu_huo", {{Noise, 0, 0.7, 2600, 500, 0.9}, {Pluck, 0, 0.5, 160, 70, 0.5}}},
      {"fashu_shui", {{Soft, 0, 0.5, 300, 900, 0.4}, {Soft, 0.15, 0.5, 400, 1200, 0.3}, {Noise, 0, 0.6, 1500, 700, 0.3}}},
      {"fashu_tu", {{Noise, 0, 0.6, 700, 200, 1.0}, {Pluck, 0, 0.6, 90, 45, 0.9}}},
      {"fashu_feng", {{Noise, 0, 0.9, 800, 5000, 0.6}}},
      {"fashu_an", {{Soft, 0, 0.9, 220, 110, 0.5}, {Soft, 0, 0.9, 233, 104, 0.5}}},
      {"fashu",    {{Bell, 0, 0.9, 1047, 1047, 0.4}, {Bell, 0.05, 0.9, 1568, 1568, 0.35}, {Bell, 0.1, 0.9, 2093, 2093, 0.25}}},
      {"zhiliao",  {{Bell, 0, 0.5, 784, 784, 0.35}, {Bell, 0.1, 0.5, 988, 988, 0.35}, {Bell, 0.2, 0.8, 1175, 1175, 0.35}}},
      {"hudun",    {{Bell, 0, 0.6, 440, 460, 0.5}, {Noise, 0, 0.2, 3000, 1500, 0.3}}},
      {"hou",      {{Growl, 0, 0.7, 130, 70, 0.5}}},
      {"boss",     {{Growl, 0, 1.1, 80, 50, 0.5}, {Bell, 0, 1.6, 110, 108, 0.7}}},
      {"zhaohuan", {{Soft, 0, 0.9, 200, 800, 0.4}, {Bell, 0.5, 0.7, 1175, 1175, 0.3}}},
      {"xianjing", {{Pluck, 0, 0.4, 200, 70, 0.8}, {Noise, 0, 0.2, 4000, 900, 0.5}}},
      {"kaicai",   {{Noise, 0, 0.14, 1800, 500, 1.0}, {Pluck, 0, 0.18, 170, 90, 0.7}, {Noise, 0.1, 0.2, 900, 300, 0.5}}},
      {"men",      {{Noise, 0, 0.5, 500, 250, 0.7}, {Pluck, 0.3, 0.4, 120, 80, 0.7}}},
      {"fangjian", {{Noise, 0, 0.4, 700, 2500, 0.4}, {Pluck, 0.1, 0.3, 330, 440, 0.4}}},
      {"tishi",    {{Bell, 0, 0.3, 880, 880, 0.3}, {Bell, 0.1, 0.4, 1175, 1175, 0.3}}},
      {"fanhui",   {{Pluck, 0, 0.16, 620, 430, 0.45}}},
      {"guanbi",   {{Pluck, 0, 0.16, 620, 430, 0.45}}},
      {"quxiao",   {{Pluck, 0, 0.16, 560, 400, 0.45}}},
      {"dakai",    {{Pluck, 0, 0.16, 440, 660, 0.45}}},
      {"chuandai", {{Noise, 0, 0.16, 2500, 900, 0.5}, {Pluck, 0.05, 0.16, 330, 300, 0.4}}},
      {"",         {{Pluck, 0, 0.12, 760, 700, 0.45}}},
  };
  // clang-format on
  return all;
}

void makeEffect(const std::string& name, const std::string& path) {
  // The result is used without a check for the end, so the table needs a row that fits any name.
  const auto recipe =
      std::ranges::find_if(recipes(), [&](const Recipe& it) { return name.find(it.word) != name.npos; });
  // The tape lasts until the latest tone ends, plus 0.02 seconds so that nothing wraps round to
  // the beginning. For "lvup" that is 0.24 + 0.9 + 0.02 = 1.16 seconds.
  double end = 0;
  for (const Tone& tone : recipe->tones) end = std::max(end, tone.start + tone.seconds);
  Tape tape(end + 0.02);
  for (const Tone& tone : recipe->tones) tape.add(tone);
  tape.save(path);
}

/// How the music of a place feels: its chords as steps above a keynote, one a bar.
constexpr struct Mood {
  std::string_view word;
  double keynote, beat;  ///< hertz, seconds
  bool minor;
  // In semitones: 9 above a keynote of 261.6 is 440 hertz.
  int chords[8];
} kMoods[] = {
    {"jiesuan", 261.6, 0.3, false, {0, 5, 7, 0, 0, 5, 7, 0}},
    {"jingji", 220, 0.28, true, {0, 0, 8, 10, 0, 5, 8, 7}},
    {"gaota", 196, 0.34, true, {0, 8, 3, 10, 0, 8, 5, 7}},
    {"yinghuo", 196, 0.46, false, {0, 5, 0, 7, 9, 5, 7, 0}},
    {"shendian", 174.6, 0.5, false, {0, 7, 5, 0, 9, 5, 2, 7}},
    {"shilian", 174.6, 0.36, true, {0, 3, 8, 10, 0, 5, 3, 7}},
    {"lingdi", 261.6, 0.38, false, {0, 9, 5, 7, 0, 4, 5, 7}},
    {"main", 261.6, 0.38, false, {0, 9, 5, 7, 0, 4, 5, 7}},
    {"login", 220, 0.42, false, {0, 7, 9, 5, 0, 4, 5, 7}},
    {"tiwen", 233, 0.34, false, {0, 2, 5, 7, 0, 9, 2, 7}},
    {"", 196, 0.38, true, {0, 8, 3, 10, 0, 5, 8, 7}},
};

/// Eight bars: a bass, a harp that walks through the chord, and a bell with a tune of its own for each file.
void makeMusic(const std::string& name, const std::string& path) {
  const Mood& mood =
      *std::ranges::find_if(kMoods, [&](const Mood& it) { return name.find(it.word) != name.npos; });
  // A hash of the name, so files of one mood share chords and bass but differ in their tune. The
  // last step brings it into 1 to 2147483646, the states this generator can have.
  size_t seed = 7;
  for (const unsigned char letter : name) seed = seed * 31 + letter;
  std::minstd_rand random(unsigned(seed % 2147483646 + 1));
  // Must match the number of steps in chord below, which the harp reads beat by beat.
  constexpr int kBeats = 6;
  const auto pitch = [&](int step) { return mood.keynote * std::pow(2, step / 12.0); };
  // For "main" 0.38 * 6 * 8 = 18.24 seconds. Tones of the last bar ring beyond that and wrap into
  // the first.
  Tape tape(mood.beat * kBeats * std::size(mood.chords));
  for (size_t bar = 0; bar < std::size(mood.chords); ++bar) {
    const int root = mood.chords[bar];
    // Chords on steps 2, 4 and 9 are minor in any mood, those on 0, 5 and 7 only in a minor one;
    // the rest, such as 8, stay major.
    const bool minor =
        root == 2 || root == 4 || root == 9 || (mood.minor && (root == 0 || root == 5 || root == 7));
    // Up from the root over third and fifth to the octave, and back down.
    const int chord[] = {0, minor ? 3 : 4, 7, 12, 7, minor ? 3 : 4};
    const double start = bar * kBeats * mood.beat;
    // The bass, two octaves below the chord.
    tape.add({Timbre::Pluck, start, mood.beat * 5, pitch(root - 24), pitch(root - 24), 0.32});
    // Root and fifth held softly for seven beats, one beat into the next bar, to cover the change
    // of chord.
    for (const int step : {0, 7})
      tape.add({Timbre::Soft, start, mood.beat * 7, pitch(root + step - 12), pitch(root + step - 12), 0.07});
    for (int beat = 0; beat < kBeats; ++beat)
      tape.add({Timbre::Pluck, start + beat * mood.beat, mood.beat * 3, pitch(root + chord[beat]),
                pitch(root + chord[beat]), 0.15});
    // The tune strides one to three beats at a time, takes one of the first four steps of the
    // chord an octave higher and rests about one time in four. One more or one less call of
    // random() changes the tunes of all files.
    for (int beat = 0; beat < kBeats; beat += 1 + int(random() % 3)) {
      const int step = root + chord[random() % 4] + 12;
      if (random() % 4)
        tape.add({Timbre::Bell, start + beat * mood.beat, mood.beat * 4, pitch(step), pitch(step), 0.12});
    }
  }
  tape.save(path);
}

}  // namespace

// The jobs run after the caller's lists are gone, so each one keeps its own copy of the name.
void addSounds(Jobs& jobs, const std::vector<Named>& effects, const std::vector<Named>& music) {
  for (const Named& row : effects)
    jobs.push_back(
        {row.path, "effect", [name = row.path](const std::string& path) { makeEffect(name, path); }});
  for (const Named& row : music)
    jobs.push_back(
        {row.path, "music", [name = row.path](const std::string& path) { makeMusic(name, path); }});
  // Named by the screens themselves.
  for (const char* name : {"sound/anniu.mp3", "sound/kaicai.mp3", "sound/profession_lvup.mp3"})
    jobs.push_back({name, "effect", [name](const std::string& path) { makeEffect(name, path); }});
  for (const char* name :
       {"sound/login_bgm.mp3", "sounds/main_bgm.mp3", "sounds/maze_bgm1.mp3", "sounds/maze_bgm2.mp3"})
    jobs.push_back({name, "music", [name](const std::string& path) { makeMusic(name, path); }});
}

}  // namespace art
