#include "kit/base/wiring/container.h"

#include "kit/base/tasks/frame_loop.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Kit {
namespace {

/// The last one is current.
thread_local std::vector<Container*> containers;

/// Makes a container current for a while, so that what it makes asks it and no other.
class Turn {
public:
    explicit Turn(Container& container) { containers.push_back(&container); }
    ~Turn() { containers.pop_back(); }
};

}  // namespace

Container* Detail::CurrentContainer() { return Container::Current(); }

void* Detail::Resolve(Container* container, TypeId type, bool isRequired) {
    if (!container) container = Container::Current();
    if (container) return container->Resolve(type, isRequired);
    if (isRequired) throw std::logic_error(Format("There is no container to ask for {0}", type->Name));
    return nullptr;
}

Container::Container() {
    containers.push_back(this);
    BindInstance(*this);
}

Container::~Container() {
    _ticks.Clear();
    const std::vector<Contract> disposables = InExecutionOrder(TypeOf<IDisposable>());
    for (auto next = disposables.rbegin(); next != disposables.rend(); ++next)
        if (next->Source->Instance)
            Guarded(next->Source->Type->Name, [&] { static_cast<IDisposable*>(InstanceOf(*next))->Dispose(); });

    TaskScope::ClearAllOf(*this);
    _isEnding = true;
    for (; !_made.empty(); _made.pop_back()) _made.back()->Instance.reset();
    std::erase(containers, this);
}

Container* Container::Current() { return containers.empty() ? nullptr : containers.back(); }

void Container::Start() {
    const Turn turn(*this);
    for (std::size_t index = 0; index < _bindings.size(); ++index)
        if (_bindings[index].IsEager && !_bindings[index].Instance) Make(_bindings[index]);
    for (const Contract& contract : InExecutionOrder(TypeOf<IInitializable>()))
        static_cast<IInitializable*>(InstanceOf(contract))->Initialize();
    StartTicking();
}

void Container::StartTicking() {
    for (const Contract& contract : InExecutionOrder(TypeOf<ITickable>())) {
        auto* tickable = static_cast<ITickable*>(InstanceOf(contract));
        _ticks += FrameLoop::Current().On(Phase::Update, [tickable] { tickable->Tick(); });
    }
}

void* Container::Resolve(TypeId type, bool isRequired) {
    const auto found = _contracts.find(type);
    const bool isThere = found != _contracts.end() && (!_isEnding || found->second.front().Source->Instance);
    if (isThere) return InstanceOf(Contract(found->second.front()));
    if (isRequired) throw std::logic_error(Format("{0} is not bound in the container", type->Name));
    return nullptr;
}

Container::Binding& Container::Add(TypeId type, std::function<std::shared_ptr<void>()> make) {
    if (std::ranges::find(_bindings, type, &Binding::Type) != _bindings.end())
        throw std::logic_error(Format("{0} is bound twice", type->Name));
    return _bindings.emplace_back(type, std::move(make));
}

void Container::AddContract(TypeId type, Contract contract) {
    std::vector<Contract>& known = _contracts[type];
    if (known.empty() || known.back().Source != contract.Source) known.push_back(contract);
}

std::vector<Container::Contract> Container::ContractsOf(TypeId type) const {
    const auto found = _contracts.find(type);
    return found == _contracts.end() ? std::vector<Contract>() : found->second;
}

std::vector<Container::Contract> Container::InExecutionOrder(TypeId type) const {
    std::vector<Contract> contracts = ContractsOf(type);
    std::ranges::stable_sort(contracts, {}, [](const Contract& contract) { return contract.Source->Order; });
    return contracts;
}

void* Container::InstanceOf(const Contract& contract) {
    if (!contract.Source->Instance) Make(*contract.Source);
    return contract.Convert(contract.Source->Instance.get());
}

void Container::Make(Binding& binding) {
    if (binding.IsBeingMade)
        throw std::logic_error(Format("{0} is needed by something that its own constructor uses", binding.Type->Name));

    const Turn turn(*this);
    binding.IsBeingMade = true;
    try {
        binding.Instance = binding.Make();
    } catch (...) {
        binding.IsBeingMade = false;
        throw;
    }
    _made.push_back(&binding);
}

}  // namespace Ombrel::Kit
