// Watches the game for moments in which a hint or an offer would help. Each watcher is a block, whose kind the
// balance's "csanalysis" names. A trigger switches it on, and another one waits for its report. A new kind:
//
//     class RainAnalysisBlock : public BaseComplexAnalysisBlock {
//         void Run() override { On<RainSignal>([this] { Report(); }); }
//     };
//     ANALYSIS_BLOCK(RainAnalysisBlock)      // in the source file; its key is its name
#pragma once

#include "balance/engine/messages/complex_analysis_public_model.h"
#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/game_event_signal.h"
#include "kit/base/records/type_register.h"

#define ANALYSIS_BLOCK(Type) REGISTER_TYPE(::Ombrel::Tuppet::BaseComplexAnalysisBlock, Type, #Type)

namespace Ombrel::Engine {
class IGameManager;
struct InvokeTriggerSignal;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ComplexAnalysisManager;
class ComplexAnalysisPrivateModel;

/// Serves one activation. Once it has switched itself off, nothing that it does is heard.
class BaseComplexAnalysisBlock {
public:
    using Extras = std::vector<GameEventSignal::Params::Entry>;

    virtual ~BaseComplexAnalysisBlock() = default;

    virtual void Initialize(ComplexAnalysisManager& manager, int id, ComplexAnalysisBlockScheme scheme);
    /// Subscribes to what the block watches.
    virtual void Run() = 0;

protected:
    /// Undoes what `Run` has done besides listening. Not called when the game ends.
    virtual void Dispose() {}

    /// Fires "complex_situation_analyser_triggered" with the block's id.
    void FireTriggered(const Extras& extras = {});
    void DeactivateSelf();
    /// Both of these, and once only, whatever those who hear of it do.
    void Report(const Extras& extras = {});
    bool IsOn() const { return !_isOff; }

    /// Listens until the block is switched off.
    template <class Signal, class Listener>
    void On(Listener listener) {
        _subscriptions += _signals->On<Signal>(std::move(listener));
    }

    Inject<SignalBus> _signals;
    Inject<IGameManager> _game;
    /// Ends soon after the block is switched off.
    TaskScope _tasks;

private:
    ComplexAnalysisManager* _manager = nullptr;
    int _id = 0;
    ComplexAnalysisBlockScheme _scheme;
    bool _hasReported = false;
    bool _isOff = false;
    Subscriptions _subscriptions;
};

/// Keeps the running blocks. Which ones they are is saved, so they run again after a restart.
class ComplexAnalysisManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    bool IsRunning(int id) const { return _blocks.contains(id); }
    /// For the block itself. A permanent end lets nothing activate it again.
    void DeactivateBlock(int id, bool permanent);

private:
    void OnGameStarted();
    void OnInvokeTrigger(const InvokeTriggerSignal& signal);
    void TryActivate(int id);
    void RunBlock(int id);

    Inject<ComplexAnalysisPrivateModel> _saved;
    Inject<ComplexAnalysisPublicModel> _balance;
    std::map<int, std::unique_ptr<BaseComplexAnalysisBlock>> _blocks;
    Subscriptions _subscriptions;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
