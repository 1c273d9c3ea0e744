/*
 * Fetches a bubble from the pool by key, places it at a cloud point and hands its taps to the
 * listeners. Fetching is asynchronous, so the state is checked again once the bubble arrives. The
 * cloud point is taken from the template or made on first use, and its position is computed from
 * the unit's base, saved state and visible bounds. The present bubble, its listeners and the point
 * are shared by all these steps, and a change of bubble clears the listeners.
 */
#include "units/engine/clouds/cloud_unit_helper.h"

#include "kit/scene/templates/component_types.h"
#include "state/engine/town/unit_scheme.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {

COMPONENT(CloudPointHelper)

CloudUnitHelper::CloudUnitHelper(UnitController& unit) : _unit(unit), _target(unit.StateMachine().Object()) {
    _flipped = unit.OnFlipped.On([this] {
        if (_isFlipable) UpdateCloudPosition();
    });
}

// ---- The cloud

Task<Ref<BaseCloudUnitComponent>> CloudUnitHelper::GetCloudAsync(std::string key) {
    if (_cloud && _cloud->Id() == key) co_return _cloud;
    const Ref cloud = co_await _pool->GetFreeUnit<BaseCloudUnitComponent>(key);
    if (!cloud) co_return nullptr;

    // Meanwhile the owner may have gone, or another request for the same key may have been served.
    if (!_target || (_cloud && _cloud->Id() == key)) {
        // If two callers ask for the same key at once, the second to arrive gives its surplus
        // bubble back and receives the first one's. With different keys the later arrival replaces
        // the earlier.
        _pool->Return(cloud);
        co_return _cloud;
    }
    // This clears the listeners too, so a caller should set its listener after the new bubble has
    // come, not before.
    ReleaseCloud();
    _cloud = cloud;
    if (_unit)
        cloud->Init(_unit->StateMachine(), CloudPoint().Position(), _unit->Object());
    else
        cloud->Init(*_target, CloudPoint().Position(), *_target, true);
    cloud->OnClickEvent = [this] { TellListeners(); };
    co_return cloud;
}

void CloudUnitHelper::ReleaseCloud() {
    _pool->Return(_cloud);
    _listeners.clear();
}

void CloudUnitHelper::Release() {
    ReleaseCloud();
    if (_ownCloudPoint) _ownCloudPoint->Destroy();
    _flipped.Reset();
    _target = nullptr;
}

// ---- Its taps

void CloudUnitHelper::SetClickListener(Ref<Referable> listener, std::function<void()> onClick) {
    // Entries of dead owners are swept out on the way. An empty callback therefore just removes
    // the listener.
    std::erase_if(_listeners, [&](const Listener& known) { return !known.Owner || known.Owner == listener; });
    if (onClick) _listeners.push_back({std::move(listener), std::move(onClick)});
}

void CloudUnitHelper::TellListeners() {
    // Goes through a copy, because a callback may set a listener or release the cloud, which
    // changes the list. One removed during the round still hears this tap if its owner lives.
    for (const Listener& listener : std::vector(_listeners))
        if (listener.Owner) listener.OnClick();
}

// ---- Its place

CloudPointHelper& CloudUnitHelper::CloudPoint() {
    // A point from the template keeps its own place, and a computed position is given only to one
    // made here.
    if (!_cloudPoint) _cloudPoint = _target->FindInChildren<CloudPointHelper>();
    if (!_cloudPoint) {
        _ownCloudPoint = _target->AddChild("CloudPoint");
        _cloudPoint = _ownCloudPoint->Add<CloudPointHelper>();
        _cloudPoint->SetPosition(CalculateCloudPosition());
    }
    return *_cloudPoint;
}

Vec2 CloudUnitHelper::CalculateCloudPosition() const {
    // Without a unit there is no base to measure from, so an existing point stays where it is.
    if (!_unit) return _cloudPoint ? _cloudPoint->Position() : _target->WorldPosition();

    const Vec2 aboveBase{_unit->GetUnitBaseCenterPosition().X, _unit->GetUnitBaseUpPosition().Y};
    const Value::Map* saved = _unit->UnitScheme()->BehaviourData.Find(_unit->State());
    if (saved && saved->Contains("Build")) {
        // A boxed site names the place itself; one without its box gets half a unit above the
        // base.
        const auto* site = _unit->GetBehaviourByInterface<IBoxedConstruction>();
        return site && site->IsBoxComponentExists() ? site->BoxComponentCloudPosition() : aboveBase + Vec2{0, 0.5f};
    }
    if (saved && saved->Contains("OpenZone")) return aboveBase - Vec2{0, 0.25f};

    // Where it belongs once a lifted unit is down again.
    const std::optional<Rect> bounds = _unit->CalculateUnitVisualBounds();
    // With a base centre at x 3, a picture top at 5 and a local offset of (0, 1), the cloud goes
    // to (3, 4).
    return bounds ? Vec2{aboveBase.X, bounds->Max.Y} - _target->LocalPosition() : aboveBase + Vec2{0, 0.5f};
}

void CloudUnitHelper::UpdateCloudPosition(std::optional<Vec2> worldPosition) {
    if (!_cloud) return;
    const Vec2 position = worldPosition ? *worldPosition : CalculateCloudPosition();
    CloudPoint().SetPosition(position);
    // The bubble is moved separately from the point, which only marks the place.
    _cloud->Object().SetWorldPosition(position);
}

}  // namespace Ombrel::Engine
