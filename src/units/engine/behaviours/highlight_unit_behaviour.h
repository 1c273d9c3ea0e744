#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

struct InputModel;
class UnitsManager;

/// Outlines its unit until the player turns to something else, and then removes itself.
class HighlightUnitBehaviour : public BaseUnitBehaviour {
public:
    /// A tap elsewhere ends it, and so does a window, but for the tutorial's dialog. `onFinish` may be null.
    void HighlightUnit(std::function<void()> onFinish, bool cancelWhenDrag);

    void OnClick() override { _clickOnMe = true; }

protected:
    void Release() override;

private:
    Task<> WatchAsync(std::function<void()> onFinish, bool cancelWhenDrag);
    Task<> WaitForCancelAsync(bool cancelWhenDrag);

    Inject<InputModel> _input;
    Inject<UnitsManager> _unitsManager;
    bool _clickOnMe = false;
};

}  // namespace Ombrel::Engine
