// All that a unit does is done by its behaviours. The balance lists them for each state; one looks like this:
//
//     class WellUnitBehaviour : public TypedUnitBehaviour<WellSettingsScheme> {
//         void Setup() override { Refill(); }
//         void ParseSave(const Value& saved) override { _well = ReadSave<WellScheme>(saved); }
//         void OnClick() override { if (_well.Buckets == 0) Refill(); }
//         void Refill() {
//             _well.Buckets = Settings().Buckets;
//             Save(_well);
//         }
//         WellScheme _well;
//     };
//     UNIT_BEHAVIOUR(WellUnitBehaviour, "Well", Home)      // in the source file; see unit_behaviour_register.h
//
// No override has to call its base. What is started in `Tasks()` or handed to `Keep` ends with the behaviour.
#pragma once

#include "balance/engine/units/base_settings_scheme.h"
#include "core/engine/signals/values/input_game_state.h"
#include "kit/base/geometry.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Camera;
}

namespace Ombrel::Engine {

class BaseCloudUnitComponent;
struct BaseUnitPublicScheme;
class UnitController;
struct UnitScheme;
class UnitStateMachine;

/// A behaviour without settings. Its hooks run in this order:
///
///     attached      Init, InitAsync
///     has a record  ParseSave, ParseSaveAsync when it has saved in this state; else Setup, SetupAsync
///     town stands   Begin, which starts all that the unit does by itself
///     lives         OnTouchDown, OnClick
///     leaves        Release
///
/// A unit that is being bought has no record until its place is accepted, nor has one that the edit mode takes off the
/// map and puts back. Until then a behaviour of a state hears no signals, so nothing can start on it too early. One
/// outside the states never gets a record, and hears them at once. A behaviour that throws while it reads its record is
/// set aside: it hears no taps and saves nothing, so that the data stays as it is for a version that can read it.
class BaseUnitBehaviour : public Component {
public:
    UnitController& Unit() const { return *_unit; }
    UnitStateMachine& StateMachine() const { return *_stateMachine; }

    /// The key under which it saves.
    const std::string& BehaviourKey() const { return _key; }
    int GetUnitIndex() const;
    virtual std::string UnitId() const;
    virtual const BaseUnitPublicScheme& UnitPublicData() const;
    virtual Vec2Int GetPosition() const;

    virtual float UnitInViewThreshold() const { return CommonSettings().VisibleObserverThreshold; }
    virtual bool IsRemoveDataOnStateChange() const { return !CommonSettings().NonRemovableData; }
    virtual bool IsInteractableOnClosedZone() const { return CommonSettings().IsInteractableOnClosedZone; }
    /// Free play only: not while a unit is moved or the ground is edited.
    virtual bool IsAllowedInputState(InputGameState state) const { return state == InputGameState::MapOverview; }

    virtual void OnTouchDown() {}
    virtual void OnClick() {}

    /// Whether the unit is near the middle of the screen, for sounds that should not come from afar.
    bool IsInView() const;

    /// `onArrival` is called when the camera next comes to rest, unless the behaviour is gone by then.
    virtual void CenterInViewport(std::function<void()> onArrival = {});
    virtual void HandleCaseOfPartialDisplayInViewport(Vec2 cameraPosition);

protected:
    virtual void Init() {}
    virtual Task<> InitAsync() { return {}; }
    virtual void ParseSave(const Value& /*saved*/) {}
    virtual Task<> ParseSaveAsync(const Value& /*saved*/) { return {}; }
    virtual void Setup() {}
    virtual Task<> SetupAsync() { return {}; }
    virtual void Begin() {}
    virtual void Release() {}

    /// Stores a copy in the unit's record, which is then pushed. Without a record yet, that happens when it comes.
    void Save(Value saved);
    template <Record T>
    void Save(const T& scheme) {
        Save(ToValue(scheme));
    }

    /// Throws when the data does not fit.
    template <class T>
    T ReadSave(const Value& saved) const {
        Reading reading{_key};
        T scheme{};
        ReadValue(saved, scheme, reading);
        if (!reading.Problems.empty()) throw std::runtime_error(reading.Report());
        return scheme;
    }

    /// For the looks of a unit that is lifted from its card: it gets its record only once it is put down. Null where
    /// this behaviour has saved nothing in this state.
    const Value* PeekAtSave() const;
    bool HasRecord() const { return _record != nullptr; }
    bool HasBegun() const { return _hasBegun; }

    /// Moves the unit on to the state that the settings name, or to the next. As a rule this behaviour is gone when
    /// the call returns, so it comes last.
    void GoOn();

    /// Takes the behaviour off its unit.
    void Remove();

    /// Listens from the record on, for as long as the behaviour lives.
    template <class Signal, class Listener>
    void On(Listener listener) {
        Keep(_signals->On<Signal>([this, listener = std::move(listener)](Signal& signal) mutable {
            if (_awaitsRecord) return;
            if constexpr (std::invocable<Listener&, Signal&>)
                listener(signal);
            else
                listener();
        }));
    }

    /// The unit's one cloud, as the class that its template has; null when there is no such template. Fill it and
    /// enable it. Of the callbacks that this behaviour has given, a tap calls the last.
    template <class T = BaseCloudUnitComponent>
    Task<Ref<T>> GetCloudAsync(std::string key, std::function<void()> onClick = {},
                               std::optional<Vec2> worldPosition = {}) {
        const Ref<BaseCloudUnitComponent> cloud =
            co_await FetchCloud(std::move(key), std::move(onClick), worldPosition);
        co_return cloud ? &dynamic_cast<T&>(*cloud) : nullptr;
    }

    /// A translated text that flies up from a point of the world.
    void ShowFlyText(std::string key, Vec2 worldPoint, std::vector<std::string> parameters = {});
    void OpenNotAvailableOnLevelWindow(int level);

    /// Throws while no camera runs.
    Camera& MapCamera() const;

    /// Whether all of the unit is on the screen, less these shares of its width and height at each side.
    bool ViewportContainsUnit(float horizontalMargin, float verticalMargin) const;

    Inject<SignalBus> _signals;

private:
    friend class UnitStateMachine;

    virtual void ReadSettings(const Value& /*settings*/) {}
    virtual const BaseSettingsScheme& CommonSettings() const;
    Task<Ref<BaseCloudUnitComponent>> FetchCloud(std::string key, std::function<void()> onClick,
                                                 std::optional<Vec2> place);
    Task<> ApplySaveAsync(std::shared_ptr<UnitScheme> record);
    void BeginOnce();

    UnitController* _unit = nullptr;
    UnitStateMachine* _stateMachine = nullptr;
    TypeId _type = nullptr;
    std::string _key;
    std::shared_ptr<UnitScheme> _record;
    std::optional<Value> _waitingSave;
    bool _awaitsRecord = false;
    bool _hasBegun = false;
    bool _isInitialised = false;
    bool _isSetAside = false;
};

/// A behaviour whose settings in the balance are a `T`. Where the balance gives none, all have their defaults.
template <std::derived_from<BaseSettingsScheme> T>
class TypedUnitBehaviour : public BaseUnitBehaviour {
public:
    using SettingsScheme = T;

    const T& Settings() const { return _settings; }

private:
    void ReadSettings(const Value& settings) final { _settings = FromValue<T>(settings, BehaviourKey()); }
    const BaseSettingsScheme& CommonSettings() const final { return _settings; }

    T _settings;
};

}  // namespace Ombrel::Engine
