/*
 * Reads a particle description once, then simulates and draws it. Every frame advance() ages,
 * moves, drops and emits particles; draw() has place() turn those alive into four corners each and
 * passes them to the canvas in one call. Places are in this node's coordinates, and following a
 * bone moves only the source. An unreadable file leaves `emitter_` null, so whatever uses it
 * checks that first.
 */
#include "platform/animation/Particles.h"

#include <algorithm>
#include <numbers>
#include <random>
#include <string>
#include <vector>

#include "platform/animation/Skeletal.h"
#include "platform/files/BrokenLine.h"
#include "platform/files/Files.h"
#include "platform/files/Json.h"
#include "platform/render/Canvas.h"
#include "platform/render/Pixels.h"

namespace platform {

namespace {

/// A value drawn anew for each particle.
struct Range {
  double low = 0;
  double high = 0;

  // The list [20, 40] gives both ends; the single number 30 gives 30 to 30. `high` is initialised
  // from `low`, so `low` must stay declared first.
  Range(const Json& json, double fallback)
      : low(json.isList() ? json[0].number() : json.number(fallback)),
        high(json.isList() ? json[1].number() : low) {}
};

/// The default particle picture: a white dot that fades to its rim.
std::shared_ptr<Texture> softDot() {
  // Weak: the texture goes with its last user and is made again when next needed.
  static std::weak_ptr<Texture> shared;
  if (auto dot = shared.lock()) return dot;
  constexpr int kSize = 32;
  Pixels pixels{kSize, kSize, std::vector<uint8_t>(kSize * kSize * 4, 255)};
  for (int i = 0; i < kSize * kSize; ++i) {
    const double x = i % kSize - kSize / 2.0 + 0.5, y = i / kSize - kSize / 2.0 + 0.5;
    const double light = std::max(0.0, 1 - std::hypot(x, y) / (kSize / 2.0));
    // Squared for a soft rim: half way out `light` is 0.5 and the opacity 63.
    pixels.rgba[i * 4 + 3] = uint8_t(255 * light * light);
  }
  auto dot = makeTexture(pixels);
  shared = dot;
  return dot;
}

// The difference is taken as int, so falling values work: 255 to 0 at 0.5 gives 127.
uint8_t lerp(uint8_t from, uint8_t to, double progress) {
  return uint8_t(from + (to - from) * progress);
}

}  // namespace

struct Particles::Emitter {
  struct Particle {
    Vec2 place;
    Vec2 speed;
    double age;
    double life;
    double turn;
    double spin;
  };

  // Members are initialised in the order of their declaration, so `rate` can use `maxCount` and
  // `life`. Without a "rate" the emitter fills up over the longest life: 50 particles that live 2
  // seconds make 25 a second.
  explicit Emitter(const Json& json)
      : maxCount(size_t(std::clamp(json["count"].number(50), 1.0, 2000.0))),
        life(json["life"], 1),
        speed(json["speed"], 0),
        angle(json["angle"], 90),
        spin(json["spin"], 0),
        size(json["size"], 16),
        seconds(json["seconds"].number()),
        rate(json["rate"].number(maxCount / std::max(life.high, 0.01))),
        gravity{json["gravity"][0].number(), json["gravity"][1].number()},
        area{json["area"][0].number(), json["area"][1].number()},
        additive(json["additive"].flag()) {
    for (const auto& [key, color] : json["colors"]) colors.push_back(parseColor(color.view()));
    for (const auto& [key, opacity] : json["opacity"])
      opacities.push_back(uint8_t(std::clamp(opacity.number(255), 0.0, 255.0)));
    // sample() needs at least one value in each list. The default opacities fade a particle in
    // until half its life, then out.
    if (colors.empty()) colors.emplace_back();
    if (opacities.empty()) opacities = {0, 255, 0};
    const std::string picture = json["picture"].text();
    texture = picture.empty() ? softDot() : textures.load(picture);
    particles.reserve(maxCount);
    corners.reserve(maxCount * 4);
  }

  double uniform(double low, double high) { return std::uniform_real_distribution(low, high)(generator); }
  double uniform(Range range) { return uniform(range.low, range.high); }

