/*
 * Starts the blocks that watch the game and lets go of them when they end. Blocks marked active in
 * the saved data run again at game start, followed by those that the balance activates by default;
 * later an open trigger can activate more. A block reports at most once through `Report`, then
 * ends itself through the manager, which saves the end and takes the block out of its map.
 */
#include "flow/game/analysis/complex_analysis_manager.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "net/engine/sync/sync_manager.h"
#include "state/game/complex_analysis_private_model.h"

namespace Ombrel::Tuppet {
namespace {

/// A block ends itself from within its own handlers and tasks, which have to return first.
Task<> KeepForAFrame([[maybe_unused]] std::unique_ptr<BaseComplexAnalysisBlock> block) { co_await NextFrame(); }

}  // namespace

// ---- A block

void BaseComplexAnalysisBlock::Initialize(ComplexAnalysisManager& manager, int id, ComplexAnalysisBlockScheme scheme) {
    _manager = &manager;
    _id = id;
    _scheme = std::move(scheme);
}

void BaseComplexAnalysisBlock::FireTriggered(const Extras& extras) {
    if (_isOff) return;
    _signals->FireGuarded(GameEventSignal(BaseGameEvents::CSA_Triggered).Add(EventParams::ID, _id).AddParams(extras));
}

void BaseComplexAnalysisBlock::DeactivateSelf() {
    // The flag is set before anything else, so a call that comes back here from `Dispose` returns
    // at once.
    if (std::exchange(_isOff, true)) return;
    _manager->DeactivateBlock(_id, _scheme.PermanentDeactivation);
    // The manager no longer has the block in its map here. The task that holds it until the next
    // frame keeps these members alive.
    _subscriptions.Clear();
    Dispose();
}

void BaseComplexAnalysisBlock::Report(const Extras& extras) {
    if (std::exchange(_hasReported, true)) return;
    // Has to come before the deactivation, because `FireTriggered` is silent once the block is
    // off.
    FireTriggered(extras);
    DeactivateSelf();
}

// ---- The manager

BootDependencies ComplexAnalysisManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> ComplexAnalysisManager::InitializeAsync() {
    _subscriptions += _signals->On<InvokeTriggerSignal>([this](const auto& signal) { OnInvokeTrigger(signal); });
    _subscriptions += _signals->On<GameStartedSignal>([this] { OnGameStarted(); });
    return {};
}

void ComplexAnalysisManager::OnGameStarted() {
    for (const auto& [id, item] : _saved->ToList())
        if (item.Activated && !IsRunning(id)) RunBlock(id);
    for (const auto& [id, scheme] : _balance->Content())
        if (scheme.ActivatedByDefault) TryActivate(id);
}

void ComplexAnalysisManager::OnInvokeTrigger(const InvokeTriggerSignal& signal) {
    if (signal.State != TriggerState::OPEN) return;
    // One trigger may activate several blocks. An entity whose item is no number, or whose
    // collection is another one, is passed over.
    for (const TriggerEntity& entity : signal.Entities)
        if (const auto id = ParseInt(entity.Item); id && entity.Collection == _saved->DataName()) TryActivate(*id);
}

void ComplexAnalysisManager::TryActivate(int id) {
    if (!_balance->Content().Contains(id) || !_saved->CanActivate(id)) return;
    // Saved before the run, since a block may report within `Run`. In the other order its end
    // would be saved first and then overwritten by the activation.
    _saved->Activate(id);
    RunBlock(id);
}

void ComplexAnalysisManager::RunBlock(int id) {
    const ComplexAnalysisBlockScheme* scheme = _balance->Content().Find(id);
    if (!scheme) return;
    auto made = TypeRegister<BaseComplexAnalysisBlock>::Make(scheme->AnalysBlockKey);
    if (!made) return Log::Error("Component by key '{0}' not found", scheme->AnalysBlockKey);

    // The block is in the map before it runs, so that `DeactivateBlock` finds it even when it ends
    // within `Run`.
    BaseComplexAnalysisBlock& block = *(_blocks[id] = std::move(made));
    block.Initialize(*this, id, *scheme);
    Guarded("An analysis block failed to start", [&] { block.Run(); });
}

void ComplexAnalysisManager::DeactivateBlock(int id, bool permanent) {
    _saved->Deactivate(id, permanent);
    if (auto entry = _blocks.extract(id)) _tasks.Start(KeepForAFrame(std::move(entry.mapped())));
}

}  // namespace Ombrel::Tuppet
