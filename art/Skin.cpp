#include "art/Jobs.h"
#include "art/Motifs.h"

namespace art {

namespace {

/// The pictures that styles and layouts name by themselves. "skin/ribbon.png" shows the motif "skin/ribbon",
/// which counts in pixels from the middle.
// clang-format off
constexpr struct {
  std::string_view name;
  int width, height;
} kPictures[] = {
    {"corners", 144, 144}, {"ribbon", 400, 96},  {"close", 72, 72},      {"previous", 72, 72},  {"next", 72, 72},
    {"back", 72, 72},      {"story", 72, 72},    {"cog", 72, 72},        {"tick", 112, 112},    {"rays", 256, 256},
    {"steward", 170, 218}, {"castle", 720, 1200}, {"gateway", 720, 960}, {"vista", 600, 400},   {"keep", 200, 200},
    {"niche", 600, 660},   {"storey", 720, 332}, {"roof", 720, 332},     {"gate", 150, 170},    {"openGate", 150, 170},
    {"field", 644, 402},
};
// clang-format on

}  // namespace

void addSkin(Jobs& jobs, const Motifs& motifs) {
  for (const auto& picture : kPictures) {
    const std::string motif = "skin/" + std::string(picture.name);
    jobs.push_back({motif + ".png", "skin", [&motifs, &picture, motif](const std::string& path) {
                      Painter painter(picture.width, picture.height);
                      motifs.draw(painter, motif, picture.width / 2.0, picture.height / 2.0, 1);
                      painter.save(path);
                    }});
  }
}

}  // namespace art
