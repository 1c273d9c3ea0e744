#pragma once

#include "kit/canvas/controls/control.h"

namespace Ombrel::Kit {

class Toggle;

/// Of the toggles below its object, one at most is on.
class ToggleGroup : public Component {
public:
    /// In the order of the tree, with those that are switched off.
    std::vector<Toggle*> Toggles() const;
    Toggle* Chosen() const;

    /// Whether the player may switch the chosen one off.
    bool AllowsNone() const { return _allowsNone; }

private:
    bool _allowsNone = false;

    RECORD_FRIEND(ToggleGroup);
};
RECORD(ToggleGroup, _allowsNone)

/// A switch, a check box or a tab: it shows one object while it is on and another while it is off.
class Toggle : public Control {
public:
    Toggle() : Control(0.95f) {}

    /// Only for a real change, by the player or by code. The toggle that loses its place in a group tells first.
    Event<bool> Changed;

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn, Tell tell = Tell::Listeners);

    /// The nearest one above, or null.
    ToggleGroup* Group() const;

protected:
    void OnCreate() override { ShowState(); }
    void OnTap(const Gesture& gesture) override;

private:
    void ShowState();

    bool _isOn = false;
    Ref<SceneObject> _shownWhenOn;
    Ref<SceneObject> _shownWhenOff;
    OperationCall _onChange;

    RECORD_FRIEND(Toggle);
};
RECORD_DERIVED(Toggle, Control, _isOn, _shownWhenOn, _shownWhenOff, _onChange)

}  // namespace Ombrel::Kit
