// The steps in which the player has a say, and the window in which he is asked.
#include "core/engine/signals/window_signals.h"
#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/scene/templates/component_types.h"
#include "tutorial_steps/engine/base_tutorial_command.h"
#include "tutorial_steps/engine/tools/pointer_tool_controllers.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

/// The texts are keys; the callbacks may be empty.
struct ConfirmWindowParams : BaseWindowParams {
    std::string HeaderText;
    std::string MainText;
    std::string ConfirmButtonText;
    std::string CancelButtonText;
    std::function<void()> OnConfirm;
    std::function<void()> OnCancel;
};
RECORD_DERIVED(ConfirmWindowParams, BaseWindowParams, HeaderText, MainText, ConfirmButtonText, CancelButtonText)

class ConfirmWindowTutorialToolController : public TypedWindowController<ConfirmWindowParams> {
    // Fills the texts at each opening and ties both buttons to Answer for as long as the window is
    // open.
    void BeforeOpenHook() override {
        const ConfirmWindowParams& params = CustomParams();
        _headerText->Localize(params.HeaderText);
        _mainText->Localize(params.MainText);
        _confirmButtonText->Localize(params.ConfirmButtonText);
        _cancelButtonText->Localize(params.CancelButtonText);
        // The callback is looked up at the click, not at the opening, so one that has been emptied
        // in these parameters meanwhile is not called.
        KeepWhileOpen(_confirmButton->Clicked.On([this] { Answer(CustomParams().OnConfirm); }));
        KeepWhileOpen(_cancelButton->Clicked.On([this] { Answer(CustomParams().OnCancel); }));
    }

    // The answer is told before the close is asked for, so that a step which also listens to
    // OnClose has its yes on record by then. With an empty callback the click just closes the
    // window.
    void Answer(const std::function<void()>& tell) {
        if (tell) tell();
        FireClose();
    }

    Ref<BindLocale> _headerText;
    Ref<BindLocale> _mainText;
    Ref<BindLocale> _confirmButtonText;
    Ref<BindLocale> _cancelButtonText;
    Ref<Button> _confirmButton;
    Ref<Button> _cancelButton;

    RECORD_FRIEND(ConfirmWindowTutorialToolController);
};
RECORD_DERIVED(ConfirmWindowTutorialToolController, BaseWindowController, _headerText, _mainText, _confirmButtonText,
               _cancelButtonText, _confirmButton, _cancelButton)
COMPONENT(ConfirmWindowTutorialToolController)

namespace {

// What both asking steps share: opening their window by a signal, and telling whether it is still
// there.
class BaseAskingCommand : public BaseTutorialCommand {
protected:
    /// Above the blocker, where the player can reach it.
    void Open(const char* window, std::shared_ptr<BaseWindowParams> params) {
        params->WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
        params->Parent = _uiService->Container();
        // Only the pointer is handed over: the step keeps its own to the same object, and can
        // still empty the callbacks there.
        _signals->Fire(OpenWindowSignal{window, std::move(params)});
    }

    // A window that is still opening counts as there, or a waiting step would take it for lost.
    bool IsThere(const char* window) const {
        return _windowManager->IsWindowOpened(window) || _windowManager->IsWindowOpening(window);
    }

    Inject<IWindowManager> _windowManager;
    Inject<ITutorialUIService> _uiService;
};

/// Points at several things in a window and presses the one that the player picks. Its tool stays open after a pick,
/// until the script closes it.
class ChoiseToolTutorialCommand : public BaseAskingCommand {
    void Configure() override {
        _window = RequiredText("window");
        _names = Required<std::vector<std::string>>("names");
    }

