/*
 * Adds a text job for each row, holding one of the fixed particle descriptions below. The row's
 * path alone decides which, and the text is handed out when the job's function is called.
 */
#include <algorithm>

#include "art/Jobs.h"

namespace art {

namespace {

/// Particle files by the names that the image sheet gives them, as docs/animations.md describes them.
constexpr struct {
  // The name is what a path must contain; the description is the finished JSON text, passed on
  // unchanged.
  std::string_view name, description;
} kParticles[] = {
    {"wuqi",
     R"({"count": 24, "life": [0.5, 1], "speed": [10, 50], "angle": [40, 140], "area": [20, 60], "size": [34, 6],
 "colors": ["#fff2c0", "#f7c548", "#f0783a"], "opacity": [0, 230, 0], "additive": true})"},
    {"taishi",
     R"({"count": 26, "life": [5, 9], "speed": [8, 26], "angle": [60, 120], "area": [720, 1200], "size": [7, 11],
 "colors": ["#d8f0a0", "#7db756"], "opacity": [0, 150, 150, 0], "additive": true})"},
    {"chenshui",
     R"({"count": 30, "life": [4, 7], "speed": [20, 60], "angle": [85, 95], "area": [720, 1200], "size": [6, 16],
 "colors": ["#bfe6f5", "#5fb7e6"], "opacity": [0, 120, 90, 0]})"},
    {"yujin",
     R"({"count": 44, "life": [3, 6], "speed": [40, 110], "angle": [60, 110], "area": [760, 1200], "size": [9, 3],
 "colors": ["#ffd27a", "#f0783a", "#d9534a"], "opacity": [0, 220, 160, 0], "additive": true})"},
    {"shendian",
     R"({"count": 24, "life": [5, 9], "speed": [6, 20], "angle": [250, 290], "area": [720, 1300], "size": [8, 14],
 "colors": ["#fff6d8", "#f7c548"], "opacity": [0, 170, 0], "additive": true})"},
    {"gaota",
     R"({"count": 30, "life": [4, 8], "speed": [14, 44], "angle": [170, 190], "area": [760, 1300], "size": [5, 12],
 "colors": ["#e6d8ff", "#8f6bc2"], "opacity": [0, 150, 0], "additive": true})"},
};

}  // namespace

void addParticles(Jobs& jobs, const std::vector<Named>& rows) {
  for (const Named& row : rows) {
    // The name may stand anywhere in the path, folders included. If several fit, the first in the
    // table wins.
    const auto named = std::ranges::find_if(
        kParticles, [&](const auto& it) { return row.path.find(it.name) != std::string::npos; });
    // A path without a known name gets the first description, so the order of the table matters.
    const std::string_view text = (named == std::end(kParticles) ? kParticles[0] : *named).description;
    // The lambda may outlive this call: it holds only a view of a literal, which lasts as long as
    // the program, and nothing of the row.
    jobs.push_back(textJob(row.path, "", [text] { return std::string(text); }));
  }
}

}  // namespace art
