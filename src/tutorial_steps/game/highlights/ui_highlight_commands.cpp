// The steps that point at something on the interface, and the one that switches a window's tab.
#include "core/engine/signals/hud_signals.h"
#include "hud/game/game_hud_controller.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas.h"
#include "kit/scene/stage.h"
#include "tutorial_steps/game/highlights/base_highlight_commands.h"
#include "tutorial_steps/game/highlights/target_search.h"
#include "ui/components/engine/hints/hint_clouds_manager.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {
namespace {

const char* NameOf(LocationMode mode) {
    return mode == LocationMode::Home ? "Home" : mode == LocationMode::Friend ? "Friend" : "Both";
}

// Reads the names once, for the steps that search by them in a window, the HUD or a hint.
class BaseNamedElementCommand : public BaseHighliteCanvasCommand {
protected:
    void Configure() override {
        BaseHighliteCanvasCommand::Configure();
        elementNames = ElementNames();
    }

    std::vector<std::string> elementNames;
};

class HighlightUiElementCommand : public BaseNamedElementCommand {
    bool HasRequiredContext() override {
        requiredWindow = windowManager->GetOpenedWindow(RequiredText("window"), true);
        return requiredWindow && requiredWindow->State() == WindowStatesEnum::Opened;
    }

    IUITutorialTarget* GetFocusedElement() override {
        return FindTutorialTarget(requiredWindow->Object(), elementNames);
    }

    // A window that is closing is not lost yet, only one that is closed or gone.
    bool IsWindowLost() const override {
        return !requiredWindow || requiredWindow->State() == WindowStatesEnum::Closed;
    }

    Ref<IWindowController> requiredWindow;
};
REGISTER_TYPE(ICommand, HighlightUiElementCommand, "HighlightUiElementCommand")

class HighlightHudElementCommand : public BaseNamedElementCommand {
    // The cast throws if the scene has another kind of HUD. The search takes all the names, but
    // the message gives only the first.
    IUITutorialTarget* GetFocusedElement() override {
        auto& hud = dynamic_cast<GameHudController&>(HudController::Instance(*_stage));
        if (IUITutorialTarget* target = FindTutorialTarget(hud.Object(), elementNames)) return target;
        throw std::runtime_error(Format("No elements with name {0} found on HUD in {1} location mode",
                                        elementNames.front(), NameOf(hud.HudLocationMode())));
    }

    void OnPointerRequested() override { _tasks.Start(ShowHudUnderPointerAsync()); }

    // Asks for the whole HUD only once the pointer is open. If that does not happen within the
    // limit of 5, the task throws and the signal is not sent.
    Task<> ShowHudUnderPointerAsync() {
        if (!co_await Until([this] { return IsPointerOpen(); }, 5))
            throw std::runtime_error("Attempt to open pointer window timed out");
        _signals->Fire(SetHudStateSignal{{HudGroup::All}});
    }

    Inject<Stage> _stage;
};
REGISTER_TYPE(ICommand, HighlightHudElementCommand, "HighlightHudElementCommand")

class HighlightHintElementCommand : public BaseNamedElementCommand {
    // Without "waitOpen" an opened hint is enough. With it, AllHintShow must be true as well, and
    // AbortCloseCondition is called; OnAccepted, or CleanUp after a step without success, later
    // answers that with ExecutedConditionalClose.
    bool HasRequiredContext() override {
        _requiredHint = _hintCloudsManager->GetOpenedHint(RequiredText("hint"), 0);
        if (!_requiredHint || !Optional("waitOpen", false)) return bool(_requiredHint);
        if (!_hintCloudsManager->AllHintShow()) return false;
        _hintCloudsManager->AbortCloseCondition();
        return true;
    }

    IUITutorialTarget* GetFocusedElement() override {
        return FindTutorialTarget(_requiredHint->Object(), elementNames);
    }

    // A hint's target always acts, whatever "realclick" says.
    void ShowFocusOn(IUITutorialTarget& target) override {
        realClick = target.OnClick();
        BaseNamedElementCommand::ShowFocusOn(target);
    }

    // The tap itself may be closing the hint, so there is no time to wait for the pointer.
    void OnAccepted() override {
        BaseNamedElementCommand::OnAccepted();
        // The action is taken out before it is called, so it cannot run twice, and it comes before
        // this step hides the hints.
        if (const auto click = std::exchange(realClick, nullptr)) click();
        _hintCloudsManager->ExecutedConditionalClose();
        _hintCloudsManager->HideAllHints();
    }

    // After "waitOpen" no touch would close the hint any more.
    void CleanUp() override {
        BaseNamedElementCommand::CleanUp();
        if (_requiredHint && !HasSucceeded()) _hintCloudsManager->ExecutedConditionalClose();
    }

    Inject<HintCloudsManager> _hintCloudsManager;
    Ref<BaseHintView> _requiredHint;
};
REGISTER_TYPE(ICommand, HighlightHintElementCommand, "HighlightHintElementCommand")

/// There is nothing to tap: it ends through its phrase, or at once.
class HighlightCenterScreenCommand : public BaseHighliteCanvasCommand {
    // The facade is kept in the step, because the caller gets a bare pointer to it. A further call
    // replaces it, and the earlier pointer must not be used after that.
    IUITutorialTarget* GetFocusedElement() override {
        return &_screen.emplace(windowManager->GUI().Object(), TutorialTargetFacade::Options());
    }

