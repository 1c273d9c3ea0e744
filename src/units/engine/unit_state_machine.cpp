/*
 * Runs a unit's behaviours in two sets: independent ones stay through changes of state, while
 * those of a state are replaced with it. InitAsync attaches the defaults, SetStateAsync swaps the
 * state's set, and ApplySaveAsync hands out the record and begins the behaviours if the town
 * stands. GoTo does the last two in one go, once there is a record and no other change is under
 * way. Behaviours may leave during any wait, or while others are being called, so loops work on
 * copies and references are tested before use.
 */
#include "units/engine/unit_state_machine.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/unit_signals.h"
#include "kit/base/tasks/waits.h"
#include "map/engine/input/input_model.h"
#include "state/engine/town/unit_scheme.h"
#include "units/engine/behaviours/behaviour_roles.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Engine {
namespace {

// Handed by reference to tasks that may outlast the call, so it must not be a temporary.
const Value NoSettings;

// Carries the end of the work, good or bad, from the behaviour's tasks over to whoever waits for
// the outcome.
Task<> Report(Task<> work, Completion<> outcome) {
    try {
        co_await work;
        outcome.Set();
    } catch (...) {
        outcome.Fail(std::current_exception());
    }
}

/// Waits for a behaviour's own work, which stays its own: it ends with the behaviour, and not with who waits.
Task<> WaitFor(Ref<BaseUnitBehaviour> behaviour, Task<> work) {
    // Asked before the behaviour is tested: a failed InitBehaviour has already removed it, and its
    // error must still get through.
    if (work.IsDone()) co_return work.TakeResult();
    if (!behaviour) co_return;

    const Completion<> outcome;
    behaviour->Tasks().Start(Report(std::move(work), outcome));
    // If the behaviour leaves, its work may never report, so its absence ends the wait as well.
    co_await Until([&] { return !behaviour || outcome.IsDone(); });
    if (outcome.IsDone()) co_await outcome;
}

}  // namespace

COMPONENT(UnitStateMachine)

/// Counts as a change under way for as long as it lives, so that no way out leaves the unit stuck.
class UnitStateMachine::Change {
public:
    // A count and not a flag, since changes may overlap: the first to end must not free the unit
    // for GoTo while another still runs.
    explicit Change(UnitStateMachine& machine) : _machine(machine) { ++machine._changesUnderWay; }
    Change(const Change&) = delete;
    ~Change() {
        // After a return to the pool the count is already zero, and taking one off would leave the
        // next life at -1.
        if (_machine) --_machine->_changesUnderWay;
    }

    /// The unit has gone back to its pool meanwhile.
    bool IsOvertaken() const { return !_machine; }

private:
    Ref<UnitStateMachine> _machine;
};

// ---- Coming and going

Task<> UnitStateMachine::InitAsync(UnitController& unit, LocationMode mode) {
    _unit = &unit;
    _mode = mode;
    // No state yet. AttachStateBehaviours takes a negative number as a call for the plain view.
    _state = -1;
    // The template's own views all start switched off. The object called View is added after the
    // loop, and so is neither listed nor switched off here.
    for (SceneObject* view : Object().Children()) {
        Views.emplace_back(view);
        view->SetActive(false);
        WireClicks(*view);
    }
    _viewObject = Object().AddChild("View");
    return AttachDefaultBehaviours();
}

// The handler is looked up at each tap and not now, so a change of state needs no new wiring.
// Without a handler, or with the unit gone, a tap does nothing.
OnClickUnitComponent& UnitStateMachine::WireClicks(SceneObject& view) {
    const auto toHandler = [self = Ref(this)](void (IClickHandlerBehaviour::*pass)()) {
        return [self, pass] {
            if (auto* handler = self ? self->GetBehaviourByInterface<IClickHandlerBehaviour>() : nullptr)
                (handler->*pass)();
        };
    };
    auto& receiver = view.GetOrAdd<OnClickUnitComponent>();
    receiver.SetOnClickCallback(toHandler(&IClickHandlerBehaviour::OnClickHandler));
    receiver.SetOnTouchCallback(toHandler(&IClickHandlerBehaviour::OnTouchDownHandler));
    receiver.Init(*this, Object());
    return receiver;
}

