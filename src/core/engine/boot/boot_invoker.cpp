/*
 * Collects bootables as their registration signals arrive and prepares them in chains of
 * coroutines. A bootable that can start at its registration begins a chain, which then goes on in
 * passes over the register until nothing more can start. Several chains may run at once; they
 * share `_items`, and the state of an item decides which of them takes it. Each chain checks at
 * its end whether the whole start-up is over, and `_hasEnded` lets just one of them announce the
 * result.
 */
#include "core/engine/boot/boot_invoker.h"

#include "core/engine/boot/boot_needs.h"
#include "core/engine/boot/essential_bootable.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {
namespace {

// The cast goes sideways: the marker is no base of `IAsyncBootable`, so only the object's real
// class can tell.
bool IsFatalFailure(const BootRegisteredType& item) {
    return item.BootState == BootState::Error && dynamic_cast<const IEssentialBootable*>(item.TypeRef);
}

std::string Now() { return Format("{0:0.###}", FrameLoop::Current().RealTime()); }

}  // namespace

// The subscription comes first, since a registration fired before it would not be heard. The
// observer keeps a reference to `_items` and so sees later registrations too.
void BootInvoker::Initialize() {
    _registration = _signals->On<BootRegistrationSignal>([this](auto& signal) { OnRegisterItem(signal); });
    _observer.emplace(*_signals, _items);
    _chains.Start(EndIfNothingCanBegin());
}

void BootInvoker::OnRegisterItem(const BootRegistrationSignal& signal) {
    // The coroutines hold references to this item across their waits, which works because a deque
    // does not move its elements when it grows at the end.
    BootRegisteredType& item = _items.emplace_back(ClassNameOf(typeid(*signal.TypeRef)), signal.Dependencies,
                                                   signal.TypeRef, BootState::Wait, signal.TypeRef->LoadingWeight());
    for (const BootDependency& dependency : item.Dependencies) {
        if (dependency.IsBootable) continue;
        Log::Error("BootInvoker: '{0}' have wrong dependency from '{1}'. Must be inherited from '{2}'",
                   item.RegisteredType, dependency.Type->Name, TypeOf<IAsyncBootable>()->Name);
        // The item will never be started, but it counts as finished. So it stops the start-up only
        // if it is essential or another bootable waits for it.
        item.BootState = BootState::Error;
    }
    // With no dependencies this holds at once. An item that must still wait begins no chain and is
    // picked up by a later pass of another one.
    if (CanStart(item)) _chains.Start(InitializeRegisteredItems(item));
}

// For an interface, one prepared implementer is enough, even if others are still waiting or have
// failed.
bool BootInvoker::IsMet(const BootDependency& dependency) const {
    return std::ranges::any_of(_items, [&](const BootRegisteredType& item) {
        return item.BootState == BootState::Initialized && dependency.IsMetBy(*item.TypeRef);
    });
}

bool BootInvoker::HasInitedDependencies(const BootDependencies& dependencies) const {
    return std::ranges::all_of(dependencies, [this](const BootDependency& dependency) { return IsMet(dependency); });
}

bool BootInvoker::CanStart(const BootRegisteredType& item) const {
    return item.BootState == BootState::Wait && HasInitedDependencies(item.Dependencies);
}

bool BootInvoker::CanStartAny() const {
    return std::ranges::any_of(_items, [this](const BootRegisteredType& item) { return CanStart(item); });
}

// While this waits for the analytics, another chain may take `first`; `TryInitializeAsync` then
// returns without doing anything. If B depends on A, A's chain prepares A, finds that B can start,
// and prepares it in the next pass.
Task<> BootInvoker::InitializeRegisteredItems(BootRegisteredType& first) {
    co_await Until([this] { return _analytics->IsDependenciesChecked(); });
    _analytics->LogEvent("Initialization_Start");
    Log::Message("InitializeRegisteredItems call {0}", Now());

    co_await TryInitializeAsync(first);
    while (CanStartAny()) co_await RunPass();
    EndIfNothingIsLeft();
}

// The pass ends when all its preparations have. The loop around it comes to an end because each
// item that starts leaves `Wait` for good.
Task<> BootInvoker::RunPass() {
    // By index, because a preparation may register a further bootable.
    std::vector<Task<>> starts;
    for (std::size_t index = 0; index < _items.size(); ++index) starts.push_back(TryInitializeAsync(_items[index]));
    return WhenAll(std::move(starts));
}

Task<> BootInvoker::TryInitializeAsync(BootRegisteredType& item) {
    if (!CanStart(item)) co_return;

    Log::Message("{0} {1} Try to Initialize", Now(), item.RegisteredType);
    // Set before the first wait, so that no other chain can start the same item.
    item.BootState = BootState::Initializing;
    try {
        co_await item.TypeRef->InitializeAsync();
        // Comes before the state changes, so a dependent that starts finds `IsInitialised` true.
        item.TypeRef->MakeInitialised();
        item.BootState = BootState::Initialized;
        Log::Message("{0} {1} {2} Initialized", Now(), _items.size(), item.RegisteredType);
    } catch (...) {
        // The exception stops here, so one failure does not break off the pass for the others.
        item.BootState = BootState::Error;
        _errors.push_back(MessageOf(std::current_exception()));
        Log::Exception(item.RegisteredType, std::current_exception());
    }
}

// Where every bootable waits for another, no chain begins that could notice it.
Task<> BootInvoker::EndIfNothingCanBegin() {
    // The frame's delay lets the other bootables register first. If none does, the start-up
    // completes.
    co_await NextFrame();
    EndIfNothingIsLeft();
}

void BootInvoker::EndIfNothingIsLeft() {
    const auto isRunning = [](const BootRegisteredType& item) { return item.BootState == BootState::Initializing; };
    // Items held back by the analytics check are still in `Wait`, and `CanStartAny` keeps the
    // start-up open for them.
    if (_hasEnded || std::ranges::any_of(_items, isRunning) || CanStartAny()) return;

    _hasEnded = true;
    // A failed item counts as finished. If A fails and B needs it, B stays in `Wait` and the
    // start-up fails; if nobody needs A and it is not essential, the game starts.
    if (std::ranges::all_of(_items, &BootRegisteredType::HasFinished) && std::ranges::none_of(_items, IsFatalFailure))
        Complete();
    else
        Fail();
}

void BootInvoker::Complete() {
    Log::Message("InitializeRegisteredItems complete");
    _observer->OnLoadingComplete();
    _signals->FireGuarded<GameStartedSignal>();
}

// In a circle of dependencies each member is listed as waiting for the next, though nothing has
// thrown.
void BootInvoker::Fail() {
    std::vector<std::string> reasons;
    for (const BootRegisteredType& item : _items)
        if (IsFatalFailure(item)) reasons.push_back(Format("'{0}' has failed", item.RegisteredType));
    for (const BootRegisteredType& item : _items)
        for (const BootDependency& dependency : item.Dependencies)
            if (item.BootState == BootState::Wait && !IsMet(dependency))
                reasons.push_back(Format("'{0}' waits for '{1}'", item.RegisteredType, dependency.Type->Name));

    // Stored before the signal goes out, so listeners already find it in `FailureReason`.
    _failureReason = Join(reasons, "; ");
    Log::Error("BootInvoker: the start-up cannot go on: {0}", *_failureReason);
    _signals->FireGuarded(BootFailedSignal{*_failureReason, _errors.empty() ? "" : _errors.front()});
}

}  // namespace Ombrel::Engine
