// The steps that teach making, sowing, reaping and loading, and two that set the town up for them.
#include "buildings/engine/fields/base_grower_behaviour.h"
#include "features/production/engine/fields/grower_windows.h"
#include "flow/engine/tutorial/layer/tutorial_focus_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/canvas/canvas.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "tutorial_steps/game/highlights/target_search.h"
#include "tutorial_steps/game/presentations/base_product_presentation_command.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/dragging/growable_item_component.h"
#include "ui/windows/engine/i_highlightable_window.h"
#include "units/engine/crafts/craft_window_params.h"
#include "units/engine/feeding/base_feed_unit_behaviour.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {
namespace {

using Names = std::vector<std::string>;

// Gives callers a reference they needn't test: a null unit and a unit without the behaviour both
// throw, each with its own message.
template <class Behaviour>
Behaviour& BehaviourOf(const UnitController* unit) {
    if (!unit) throw std::runtime_error("Unit not found!");
    if (auto* behaviour = unit->GetBehaviourByInterface<Behaviour>()) return *behaviour;
    throw std::runtime_error("The unit " + unit->ToText() + " can't do what the step asks of it");
}

/// Drags a recipe or a feed to where it is used.
class CraftingTutorialCommand : public BaseProductPresentationCommand {
    Task<> InitToolsAndProduct() override {
        ICraftUnitWindow& craftWindow = *co_await GetWindow<ICraftUnitWindow>();
        // Completion comes from the window's own report, not from the drop. A lost window ends
        // this step by a throw, so the preparation isn't repeated and the handler isn't added
        // twice.
        _subscriptions += craftWindow.ActionDone.On([this] { isCompleted = true; });
        SwitchBlockersOn();

        HoverComponent* item = craftWindow.GetCraftHoverComponent(productId);
        if (item) SetToolHoverComponent(*item);
        // With anchors the route is theirs, so a missing item is no error. Without them the item
        // is the only start there is, and its absence throws below.
        if (Setting("anchors")) co_return FindAnchors();

        if (!item) throw std::runtime_error("The window offers no " + productId);
        if (auto* target = item->Object().Get<IUITutorialTarget>()) target->Highlight(true);
    }

    void SwitchBlockersOn() {
        const Names names = Optional("blockerNames", Names());
        // `activateBlockers` counts only when no names are given. Names "a" and "b" switch on just
        // those two, whatever the flag says. With neither setting the list is empty and nothing is
        // switched on.
        const bool takesAll = !Setting("blockerNames") && Optional("activateBlockers", false);
        for (auto* block : window->Object().FindAllInChildren<TutorialWindowBlockComponent>(Search::InactiveToo)) {
            if (!takesAll && std::ranges::find(names, block->Object().Name()) == names.end()) continue;
            block->Toggle(true);
            // Remembered so that `CleanUpLesson` switches off these blocks and no others.
            _windowBlockComponents.emplace_back(block);
        }
    }

    void FindAnchors() {
        const auto anchors = window->Object().FindAllInChildren<TutorialAnchor>();
        // The order of the setting decides the route, not the order in the window. Names that
        // aren't found are skipped: of A, B and C with B missing, the tool starts at A and goes to
        // C.
        for (const std::string& name : Required<Names>("anchors")) {
            const auto found = std::ranges::find(anchors, name, &TutorialAnchor::Name);
            if (found != anchors.end()) _anchors.emplace_back(*found);
        }
        // One anchor would be a start without a goal.
        if (_anchors.size() < 2) throw std::runtime_error("The window has fewer than two of the anchors");
        if (auto* target = _anchors.front()->Object().Get<UITutorialTarget>()) target->Highlight(true);
    }

    // If the first anchor is gone there is no start from here, and `FollowTargets` falls back on
    // the item.
    std::optional<Vec2> ToolStartPosition() const override {
        return !_anchors.empty() && _anchors.front() ? std::optional(_anchors.front()->Position()) : std::nullopt;
    }

    std::vector<Vec2> GetPresentationPoints() const override {
        std::vector<Vec2> points;
        // Begins at 1, because anchor 0 is the start and not a place to go to.
        for (std::size_t index = 1; index < _anchors.size(); ++index)
            if (_anchors[index]) points.push_back(_anchors[index]->Position());
        // Without anchors the route is a single point, asked of the window itself. If the window
        // is gone too, the list stays empty and the hand keeps its last route.
        if (const auto* craftWindow = dynamic_cast<ICraftUnitWindow*>(window.Get()); craftWindow && _anchors.empty())
            points.push_back(craftWindow->GetCraftColliderPosition(TextSetting("targetSlotTransform").value_or("")));
        return points;
    }

