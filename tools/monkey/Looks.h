#pragma once

#include <map>
#include <string>
#include <vector>

namespace platform {
class Node;
}

namespace monkey {

/// What a player sees of a screen: the texts, pictures and states of its widgets, by their paths.
using Looks = std::map<std::string, std::vector<std::string>>;

Looks looksOf(const platform::Node& screen);

/// Whether the tutorial points at something. It does so after an event, not whenever a page opens.
bool isInLesson(const Looks& looks);

/// Whether no panel full of widgets is on only one of two screens: the player may have turned to it.
bool showSamePage(const Looks& one, const Looks& other);

/// What a screen shows otherwise than the same one opened anew, one difference a line. It leaves out what is
/// drawn by lot or runs with the clock, what the player has chosen, and what is set only when the hub is
/// built or a group of its buttons folds.
std::string differences(const Looks& shown, const Looks& anew);

}  // namespace monkey
