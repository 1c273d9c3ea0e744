#pragma once

#include "core/engine/signals/values/location_mode.h"
#include "kit/base/tasks/completion.h"
#include "kit/base/wiring/inject.h"
#include "kit/scene/scene_object.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class BaseCloudUnitComponent;
struct BehaviourRegisterEntry;
class CloudUnitHelper;
struct DebugOptions;
struct InputModel;
class OnClickUnitComponent;
class UnitBehaviourRegister;
class UnitsManager;

/// Where a behaviour lives: with the unit's present state, or beside the states until it is removed.
enum class BehaviourSet { State, Independent };

/// Gives a unit the behaviours that the balance lists for its state, and takes it from state to state. It sits on a
/// child of the unit's root, and the children of its own object are the unit's views.
///
/// The operations that take a key throw for one that the register does not know. A `Ref` to the machine reads as null
/// once its unit has gone back to the pool.
class UnitStateMachine : public Component {
public:
    using Behaviour = Ref<BaseUnitBehaviour>;

    UnitController& Unit() const { return *_unit; }
    LocationMode Mode() const { return _mode; }

    // ---- States

    /// -1 before the first.
    int State() const { return _state; }

    /// Enters a state, the first for one past the last, and saves that. It happens inside the call, unless a change is
    /// under way or the unit has no record yet; either way it does not depend on the caller living on.
    Completion<> GoTo(int state);
    Completion<> GoToNextState() { return GoTo(_state + 1); }

    // ---- Behaviours

    /// Null when the behaviour does not run in this kind of town. It is attached whole even if the task is dropped.
    Task<Behaviour> AddBehaviour(std::string_view key, BehaviourSet set, const Value& settings = {});
    /// Attaches it in any kind of town, without settings.
    Task<Behaviour> GetOrAddBehaviour(std::string_view key, BehaviourSet set);
    void RemoveBehaviour(std::string_view key, BehaviourSet set);
    /// One that has left already is left alone.
    void RemoveBehaviour(BaseUnitBehaviour& behaviour);

    /// Of exactly the key's class; null when there is none.
    BaseUnitBehaviour* GetBehaviour(std::string_view key) const;
    bool ContainsBehaviour(std::string_view key) const { return GetBehaviour(key) != nullptr; }

    /// The first that is a `T`, be that a class or a role; those beside the states come first.
    template <class T>
    T* GetBehaviourByInterface() const {
        for (const Behaviours* set : {&_independentBehaviours, &_stateBehaviours})
            for (const Behaviour& behaviour : *set)
                if (T* found = dynamic_cast<T*>(behaviour.Get())) return found;
        return nullptr;
    }

    /// To the behaviours that take input here and now. Those that a change of state brings meanwhile hear nothing.
    void BroadcastOnTouchDown() { Broadcast(&BaseUnitBehaviour::OnTouchDown); }
    void BroadcastOnClick() { Broadcast(&BaseUnitBehaviour::OnClick); }

    // ---- Views

    /// Holds the state's behaviours and the view that is shown. Null while the unit is in its pool.
    SceneObject* ViewObject() const { return _viewObject.Get(); }

    /// Makes the taps on a view reach the unit.
    OnClickUnitComponent& WireClicks(SceneObject& view);

    /// The looks that the template brought, which start switched off, and the one that was loaded by its key.
    std::vector<Ref<SceneObject>> Views;

    // ---- The cloud. A behaviour has a shorter way: `BaseUnitBehaviour::GetCloudAsync`.

    /// The unit's one cloud, which replaces one of another key; null when there is no such template. `listener` hears
    /// its taps for as long as both last, once however often it asks.
    Task<Ref<BaseCloudUnitComponent>> GetCloudAsync(std::string key, Ref<Referable> listener,
                                                    std::function<void()> onClick,
                                                    std::optional<Vec2> worldPosition = {});
    void UpdateCloudPosition(std::optional<Vec2> worldPosition = {});
    void HideCloudIfExist();
    void ShowCloudIfExist();
    /// Made when it is first asked for.
    Engine::CloudUnitHelper& CloudUnitHelper();

    // ---- For the controller, in this order

    Task<> InitAsync(UnitController& unit, LocationMode mode);
    /// A behaviour that cannot be attached is logged, and the state has the others.
    Task<> SetStateAsync(int state, bool isSaved);
    /// All behaviours get their turn; then the first error is thrown.
    Task<> ApplySaveAsync(std::shared_ptr<UnitScheme> record);
    /// All of the town stands. What gets its record later begins with that.
    void Begin();
    void Release();

private:
    using Behaviours = std::vector<Behaviour>;
    class Change;

    Behaviours& Of(BehaviourSet set) { return set == BehaviourSet::State ? _stateBehaviours : _independentBehaviours; }
    static BaseUnitBehaviour* FindIn(const Behaviours& set, const BehaviourRegisterEntry* entry);

    Task<Behaviour> Attach(const BehaviourRegisterEntry& entry, BehaviourSet set, const Value& settings);
    Task<> InitBehaviour(BaseUnitBehaviour& behaviour, BehaviourSet set, const Value& settings);
    Task<> AttachDefaultBehaviours();
    Task<> AttachStateBehaviours();
    Task<> AttachOnly(std::string_view key, BehaviourSet set, const Value& settings);

    Task<> GoToAsync(int state, Completion<> done);
    void UpdateRecord(int previousState);

    void Broadcast(void (BaseUnitBehaviour::*hook)());
    bool MayReact(const BaseUnitBehaviour& behaviour) const;

    Inject<SignalBus> _signals;
    Inject<UnitBehaviourRegister> _register;
    Inject<InputModel> _input;
    Inject<UnitsManager> _units;
    Inject<DebugOptions> _debugOptions;

    UnitController* _unit = nullptr;
    LocationMode _mode = LocationMode::Home;
    std::shared_ptr<UnitScheme> _record;
    Ref<SceneObject> _viewObject;
    int _state = -1;
    int _changesUnderWay = 0;
    Behaviours _stateBehaviours;
    Behaviours _independentBehaviours;
    std::shared_ptr<Engine::CloudUnitHelper> _cloudHelper;
    Subscriptions _whileItHasClouds;
};

}  // namespace Ombrel::Engine