    void ShowFocusOn(IUITutorialTarget& target) override {
        // The middle is rounded down to whole units below: (640.5, 360.5) becomes (640, 360).
        const Vec2 middle = target.TargetRect().WorldBounds().Centre();
        TutorialFocusActions actions = FocusActions();
        actions.OnClick = nullptr;
        SetupFocus(std::make_shared<TutorialNonTargetCircleFocusParams>(
                       Vec2{std::floor(middle.X), std::floor(middle.Y)}, Optional("radius", 0.f), std::move(actions)),
                   false);
        // With neither "await" nor a delay, nothing would end the step, so it is complete as soon
        // as it is shown. A delay of 2 leaves the ending to the phrase.
        if (!Optional("await", false) && Optional("delay", 0) <= 0) isCompleted = true;
    }

    // With nothing to tap, a step that has lost its phrase would otherwise wait on.
    void OnDialogGone() override { isFailed = true; }

    std::optional<TutorialTargetFacade> _screen;
};
REGISTER_TYPE(ICommand, HighlightCenterScreenCommand, "HighlightCenterScreenCommand")

/// Shows copies of some elements above the shade, and waits for a tap on the first.
class ReplicateUiElementCommand : public BasePointingCommand {
    void Configure() override {
        BasePointingCommand::Configure();
        elementNames = ElementNames();
    }

    // Waits for the elements, puts up their copies, and takes the lock off taps only after a delay
    // of 0.5. A step that needs no action is complete by then and does not wait for its tools to
    // close.
    Task<int> RunAsync() override {
        std::vector<IUITutorialTarget*> elements;
        co_await Until([&] { return !(elements = ShownElements()).empty(); });
        Replicate(elements);
        co_await Delay(0.5);
        clickLocker = false;
        co_await CompletionAsync();
        if (NeedsAction()) co_await ToolsClosedAsync();
        co_return Succeed();
    }

    /// None until the window is open and shows them all.
    std::vector<IUITutorialTarget*> ShownElements() const {
        const IWindowController* window = windowManager->GetOpenedWindow(RequiredText("window"));
        if (!window) return {};
        auto elements = FindTutorialTargets(window->Object(), elementNames);
        if (elements.empty()) throw std::runtime_error("Required tutorial target not found. Command fail");
        if (!AreAllShown(elements)) elements.clear();
        return elements;
    }

    void Replicate(const std::vector<IUITutorialTarget*>& elements) {
        // The first in the tree, whatever the order of the names, gets the pointer and the phrase,
        // and its action is the one passed on.
        IUITutorialTarget& first = *elements.front();
        if (PassesClickOn()) _realClick = first.OnClick();
        // If no action is needed the step is done here already, and OnTargetClick, which the
        // phrase is still given, has nothing left to do.
        isCompleted = !NeedsAction();
        SetupPointer(first);

        TutorialReplicatorParams copies;
        for (const IUITutorialTarget* element : elements) copies.Rects.emplace_back(element->TargetRect());
        if (NeedsAction()) {
            copies.OnClick = [this] { OnTargetClick(); };
            copies.IsLocked = [this] { return clickLocker; };
        }
        focus->Replicate(std::move(copies));
        CallDialog(first.TargetRect().WorldBounds().Centre(), [this] { OnTargetClick(); });
    }

    void OnTargetClick() {
        // The lock is asked first: a tap that comes too early must not set isCompleted, or the
        // later tap would be dropped.
        if (clickLocker || std::exchange(isCompleted, true)) return;
        // The tools and copies are told to go before the element's action runs, since that may
        // open something in their place.
        CloseTools();
        focus->DisableReplicator();
        if (_realClick) _realClick();
    }

    // Copies that only show something stay for the steps that follow.
    void CleanUp() override {
        BasePointingCommand::CleanUp();
        if (!HasSucceeded()) focus->DisableReplicator();
    }

    Inject<ITutorialUIReplicatorService> focus;
    std::vector<std::string> elementNames;
    std::function<void()> _realClick;
};
REGISTER_TYPE(ICommand, ReplicateUiElementCommand, "ReplicateUiElementCommand")

class ChangeWindowTabTutorialCommand : public BaseTutorialCommand {
    // Every setting is checked before the tabs are touched, so a failure leaves the selected tab
    // as it was. The window must be open already, as there is no wait for it.
    Task<int> RunAsync() override {
        const std::string name = RequiredText("window");
        if (name.empty()) throw std::runtime_error("No window name found in command config");
        const IWindowController* window = _windowManager->GetOpenedWindow(name, true);
        if (!window) throw std::runtime_error("No opened windows found with name " + name);
        auto* tabs = window->Object().FindInChildren<UiTabController>();
        if (!tabs) throw std::runtime_error("No tab controllers found in window " + name);

        // Read as a raw value, so that a number or a text is refused with a clear message.
        const auto forced = Required<Value>("forced");
        if (!forced.IsBool()) throw std::runtime_error("\"forced\" has to be true or false");
        tabs->SelectTab(Required<int>("key"), forced.AsBool());
        co_return SuccessExit();
    }

    Inject<IWindowManager> _windowManager;
};
REGISTER_TYPE(ICommand, ChangeWindowTabTutorialCommand, "ChangeWindowTab")

}  // namespace
}  // namespace Ombrel::Tuppet
