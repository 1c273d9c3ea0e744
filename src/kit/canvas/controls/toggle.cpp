/*
 * Switching a toggle on switches off the others of its group, which is found through the tree at
 * each use and not stored. Taps and code meet in `SetOn`.
 */
#include "kit/canvas/controls/toggle.h"

#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {

COMPONENT(ToggleGroup)
COMPONENT(Toggle)

std::vector<Toggle*> ToggleGroup::Toggles() const {
    std::vector<Toggle*> toggles = Object().FindAllInChildren<Toggle>(Search::InactiveToo);
    // A nested group keeps its own toggles: each belongs to the nearest group above it.
    std::erase_if(toggles, [this](const Toggle* toggle) { return toggle->Group() != this; });
    return toggles;
}

Toggle* ToggleGroup::Chosen() const {
    const std::vector<Toggle*> toggles = Toggles();
    const auto chosen = std::ranges::find_if(toggles, &Toggle::IsOn);
    return chosen == toggles.end() ? nullptr : *chosen;
}

void Toggle::SetOn(bool isOn, Tell tell) {
    if (!Change(_isOn, isOn)) return;
    ShowState();
    if (const ToggleGroup* group = isOn ? Group() : nullptr) {
        // This toggle is already on while the others go off and tell. They look up no group when
        // switched off, so the calls do not spread further.
        for (Toggle* other : group->Toggles()) {
            if (other != this) other->SetOn(false, tell);
        }
    }

    // A listener of another toggle may have switched this one back, which has been told already.
    if (tell == Tell::Nobody || _isOn != isOn) return;
    Invoke(_onChange, isOn);
    Changed.Fire(isOn);
}

ToggleGroup* Toggle::Group() const { return Object().FindInParents<ToggleGroup>(); }

void Toggle::OnTap(const Gesture&) {
    const ToggleGroup* group = Group();
    // A tap on the chosen toggle is ignored without a sound, unless its group allows none; without
    // a group it switches off.
    if (!IsUsable() || (_isOn && group && !group->AllowsNone())) return;
    AskForSound();
    SetOn(!_isOn);
}

void Toggle::ShowState() {
    if (_shownWhenOn) _shownWhenOn->SetActive(_isOn);
    if (_shownWhenOff) _shownWhenOff->SetActive(!_isOn);
}

}  // namespace Ombrel::Kit