    // What lies ready can be taken in any order, by taps or in one sweep. A place that is for sale has a button
    // instead.
    std::vector<Ref<CanvasRect>> TouchablePlaces() const override {
        // The anchors replace the item as places to touch, and unlike the route they include the
        // first one. If a button rules out each of them, the list is empty and `FollowTargets`
        // leaves the shield as it was.
        if (_anchors.empty()) return BaseProductPresentationCommand::TouchablePlaces();
        std::vector<Ref<CanvasRect>> places;
        for (const auto& anchor : _anchors)
            if (anchor && !anchor->Object().FindInChildren<BaseViewContentButton>())
                places.push_back(anchor->Object().Get<CanvasRect>());
        return places;
    }

    // Held off for as long as the lesson lasts. `CleanUpLesson` is the counterpart that allows it
    // again.
    void OnPresentationMade() override { _focus->ToggleFocusButtonInteraction(false); }

    void CleanUpLesson() override {
        _focus->ToggleFocusButtonInteraction(true);
        for (const auto& block : _windowBlockComponents)
            if (block) block->Toggle(false);
    }

    Inject<ITutorialFocusService> _focus;
    std::vector<Ref<TutorialWindowBlockComponent>> _windowBlockComponents;
    // The first is the tool's start, the others its route in order. Empty when the step has no
    // `anchors` setting.
    std::vector<Ref<TutorialAnchor>> _anchors;
};
REGISTER_TYPE(ICommand, CraftingTutorialCommand, "CraftingTutorialCommand")

/// Drags a seed, or without a product the sickle, over some fields. It is done when the finger leaves after the last.
class GrowableTutorialCommand : public BaseProductPresentationCommand {
    using Fields = std::vector<Ref<BaseGrowerBehaviour>>;

    void ConfigureLesson() override {
        if (Setting("instances")) {
            // Fields named one by one keep the order given, and the hand visits them in that
            // order.
            for (const int index : Required<std::vector<int>>("instances"))
                _allUnits.emplace_back(BehaviourOf<BaseGrowerBehaviour>(_unitsManager->Get(index)));
        } else {
            for (const auto& unit : _unitsManager->GetAllUnits(RequiredText("unitId")))
                _allUnits.emplace_back(BehaviourOf<BaseGrowerBehaviour>(unit.Get()));
            // Sorted by the Y of their centres, lowest first: fields at 30, 10 and 20 are visited
            // as 10, 20, 30. A stable sort leaves fields of equal height in the order they were
            // found.
            std::ranges::stable_sort(_allUnits, {}, [](const auto& field) { return CentreOf(*field).Y; });
        }
        if (_allUnits.empty()) throw std::runtime_error("Unit not found!");
        // Fields already marked stay in the route that is shown, but the step doesn't wait for
        // them.
        std::ranges::copy_if(_allUnits, std::back_inserter(_pending),
                             [](const auto& field) { return !field->TutorialActionDone; });
    }

    static Vec2 CentreOf(const BaseGrowerBehaviour& field) { return field.Unit().GetUnitBaseCenterPosition(); }
    bool IsHarvest() const { return productId.empty(); }

    // Runs again whenever the window was lost half-way, so it must replace the item and the
    // handlers of the last run instead of adding to them.
    Task<> InitToolsAndProduct() override {
        if (IsHarvest()) {
            SetToolHoverComponent((co_await GetWindow<HarvestWindowController>())->CurrentHoverComponent());
        } else {
            co_await GetWindow<BasePlantWindowController>();
            const auto seeds = window->Object().FindAllInChildren<GrowableItemComponent>();
            const auto seed = std::ranges::find(seeds, productId, &GrowableItemComponent::GrowableId);
            if (seed == seeds.end()) throw std::runtime_error("The window offers no " + productId);
            SetToolHoverComponent((*seed)->GetHoverComponent());
        }
        // Without this, each reopening would leave one more handler behind.
        _subscriptions.Clear();
        _subscriptions += dynamic_cast<IGrowableUnitWindow&>(*window).ActionDone.On(
            [this](IGrower& grower) { OnUnitActionDone(grower); });
    }

    std::vector<Vec2> GetPresentationPoints() const override {
        // The fields lie in the world and the hand on the screen, so the points are worked out
        // anew at each call and follow the camera.
        const Camera& camera = *Ref(_stage->GetScenery().MainCamera());
        std::vector<Vec2> points;
        for (const auto& field : _allUnits)
            if (field) points.push_back(camera.WorldToScreen(CentreOf(*field)));
        return points;
    }

