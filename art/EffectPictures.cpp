/*
 * Chooses the picture for one animation of one effect, puts its drawing into the shared atlas and
 * returns its name there. A motif made for exactly that animation wins; otherwise the design's
 * kind leads to a black square, words, a badge or a motif. Names are built from content and size,
 * so effects that show the same share one entry. The drawing functions run only in Atlas::draw()
 * and hold this object's address, so it must stay in place until then.
 */
#include "art/EffectPictures.h"

#include <algorithm>
#include <iterator>

#include "art/Motifs.h"
#include "art/Texts.h"

namespace art {

namespace {

const auto& wordsOf(const std::string& path, std::string_view animation) {
  const std::string all = stem(path) + "/", one = all + std::string(animation);
  // Rows for this effect go first, wherever they stand; only then do the general ones count, by
  // their beginning.
  for (const auto& row : kWords)
    if (row.animation == all || row.animation == one) return row;
  static constexpr std::decay_t<decltype(kWords[0])> kNone{"", "！"};
  const auto it =
      std::ranges::find_if(kWords, [&](const auto& row) { return animation.starts_with(row.animation); });
  return it == std::end(kWords) ? kNone : *it;
}

void drawRibbon(Painter& painter, double width, double height, Paint color) {
  const double w = width / 2 - 4, h = height * 0.34;
  painter.path("M " + std::to_string(-w) + " " + std::to_string(-h * 0.7) + " L " + std::to_string(w) + " " +
               std::to_string(-h * 0.7) + " L " + std::to_string(w - h * 0.6) + " 0 L " + std::to_string(w) +
               " " + std::to_string(h * 0.9) + " L " + std::to_string(-w) + " " + std::to_string(h * 0.9) +
               " L " + std::to_string(-w + h * 0.6) + " 0 Z");
  painter.fill(color.darker(0.4), 3);
  // The band covers the middle of the tails, whose ends are notched inwards by 0.6 h.
  painter.box(0, 0, width - height * 0.9, height * 0.8, 10);
  painter.fill(color, 3);
  painter.box(0, 0, width - height, height * 0.7, 7);
  painter.stroke(paint("gold"), height / 40);
}

}  // namespace

EffectPictures::EffectPictures(const Motifs& motifs) : motifs_(motifs) {
  // Added whatever effects follow; kFlashes names spark and shard for its sparks.
  for (const auto& [name, size] : {std::pair{"glow", 128}, {"ringline", 128}, {"spark", 34}, {"shard", 24}})
    atlas.add(name, size, size,
              [this, name, size](Painter& painter) { motifs_.drawFitted(painter, name, 0, 0, size); });
}

std::string EffectPictures::add(const std::string& path, const Design& design, const std::string& animation) {
  const std::string name = stem(path);
  const int size = design.drawnSize();
  if (const std::string state = name + "/" + animation; motifs_.has(state)) return addMotif(state, size);
  switch (design.kind) {
    case Kind::Curtain:
      atlas.add("curtain", 16, 16, [](Painter& painter) {
        painter.box(0, 0, 16, 16, 0);
        painter.plain(paint("black"));
      });
      return "curtain";
    case Kind::Banner:
    case Kind::Shout:
      return addWords(path, design, animation);
    case Kind::Icon:
      return addBadge(path, design, animation);
    default:
      break;
  }
  // The design's own motif is tried first, "blast" last.
  return addMotif(motifs_.firstOf({std::string(design.motif), folderAndStem(path), name, "blast"}), size);
}

std::string EffectPictures::addMotif(const std::string& name, int size) {
  const std::string picture = "motif" + std::to_string(motifs_.numberOf(name)) + "-" + std::to_string(size);
  atlas.add(picture, size, size,
            [this, name, size](Painter& painter) { motifs_.drawFitted(painter, name, 0, 0, size); });
  return picture;
}

std::string EffectPictures::addWords(const std::string& path, const Design& design,
                                     const std::string& animation) {
  const auto& row = wordsOf(path, animation);
  // The "r" keeps a ribbon apart from the same words without one.
  const std::string name =
      std::string(row.words) + "-" + std::to_string(design.size) + (design.kind == Kind::Banner ? "r" : "");
  const int letters = int(countLetters(row.words));
  const int height = design.size, letter = int(height * (design.kind == Kind::Banner ? 0.5 : 0.86));
  // Four letters on a ribbon of size 90 are 45 wide each, so 180 + 144 = 324 in all.
  const int width = letters * letter + int(height * (design.kind == Kind::Banner ? 1.6 : 0.3));
  // The row is copied here, and its views point at literals, so both outlast this call.
  atlas.add(name, width, height, [=, ribbon = design.kind == Kind::Banner](Painter& painter) {
    if (ribbon)
      drawRibbon(painter, width, height,
                 paint(row.color == "gold" ? "blue" : row.color).mixed(paint("black"), 0.2));
    painter.words(0, 0, letter, row.words, ribbon ? paint("cream") : paint(row.color).lighter(0.2),
                  paint("brown"));
  });
  return name;
}

std::string EffectPictures::addBadge(const std::string& path, const Design& design,
                                     const std::string& animation) {
  const bool counts = animation.size() == 2 && animation[0] == 'a';  // "a7": seven are left
  // A count takes only its colour from the row.
  const auto& row = wordsOf(path, animation);
  const std::string words = counts ? animation.substr(1) : std::string(row.words);
  const std::string name = words + "-" + std::string(row.color) + "-" + std::to_string(design.size);
  atlas.add(name, design.size, design.size,
            [=, this, color = row.color, size = design.size](Painter& painter) {
              // Three pixels stay free, as Atlas::draw() clips at the rectangle's edge.
              painter.ellipse(0, 0, size / 2.0 - 3, size / 2.0 - 3);
              painter.fill(paint(color), size > 40 ? 3 : 1.5);
              // Words that name a motif are drawn as that motif, not written.
              if (motifs_.has(words)) return motifs_.draw(painter, words, 0, 0, size / 150.0);
              painter.words(0, 0, size * 0.62, words, paint("white"),
                            paint(color).darker(size > 40 ? 0.8 : 0.2), size * 0.8);
            });
  return name;
}

}  // namespace art
