/*
 * Plays a lesson in which the player drags an item in an open window. `RunAsync` has the derived
 * step find the window and the item, loads the hand, then polls until the step is completed, has
 * failed or has lost its window. The outcome travels through shared flags: derived steps set
 * `isCompleted`, while the item's own events and the count of vain drops set `isFailed`. On each
 * poll the route, the shield and the visibility of the hand are brought up to date, so a moving
 * view or a window on top needs no event. `CleanUp` undoes what was shown or lifted.
 */
#include "tutorial_steps/game/presentations/base_product_presentation_command.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/tutorial/lost_window.h"
#include "flow/engine/tutorial/tutorial_tool_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "ui/components/engine/dragging/hover_component.h"

namespace Ombrel::Tuppet {

namespace {

constexpr double SecondsToGetReady = 5;
/// A first one may come a moment too early. By the last the player has seen that nothing comes of it.
constexpr int MostVainDrops = 4;

/// Stops every touch that begins elsewhere. A stray one would close the window, or sow the wrong crop.
class Shield : public Widget {
public:
    // Set anew by `FollowTargets`. A ref that has become null simply opens nothing.
    std::vector<Ref<CanvasRect>> Openings;

    bool StopsPointer(Vec2 point) const override {
        return std::ranges::none_of(Openings, [=](auto& opening) { return opening && opening->Contains(point); });
    }
};

}  // namespace

void BaseProductPresentationCommand::Configure() {
    // A step without a tool is refused, but a missing product is allowed and becomes an empty
    // `productId`, which the field lesson reads as a harvest.
    toolName = RequiredText("workTool");
    productId = TextSetting("productId").value_or("");
    ConfigureLesson();
}

Task<int> BaseProductPresentationCommand::RunAsync() {
    // An absolute time, so that all waits of one preparation share the five seconds instead of
    // getting five each.
    _deadline = FrameLoop::Current().Time() + SecondsToGetReady;
    co_await InitToolsAndProduct();
    // `SetToolHoverComponent` has set this if the item's drag is disabled. Checked before the hand
    // is loaded, as there would be nothing to show.
    if (isFailed) throw VainDeed("The item can't be dragged yet");
    co_await InitPresentation();
    StartPresentation();

    while (true) {
        // The condition also does the work of each poll. Completion is tested before loss here and
        // below, so a window that closes because the deed is done doesn't count as lost.
        co_await Until([this] {
            if (!isCompleted && !IsWindowLost()) FollowWindow();
            return isCompleted || isFailed || IsWindowLost();
        });
        if (isCompleted) break;
        if (isFailed) throw VainDeed("Nothing comes of the drag that is shown");
        HidePresentation();
        // An override of `OnWindowLostAsync` may prepare the step again and needs a fresh
        // allowance. If it returns instead of throwing, the loop goes on.
        _deadline = FrameLoop::Current().Time() + SecondsToGetReady;
        co_await OnWindowLostAsync();
    }

    BeforeComplete();
    _itemEvents.Clear();
    HidePresentation();
    co_await NextFrame();
    co_return SuccessExit();
}

// A condition that already holds passes even after the deadline. Otherwise it gets what is left:
// if an earlier wait took 3 of the 5 seconds, this one has 2.
Task<> BaseProductPresentationCommand::UntilReady(std::function<bool()> condition) {
    if (!condition() && !co_await Until(condition, _deadline - FrameLoop::Current().Time()))
        throw LostWindow("Timeout while trying to init presentation command");
}

// A refusal also clears `window`, so a window taken before is not kept by mistake.
bool BaseProductPresentationCommand::TakeWindow(IWindowController* found) {
    window = found && found->State() == WindowStatesEnum::Opened ? found : nullptr;
    return bool(window);
}

// The windows of the fields begin to close at the first field, and wait for the finger.
bool BaseProductPresentationCommand::IsWindowLost() const {
    return !window || window->State() == WindowStatesEnum::Closed;
}

Task<> BaseProductPresentationCommand::OnWindowLostAsync() {
    throw LostWindow("The window closed before the player did what was shown");
}

Task<> BaseProductPresentationCommand::InitPresentation() {
    const auto view = co_await assetService->GetAssetAsync<ViewTemplate>(ToolTutorialPresentationComponent::TemplateKey,
                                                                         TypeOf<BaseProductPresentationCommand>());
    if (!view) throw std::runtime_error("The tutorial's hand can't be loaded");
    productTutorialPresentation =
        view->Instantiate(tutorialUIService->Container()).Get<ToolTutorialPresentationComponent>();
    co_await productTutorialPresentation->Init(GetPresentationPoints(), productId, toolName, {});
    OnPresentationMade();
    FollowTargets();
}

// While an offer lies over the window, its hand and phrase would only hide what the player is asked.
void BaseProductPresentationCommand::FollowWindow() {
    FollowTargets();
    const bool isCovered = IsWindowCovered();
    // The old state is swapped for the new one and compared with it, so hiding and showing happen
    // on a change only, not on every poll.
    if (std::exchange(_isCovered, isCovered) != isCovered) isCovered ? HidePresentation() : StartPresentation();
}

void BaseProductPresentationCommand::FollowTargets() {
    std::vector<Vec2> points = GetPresentationPoints();
    // Without points the last route and shield stay as they are.
    if (points.empty()) return;
    std::optional<Vec2> start = ToolStartPosition();
    if (std::vector<Ref<CanvasRect>> openings = TouchablePlaces(); !openings.empty()) {
        auto& shield = productTutorialPresentation->Object().GetOrAdd<Shield>();
        shield.Openings = std::move(openings);
        // Switched off under a covering window, or the player couldn't touch that window.
        shield.SetEnabled(!IsWindowCovered());
    }
    if (const Ref<HoverComponent> item = toolHoverComponent; item && !start) {
        // An item in the air is no place to start from, so the hand keeps its former start until
        // the item is back.
        const bool isAway = item->IsCarried() || item->IsFlyingBack();
        start = isAway ? productTutorialPresentation->StartPosition() : item->Object().WorldPosition();
    }
    productTutorialPresentation->SetNewRoute(std::move(points), start);
}

std::vector<Ref<CanvasRect>> BaseProductPresentationCommand::TouchablePlaces() const {
    if (!toolHoverComponent) return {};
    return {toolHoverComponent->Object().Get<CanvasRect>()};
}

// As by the offer of missing ingredients, which the player has to be able to answer.
bool BaseProductPresentationCommand::IsWindowCovered() const {
    const std::vector<IWindowController*> opened = windowManager->GetOpenedWindows();
    // Searched from the end of the list. With a craft window, an offer and a dialog of the
    // tutorial, the dialog is passed over and the offer counts as a cover. Reaching the step's own
    // window first means that nothing covers it.
    for (const IWindowController* other : opened | std::views::reverse) {
        if (other == window.Get()) return false;
        if (!other->Object().IsAtOrBelow(tutorialUIService->Container())) return true;
    }
    return false;
}

void BaseProductPresentationCommand::SetToolHoverComponent(HoverComponent& item) {
    toolHoverComponent = item;
    // It opens with a later level.
    isFailed = item.DragDisabled;
    // A reopened window brings a new item, and the events of the old one must no longer steer the
    // lesson.
    _itemEvents.Clear();
    _itemEvents += item.OnDragBeginHandler.On([this] { HidePresentation(); });
    _itemEvents += item.OnTouchUpHandler.On([this, &item] {
        // Read at the release itself, because `OnToolRelease` runs a frame later.
        _isOverTarget = item.InDroptargetRect;
        _tasks.Start(AfterReleaseAsync());
    });
}

// What a drop brings about is known only after the finger has been reported gone.
Task<> BaseProductPresentationCommand::AfterReleaseAsync() {
    co_await NextFrame();
    if (!isCompleted && productTutorialPresentation) OnToolRelease();
}

void BaseProductPresentationCommand::OnToolRelease() {
    // Only drops at the right place count, and the count runs through the whole step. The first
    // three bring the hand back, the fourth makes `RunAsync` throw.
    if (_isOverTarget) isFailed = ++_vainDrops == MostVainDrops;
    if (!isFailed) StartPresentation();
}

void BaseProductPresentationCommand::StartPresentation() {
    tutorialUiClickBloker->ToggleBlocker(false);
    // Tells `CleanUp` to put the blocker back. A step that never lifted it leaves it alone.
    _hasLiftedBlocker = true;
    FollowTargets();
    productTutorialPresentation->Show();
    if (!Setting("dialogId") || !Setting("phraseIndex")) return;

    const auto phrase = std::make_shared<TutorialDialogParams>(*config, Vec2(), nullptr);
    phrase->Parent = tutorialUIService->Container();
    _signals->Fire(OpenWindowSignal{TutorialDialogParams::WindowName, phrase});
}

void BaseProductPresentationCommand::HidePresentation() {
    if (productTutorialPresentation) productTutorialPresentation->Hide();
    _signals->Fire(CloseWindowSignal{TutorialDialogParams::WindowName});
}

void BaseProductPresentationCommand::CleanUp() {
    _itemEvents.Clear();
    HidePresentation();
    if (productTutorialPresentation) productTutorialPresentation->Object().Destroy();
    if (_hasLiftedBlocker) tutorialUiClickBloker->ToggleBlocker(true);
    CleanUpLesson();
}

}  // namespace Ombrel::Tuppet