    Task<int> RunAsync() override {
        const IWindowController* requiredWindow = _windowManager->GetOpenedWindow(_window);
        if (!requiredWindow) throw std::runtime_error("No opened windows found with name " + _window);
        // Both lists grow together, so the index that the tool reports for a rectangle finds its
        // object in _targets. The order is that of the search, not of the names: if "b" is named
        // before "a" but "a" is found first, index 0 means "a". A name that nothing bears is
        // passed over.
        for (const IUITutorialTarget* target : requiredWindow->Object().FindAllInChildren<IUITutorialTarget>()) {
            if (std::ranges::find(_names, target->TargetObject().Name()) == _names.end()) continue;
            _targets.emplace_back(target->TargetObject());
            _params->Targets.push_back(target->TargetRect().WorldBounds());
        }
        _params->Focus = &*_focus;
        _params->ClickChoiseButtonAction = [this](int index) { Choose(_targets.at(index)); };
        Open(ChoiseTutorToolParams::WindowName, _params);

        // The window is not asked about until three frames have passed. If it is neither open nor
        // opening by then, the wait ends at once and the step throws.
        co_await Frames(3);
        co_await Until([this] { return isCompleted || !IsThere(ChoiseTutorToolParams::WindowName); });
        if (!isCompleted)
            throw std::runtime_error("Trying to await ChoiseTool while Tutorial/ChoiseTutorTool window is not opened");
        if (auto* tool = _windowManager->GetOpenWindow<ChoiseTutorToolController>()) tool->DisableArrows();
        co_return SuccessExit();
    }

    // Only the first pick counts, and it is marked before the press, so a press that leads back
    // here does nothing. An empty target still completes the step, without a press. A toggle goes
    // before a button on the same object, and is set on rather than flipped: one that is on stays
    // on.
    void Choose(const Ref<SceneObject>& target) {
        if (std::exchange(isCompleted, true) || !target) return;
        if (auto* toggle = target->Get<Toggle>()) return toggle->SetOn(true);
        if (auto* button = target->Get<Button>()) button->Click();
    }

    void CleanUp() override {
        // The parameters may outlive the step, and the callback holds a bare pointer to it.
        _params->ClickChoiseButtonAction = nullptr;
        if (!isCompleted) _signals->Fire(CloseWindowSignal{ChoiseTutorToolParams::WindowName});
    }

    Inject<ITutorialFocusService> _focus;
    std::string _window;
    std::vector<std::string> _names;
    std::vector<Ref<SceneObject>> _targets;
    std::shared_ptr<ChoiseTutorToolParams> _params = std::make_shared<ChoiseTutorToolParams>();
};
REGISTER_TYPE(ICommand, ChoiseToolTutorialCommand, "ChoiseTool")

/// A question: yes takes the success exit, and no, or a window that is closed without an answer, the fail exit.
class ConfirmWindowTutorialTool : public BaseAskingCommand {
    Task<int> RunAsync() override {
        _params->HeaderText = RequiredText("headerText");
        _params->MainText = RequiredText("mainText");
        _params->ConfirmButtonText = RequiredText("confirmButtonText");
        _params->CancelButtonText = RequiredText("cancelButtonText");
        _params->OnConfirm = [this] { isCompleted = true; };
        // A close without an answer counts as a no. Should OnClose also be called after a yes,
        // both flags are set, but the exit is chosen by isCompleted first, so the yes stands.
        _params->OnCancel = _params->OnClose = [this] { isFailed = true; };
        Open("ConfirmWindow", _params);

        co_await Frames(5);
        co_await Until([this] { return IsAnswered() || !IsThere("ConfirmWindow"); });
        if (!IsAnswered()) throw std::runtime_error("Waiting confirm tool result wgile confirm window is not opened");
        co_return isCompleted ? SuccessExit() : FailExit();
    }

    bool IsAnswered() const { return isCompleted || isFailed; }

    void CleanUp() override {
        // Emptied before the close is asked for, so that closing cannot mark a step under clean-up
        // as answered. After an answer no close is needed, since Answer has asked for it.
        _params->OnConfirm = _params->OnCancel = _params->OnClose = nullptr;
        if (!IsAnswered()) _signals->Fire(CloseWindowSignal{"ConfirmWindow"});
    }

    std::shared_ptr<ConfirmWindowParams> _params = std::make_shared<ConfirmWindowParams>();
};
REGISTER_TYPE(ICommand, ConfirmWindowTutorialTool, "ConfirmTool")

}  // namespace
}  // namespace Ombrel::Tuppet