void UnitStateMachine::Release() {
    _record.reset();
    // One that leaves may remove or add others.
    while (!_stateBehaviours.empty() || !_independentBehaviours.empty())
        RemoveBehaviour(*(_stateBehaviours.empty() ? _independentBehaviours : _stateBehaviours).back());

    // The member is emptied before the helper is released, so nothing set off by that can reach
    // the helper through it.
    if (_cloudHelper) std::exchange(_cloudHelper, nullptr)->Release();
    _whileItHasClouds.Clear();
    Views.clear();
    if (_viewObject) _viewObject->Destroy();
    // Changes still waiting will not count themselves down, because their references are cut next.
    _changesUnderWay = 0;
    ReleaseReferences();
}

// ---- Behaviours

Task<UnitStateMachine::Behaviour> UnitStateMachine::AddBehaviour(std::string_view key, BehaviourSet set,
                                                                 const Value& settings) {
    const BehaviourRegisterEntry* entry = _register->GetEntry(key);
    if (!entry) _register->NotePassedOver(key);
    // Gives null for an unknown key and for a behaviour that this location mode does not admit.
    if (!entry || !HasFlag(entry->AllovedMode, _mode)) co_return nullptr;
    co_return co_await Attach(*entry, set, settings);
}

Task<UnitStateMachine::Behaviour> UnitStateMachine::GetOrAddBehaviour(std::string_view key, BehaviourSet set) {
    const BehaviourRegisterEntry* entry = _register->GetEntry(key);
    // Looks only in the given set, and may find a behaviour that is still getting ready. An
    // unknown key gives null.
    if (BaseUnitBehaviour* found = FindIn(Of(set), entry); found || !entry) co_return found;
    co_return co_await Attach(*entry, set, NoSettings);
}

Task<UnitStateMachine::Behaviour> UnitStateMachine::Attach(const BehaviourRegisterEntry& entry, BehaviourSet set,
                                                           const Value& settings) {
    std::unique_ptr<BaseUnitBehaviour> made = entry.Create();
    // The behaviour learns its unit, key and type before it joins the object, so that it can rely
    // on them in Init.
    made->_unit = _unit;
    made->_stateMachine = this;
    made->_type = entry.Type;
    made->_key = _register->GetKey(entry.Type);
    // On a unit's first state the record arrives only with ApplySaveAsync. Independent behaviours
    // do not wait for one.
    made->_awaitsRecord = set == BehaviourSet::State && !_record;
    // Taken now, as the pointer is empty once the behaviour has been moved into its object.
    const Behaviour behaviour(*made);
    (set == BehaviourSet::State ? *_viewObject : Object()).Add(std::move(made));
    // Listed before it is ready, so that a change of state can also remove one that is still
    // loading. MayReact keeps input from it until then.
    Of(set).push_back(behaviour);

    co_await WaitFor(behaviour, InitBehaviour(*behaviour, set, settings));
    // Reads null if the behaviour left during the wait.
    co_return behaviour;
}

Task<> UnitStateMachine::InitBehaviour(BaseUnitBehaviour& behaviour, BehaviourSet set, const Value& settings) {
    try {
        behaviour.ReadSettings(settings);
        behaviour.Init();
        co_await behaviour.InitAsync();
    } catch (...) {
        // A behaviour that failed to start does not stay behind half made; the error still goes on
        // to the caller.
        RemoveBehaviour(behaviour);
        throw;
    }
    // A set is in the order in which its behaviours became ready.
    behaviour._isInitialised = true;
    // Moves it to the end. If A and B are attached in this order and A is ready last, the set
    // becomes B, A. One that was removed meanwhile is not put back.
    if (std::erase(Of(set), Behaviour(behaviour)) > 0) Of(set).emplace_back(behaviour);
}

Task<> UnitStateMachine::AttachOnly(std::string_view key, BehaviourSet set, const Value& settings) {
    co_await AddBehaviour(key, set, settings);
}

Task<> UnitStateMachine::AttachDefaultBehaviours() {
    // All are started before any is awaited, so they load side by side.
    std::vector<Task<>> attaching;
    for (const std::string& key : _register->GetDefaultBehaviourKeys())
        attaching.push_back(AttachOnly(key, BehaviourSet::Independent, NoSettings));
    return WhenAll(std::move(attaching));
}

Task<> UnitStateMachine::AttachStateBehaviours() {
    const std::vector<UnitState>& states = _unit->UnitPublicData().States;
    std::vector<Task<>> attaching;
    // A unit without states, or without a valid one, still gets its view.
    if (states.empty() || _state < 0) {
        attaching.push_back(AttachOnly("View", BehaviourSet::State, NoSettings));
    } else {
        for (const auto& [key, settings] : states[_state].Behaviours)
            attaching.push_back(AttachOnly(key, BehaviourSet::State, settings));
    }
    // Noted before the wait, during which the state may change.
    const bool isNoState = _state < 0;
    co_await WhenAll(std::move(attaching));
    // Thrown only after the view is attached, so the unit can be seen although its state is wrong.
    // SetStateAsync logs it.
    if (isNoState) throw std::out_of_range("There is no such state");
}

