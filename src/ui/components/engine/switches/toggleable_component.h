#pragma once

#include "kit/scene/templates/interface_fields.h"
#include "state/engine/repositories/repository_controllers.h"
#include "ui/components/engine/switches/state_changers.h"

namespace Ombrel::Engine {

/// Something that is on or off, and tells its listeners so: state changers, or other such toggles. Its template names
/// the first listeners, and code may add more.
///
///     "ToggleableComponent": { "_listeners": [ { "ButtonToggleState": { "_button": "Apply" } } ] }
class ToggleableComponent : public Component, public ISetState<bool>, public IGetState<bool> {
public:
    using Listener = InterfaceRef<ISetState<bool>>;
    using Repository = IRepositoryController<Listener>;

    /// After the listeners have heard of it.
    Event<bool> OnStateChange;

    /// The present state again does nothing, unless it is forced.
    void SetState(bool setState, bool isForcibly = false) override;
    bool GetState() const override { return _isTurnState; }
    void RevertState() { SetState(!_isTurnState); }

    /// A new listener hears nothing until the next state; force one to bring it up to date.
    void AddItem(Listener listener);
    void AddRange(std::vector<Listener> listeners);

    /// Each starts with a new collection of listeners, and forces the present state. `Init` may be given none.
    void InitSelf();
    void Init(std::shared_ptr<Repository> repository);
    /// `InitSelf`, unless it has its collection.
    void CheckReinit();

protected:
    void OnCreate() override { CheckReinit(); }

    virtual void FuncAfterChangeState(bool setState) { _changeStatesBehaviour.SetState(setState); }
    /// The place for a subclass to add its own listeners.
    virtual void FuncBeforeInitRepository(Repository& /*repository*/) {}

private:
    bool _isTurnState = false;
    ChangeStatesImplementation<bool> _changeStatesBehaviour;
    std::vector<Chosen<ISetState<bool>>> _listeners;
    std::vector<Listener> _followers;  // components, such as other toggles

    std::shared_ptr<Repository> _currentRepository;

    RECORD_FRIEND(ToggleableComponent);
};
RECORD(ToggleableComponent, _isTurnState, (_changeStatesBehaviour, "changeStatesBehaviour"), _listeners, _followers)

}  // namespace Ombrel::Engine
