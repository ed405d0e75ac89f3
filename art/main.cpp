// Draws the stand-in art. Usage: draw_art <folder of the sheets> <folder art> <folder to fill>
#include <atomic>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <set>
#include <stdexcept>
#include <thread>

#include "art/Jobs.h"
#include "art/Motifs.h"
#include "art/Texts.h"
#include "platform/files/Json.h"

namespace {

namespace fs = std::filesystem;
using art::Named;

/// Visits every row of a sheet; a missing sheet has none.
template <class Call>
void eachRow(const fs::path& folder, const char* sheet, Call call) {
  const auto json = platform::Json::parse(art::readText(folder / (std::string(sheet) + "_Sheet1.json")));
  for (const auto& [key, row] : json) call(row);
}

/// The ground of a skill tells its kind of damage or, if it deals none, what it restores.
std::string groundOfSkill(const platform::Json& skill) {
  // Blunt, piercing, slashing, fire, water, earth, wind, dark, light.
  constexpr const char* kByDamage[] = {"red", "red", "red", "fire", "blue", "wood", "mint", "violet", "gold"};
  constexpr int kHealing = 2, kShielding = 5;  // colours of the skill's value in texts
  // Kinds of damage count from 1, so 4 is kByDamage[3], "fire". Any number outside the table leads
  // on to the colour of the value.
  const size_t damage = size_t(skill["shanghaileixing"].number());
  if (damage >= 1 && damage <= std::size(kByDamage)) return kByDamage[damage - 1];
  const int value = int(skill["yanse"].number());
  return value == kHealing ? "leaf" : value == kShielding ? "steel" : "night";
}

/// What other sheets say about pictures, by image id.
std::map<int, Named> readPictureNotes(const fs::path& sheets) {
  // The sheets fill in different fields of a note. Where a skill and a buff share an image id, the
  // buff's colour holds, because it is read later.
  std::map<int, Named> notes;
  const auto of = [&](const platform::Json& id) -> Named& { return notes[int(id.number())]; };
  eachRow(sheets, "skill",
          [&](const platform::Json& row) { of(row["pictureID"]).color = groundOfSkill(row); });
  eachRow(sheets, "skillbuff", [&](const platform::Json& row) {
    of(row["picID"]).color = row["buffordebuff"].number() == 1 ? "leaf" : "red";
  });
  eachRow(sheets, "jiaoxue",
          [&](const platform::Json& row) { of(row["imageID"]).title = row["name"].text(); });
  return notes;
}

// Sorts the rows of the sheets into lists by kind, then hands each list to the function that adds
// its jobs. Nothing is drawn yet.
art::Jobs planJobs(const fs::path& sheets, const fs::path& source, const art::Motifs& motifs) {
  std::vector<Named> pictures, animations, ofRuns, particles, effects, music;
  std::set<std::string> seen;
  auto notes = readPictureNotes(sheets);
  constexpr int kRunOnly = 1, kMusic = 1;
  eachRow(sheets, "image", [&](const platform::Json& row) {
    // An id without a note gets an empty one here, which leaves colour and title blank.
    const Named& note = notes[int(row["id"].number())];
    Named named{row["path"].text(), row["beizhu"].text(), note.color, note.title};
    // Several rows may name the same picture; the first one decides its description, colour and
    // title.
    if (named.path.empty() || !seen.insert(named.path).second) return;
    // A row that doesn't fill in this column counts as one of the runs.
    const bool isOfRuns = row["jiazai"].isAbsent() || row["jiazai"].number() == kRunOnly;
    if (named.path.starts_with("animations/"))
      (isOfRuns ? ofRuns : animations).push_back(std::move(named));
    else if (named.path.starts_with("particles/"))
      particles.push_back(std::move(named));
    else
      pictures.push_back(std::move(named));
  });
  for (const char* sheet : {"huizhang", "biaoqing"})
    eachRow(sheets, sheet, [&](const platform::Json& row) {
      pictures.push_back({row["path"].text(), row["beizhu"].text()});
    });
  eachRow(sheets, "sound", [&](const platform::Json& row) {
    (row["type"].number() == kMusic ? music : effects)
        .push_back({"sound/" + row["name"].text(), row["beizhu"].text()});
  });

  std::vector<art::Clothes> clothes;
  eachRow(sheets, "xingxiang", [&](const platform::Json& row) {
    for (const char* column : {"name", "name2"})
      if (!row[column].isAbsent()) clothes.push_back({row[column].text(), row["bujian"].text()});
  });
  // A set, because the same move can occur in many cells; it also hands the moves on in a fixed
  // order.
  std::set<std::string> moves;
  eachRow(sheets, "skilldongzuo", [&](const platform::Json& row) {
    for (const auto& [column, names] : row) {
      // The other columns of a row hold names of moves, several to a cell.
      if (column == "id") continue;
      for (const std::string& name : art::pieces(names.text())) moves.insert(name);
    }
  });

  art::Jobs jobs;
  art::addPictures(jobs, motifs, pictures);
  // Neighbours share an atlas, so the hub needs only the first ones.
  animations.insert(animations.end(), ofRuns.begin(), ofRuns.end());
  art::addAnimations(jobs, motifs, animations);
  art::addHeroes(jobs, motifs, clothes, {moves.begin(), moves.end()});
  art::addSkin(jobs, motifs);
  art::addTitle(jobs, motifs, source / "title");
  art::addParticles(jobs, particles);
  art::addSounds(jobs, effects, music);
  return jobs;
}

/// What the last complete run has left.
struct LastRun {
  std::string edition;
  std::map<std::string, std::string> recipes;  ///< by file
};

// Reads what writeRecipes wrote: the edition on the first line, then file, tab and recipe. The
// first tab splits the line, so a recipe may contain tabs but a file name may not. Without the
// file everything stays empty, and each job is due.
LastRun readLastRun(const fs::path& file) {
  std::ifstream in(file);
  LastRun last;
  std::getline(in, last.edition);
  for (std::string line; std::getline(in, line);)
    if (const size_t tab = line.find('\t'); tab != line.npos)
      last.recipes.emplace(line.substr(0, tab), line.substr(tab + 1));
  return last;
}

void writeRecipes(const fs::path& file, const std::string& edition, const art::Jobs& jobs) {
  std::ofstream out(file);
  out << edition << '\n';
  for (const art::Job& job : jobs) out << job.file << '\t' << job.recipe << '\n';
  if (!out.flush()) throw std::runtime_error("can't write " + file.string());
}

std::string readMotifs(const fs::path& folder) {
  // The set sorts the files. A directory lists them in no particular order, and another order
  // would change the hash of the text and with it the edition.
  const std::set<fs::path> files(fs::directory_iterator(folder), {});
  std::string text;
  // The added line break keeps the last line of one file apart from the first of the next.
  for (const fs::path& file : files)
    if (file.extension() == ".txt") text += art::readText(file) + '\n';
  return text;
}

/// Runs the jobs on all cores.
void makeAll(const std::vector<const art::Job*>& due, const fs::path& out) {
  // Done before the threads start, so a job finds its folder ready.
  for (const art::Job* job : due) fs::create_directories((out / job->file).parent_path());
  std::atomic<size_t> next = 0;
  std::atomic<bool> failed = false;
  const auto work = [&] {
    // Each worker draws the next free number, so no job is done twice and a slow one doesn't hold
    // up the others.
    for (size_t i; (i = next++) < due.size();) {
      try {
        due[i]->make(out / due[i]->file);
      } catch (const std::exception& error) {
        // An exception that left the thread would end the program. It is reported instead and the
        // other jobs go on; joining the message into one string first helps to keep lines of
        // different threads apart.
        std::cerr << due[i]->file + ": " + error.what() + "\n";
        failed = true;
      }
    }
  };
  {
    // The end of this block joins the threads, so failed is final when it is read below.
    // hardware_concurrency() may return 0, hence at least one worker.
    std::vector<std::jthread> workers;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
      workers.emplace_back(work);
  }
  if (failed) throw std::runtime_error("some of the art could not be drawn");
}

void run(const fs::path& sheets, const fs::path& source, const fs::path& out) {
  const std::string motifText = readMotifs(source / "motifs");
  // Another program or other motifs may draw everything differently.
  const std::string edition =
      std::to_string(fs::last_write_time("/proc/self/exe").time_since_epoch().count()) + " " +
      std::to_string(std::hash<std::string>{}(motifText));
  // Jobs keep references to the motifs, so these must outlive them.
  const art::Motifs motifs(motifText);
  const art::Jobs jobs = planJobs(sheets, source, motifs);
  const fs::path recipesFile = out / "recipes.txt";
  LastRun last = readLastRun(recipesFile);

  std::vector<const art::Job*> due;
  for (const art::Job& job : jobs) {
    // Taking the entry out leaves in last.recipes just the files that are no longer planned. If
    // the last run had a and b and this one has a and c, then a is compared, c is due and b is
    // left over.
    const auto known = last.recipes.extract(job.file);
    const bool isCurrent = last.edition == edition && known && known.mapped() == job.recipe;
    // A file that has been deleted is drawn again even if its recipe is unchanged.
    if (!isCurrent || !fs::exists(out / job.file)) due.push_back(&job);
  }
  // Removing a file that is already gone is no error.
  for (const auto& [unused, recipe] : last.recipes) fs::remove(out / unused);

  // Without an edition, so that after a run that stops halfway everything is drawn again.
  writeRecipes(recipesFile, "", jobs);
  makeAll(due, out);
  // Not reached if makeAll throws, so an edition in the list means that the jobs of that run
  // succeeded.
  writeRecipes(recipesFile, edition, jobs);
  if (!due.empty()) std::cout << "Stand-in art: " << due.size() << " of " << jobs.size() << " files drawn\n";
}

}  // namespace

int main(int count, char** arguments) {
  // The program's own name counts as well, so three arguments make four. Wrong usage returns 2, a
  // failed run 1.
  if (count != 4) {
    std::cerr << "usage: draw_art <folder of the sheets> <folder art> <folder to fill>\n";
    return 2;
  }
  try {
    run(arguments[1], arguments[2], arguments[3]);
    return 0;
  } catch (const std::exception& error) {
    std::cerr << "draw_art: " << error.what() << '\n';
    return 1;
  }
}
