#pragma once
#include <string>

namespace platform {

class Node;

/// What a player sees of a node itself: its text and colour, its picture, its clothes, whether it can be
/// used. Not its place, nor the moment of an animation. To compare screens.
std::string lookOf(const Node& node);

}  // namespace platform
