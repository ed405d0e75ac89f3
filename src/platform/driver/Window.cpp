#include "platform/driver/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string_view>
#include <vector>

#include "platform/audio/Audio.h"
#include "platform/base/Clock.h"
#include "platform/base/Concat.h"
#include "platform/base/Guard.h"
#include "platform/base/Heap.h"
#include "platform/files/DiskWriter.h"
#include "platform/files/Files.h"
#include "platform/net/Connection.h"
#include "platform/render/GpuTexture.h"
#include "platform/render/SdlCanvas.h"
#include "platform/render/Submission.h"
#include "platform/scene/Fit.h"
#include "platform/scene/StageInner.h"
#include "platform/text/Glyphs.h"
#include "platform/widgets/ScrollView.h"

namespace platform {

struct Window::Inner {
  WindowSettings settings;
  SDL_Window* window = nullptr;
  SDL_Renderer* renderer = nullptr;
  SdlCanvas canvas;
  Vec2 pixels;   ///< of the whole window
  Rect picture;  ///< the stage's part of them; a window of another shape has black bars

  int width() const { return int(picture.size.x); }
  int height() const { return int(picture.size.y); }
  void fitPicture();
  Vec2 onStage(int x, int y) const;
  void open();
  void close();
  void readEvents();
  void handle(const SDL_Event& event);
  void collectFrame(std::chrono::microseconds glyphBudget, std::chrono::microseconds pictureBudget);
  void handOver();
  void countFrame(double now);

  int lacking = 0;  ///< frames in a row that lacked much
  double countedSince = 0;
  int counted = 0;
};

// ---- Opening and closing

static std::runtime_error unavailable(const char* what) {
  return std::runtime_error(concat(what, ": ", SDL_GetError()));
}

/// Where this system keeps what a program writes for its user.
static void chooseWritableFolder(const std::string& program) {
  if (char* const folder = SDL_GetPrefPath("", program.c_str())) {
    files.setWritableFolder(folder);
    SDL_free(folder);
  }
}

/// With graphics that can blend masks. SDL's own software renderer can't, so it is no way out.
static SDL_Renderer* createRenderer(SDL_Window* window, Uint32 flags) {
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  for (const std::string_view wanted : {"opengles2", "opengl", "metal", "direct3d11"}) {
    for (int i = 0; i < SDL_GetNumRenderDrivers(); ++i) {
      SDL_RendererInfo info;
      if (SDL_GetRenderDriverInfo(i, &info) != 0 || info.name != wanted) continue;
      if (SDL_Renderer* renderer = SDL_CreateRenderer(window, i, flags)) return renderer;
    }
  }
  return nullptr;
}

/// Where nothing shows a window, SDL would draw into memory instead, and the player would wait for ever.
static bool hasDisplay() {
  constexpr std::string_view kInvisible[] = {"offscreen", "dummy", "evdev"};
  return std::ranges::count(kInvisible, SDL_GetCurrentVideoDriver()) == 0;
}

/// The wanted size, made smaller if the display has no room for it and a title bar.
static Vec2 sizeOnDisplay(Vec2 wanted) {
  constexpr int kTitleBar = 64;
  SDL_Rect usable;
  if (SDL_GetDisplayUsableBounds(0, &usable) != 0 || usable.h <= kTitleBar) return wanted;
  const Vec2 room{double(usable.w), double(usable.h - kTitleBar)};
  return wanted.x <= room.x && wanted.y <= room.y ? wanted : fitInto(wanted, room).size;
}

void Window::Inner::open() {
  keepLargeBlocksOutOfTheHeap();
  if (!settings.sound) audio.turnOff();
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  if (settings.headless) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    stopClock(now());
  }
  if (!settings.headless && files.writableFolder().empty()) chooseWritableFolder(settings.title);
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw unavailable("There is no display to open a window on");
  if (!settings.headless && !hasDisplay())
    throw std::runtime_error("There is no display to open a window on.");
  SDL_StopTextInput();                        // until a text field asks for it
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // nothing needs a depth buffer
  const Uint32 flags = settings.headless ? 0 : SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE;
  const Vec2 size = settings.headless ? settings.frame : sizeOnDisplay(settings.frame);
  window = SDL_CreateWindow(settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                            int(size.x), int(size.y), flags);
  if (!window) throw unavailable("The window can't be opened");
  renderer = createRenderer(window, settings.headless ? 0 : SDL_RENDERER_PRESENTVSYNC);
  if (!renderer) throw unavailable("There are no graphics to draw with");
  setRenderer(renderer);
  beginSubmitting();
  Stage::inner().size = visibleSize(settings.frame);
  fitPicture();
  canvas.begin(width(), height(), 1);
  canvas.warmUp();
}

