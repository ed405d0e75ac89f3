#pragma once
#include <functional>
#include <string>
#include <vector>

namespace art {

/// A file to make. It is made again when its recipe has changed.
struct Job {
  std::string file;    ///< below the folder of the stand-in art
  std::string recipe;  ///< everything its content depends on, except the program and the motifs
  std::function<void(const std::string& path)> make;
};
using Jobs = std::vector<Job>;

Job textJob(std::string file, std::string recipe, std::function<std::string()> write);

class Motifs;

/// A row of a data sheet that names a file.
struct Named {
  std::string path;
  std::string remark;      ///< what to draw on a picture, or the animations of an effect
  std::string color = {};  ///< of the ground, where another sheet tells the picture's kind
  std::string title = {};  ///< of a page of the help book
};

void addPictures(Jobs& jobs, const Motifs& motifs, const std::vector<Named>& rows);
/// The ornaments and scenery of the styles and layouts.
void addSkin(Jobs& jobs, const Motifs& motifs);
void addAnimations(Jobs& jobs, const Motifs& motifs, const std::vector<Named>& rows);

/// A look of the hero figures: a part of them in a skin.
struct Clothes {
  std::string skin;
  std::string part;
};
void addHeroes(Jobs& jobs, const Motifs& motifs, const std::vector<Clothes>& clothes,
               const std::vector<std::string>& attacks);
/// The logo and the opening scene, whose skeletons are read from `folder`.
void addTitle(Jobs& jobs, const Motifs& motifs, const std::string& folder);
void addParticles(Jobs& jobs, const std::vector<Named>& rows);
void addSounds(Jobs& jobs, const std::vector<Named>& effects, const std::vector<Named>& music);

}  // namespace art
