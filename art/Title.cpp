/*
 * Builds the two opening animations from drawn parts. For each, addAnimation collects the parts in
 * an atlas, packs it while the jobs are being planned, and queues three files: the skeleton,
 * copied from the source folder, the description of the atlas and its picture. The jobs run later
 * and share the atlas.
 */
#include <functional>
#include <memory>

#include "art/Atlas.h"
#include "art/Jobs.h"
#include "art/Motifs.h"
#include "art/Texts.h"

namespace art {

namespace {

/// A part of the two animations that open the game; art/title holds their skeletons.
struct Part {
  std::string name;
  int width, height;
  std::function<void(Painter&, const Motifs&)> draw;
};

// The shadow has to be painted first, so that the gold words cover all but its offset edge.
void drawTitle(Painter& painter, const char* words, double size) {
  painter.words(0, 7, size, words, paint("brown").darker(0.5), paint("brown").darker(0.5));  // its shadow
  painter.words(0, 0, size, words, paint("gold").lighter(0.25), paint("brown"));
}

// Static, so references to the parts stay valid after addAnimation returns.
const std::vector<Part>& logoParts() {
  static const std::vector<Part> parts{
      {"light", 100, 100, [](Painter& it, const Motifs& motifs) { motifs.draw(it, "ray", 0, 0, 1); }},
      {"dragon", 380, 250, [](Painter& it, const Motifs& motifs) { motifs.draw(it, "logo", 0, 0, 1); }},
      {"name", 280, 130, [](Painter& it, const Motifs&) { drawTitle(it, "VYRN", 84); }},
  };
  return parts;
}

/// What moves in front of the login screen's own scenery.
const std::vector<Part>& introParts() {
  static const std::vector<Part> parts{
      {"cloud", 100, 50,
       [](Painter& it, const Motifs&) {
         it.ellipse(-22, 6, 24, 14);
         it.ellipse(22, 8, 26, 12);
         it.ellipse(2, -2, 26, 20);
         it.fade(paint("white"), paint("cream"));
       }},
      {"fire", 180, 180,
       [](Painter& it, const Motifs& motifs) {
         // Painted before the motif, so the glow lies behind it.
         it.glow(0, -10, 88, paint("gold").faded(0.6));
         motifs.draw(it, "yinghuo", 0, 0, 1.3);
       }},
  };
  return parts;
}

void addAnimation(Jobs& jobs, const Motifs& motifs, const std::string& name, const std::string& folder,
                  const std::vector<Part>& parts) {
  // Shared by the two jobs below, whose copies of the pointer keep it alive after this function
  // ends.
  const auto atlas = std::make_shared<Atlas>();
  std::vector<std::string> names;
  for (const Part& part : parts) {
    atlas->add(part.name, part.width, part.height, [&](Painter& painter) { part.draw(painter, motifs); });
    names.push_back(part.name);
  }
  // Comes after the last add() and before the jobs, so that description and picture rest on the
  // same layout.
  atlas->pack();
  const std::string skeleton = readText(folder + "/" + name + "_ske.json");
  const std::string start = "animations/gui/" + name + "/" + name;
  // The hash serves as the recipe of the skeleton's job: an edited skeleton makes that file due
  // again, though program and motifs are unchanged.
  const std::string edition = std::to_string(std::hash<std::string>{}(skeleton));
  jobs.push_back(textJob(start + "_ske.json", edition, [=] { return skeleton; }));
  jobs.push_back(
      textJob(start + "_tex.json", "title", [=] { return atlas->describe(name + ".png", names); }));
  jobs.push_back({start + ".png", "title", [=](const std::string& path) { atlas->draw(path); }});
}

}  // namespace

void addTitle(Jobs& jobs, const Motifs& motifs, const std::string& folder) {
  addAnimation(jobs, motifs, "vyrn", folder, logoParts());
  addAnimation(jobs, motifs, "kaichangdonghua2", folder, introParts());
}

}  // namespace art
