/*
 * Chooses, loads and swaps the object that draws a unit. Setup tries the saved design, then the
 * one in the settings, then a view from the unit's own template, and a new view of either kind
 * goes through `Show`. A loaded view also holds a claim on its template; `_loadedKey` marks that
 * case and decides whether `DisableView` destroys the view or puts it back. Loads can overlap or
 * outlast the behaviour, so each result is checked before it is used.
 */
#include "units/engine/views/view_unit_behaviour.h"

#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/canvas/label.h"
#include "kit/scene/world/sprite_view.h"
#include "state/engine/town/unit_scheme.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_pools.h"
#include "units/engine/views/animation_unit_behaviour.h"

namespace Ombrel::Engine {
namespace {

constexpr TypeId AssetUser = TypeOf<ViewUnitBehaviour>();

void Mirror(SceneObject& object, bool isMirrored) {
    const Vec2 scale = object.LocalScale();
    // Sets the sign instead of toggling it, so repeated calls agree: 0.5 mirrored is -0.5 however
    // often it is asked for.
    object.SetLocalScale({std::copysign(scale.X, isMirrored ? -1.f : 1.f), scale.Y});
}

}  // namespace

UNIT_BEHAVIOUR(ViewUnitBehaviour, "View", Both)
COMPONENT(AdditionalViewUnitBehaviour)

Task<> ViewUnitBehaviour::EnableView(std::string viewKey) {
    _data.ViewKey = viewKey;
    Save(_data);
    return EnableViewAsync(std::move(viewKey));
}

std::string ViewUnitBehaviour::GetDefautViewKey() const {
    return Settings().ViewKey.empty() ? Format("{0}_default", UnitId()) : Settings().ViewKey;
}

void ViewUnitBehaviour::FlipView() {
    const bool isFlipped = Unit().GetIsFlipedState();
    for (const Ref<SceneObject>& view : StateMachine().Views) {
        if (!view) continue;
        Mirror(*view, isFlipped);
        for (Label* text : view->FindAllInChildren<Label>(Search::InactiveToo)) Mirror(text->Object(), isFlipped);
    }
    const Vec2 cells = ToVec2(Unit().DefaultSize());
    // Mirroring swaps the sides of the footprint: 3 by 2 cells become 2 by 3.
    if (auto* group = StateMachine().Object().Get<DrawGroup>())
        group->SetFootprint(isFlipped ? Vec2{cells.Y, cells.X} : cells);
}

// A unit from the storage gets its record only with its place, and wears its design before.
Task<> ViewUnitBehaviour::InitAsync() {
    const Value::Map* ofState = Unit().UnitScheme()->BehaviourData.Find(StateMachine().State());
    const Value* saved = ofState ? ofState->Find(BehaviourKey()) : nullptr;
    try {
        if (saved) _data = ReadSave<ViewUnitScheme>(*saved);
    } catch (const std::exception&) {
        // Once the unit has its place, its record is read again and complained of.
    }
    return SetupViewAsync();
}

Task<> ViewUnitBehaviour::ParseSaveAsync(const Value& saved) {
    _data = ReadSave<ViewUnitScheme>(saved);
    return SetupViewAsync();
}

Task<> ViewUnitBehaviour::SetupViewAsync() {
    // The behaviour may be gone after each wait, so this is tested before a member is read again.
    const Ref self(this);
    bool isShown = co_await TryEnableViewAsync(_data.ViewKey.value_or(""));
    if (self && !isShown) isShown = co_await TryEnableViewAsync(Settings().ViewKey);
    if (!self) co_return;
    if (!isShown) ShowBuiltInView(Settings().ViewIndex);
    _isInited = true;
}

Task<bool> ViewUnitBehaviour::TryEnableViewAsync(std::string viewKey) {
    if (viewKey.empty()) co_return false;
    // Taken before the wait, since the unit may no longer be there when the error is logged.
    const std::string unit = Unit().ToText();
    try {
        co_await EnableViewAsync(viewKey);
        // Also reached when a later request has overtaken this one, which keeps the caller from
        // putting a fallback over the newer view.
        co_return true;
    } catch (const std::exception& error) {
        Log::Error("{0} goes without its design: {1}", unit, error.what());
    }
    co_return false;
}

Task<> ViewUnitBehaviour::EnableViewAsync(std::string viewKey) {
    // Counted even if the next line returns. Say A is shown and B is loading as request 5: asking
    // for A again makes it 6, so B is dropped when it arrives.
    const int request = ++_lastRequest;
    if (_currentView && !viewKey.empty() && _loadedKey == viewKey) co_return;

    // Whoever waits for this may outlive the behaviour.
    const Ref self(this);
    // Fetched now because the release below may have to run without the behaviour.
    IAssetService& assets = *_assets;
    const auto source = co_await assets.GetAssetAsync<ViewTemplate>(UnitsFolder + viewKey, AssetUser);
    if (!source) throw std::runtime_error(Format("The view \"{0}\" could not be loaded", viewKey));
    // The load has already claimed the template, so a result that nobody uses must give the claim
    // back.
    if (!self || request != _lastRequest) co_return assets.ReleaseAsset(UnitsFolder + viewKey, AssetUser);

    SceneObject& view = source->Instantiate(Object(), false);
    // Must run while `_loadedKey` still describes the old view. With the new key set first, a view
    // of the unit's own template would be destroyed as if it had been loaded, and the new template
    // released.
    DisableView();
    _loadedKey = viewKey;
    StateMachine().WireClicks(view);
    // Precedes `Show`, whose `FlipView` walks this list and would miss a view that is not in it.
    StateMachine().Views.emplace_back(view);
    Show(view);
    if (auto* animation = StateMachine().GetBehaviourByInterface<AnimationUnitBehaviour>()) animation->FollowView();
    ReportDesign(UnitId(), viewKey);
}

void ViewUnitBehaviour::ReportDesign(std::string unitId, std::string viewKey) {
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::ViewChangeDesign)
                              .Add(EventParams::ID, std::move(unitId))
                              .Add(EventParams::State, std::move(viewKey)));
}