    // Where the two share a parent, the tool comes out over the window and then works beneath it.
    void OnPresentationMade() override {
        SceneObject& view = productTutorialPresentation->Object();
        productTutorialPresentation->Keep(productTutorialPresentation->ToolOverMap.On([this, &view](bool isOver) {
            // Sibling positions can be compared only under the same parent. Otherwise the order is
            // left alone.
            if (!window || window->Object().Parent() != view.Parent()) return;
            // The hand has to leave its place before the window's index is read. With the hand at
            // 0 and the window at 1, moving it away lets the window drop to 0. Putting the hand at
            // 0 then pushes the window back to 1, above it. Taking index 1 directly would land the
            // hand over the window.
            view.MoveToFront();
            if (isOver) view.SetSiblingIndex(window->Object().SiblingIndex());
        }));
    }

    void OnUnitActionDone(const IGrower& grower) {
        // A field that isn't waited for, or is reported a second time, erases nothing and is
        // ignored. Completion isn't decided here, since the finger may still be on its way to
        // further fields.
        if (!std::erase_if(_pending, [&](const auto& field) { return field.Get() == &grower; })) return;
        if (BaseGrowerBehaviour* next = NextField(); next && Optional("highlightNextPlant", false))
            _unitsManager->SetHighlightedUnit(&next->Unit());
    }

    /// The first that waits and on which there is something to do. Null when there is none.
    BaseGrowerBehaviour* NextField() const {
        // Reaping needs a ripe field and sowing an empty one. A waiting field in another state is
        // passed over, so null doesn't mean that `_pending` is empty. If sowing has one field left
        // and it is already growing, there is nothing to do and the step can end.
        const IGrower::State workable = IsHarvest() ? IGrower::State::Growed : IGrower::State::Free;
        for (const auto& field : _pending)
            if (field && field->GetState() == workable) return field.Get();
        return nullptr;
    }

    void OnToolRelease() override {
        // Takes the place of the base's count of vain drops, so a release never fails this lesson.
        // With two of three fields sown, the third is still free and the hand comes back for it.
        isCompleted = !NextField();
        // A window that is closing gets no hand. `RunAsync` notices when it has closed and calls
        // `OnWindowLostAsync`.
        if (!isCompleted && window && window->State() == WindowStatesEnum::Opened) StartPresentation();
    }

    // A sweep that stops half-way takes the window with it.
    Task<> OnWindowLostAsync() override {
        // Asked again here, as the window can be gone before the release has been dealt with.
        isCompleted = !NextField();
        if (isCompleted) co_return;
        // Can't be null: the same question was answered just above, with no wait in between.
        NextField()->CycleLoopNext();
        co_await InitToolsAndProduct();
        // `RunAsync` hid the hand before calling this, and shows it itself only at the start of
        // the step.
        StartPresentation();
    }

    void BeforeComplete() override {
        // Marks all fields of the lesson, also those that were never waited for. A step that is
        // broken off doesn't get here and marks none.
        for (const auto& field : _allUnits)
            if (field) field->TutorialDone();
    }

    Inject<UnitsManager> _unitsManager;
    Inject<Stage> _stage;
    Fields _allUnits;
    // Shrinks as the window reports fields done, while `_allUnits` stays whole for the route and
    // the final marking.
    Fields _pending;
};
REGISTER_TYPE(ICommand, GrowableTutorialCommand, "GrowableTutorialCommand")

/// Leads the player along several targets of one window, such as the crates of a truck.
class ClickMultipleUITargetsCommand : public BaseProductPresentationCommand {
    void ConfigureLesson() override { _windowName = RequiredText("window"); }

    Task<> InitToolsAndProduct() override {
        const Names names = Required<Names>("targets");
        std::vector<IUITutorialTarget*> targets;
        // Each try takes the window and looks up the targets afresh, so the pointers used below
        // come from the try that succeeded.
        co_await UntilReady([&] {
            if (!TakeWindow(windowManager->GetOpenedWindow(_windowName))) return false;
            targets = FindTutorialTargets(window->Object(), names);
            return dynamic_cast<IHighlightableWindow*>(window.Get()) && AreAllShown(targets);
        });
        // `StartPresentation` takes the first target without asking, so an empty list must stop
        // here.
        if (targets.empty()) throw std::runtime_error("Required tutorial target not found. Command fail");

        for (IUITutorialTarget* target : targets) _clickTargets.emplace_back(*target, target->TargetObject());
        _subscriptions += dynamic_cast<IHighlightableWindow&>(*window).ActionDone.On(
            [this](IUITutorialTarget& target) { OnTargetClick(target); });
    }

