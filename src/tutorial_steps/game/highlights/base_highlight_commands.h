// The steps that point at one thing and wait for the player to touch it. README.md lists their settings.
#pragma once

#include "flow/engine/tutorial/layer/tutorial_focus_params.h"
#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "tutorial_steps/engine/base_tutorial_command.h"

namespace Ombrel::Engine {
class IWindowManager;
}

namespace Ombrel::Tuppet {

/// A step that may show a pointer and a phrase. Its clean-up takes the pointer away, and the phrase unless the step
/// has succeeded: then the next step may go on in the same bubble. An override of a hook must call its base.
class BasePointingCommand : public BaseTutorialCommand {
protected:
    void Configure() override;
    void CleanUp() override;

    /// From "names". Throws without them.
    std::vector<std::string> ElementNames() const;

    /// Asks for the pointer's window, if the script wants one; at once or after its delay.
    void SetupPointer(const IUITutorialTarget& target);
    virtual void OnPointerRequested() {}
    bool IsPointerOpen() const;

    /// Shows the phrase, if the script has one. `onContinue` may be empty, and is not called after the step.
    void CallDialog(Vec2 highlightPosition, std::function<void()> onContinue);

    /// Its window has closed while the step runs, as it does for a phrase that the balance lacks.
    virtual void OnDialogGone() {}

    /// Closes the pointer, and with "closeDialog" the phrase.
    void CloseTools();
    Task<> ToolsClosedAsync();

    /// Whether the step waits for the player at all, and whether his tap is passed on.
    bool NeedsAction() const { return Optional("button", true) || Optional("await", false); }
    bool PassesClickOn() const { return Optional("button", true) && Optional("realclick", true); }

    /// Says what the step was given, for errors.
    std::string ToText() const;

    /// Call it last, when all has gone well.
    int Succeed();
    bool HasSucceeded() const { return _hasSucceeded; }

    std::optional<PointerTypes> pointerType;
    /// A step begins deaf, so that a tap that was meant for the one before does not count for it.
    bool clickLocker = true;

    Inject<IWindowManager> windowManager;
    Inject<ITutorialUIService> uiService;

private:
    Task<> OpenTutorialPointerWindow(std::shared_ptr<TutorialPointerToolParams> params);
    const char* PointerWindow() const;
    void ClosePointer();
    bool ClosesDialog() const { return Setting("dialogId") && Optional("closeDialog", false); }

    PointerRotations pointerDirection = PointerRotations::Down;
    bool pointerOpened = false;
    bool _hasSucceeded = false;
    TaskScope _delayedPointer;
    std::shared_ptr<TutorialDialogParams> _dialog;
};

/// Darkens the screen around its target. It takes the fail exit when the target goes away.
class BaseHighlightCommand : public BasePointingCommand {
protected:
    /// Finds and shows the target. Gives its place on the screen, which the phrase avoids.
    virtual Task<Vec2> CallHighlite() = 0;
    virtual bool IsTargetShown() const = 0;
    /// The target went with the window that it is in.
    virtual bool IsWindowLost() const { return false; }

    /// For a tap in the hole and for a phrase that goes on. The first one after the lock completes the step.
    void OnTargetClick();
    /// At that tap, and later, when the step's windows have closed.
    virtual void OnAccepted() {}
    virtual void BeforeCommandFinish() {}

    /// With the lock, and with a tap beside the hole that draws the eye to it.
    TutorialFocusActions FocusActions(bool isByPress = false);
    void SetupFocus(std::shared_ptr<ITutorialFocusParams> hole, bool follows);

    void CleanUp() override;

    /// A step that has only pointed, without pointer or tap, leaves its shade for those that follow.
    bool LeavesFocus() const { return HasSucceeded() && !_isClicked && !pointerType; }

    Task<int> RunAsync() override;

private:
    void RecallFocus();

    Inject<ITutorialFocusService> focus;
    std::shared_ptr<ITutorialFocusParams> _hole;
    bool focusRecalled = false;
    bool _isClicked = false;
};

/// For a target on the interface, which has five seconds to show.
class BaseHighliteCanvasCommand : public BaseHighlightCommand {
protected:
    /// Both are asked each frame. The first tells whether the target's window or hint is there. The second gives the
    /// target, shown or not; null fails the step.
    virtual bool HasRequiredContext() { return true; }
    virtual IUITutorialTarget* GetFocusedElement() = 0;

    virtual void ShowFocusOn(IUITutorialTarget& target);
    void BeforeCommandFinish() override;
    void OnAccepted() override;
    void CleanUp() override;

    /// Runs when the step's own windows are gone, so that a window which it opens need not wait for them.
    std::function<void()> realClick;

private:
    Task<Vec2> CallHighlite() final;
    bool IsTargetShown() const final;

    IUITutorialTarget* focusedElement = nullptr;  // good while its object lives
    Ref<SceneObject> _targetObject;
};

}  // namespace Ombrel::Tuppet
