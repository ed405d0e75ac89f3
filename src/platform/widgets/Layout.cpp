/*
 * Builds widget trees from layout files, reading each file once and sharing the resulting plan
 * through a cache. `preloadLayout` fills the same cache as the constructor and also returns the
 * textures, which stay loaded at least as long as the caller holds them.
 */
#include "platform/widgets/Layout.h"

#include <map>

#include "platform/render/Texture.h"
#include "platform/widgets/LayoutBuilder.h"
#include "platform/widgets/LayoutReader.h"
#include "platform/widgets/Styles.h"

namespace platform {

/// What was read already. Never destroyed: widgets in other globals may outlive it.
static auto& plans() {
  static auto& plans = *new std::map<std::string, std::shared_ptr<const WidgetPlan>, std::less<>>;
  return plans;
}

static std::shared_ptr<const WidgetPlan> planOf(const std::string& file) {
  auto& plan = plans()[file];
  // A read that gave nothing leaves a null entry, so the next request tries again.
  if (!plan) plan = LayoutReader(file).readFile();
  return plan;
}

static void loadPictures(const WidgetPlan& plan, std::vector<std::shared_ptr<Texture>>& pictures) {
  if (auto picture = textures.tryLoad(plan.picture)) pictures.push_back(std::move(picture));
  for (const auto& inside : plan.inside) loadPictures(*inside, pictures);
}

std::vector<std::shared_ptr<Texture>> preloadLayout(std::string_view file) {
  std::vector<std::shared_ptr<Texture>> pictures;
  loadPictures(*planOf(std::string(file)), pictures);
  return pictures;
}

void forgetLayouts() {
  // Plans are shared, so one that is still held elsewhere outlives this; later requests read the
  // file anew.
  plans().clear();
  forgetStyles();
}

Layout::Layout(std::string_view file) : file_(file) {
  // "ui/menu.json" gives the name "menu". Without a slash, `rfind` returns `npos`, and adding 1
  // wraps to 0, so the whole text is used.
  const std::string_view name = file.substr(file.rfind('/') + 1);
  setName(std::string(name.substr(0, name.find('.'))));
  LayoutBuilder::fill(*this, planOf(file_));
}

Layout& Layout::opacity(std::string_view name, int opacity) {
  widget(name).setOpacity(opacity);
  return *this;
}

Layout& Layout::hide(std::string_view name) {
  widget(name).setVisible(false);
  return *this;
}

Layout& Layout::show(std::string_view name) {
  widget(name).setVisible(true);
  return *this;
}

}  // namespace platform