void UnitStateMachine::RemoveBehaviour(std::string_view key, BehaviourSet set) {
    if (BaseUnitBehaviour* behaviour = FindIn(Of(set), _register->GetEntry(key))) RemoveBehaviour(*behaviour);
}

void UnitStateMachine::RemoveBehaviour(BaseUnitBehaviour& behaviour) {
    const Behaviour leaving(behaviour);
    // Taken off both sets before Release runs, so a second removal set off by that finds nothing
    // and stops here.
    if (std::erase(_stateBehaviours, leaving) + std::erase(_independentBehaviours, leaving) == 0) return;
    Guarded("A behaviour failed as it left its unit", [&] { behaviour.Release(); });
    // Its own code may still be running, and must not write into the next state.
    behaviour._isSetAside = true;
    behaviour.Destroy();
}

BaseUnitBehaviour* UnitStateMachine::GetBehaviour(std::string_view key) const {
    const BehaviourRegisterEntry* entry = _register->GetEntry(key);
    // An independent behaviour comes before one of the state with the same type.
    BaseUnitBehaviour* found = FindIn(_independentBehaviours, entry);
    return found ? found : FindIn(_stateBehaviours, entry);
}

BaseUnitBehaviour* UnitStateMachine::FindIn(const Behaviours& set, const BehaviourRegisterEntry* entry) {
    // Goes by the type and not by the key, and skips references whose behaviour is gone.
    for (const Behaviour& behaviour : set)
        if (entry && behaviour && behaviour->_type == entry->Type) return behaviour.Get();
    return nullptr;
}

// ---- States

Completion<> UnitStateMachine::GoTo(int state) {
    const Completion<> done;
    // Starts at once if the unit is free, and otherwise waits its turn. The caller's copy of the
    // completion shows when it is over.
    Tasks().Start(GoToAsync(state, done));
    return done;
}

Task<> UnitStateMachine::GoToAsync(int state, Completion<> done) {
    const Ref self(this);
    // Holds requests back until a record has arrived and the count of changes is zero. It also
    // lets go when the unit has left, so that the wait can end.
    const auto isFree = [&] { return !self || (_record && _changesUnderWay == 0); };
    if (!isFree()) co_await Until(isFree);
    try {
        if (self) co_await SetStateAsync(state, true);
        if (self) co_await ApplySaveAsync(_record);
    } catch (...) {
        Log::Exception(Format("{0} failed in state {1}", _unit->ToText(), _state), std::current_exception());
    }
    // Set after a failure and after the unit's leaving, too, so that nobody waits forever.
    done.Set();
}

Task<> UnitStateMachine::SetStateAsync(int state, bool isSaved) {
    // Counted before the old behaviours leave, so that a GoTo called by one of them has to wait.
    const Change change(*this);
    const int previousState = _state;
    while (!_stateBehaviours.empty()) RemoveBehaviour(*_stateBehaviours.front());

    const auto stateCount = std::ssize(_unit->UnitPublicData().States);
    // With three states, 3 or 7 becomes 0 while 2 stays. A negative number passes through and
    // leads to the plain view.
    _state = stateCount == 0 || state >= stateCount ? 0 : state;
    try {
        co_await AttachStateBehaviours();
    } catch (const std::exception& error) {
        // Does not go further: the unit stays in the new state with the behaviours that did
        // attach.
        Log::Error("Error set state {0} for unit {1}:\r\n{2}", _state, _unit->Object().Name(), error.what());
    }
    // After a return to the pool there is no record left to write to.
    if (isSaved && !change.IsOvertaken()) UpdateRecord(previousState);
}

void UnitStateMachine::UpdateRecord(int previousState) {
    // Must run once the new behaviours are attached, as they decide which data of the state just
    // left is kept.
    if (Value::Map* saved = _record->BehaviourData.Find(previousState)) {
        saved->RemoveIf([this](const auto& entry) {
            // What this program cannot read may mean something to another version.
            if (!_register->HasClassFor(entry.first)) return false;
            const BaseUnitBehaviour* heir = GetBehaviour(entry.first);
            // Data goes if no present behaviour has its key, or if the one that has it wants a
            // fresh start.
            return !heir || heir->IsRemoveDataOnStateChange();
        });
    }
    _record->State = _state;
    _signals->Fire(UnitChangedSignal{_unit->Index()});
}