/// The stage keeps its size in design units, whatever becomes of the window.
void Window::Inner::fitPicture() {
  int wide = 0, high = 0;
  SDL_GetRendererOutputSize(renderer, &wide, &high);
  pixels = {double(std::max(wide, 1)), double(std::max(high, 1))};
  Stage::Inner& stage = Stage::inner();
  const Rect before = std::exchange(picture, fitInto(stage.size, pixels));
  if (picture.size != before.size) canvas.releaseSheets();
  stage.pixelScale = picture.size.x / stage.size.x;
  stage.changed = true;
}

void Window::Inner::close() {
  audio.turnOff();  // its thread must not use the library any more when that is closed
  Stage::Inner& stage = Stage::inner();
  stage.scene.reset();
  stage.deleteRemoved();
  releaseTextures();
  canvas.releaseSheets();
  setRenderer(nullptr);
  if (renderer) SDL_DestroyRenderer(renderer);
  if (window) SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Window::Window(const WindowSettings& settings) : inner_(std::make_unique<Inner>()) {
  inner_->settings = settings;
  try {
    inner_->open();
  } catch (...) {
    inner_->close();
    throw;
  }
}

Window::~Window() {
  inner_->close();
}

// ---- Frames

void Window::run() {
  constexpr double kLongestFrame = 0.25;  // after a pause the game goes on where it was
  const auto clock = [] {
    return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency());
  };
  SDL_DisplayMode display{};
  SDL_GetWindowDisplayMode(inner_->window, &display);
  const double frame = 1.0 / (display.refresh_rate > 0 ? display.refresh_rate : 60);
  for (double last = clock(); !quitting();) {
    const double now = clock();
    step(std::min(now - last, kLongestFrame));
    last = now;
    if (inner_->settings.showFrameRate) inner_->countFrame(now);
    // Where something was drawn, the display has taken the time already.
    const int left = int((now + frame - clock()) * 1000);
    if (left > 0) SDL_Delay(Uint32(left));
  }
}

void Window::step(double dt) {
  inner_->readEvents();
  connection.poll();
  Stage::Inner& stage = Stage::inner();
  stage.deleteRemoved();  // a replaced scene lets go of its pictures before the new one's timers run
  stage.advance(dt);
  stage.deleteRemoved();
  if (inner_->settings.headless) {
    stepClock(dt);
    return;
  }
  if (stage.changed) draw();
}

void Window::draw() {
  prepare();
  drawAgain();
}

void Window::prepare() {
  using std::chrono::microseconds;
  constexpr size_t kManyLetters = 24;
  constexpr double kLargeShare = 1.0 / 32;
  constexpr int kManyNodes = 100;
  // The frame in which something new appears has also built its nodes; those after it have more time. If they
  // are many, it only hands the new glyphs and pictures to their threads.
  if (Stage::inner().nodesEntered > kManyNodes)
    inner_->collectFrame(microseconds(0), microseconds(0));
  else if (glyphs.isBehind() || uploadsAreBehind())
    inner_->collectFrame(microseconds(1500), microseconds(2000));
  else
    inner_->collectFrame(microseconds(600), microseconds(800));
  const bool lacksMuch =
      glyphs.lettersLeftOut() > kManyLetters || inner_->canvas.shareLeftOut() > kLargeShare;
  inner_->lacking = lacksMuch ? inner_->lacking + 1 : 0;
  if (!glyphs.isBehind()) uploadAhead();
}

bool Window::isHeldBack() const {
  constexpr int kMostHeld = 12;
  return inner_->lacking > 0 && inner_->lacking <= kMostHeld;
}

void Window::drawAgain() {
  if (isHeldBack()) return;
  inner_->handOver();
  SDL_RenderPresent(inner_->renderer);
}

void Window::finish() {
  uint32_t pixel;
  const SDL_Rect corner{0, 0, 1, 1};
  SDL_RenderReadPixels(inner_->renderer, &corner, SDL_PIXELFORMAT_RGBA32, &pixel, sizeof pixel);
}

bool Window::outdated() const {
  return Stage::inner().changed;
}

void Window::Inner::collectFrame(std::chrono::microseconds glyphBudget,
                                 std::chrono::microseconds pictureBudget) {
  Stage::Inner& stage = Stage::inner();
  stage.changed = false;
  stage.nodesEntered = 0;
  glyphs.beginFrame(glyphBudget);
  beginUploads(pictureBudget);
  canvas.begin(width(), height(), stage.pixelScale);
  if (stage.scene) guarded([&] { stage.scene->drawTree(canvas); });
  glyphs.endFrame();
  if (glyphs.isBehind() || uploadsAreBehind()) stage.changed = true;
}

