#pragma once

#include "core/engine/time/countdown.h"
#include "economy/engine/rewards/default_reward_action_component.h"
#include "economy/engine/rewards/drawn_prize.h"
#include "events/game/renovation/renovation_window_params.h"
#include "features/event_windows/game/renovation/renovation_idle_hints.h"
#include "features/event_windows/game/renovation/renovation_reward_button.h"
#include "features/event_windows/game/renovation/renovation_window_content.h"
#include "hud/game/buttons/onboarding_button_component.h"
#include "kit/canvas/controls/progress_bar.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/crafts/craft_window_params.h"

namespace Ombrel::Kit {
class Input;
}

namespace Ombrel::Engine {
class IStockModel;
class TimeConvertUtil;
class TimeManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class RenovationEventObserver;
class RenovationPublicModel;
class RenovationStepGroupPublicModel;
class RenovationStepPublicModel;
struct RenovationEventPublicScheme;

/// The place that is renovated. The player drags the tool of a step onto it, chooses its look, and sees it change.
///
/// Each deed is done and recorded by the observer in the frame of the drop or the tap; what follows only shows it, and
/// may end anywhere when the window closes.
class RenovationWindowController : public TypedWindowController<RenovationWindowParams>, public ICraftUnitWindow {
public:
    using Mode = RenovationMode;

    void Initialize() override;
    void OnBackKey() override;
    void SetMode(Mode mode);

    // The one character that stands in the place, for the looks that want the stage for themselves.
    void HideStepCharacter();
    void ShowStepCharacter();

    Vec2 GetCraftColliderPosition(std::string_view) const override;
    HoverComponent* GetCraftHoverComponent(std::string_view iconKey) const override;

private:
    // ---- renovation_window_controller.cpp: the window

    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    Task<> WelcomeAsync();
    void BeforeCloseHook() override;
    void AfterCloseHook() override;
    void BeforeHideHook() override;
    void BeforeShowHook() override;
    std::string_view SoundWindowOpen() const override { return {}; }
    std::string_view SoundWindowClose() const override { return {}; }
    void OnUpdate() override;

    /// Null once the event has ended.
    const RenovationEventScheme* Record();
    const RenovationEventPublicScheme& Event();
    int CompletedSteps();
    void PlaceRewards();
    void SwitchButtons();
    void ForceSwitchButtons(bool value);

    void SetProgressView(float progress, bool animated);
    void UpdateProgress(bool animated);
    void OpenPanels();
    void ClosePanels();
    void ShowMenu();

    void CreateActions();
    void CreateStepActions();
    void CreateSkinActions();
    template <class Steps>
    void CreateSkinActions(std::vector<Ref<SkinActionItem>>& items, const Steps& steps);
    void RemoveActions();
    void ShowActions(int leaveStepId = NoStep);
    void HideActions(int leaveStepId = NoStep);
    void OnActivateAction(int stepId);
    void OnDeactivateAction(int stepId);
    StepActionItem* FindAction(int stepId) const;

    // ---- renovation_purchase.cpp: buying a step and changing a look

    void OnAction(int stepId);
    void OnSkinAction(int stepId);
    void Choose(int stepId, RenovationChoiseSubWindow::Choice choice);
    void ReturnToRoom();
    Task<> RenovateAsync(int stepId, int variant);
    Task<> ChangeLookAsync(int stepId, int oldVariant, int variant);
    void WelcomeCharacterOf(const StepItem& item);
    Task<> FlyRewardToProgressAsync(Vec2 startPosition);
    Task<> PlayDialogsAsync(int stepId);
    Task<> PlayDialogAsync(int dialogId);
    Task<> WhileOpenAsync(std::string windowName);
    bool IsGroup(int group, bool isCompleted);
    Task<> ShowCompleteSubwindowAsync();

    static constexpr int NoStep = -1;

    Ref<RenovationWindowContent> content;
    Ref<BaseWindowAnimationComponent> uiAnimationComponent, progressAnimationComponent, pointsAnimationComponent;
    Ref<OnboardingButtonComponent> onboardingButton;
    Ref<RenovationMenuSubwindow> menuSubwindow;
    Ref<RenovationChoiseSubWindow> choiseSubwindow;
    Ref<CompleteSubwindow> completeSubwindow;
    Ref<Label> timerText;
    Ref<StepActionItem> stepActionItemTemplate;  // both are switched off
    Ref<SkinActionItem> skinActionItemTemplate;
    Ref<SceneObject> stepActionContainer;
    Ref<ProgressBar> stageProgress;
    std::vector<Ref<RenovationRewardButton>> rewardButtons;  // one for each stage, as are the icons of those done
    std::vector<Ref<SceneObject>> completeStageIcons;
    float minRewardsX = 0, maxRewardsX = 0;
    Ref<DefaultRewardActionComponent> _prefabRewardActionComponent;

    OrderedMap<int, Ref<StepActionItem>> _stepActionItems;
    std::vector<Ref<SkinActionItem>> _skinActionItems;
    std::vector<Ref<SkinActionItem>> _characterActionItems;
    Mode _mode = Mode::Undefined;
    bool _isChoiseSubwindowOpened = false;
    bool _completeSubwindowShown = false;
    bool _canCloseByEsc = true;
    int _activatedAction = NoStep;
    Ref<StepCharacter> _stepCharacter;
    bool _isStepCharacterShown = false;
    std::vector<Ref<StepCharacter>> _waitingCharacters;  // while the window is hidden
    DrawnPrize _prize;
    Tween _progress;
    Countdown _timer;
    RenovationIdleHints _hints;
    Subscriptions _toolListeners;

    Inject<RenovationEventObserver> _observer;
    Inject<RenovationEventsModel> _model;
    Inject<RenovationPublicModel> _events;
    Inject<RenovationStepPublicModel> _steps;
    Inject<RenovationStepGroupPublicModel> _groups;
    Inject<IStockModel> _stock;
    Inject<IWindowManager> _windows;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<TimeManager> _time;
    Inject<Input> _input;

    RECORD_FRIEND(RenovationWindowController);
};
RECORD_DERIVED(RenovationWindowController, BaseWindowController, content, uiAnimationComponent,
               progressAnimationComponent, pointsAnimationComponent, onboardingButton, menuSubwindow, choiseSubwindow,
               completeSubwindow, timerText, stepActionItemTemplate, skinActionItemTemplate, stepActionContainer,
               stageProgress, rewardButtons, completeStageIcons, minRewardsX, maxRewardsX, _prefabRewardActionComponent)

/// For a look that needs the stage for itself: the place's character leaves as the look first comes up, and is back
/// when it is renovated.
class HideCharactersEventHandler : public Component {
public:
    Ref<StepSkin> Skin;
    Ref<RenovationWindowController> Window;

private:
    void OnCreate() override;
};
RECORD_KEYS(HideCharactersEventHandler, (Skin, "_skin"), (Window, "_window"))

}  // namespace Ombrel::Tuppet
