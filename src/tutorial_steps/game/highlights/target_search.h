#pragma once

#include "ui/components/engine/ui_tutorial_target.h"

namespace Ombrel::Tuppet {

/// All below `root` with one of these keys, shown or not, in the order of the tree.
inline std::vector<IUITutorialTarget*> FindTutorialTargets(SceneObject& root, std::span<const std::string> keys) {
    std::vector<IUITutorialTarget*> targets = root.FindAllInChildren<IUITutorialTarget>(Search::InactiveToo);
    std::erase_if(targets, [&](const auto* target) { return std::ranges::find(keys, target->Key()) == keys.end(); });
    return targets;
}

inline bool AreAllShown(const std::vector<IUITutorialTarget*>& targets) {
    return std::ranges::all_of(targets, [](const auto* target) { return target->TargetObject().IsActiveInScene(); });
}

}  // namespace Ombrel::Tuppet
