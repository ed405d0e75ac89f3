/*
 * Takes the size of the stage once, when the layer is built.
 */
#include "app/Base/BaseLayer.h"

#include "platform/scene/Stage.h"

namespace app {

BaseLayer::BaseLayer() {
  setSize(stage.size());
}

}  // namespace app