  void advance(double dt) {
    for (Particle& particle : particles) {
      particle.age += dt;
      particle.speed += gravity * dt;
      particle.place += particle.speed * dt;
      particle.turn += particle.spin * dt;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
    time += dt;
    // With `seconds` at 0 emission never ends. Once the time is up, particles in flight still live
    // out their lives.
    if (seconds > 0 && time > seconds) return;
    // `due` carries fractions over to the next frame: 25 a second and a step of 0.1 make 2.5, so
    // two are emitted and 0.5 stays. The cap bounds the loop after a long frame.
    for (due = std::min(due + rate * dt, double(maxCount)); due >= 1; --due)
      if (particles.size() < maxCount) emit();
  }

  void emit() {
    const double direction = uniform(angle) * std::numbers::pi / 180;
    const Vec2 offset{area.x * uniform(-0.5, 0.5), area.y * uniform(-0.5, 0.5)};
    // The least life of 0.01 keeps place() from dividing by zero.
    particles.push_back({source + offset, Vec2{std::cos(direction), std::sin(direction)} * uniform(speed), 0,
                         std::max(uniform(life), 0.01), 0, uniform(spin) * std::numbers::pi / 180});
  }

  /// A list of values spread evenly over a particle's life.
  template <class T, class Mix>
  static auto sample(const std::vector<T>& values, double progress, Mix mix) {
    // With three values, progress 0.25 gives place 0.5: half way from the first to the second.
    const double place = progress * double(values.size() - 1);
    const size_t from = std::min(size_t(place), values.size() - 1);
    return mix(values[from], values[std::min(from + 1, values.size() - 1)], place - double(from));
  }

  void place() {
    corners.clear();
    const Vec2 picture = texture->size();
    for (const Particle& particle : particles) {
      const double progress = particle.age / particle.life;
      Color color = sample(colors, progress, [](Color a, Color b, double t) {
        return Color{lerp(a.r, b.r, t), lerp(a.g, b.g, t), lerp(a.b, b.b, t)};
      });
      color.a = sample(opacities, progress, lerp);
      // Not drawn at random like the other ranges: the size runs from `low` at birth to `high` at
      // the end.
      const double half = (size.low + (size.high - size.low) * progress) / 2;
      // `y` is `x` turned by 90 degrees. Without a turn and with a half of 8, the corners lie at
      // (-8, 8), (8, 8), (8, -8) and (-8, -8), matching the picture's corners in that order.
      const Vec2 x = Vec2{std::cos(particle.turn), std::sin(particle.turn)} * half, y{-x.y, x.x};
      corners.push_back({particle.place - x + y, color, {0, 0}});
      corners.push_back({particle.place + x + y, color, {picture.x, 0}});
      corners.push_back({particle.place + x - y, color, picture});
      corners.push_back({particle.place - x - y, color, {0, picture.y}});
    }
  }

  // From the file.
  size_t maxCount;
  Range life, speed, angle, spin, size;
  double seconds;
  double rate;
  Vec2 gravity, area;
  bool additive;
  std::vector<Color> colors;
  std::vector<uint8_t> opacities;
  std::shared_ptr<Texture> texture;

  // The running state.
  std::minstd_rand generator{7};  // its own: the game's random numbers must not depend on what is shown
  Vec2 source;
  double time = 0;
  double due = 0;
  std::vector<Particle> particles;
  std::vector<Vertex> corners;
};

Particles::Particles(std::string_view file) {
  const std::string text = files.read(file);
  const Json json = Json::parse(text);
  if (!json.isObject()) {
    reportUnreadable(std::string(file), text);
    return;
  }
  emitter_ = std::make_unique<Emitter>(json);
  everyFrame([this](double dt) {
    // Also covers the frame in which the last particle dies, so that it vanishes from the screen.
    const bool hadParticles = !emitter_->particles.empty();
    emitter_->advance(dt);
    if (hadParticles || !emitter_->particles.empty()) changed();
  });
}

// Defined here because unique_ptr needs the complete Emitter to delete it.
Particles::~Particles() = default;

void Particles::follow(Skeletal& figure, std::string_view bone) {
  if (!emitter_) return;
  // Holds a handle, since the figure may go before this node does.
  auto move = [this, figure = Handle<Skeletal>(figure), bone = std::string(bone)](double) {
    if (!figure) return;
    if (const auto place = figure->bone(bone)) emitter_->source = *place - position();
  };
  // Sets the source at once, so that emission needn't begin at the origin.
  move(0);
  everyFrame(std::move(move));
}

void Particles::draw(Canvas& canvas) {
  if (!emitter_ || !emitter_->texture || emitter_->particles.empty()) return;
  emitter_->place();
  canvas.quads(emitter_->texture.get(), emitter_->corners, emitter_->additive);
}

}  // namespace platform