void ViewUnitBehaviour::ShowBuiltInView(int index) {
    const std::vector<Ref<SceneObject>>& views = StateMachine().Views;
    if (index < 0 || index >= std::ssize(views) || !views[index])
        return Log::Error("View {0} on unit {1} not found", index, Unit().Object().Name());
    // A copy, because `DisableView` may erase an entry from the list.
    const Ref<SceneObject> view = views[index];
    if (view == _currentView) return;
    DisableView();
    Show(*view);
}

void ViewUnitBehaviour::Show(SceneObject& view) {
    _currentView = view;
    for (SpriteView* renderer : view.FindAllInChildren<SpriteView>(Search::InactiveToo)) {
        _renderers.emplace_back(renderer);
        if (UnitPublicData().IsInvisible()) renderer->SetEnabled(false);
    }
    // A unit from the pool may have stood the other way round in its last life.
    FlipView();
    view.SetParent(*StateMachine().ViewObject());
    view.SetActive(true);
}

void ViewUnitBehaviour::DisableView() {
    const Ref<SceneObject> view = std::exchange(_currentView, nullptr);
    _renderers.clear();
    std::vector<Ref<SceneObject>>& views = StateMachine().Views;
    if (view && !_loadedKey.empty()) {
        std::erase(views, view);
        view->Destroy();
    } else if (view) {
        // The unit's next life numbers its views by their order among the children.
        view->SetActive(false);
        view->SetParent(StateMachine().Object());
        view->SetSiblingIndex(static_cast<int>(std::ranges::find(views, view) - views.begin()));
    }
    // Comes last, as the branches above still need `_loadedKey`, which this empties.
    ReleaseTemplate();
}

void ViewUnitBehaviour::ReleaseTemplate() {
    // The exchange empties the key, so `Release` followed by `OnDestroy` gives the claim back only
    // once.
    if (!_loadedKey.empty()) _assets->ReleaseAsset(UnitsFolder + std::exchange(_loadedKey, {}), AssetUser);
}

Task<> AdditionalViewUnitBehaviour::EnableViewAsync(std::string viewKey) {
    // "mill_default" is reported for the unit "mill"; a key without an underscore is taken whole.
    ReportDesign(viewKey.substr(0, viewKey.find('_')), viewKey);
    return {};
}

}  // namespace Ombrel::Engine
