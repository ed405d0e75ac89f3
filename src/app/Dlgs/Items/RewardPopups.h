#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "app/Dlgs/Items/Rewards.h"
#include "platform/scene/Node.h"

// The pop-ups that show what the player has won. Each covers the screen, lives on `parent` and closes itself
// at a tap.

namespace app {

// ---- One reward with its description

/// What was claimed. It replaces an earlier pop-up of this kind on the same parent.
void DisLevBoxItems(const RewardItem& reward, Node& parent);
/// The same with the name below the cell, over any earlier pop-up.
void DisSingleItems(const RewardItem& reward, Node& parent);
/// What a reward cell stands for.
void showRewardDetail(const RewardItem& reward, Node& parent);
/// What an event of a run gives: it appears at once, and `closed` is called after the tap.
void showAward(const RewardItem& reward, Node& parent, std::function<void()> closed = {});

// ---- Many rewards, five to a row, scrolling

/// Displays rewards of any origin in a grid over `parent`, with `text` as its description.
void DisMijingItems(const std::vector<RewardItem>& rewards, Node& parent, std::string_view text = {});
/// The same for the quick purchase and the run: no text, and a still hint in place of the moving prompt.
void showPlainRewards(const std::vector<RewardItem>& rewards, Node& parent);
/// The rewards of idle play, with a row of extra ones.
void DisGuajiItems(const std::vector<RewardItem>& rewards, const std::vector<RewardItem>& extras,
                   Node& parent);
/// The chest of a tower floor: cells with levels and without names, and `closed` is called after the tap.
void showChestRewards(const std::vector<RewardItem>& rewards, Node& parent, std::function<void()> closed);
/// The reward of a place in the arena: cells without names, each with its count.
void showRankRewards(const std::vector<RewardItem>& rewards, Node& parent);

}  // namespace app
