#pragma once

#include "kit/scene/scene_object.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "ui/components/game/highlights/tool_tutorial_presentation_component.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {
class HoverComponent;
class ICentralClickBlokerService;
class ITutorialUIService;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A step that teaches a drag in an open window: a hand shows it until the player takes the real item, and again when
/// he lets go too early. Meanwhile nothing but the item can be touched.
class BaseProductPresentationCommand : public BaseTutorialCommand {
protected:
    /// What `Configure` and `CleanUp` are to other steps. The hand knows its settings by the first, and is gone by the
    /// second.
    virtual void ConfigureLesson() {}
    virtual void CleanUpLesson() {}

    /// Finds the window and the item, within five seconds.
    virtual Task<> InitToolsAndProduct() = 0;
    /// Where the tool goes from its start. Asked each frame, as the camera may still be moving.
    virtual std::vector<Vec2> GetPresentationPoints() const = 0;
    /// Without one the tool starts on the item, or else on its route.
    virtual std::optional<Vec2> ToolStartPosition() const { return std::nullopt; }
    /// Where a finger may come down: on the item, unless overridden. None leaves the whole window open.
    virtual std::vector<Ref<CanvasRect>> TouchablePlaces() const;
    virtual void OnPresentationMade() {}
    virtual void StartPresentation();
    /// The deed is not done yet. Several drops at the right place that change nothing end the lesson.
    virtual void OnToolRelease();
    /// The window has gone before the deed was done. Unless overridden, the script goes back to open it again.
    virtual Task<> OnWindowLostAsync();
    virtual void BeforeComplete() {}

    /// Waits for an open window that is a `T`, and makes it the step's window.
    template <class T>
    Task<T*> GetWindow() {
        co_await UntilReady(
            [this] { return TakeWindow(dynamic_cast<IWindowController*>(windowManager->GetOpenWindow<T>())); });
        co_return dynamic_cast<T*>(window.Get());
    }
    /// Refuses null, and one that is closing.
    bool TakeWindow(IWindowController* found);
    /// Throws when the time for getting ready is over.
    Task<> UntilReady(std::function<bool()> condition);

    /// The tool starts on it from now on.
    void SetToolHoverComponent(HoverComponent& item);

    std::string productId;
    Ref<IWindowController> window;
    Ref<ToolTutorialPresentationComponent> productTutorialPresentation;
    Inject<IWindowManager> windowManager;

private:
    void Configure() final;
    Task<int> RunAsync() final;
    void CleanUp() final;
    Task<> InitPresentation();
    void FollowWindow();
    void FollowTargets();
    bool IsWindowLost() const;
    bool IsWindowCovered() const;
    void HidePresentation();
    Task<> AfterReleaseAsync();

    std::string toolName;
    Ref<HoverComponent> toolHoverComponent;
    Subscriptions _itemEvents;
    double _deadline = 0;
    bool _isCovered = false;
    bool _isOverTarget = false;
    int _vainDrops = 0;
    bool _hasLiftedBlocker = false;

    Inject<IAssetService> assetService;
    Inject<ITutorialUIService> tutorialUIService;
    Inject<ICentralClickBlokerService> tutorialUiClickBloker;
};

}  // namespace Ombrel::Tuppet
