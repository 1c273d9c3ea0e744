// A view that looks different in a few states holds state changers as fields, and leaves the looks to its template:
//
//     ImageChangeColors<bool> _readyColor;         "_readyColor": { "currentImage": "Frame",
//     _readyColor.SetState(IsReady());                              "keysState": ["#888", "#fff"] }
//
// state_changers.h has the usual ones.
#pragma once

#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

template <class Tstate>
class ISetState {
public:
    virtual ~ISetState() = default;
    virtual void SetState(Tstate setState, bool isForcibly = false) = 0;
};

template <class Tstate>
class IGetState {
public:
    virtual ~IGetState() = default;
    virtual Tstate GetState() const = 0;
};

template <class Ttypes>
class IResetStates {
public:
    virtual ~IResetStates() = default;
    virtual void ResetAllStates() = 0;
    virtual void ResetState(const Ttypes& type) = 0;
};

/// Maps a state (a bool, a number or an enumeration) to a value, and applies that value to something.
template <class Tstate, class Ttypes>
class BaseStatesChange : public Referable,
                         public ISetState<Tstate>,
                         public IGetState<Tstate>,
                         public IResetStates<Ttypes> {
public:
    /// While off, setting a state does nothing.
    bool IsActiveInteractableChange = true;
    /// While on, the same state again is ignored unless it is forced.
    bool IsApplyForciblyParam = false;
    /// The value of each state, by the state's number.
    std::vector<Ttypes> KeysState = std::vector<Ttypes>(2);

    /// Throws `std::out_of_range`, and changes nothing, for a state without a value.
    void SetState(Tstate setState, bool isForcibly = false) override {
        if (!IsActiveInteractableChange) return;
        if (IsApplyForciblyParam && !isForcibly && _lastState == setState) return;
        const Ttypes value = KeysState.at(GetIndexFromState(setState));
        _lastState = setState;
        StateChangeImplement(value);
    }

    Tstate GetState() const override { return _lastState; }
    void UpdateKeysStates(std::vector<Ttypes> keysStates) { KeysState = std::move(keysStates); }

    void ResetAllStates() override {
        for (const Ttypes& value : std::as_const(KeysState)) ResetState(value);
        _lastState = {};
    }

    /// Undoes one value, where a changer can.
    void ResetState(const Ttypes& /*type*/) override {}

protected:
    virtual void StateChangeImplement(const Ttypes& /*typeSet*/) {}

    static std::size_t GetIndexFromState(auto state) { return static_cast<std::size_t>(state); }

private:
    Tstate _lastState{};
};

/// The table of a changer, written inside its class: the common fields, then its own.
#define STATES_CHANGE_RECORD(Type, ...)                                                                         \
    template <class Self>                                                                                       \
    friend RECORD_TABLE_(Type) {                                                                                \
        static const ::Ombrel::Kit::RecordType type(std::initializer_list<::Ombrel::Kit::Field>{                \
            FOR_EACH_(RECORD_FIELD_, (IsActiveInteractableChange, "isActiveInteractableChange"),                \
                      (IsApplyForciblyParam, "isApplyForciblyParam"), (KeysState, "keysState"), __VA_ARGS__)}); \
        return type;                                                                                            \
    }

/// Runs the action that has the value's number. It never repeats a state unless forced; a missing action is skipped,
/// and the error of one is logged and reaches nobody.
template <class Tstate, class Ttypes>
class BaseStatesChangeCustomActions : public BaseStatesChange<Tstate, Ttypes> {
public:
    using Action = std::function<void(Ttypes)>;

    void SetupActions(std::vector<Action> activatedStates) { _activatedStates = std::move(activatedStates); }

    void SetState(Tstate setState, bool isForcibly = false) override {
        if (isForcibly || this->GetState() != setState)
            BaseStatesChange<Tstate, Ttypes>::SetState(setState, isForcibly);
    }

private:
    void StateChangeImplement(const Ttypes& typeSet) override {
        const std::size_t index = this->GetIndexFromState(typeSet);
        const Action action = index < _activatedStates.size() ? _activatedStates[index] : nullptr;
        if (action) Guarded("The action of a state failed", [&] { action(typeSet); });
    }

    std::vector<Action> _activatedStates;
};

/// A lamp in code: one action for on and one for off.
class ToggleableDiodCustom : public BaseStatesChangeCustomActions<bool, bool> {
public:
    /// Starts in `defaultState`, without running an action.
    ToggleableDiodCustom& SetupStatesActions(Action onStateOn, Action onStateOff, bool defaultState) {
        UpdateKeysStates({false, true});
        if (defaultState) SetState(true, true);
        SetupActions({std::move(onStateOff), std::move(onStateOn)});
        return *this;
    }
};

/// Sets one state on several changers, which must outlive it.
template <class Tstate>
class SetStatesRepository : public Referable, public ISetState<Tstate> {
public:
    void Setup(std::vector<ISetState<Tstate>*> statesList) { _statesList = std::move(statesList); }

    void SetState(Tstate setState, bool isForcibly = false) override {
        for (ISetState<Tstate>* changer : _statesList) changer->SetState(setState, isForcibly);
    }

private:
    std::vector<ISetState<Tstate>*> _statesList;
};

}  // namespace Ombrel::Engine
