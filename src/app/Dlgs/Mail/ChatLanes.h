#pragma once
#include <string_view>
#include <vector>

#include "app/app.h"
#include "platform/scene/Node.h"

namespace app {

/// Runs the queued chat messages from right to left across an area, one a lane. It keeps doing so while the
/// area is hidden.
class ChatLanes : public Node {
 public:
  explicit ChatLanes(Node& area);

  /// A lane that stays keeps its message.
  void setLanes(int count);
  /// Lets every lane take a message at once; those on their way go on.
  void freeLanes();
  void setMuted(bool muted);

 private:
  void feed();
  Node& launch(std::string_view message, int lane);

  Handle<Node> area_;
  std::vector<Handle<Node>> crossing_;  ///< by lane, from the top
};

}  // namespace app
