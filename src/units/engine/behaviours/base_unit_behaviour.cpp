/*
 * Carries a behaviour from the arrival of its unit's record to the start of its own activity, and
 * gives it ways to save, change state, reach the player and move the camera. Saved data is filed
 * by state and then by behaviour key, so one behaviour can hold different data in each state. What
 * is saved before the record arrives waits in `_waitingSave` and is written when it does. Requests
 * to windows, texts and the camera go out as signals.
 */
#include "units/engine/behaviours/base_unit_behaviour.h"

#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/hud_signals.h"
#include "core/engine/signals/unit_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "state/engine/town/unit_scheme.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_windows.h"
#include "units/engine/visible_observer_unit_component.h"

namespace Ombrel::Engine {
namespace {

// Takes the callback by value, since the coroutine outlives the call that started it.
Task<> CallWhenCameraRests(SignalBus& signals, std::function<void()> call) {
    const Completion<> rest;
    {
        // The inner scope ends the subscription before the callback runs, so the callback may move
        // the camera again without this listener hearing of it.
        const Subscription finish = signals.On<CameraFinishActionSignal>([rest] { rest.Set(); });
        co_await rest;
    }
    call();
}

}  // namespace

int BaseUnitBehaviour::GetUnitIndex() const { return _unit->Index(); }

std::string BaseUnitBehaviour::UnitId() const { return _unit->Id(); }

const BaseUnitPublicScheme& BaseUnitBehaviour::UnitPublicData() const { return _unit->UnitPublicData(); }

Vec2Int BaseUnitBehaviour::GetPosition() const { return _unit->Data.Position; }

// Static, because callers get a reference that must outlive the call.
const BaseSettingsScheme& BaseUnitBehaviour::CommonSettings() const {
    static const BaseSettingsScheme defaults;
    return defaults;
}

// ---- The record

Task<> BaseUnitBehaviour::ApplySaveAsync(std::shared_ptr<UnitScheme> record) {
    // The record is set before the hooks run, so a Save made in them goes straight into it.
    // Clearing `_awaitsRecord` lets the listeners added with On hear signals from here on.
    _record = std::move(record);
    _awaitsRecord = false;
    const Value* found = PeekAtSave();
    // A copy, since any save moves what the record holds.
    std::optional<Value> saved = found ? std::optional(*found) : std::nullopt;
    // The player may have changed a unit from the storage while it was lifted.
    if (saved && _waitingSave) saved = _waitingSave;

    if (saved)
        ParseSave(*saved);
    else
        Setup();
    // If ParseSave or Setup has saved by now, that Save has emptied `_waitingSave` and the newer
    // data stands. Otherwise the waiting value is written here.
    if (_waitingSave) Save(*std::exchange(_waitingSave, std::nullopt));
    // `saved` lives in this coroutine, so the reference given to ParseSaveAsync stays valid across
    // the wait.
    co_await (saved ? ParseSaveAsync(*saved) : SetupAsync());
}

// Before the record comes it looks into the unit's own scheme. The pointer leads into the record's
// data, so copy the value before anything saves.
const Value* BaseUnitBehaviour::PeekAtSave() const {
    const UnitScheme& record = _record ? *_record : *_unit->UnitScheme();
    const Value::Map* ofState = record.BehaviourData.Find(_stateMachine->State());
    return ofState ? ofState->Find(_key) : nullptr;
}

// The exchange comes last in the condition, so a call that is too early leaves the flag unset and
// a later one can still begin.
void BaseUnitBehaviour::BeginOnce() {
    if (_record && !_isSetAside && !std::exchange(_hasBegun, true)) Begin();
}

// Without a record only the latest value is kept; an earlier waiting one is overwritten.
void BaseUnitBehaviour::Save(Value saved) {
    if (_isSetAside) return;
    if (!_record) {
        _waitingSave = std::move(saved);
        return;
    }
    _waitingSave.reset();
    _record->AddBehaviourData(_key, std::move(saved), _stateMachine->State());
    _signals->Fire(UnitChangedSignal{GetUnitIndex()});
}

// With NextState in the settings, state 2 leads to 3; any other value is taken as the target
// itself.
void BaseUnitBehaviour::GoOn() {
    const int state = CommonSettings().GoTo;
    _stateMachine->GoTo(state == BaseSettingsScheme::NextState ? _stateMachine->State() + 1 : state);
}

void BaseUnitBehaviour::Remove() { _stateMachine->RemoveBehaviour(*this); }

// ---- Telling the player

Task<Ref<BaseCloudUnitComponent>> BaseUnitBehaviour::FetchCloud(std::string key, std::function<void()> onClick,
                                                                std::optional<Vec2> place) {
    return _stateMachine->GetCloudAsync(std::move(key), *this, std::move(onClick), place);
}

// The point is turned into screen coordinates once, so the signal carries a fixed place even if
// the camera moves later.
void BaseUnitBehaviour::ShowFlyText(std::string key, Vec2 worldPoint, std::vector<std::string> parameters) {
    _signals->Fire(ShotFlyTextSignal{std::move(key), MapCamera().WorldToScreen(worldPoint), {}, std::move(parameters)});
}

void BaseUnitBehaviour::OpenNotAvailableOnLevelWindow(int level) {
    const auto parameters = std::make_shared<NotAvailableUnitWindowParams>();
    parameters->UnlockOnLevel = level;
    parameters->Key = UnitId();
    _signals->Fire(OpenWindowSignal{NotAvailableUnitWindowParams::WindowName, parameters});
}

// ---- The camera

Camera& BaseUnitBehaviour::MapCamera() const { return *Ref(GetStage().GetScenery().MainCamera()); }

bool BaseUnitBehaviour::IsInView() const {
    return _unit->VisibleObserver().DistanceToScreenCenter() < UnitInViewThreshold();
}

// The wait is started before the move is requested, since a finish fired ahead of the subscription
// would go unheard. Any camera action that finishes next ends the wait, not just this move.
void BaseUnitBehaviour::CenterInViewport(std::function<void()> onArrival) {
    if (onArrival) Tasks().Start(CallWhenCameraRests(*_signals, std::move(onArrival)));
    const Vec2 visual = _unit->CalculateUnitVisualCenter();
    const Vec2 base = _unit->GetUnitBaseCenterPosition();
    // Aims at whichever centre has the greater Y: with the visual one at 4 and the base at 5, the
    // base is taken.
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(visual.Y < base.Y ? base : visual));
}

void BaseUnitBehaviour::HandleCaseOfPartialDisplayInViewport(Vec2 cameraPosition) {
    _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(cameraPosition));
}

bool BaseUnitBehaviour::ViewportContainsUnit(float horizontalMargin, float verticalMargin) const {
    const std::optional<Rect> bounds = _unit->CalculateUnitVisualBounds();
    if (!bounds) return true;

    const Vec2 margin{std::clamp(horizontalMargin, 0.f, 0.5f), std::clamp(verticalMargin, 0.f, 0.5f)};
    const Vec2 low = MapCamera().WorldToViewport(bounds->Min);
    const Vec2 high = MapCamera().WorldToViewport(bounds->Max);
    return low.X >= margin.X && low.Y >= margin.Y && high.X <= 1 - margin.X && high.Y <= 1 - margin.Y;
}

}  // namespace Ombrel::Engine