    std::vector<Vec2> GetPresentationPoints() const override {
        // The offset grows with the scale of the interface: at a factor of 2 it adds 100 to Y
        // instead of 50.
        const Vec2 above{0, 50 * windowManager->GUI().ScaleFactor()};
        std::vector<Vec2> points;
        for (const auto& target : _clickTargets)
            if (target) points.push_back(target->TargetRect().WorldBounds().Centre() + above);
        return points;
    }

    void StartPresentation() override {
        // Needs at least one target that still exists. Unlike the base, this neither lifts the
        // click blocker nor opens a phrase: the focus is opened on the first target, and passes on
        // its click and select actions.
        IUITutorialTarget& target = *_clickTargets.front().Get();
        const auto hole = std::make_shared<TutorialUITargetFocusParams>(
            target, TutorialFocusActions{.OnClick = target.OnClick(), .OnSelect = target.OnSelect()});
        // The focus is still set, only with zero intensity, so the step works the same with or
        // without the visible effect.
        if (!Optional("showFocus", true)) hole->Intencity = 0;
        _focus->Focus(hole, target.UpdatePosition());
        target.Highlight(true);

        productTutorialPresentation->Object().MoveToFront();
        productTutorialPresentation->SetNewRoute(GetPresentationPoints());
        productTutorialPresentation->Show();
    }

    void OnTargetClick(IUITutorialTarget& done) {
        // Targets may be clicked in any order, and those that no longer exist are dropped as well.
        // If B is clicked out of A, B and C, then A and C remain and A keeps the focus.
        std::erase_if(_clickTargets, [&](const auto& target) { return !target || target.Get() == &done; });
        done.Highlight(false);
        isCompleted = _clickTargets.empty();
        // A click can come while the hand is still loading. `RunAsync` then starts the
        // presentation once it is there.
        if (!isCompleted && productTutorialPresentation) StartPresentation();
    }

    void CleanUpLesson() override {
        _focus->Disable();
        // Only the first target is ever lit by `StartPresentation`, so it is the only one that can
        // still need this.
        if (!_clickTargets.empty() && _clickTargets.front()) _clickTargets.front()->Highlight(false);
    }

    Inject<ITutorialFocusService> _focus;
    std::string _windowName;
    std::vector<InterfaceRef<IUITutorialTarget>> _clickTargets;
};
REGISTER_TYPE(ICommand, ClickMultipleUITargetsCommand, "ClickMultipleUITargetsCommand")

/// Gives all fields a ripe crop, which may look younger; with a product of null it clears them.
class CultivationGrowableCommand : public BaseTutorialCommand {
    void Configure() override {
        _unitId = RequiredText("unitId");
        _productId = Required<std::string>("productId");
        _growthPhase = Required<float>("growthPhase");
    }

    Task<int> RunAsync() override {
        // A unit that can't grow anything throws here, and the fields before it in the list have
        // already been changed.
        for (const auto& unit : _unitsManager->GetAllUnits(_unitId))
            BehaviourOf<BaseGrowerBehaviour>(unit.Get()).CultivateForTutorial(_productId, _growthPhase);
        co_await NextFrame();
        co_return SuccessExit();
    }

    Inject<UnitsManager> _unitsManager;
    std::string _unitId;
    std::string _productId;
    float _growthPhase = 0;
};
REGISTER_TYPE(ICommand, CultivationGrowableCommand, "CultivationGrowableCommand")

/// Feeds a farm's animals and has their goods ready at once.
class FeedAnimalsAndGetCraftCommand : public BaseTutorialCommand {
    void Configure() override {
        // Asked for before anything runs, so an incomplete script fails without touching the town.
        for (const char* key : {"productId", "unitId"})
            if (!TextSetting(key)) throw std::runtime_error(Format("Parameter '{0}' missing!", key));
    }

    Task<int> RunAsync() override {
        // Only the first unit of that id is fed. If the town has none, `BehaviourOf` throws.
        BehaviourOf<BaseFeedUnitBehaviour>(_unitsManager->GetFirstUnitById(RequiredText("unitId")))
            .FeedAndGetCraftForTutorial();
        co_await NextFrame();
        co_return SuccessExit();
    }

    Inject<UnitsManager> _unitsManager;
};
REGISTER_TYPE(ICommand, FeedAnimalsAndGetCraftCommand, "FeedAnimalsAndGetCraftCommand")

}  // namespace
}  // namespace Ombrel::Tuppet
