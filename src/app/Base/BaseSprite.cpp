/*
 * Adds the layout first, as the sprite's size is read from it.
 */
#include "app/Base/BaseSprite.h"

#include "platform/widgets/Layout.h"

namespace app {

Layout& BaseSprite::addLayout(std::string_view file, std::string_view cell) {
  auto& layout = add<Layout>(file);
  setSize(cell.empty() ? layout.size() : layout.widget(cell).size());
  return layout;
}

}  // namespace app
