/*
 * Plays a body's animations one at a time and lets tasks wait for their end. A single pass starts
 * in playOnce and ends in finishAction, which goes back to the idle loop and wakes the waiters; a
 * pass that replaces another takes over its waiters. Once playDeath has set dying_, calls that
 * would start another animation, recolour the body or rebuild it no longer do so.
 */
#include "app/Battle/Monster/Model.h"

#include "app/Common/Config/Config.h"
#include "app/Common/Config/HeroTables.h"
#include "app/Common/Constants/Battle.h"
#include "app/Media/Visuals.h"
#include "platform/base/Concat.h"
#include "platform/base/Log.h"

namespace app {

namespace {

constexpr double kFootY = -Battle::CELL_SIZE / 2.0;
constexpr int kShadowImage = 17;
constexpr int kBodyOrder = 3;
constexpr int kFootMarkEffect = dbEID::ID_79;
constexpr int kFootMarkOrder = 50;
constexpr Color kGrey{102, 102, 102};

}  // namespace

Model::Model(Node& owner, int id) : owner_(owner) {
  setName("model");
  Image& shadow = addPicture(*this, kShadowImage);
  shadow.setAnchor({0.5, 0}).setPosition({0, kFootY - 10}).setScale({1, 0.7}).setName("shadow");
  shadow_ = shadow;
  changeModle(id);
}

void Model::initModel() {
  if (dying_) return;
  body_->setTint({});
  if (!acting_) loop(ArmatureType::stay);
}

// The old body takes the callback of its running animation with it, so finishAction is called here
// directly. Without that call acting_ would stay set and the waiters would sleep on.
void Model::changeModle(int id) {
  if (dying_) return;
  mId_ = id;
  modelCof_ = config.find<ModelRow>(id);
  if (!modelCof_) print(concat("There is no monster model ", id));
  buildBody();
  finishAction();
}

void Model::changeDack() {
  if (!dying_) body_->setTint(kGrey);
}

void Model::setArmatureHid(bool shown) {
  bodyShown_ = shown;
  if (body_) body_->setVisible(shown);
}

void Model::changeState(bool shown) {
  // Both are tested because a boss loses its shadow and many a monster has no foot mark.
  if (shadow_) shadow_->setVisible(shown);
  if (footMark_) footMark_->setVisible(shown);
  if (!shown && !acting_) loop(ArmatureType::sleep1);
}

void Model::addMonterType_effect(int kind) {
  removeMonterType_effect();
  if (kind == kBossMark) shadow_.remove();
  if (kind != kEliteMark && kind != kTargetMark) return;
  const char* clip = kind == kEliteMark ? "jingying" : "boss";
  footMark_ =
      addEffect(owner_, kFootMarkEffect, {.clip = clip, .at = Vec2{0, kFootY}, .order = kFootMarkOrder});
  footMark_->setName(clip);
}

void Model::removeMonterType_effect() {
  footMark_.remove();
}

Task Model::playAction(std::string_view name) {
  if (dying_) return {};
  // The wait is entered before the animation starts, so that its end cannot come while nobody is
  // there to be woken.
  Task over = waiters_.wait();
  showAction(name);
  return over;
}

void Model::showAction(std::string_view name) {
  if (dying_) return;
  playOnce(name.empty() ? ArmatureType::att : name, [this] { finishAction(); });
}

Task Model::playDeath(std::string_view name) {
  // Set before the waiters are woken below, so that none of them can replace the death by another
  // animation.
  dying_ = true;
  Task over;
  playOnce(name, [this, done = over.done()] {
    body_.remove();
    done();
  });
  // They may still have the monster's answer to show, and would end unserved with its node.
  waiters_.wakeAll();
  return over;
}

double Model::uiPosY() const {
  return modelCof_ ? modelCof_->uiPosY.valueOr(0) : 0;
}

bool Model::isGrey() const {
  return body_ && body_->tint() == kGrey;
}

std::string_view Model::footMark() const {
  return footMark_ ? std::string_view(footMark_->name()) : "";
}

void Model::buildBody() {
  body_.remove();
  const int art = modelCof_ ? int(modelCof_->modelId) : 0;
  const double scale = modelCof_ ? modelCof_->Scale.valueOr(1) : 1;
  body_ = addEffect(*this, art, {.at = Vec2{0, kFootY + uiPosY()}, .order = kBodyOrder, .scale = scale});
  body_->setVisible(bodyShown_).setName("body");
}

void Model::loop(std::string_view name) {
  animation_ = name;
  // Drops the callback of the last single pass, which must not run again when the loop completes a
  // pass.
  body_->onPass({});
  body_->play(name, Loop::Forever);
}

void Model::playOnce(std::string_view name, std::function<void()> done) {
  acting_ = true;
  animation_ = name;
  body_->play(name, Loop::Once);
  body_->onPass(std::move(done));
}

// The order matters: initModel starts the idle loop only when acting_ is false, and the waiters
// come last because one of them may start a new animation at once, which the idle loop would then
// replace.
void Model::finishAction() {
  acting_ = false;
  initModel();
  waiters_.wakeAll();
}

}  // namespace app