Task<> UnitStateMachine::ApplySaveAsync(std::shared_ptr<UnitScheme> record) {
    const Change change(*this);
    // From now on GoTo has its record, but it still waits until this change is over.
    _record = record;
    if (record->BehaviourData.empty()) record->BehaviourData.Set(_state, {});

    std::exception_ptr firstError;
    // One after another over a copy, since a behaviour may change the set while it reads its data.
    for (const Behaviour& behaviour : Behaviours(_stateBehaviours)) {
        try {
            if (behaviour) co_await WaitFor(behaviour, behaviour->ApplySaveAsync(record));
        } catch (...) {
            // It stays attached but gets no more input, and the others still receive the record.
            if (behaviour) behaviour->_isSetAside = true;
            if (!firstError) firstError = std::current_exception();
        }
    }
    if (const auto* units = _units.TryGet(); units && units->DoesTownStand()) Begin();
    if (firstError) std::rethrow_exception(firstError);
}

void UnitStateMachine::Begin() {
    // A copy again, as one that begins may change the state.
    for (const Behaviour& behaviour : Behaviours(_stateBehaviours))
        if (behaviour) Guarded("A behaviour failed to begin", [&] { behaviour->BeginOnce(); });
}

// ---- The cloud

CloudUnitHelper& UnitStateMachine::CloudUnitHelper() {
    if (!_cloudHelper) {
        _cloudHelper = std::make_shared<Engine::CloudUnitHelper>(*_unit);
        _whileItHasClouds += _signals->On<HideUnitsSignal>([this] { HideCloudIfExist(); });
        // The signal also reaches a unit that is being moved, whose cloud has to stay hidden until
        // it is put down.
        _whileItHasClouds += _signals->On<ShowUnitsSignal>([this] {
            if (!ContainsBehaviour("Hovering")) ShowCloudIfExist();
        });
    }
    return *_cloudHelper;
}

Task<Ref<BaseCloudUnitComponent>> UnitStateMachine::GetCloudAsync(std::string key, Ref<Referable> listener,
                                                                  std::function<void()> onClick,
                                                                  std::optional<Vec2> worldPosition) {
    CloudUnitHelper();
    // Shared, since the unit may go back to its pool during the wait.
    const auto helper = _cloudHelper;
    const Ref<BaseCloudUnitComponent> cloud = co_await helper->GetCloudAsync(std::move(key));
    if (!cloud) co_return nullptr;
    // Set only when the cloud has come, so a failed request leaves the former listener in place.
    helper->SetClickListener(std::move(listener), std::move(onClick));
    helper->UpdateCloudPosition(worldPosition);
    co_return cloud;
}

void UnitStateMachine::UpdateCloudPosition(std::optional<Vec2> worldPosition) {
    if (_cloudHelper) _cloudHelper->UpdateCloudPosition(worldPosition);
}

void UnitStateMachine::HideCloudIfExist() {
    if (_cloudHelper && _cloudHelper->CurrentCloud()) _cloudHelper->CurrentCloud()->Hide();
}

void UnitStateMachine::ShowCloudIfExist() {
    if (_cloudHelper && _cloudHelper->CurrentCloud()) _cloudHelper->CurrentCloud()->Show();
}

// ---- Input

void UnitStateMachine::Broadcast(void (BaseUnitBehaviour::*hook)()) {
    // A listener may change the state and thereby both sets. The copy keeps the loop valid, and
    // those removed on the way read null and are skipped.
    Behaviours listeners = _independentBehaviours;
    listeners.insert(listeners.end(), _stateBehaviours.begin(), _stateBehaviours.end());
    // Asked anew before each call, because the one before may have changed the input state.
    for (const Behaviour& behaviour : listeners)
        if (behaviour && MayReact(*behaviour)) ((*behaviour).*hook)();
}

bool UnitStateMachine::MayReact(const BaseUnitBehaviour& behaviour) const {
    // Comes ahead of the debug mode, which lifts the limits of input and land but does not wake a
    // behaviour that is unready or set aside.
    if (!behaviour._isInitialised || behaviour._isSetAside) return false;
    if (IsGoodMode(_debugOptions)) return true;
    return behaviour.IsAllowedInputState(_input->GameState) &&
           (_unit->IsOnOpenedZone() || behaviour.IsInteractableOnClosedZone());
}

}  // namespace Ombrel::Engine