void Window::Inner::handOver() {
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
  SDL_RenderClear(renderer);
  const SDL_Rect viewport{int(picture.origin.x), int(picture.origin.y), width(), height()};
  SDL_RenderSetViewport(renderer, &viewport);
  canvas.end();
}

void Window::Inner::countFrame(double now) {
  ++counted;
  if (now - countedSince < 1) return;
  const int rate = int(std::lround(counted / (now - countedSince)));
  SDL_SetWindowTitle(window, concat(settings.title, " - ", rate, " frames a second").c_str());
  countedSince = now;
  counted = 0;
}

bool Window::quitting() const {
  return Stage::inner().quitting;
}

// ---- Input

Vec2 Window::Inner::onStage(int x, int y) const {
  int wide = 1, high = 1;
  SDL_GetWindowSize(window, &wide, &high);
  const Vec2 inPicture = Vec2{x * pixels.x / wide, y * pixels.y / high} - picture.origin;
  const Stage::Inner& stage = Stage::inner();
  return {inPicture.x / stage.pixelScale, stage.size.y - inPicture.y / stage.pixelScale};
}

void Window::Inner::readEvents() {
  // All are taken before any is handled: SDL drops its queued letters when the keyboard changes fields.
  std::vector<SDL_Event> events;
  for (SDL_Event event; SDL_PollEvent(&event);) events.push_back(event);
  if (settings.headless) return;
  for (const SDL_Event& event : events) handle(event);
}

static std::string keyName(const SDL_Keysym& key) {
  if (key.sym == SDLK_AC_BACK || key.sym == SDLK_ESCAPE) return "Back";
  if (key.sym == SDLK_KP_ENTER) return "Return";
  return SDL_GetKeyName(key.sym);
}

static void scrollListAt(Vec2 point, double notches) {
  constexpr double kNotch = 90;  // design units
  const auto& scene = Stage::inner().scene;
  if (!scene) return;
  for (Node* node : Touches::reachedAt(*scene, point))
    if (auto* list = dynamic_cast<ScrollView*>(node)) return list->scrollBy(-notches * kNotch);
}

void Window::Inner::handle(const SDL_Event& event) {
  Stage::Inner& stage = Stage::inner();
  switch (event.type) {
    case SDL_QUIT:
      stage.quitting = true;
      break;
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT) stage.touchDown(onStage(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION:
      stage.touches.move(onStage(event.motion.x, event.motion.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) stage.touchUp(onStage(event.button.x, event.button.y));
      break;
    case SDL_MOUSEWHEEL:
      scrollListAt(onStage(event.wheel.mouseX, event.wheel.mouseY), event.wheel.preciseY);
      break;
    case SDL_KEYDOWN:
      // Only erasing repeats: a held back key would close one dialog after another.
      if (!event.key.repeat || event.key.keysym.sym == SDLK_BACKSPACE) stage.key(keyName(event.key.keysym));
      break;
    case SDL_TEXTINPUT:
      stage.type(event.text.text);
      break;
    case SDL_TEXTEDITING:
      stage.compose(event.edit.text);
      break;
    case SDL_WINDOWEVENT:
      fitPicture();
      break;
    case SDL_APP_WILLENTERBACKGROUND:
      stage.touches.cancel();
      finishWrites();  // a phone may end the process from now on
      break;
    case SDL_APP_DIDENTERFOREGROUND:
      stage.changed = true;
      connection.returnToForeground();
      break;
    default:
      break;
  }
}

void Window::touchDown(Vec2 point) {
  Stage::inner().touchDown(point);
}
void Window::touchMove(Vec2 point) {
  Stage::inner().touches.move(point);
}
void Window::touchUp(Vec2 point) {
  Stage::inner().touchUp(point);
}
void Window::turnWheel(Vec2 point, double notches) {
  scrollListAt(point, notches);
}
void Window::key(std::string_view name) {
  Stage::inner().key(name);
}
void Window::type(std::string_view text) {
  Stage::inner().type(text);
}

// ---- Pictures of the screen

Pixels Window::capture() {
  inner_->collectFrame(std::chrono::hours(1), std::chrono::hours(1));
  inner_->lacking = 0;
  inner_->handOver();
  Pixels pixels{inner_->width(), inner_->height(), {}};
  pixels.rgba.resize(size_t(pixels.width) * pixels.height * 4);
  SDL_RenderReadPixels(inner_->renderer, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.rgba.data(),
                       pixels.width * 4);
  for (size_t i = 3; i < pixels.rgba.size(); i += 4) pixels.rgba[i] = 255;
  SDL_RenderPresent(inner_->renderer);
  return pixels;
}

}  // namespace platform
