#pragma once

#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

struct LevelUpWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "LevelUpWindow";

    /// The level that is reached.
    int Level = 0;
};
RECORD_DERIVED(LevelUpWindowParams, BaseWindowParams, Level)

struct LevelInfoWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "LevelInfoWindow";

    /// The level's star also shines beside other windows.
    LevelInfoWindowParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    int CurrentLevel = 0;
};
RECORD_DERIVED(LevelInfoWindowParams, BaseWindowParams, CurrentLevel)

/// However it is closed, the level rises and its reward is given, both in the same frame.
class BaseLevelUpWindowController : public TypedWindowController<LevelUpWindowParams> {
protected:
    Task<> BeforeOpenHookAsync() override {
        UpdateLevelTxt();
        InitReward();
        CreateReward();
        InitContent();
        return {};
    }
    void BeforeCloseHook() override { ConfirmLevelUp(); }

    virtual void UpdateLevelTxt() = 0;
    virtual void InitReward() = 0;
    virtual void CreateReward() = 0;
    virtual void InitContent() = 0;
    virtual void ConfirmLevelUp() = 0;
};

}  // namespace Ombrel::Engine
