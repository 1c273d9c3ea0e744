// A smart tip is a cloud over a building that nudges the player towards something worth doing now. The balance's
// "smarttips" says which buildings have which tips, and names each one's kind:
//
//     class RainSmartTip : public BaseSmartTip {
//         bool Condition() override { return _weather->IsRaining(); }
//     };
//     SMART_TIP(RainSmartTip)      // in the source file; its key is its name
#pragma once

#include "balance/game/messages/smart_tips_public_model.h"
#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/time/countdown.h"
#include "kit/base/records/type_register.h"
#include "kit/base/wiring/ref.h"

#define SMART_TIP(Type) REGISTER_TYPE(::Ombrel::Tuppet::BaseSmartTip, Type, #Type)

namespace Ombrel::Engine {
class BasePlayerModel;
struct BaseUnitPublicScheme;
struct DebugOptions;
class IGameManager;
class UnitStateMachine;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class SmartTipsManager;

/// The building over which a tip shows. It owns its tips.
class ISmartTipsAgent {
public:
    virtual const BaseUnitPublicScheme& UnitPublicData() const = 0;
    virtual Engine::UnitStateMachine& UnitStateMachine() const = 0;
    virtual void ShowSmartTip(const SmartTipScheme& scheme) = 0;
    virtual void HideSmartTip() = 0;
    virtual bool IsShowSmartTip() const = 0;

protected:
    ~ISmartTipsAgent() = default;
};

/// Tests its condition every `Period`. When that holds, it joins the manager's queue and rests for its `Cooldown`.
/// Its end stops all that, and takes it out of the queue.
class BaseSmartTip : public Referable {
public:
    virtual ~BaseSmartTip() = default;

    void Initialize(int id, SmartTipScheme scheme, SmartTipsManager& manager);
    /// The first call begins the tests.
    void Assign(ISmartTipsAgent& agent);

    int Id() const { return _id; }
    const SmartTipScheme& Scheme() const { return _scheme; }
    /// Throws for parameters that won't do, and is then not tested again.
    virtual bool Condition() = 0;

    void Show() { _agent->ShowSmartTip(_scheme); }
    void Hide() { _agent->HideSmartTip(); }
    bool IsShow() const { return _agent->IsShowSmartTip(); }

protected:
    const ISmartTipsAgent& Agent() const { return *_agent; }

private:
    void Check();

    int _id = 0;
    SmartTipScheme _scheme;
    SmartTipsManager* _manager = nullptr;
    ISmartTipsAgent* _agent = nullptr;
    Countdown _timer;
    Inject<TimeManager> _time;
};

/// Shows one queued tip at a time, the most urgent first, with a pause after each; none during a tutorial.
class SmartTipsManager : public BaseAsyncBootable, public IDisposable {
public:
    using Tips = std::vector<std::unique_ptr<BaseSmartTip>>;

    /// Real seconds: between two tips, and the longest that one shows.
    static constexpr int DELAY = 60;
    static constexpr int DURATION = 120;

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override { _cycle.Clear(); }

    /// Drops the tips that no longer apply to that unit, and adds those that do. The caller assigns them.
    void RefreshTips(Tips& tips, const BaseUnitPublicScheme& unit);
    /// Unless a tip with its id waits already.
    void AddToQueue(BaseSmartTip& tip);

private:
    bool Applies(const SmartTipScheme& scheme, const BaseUnitPublicScheme& unit) const;
    Task<> ShowCycleAsync();
    /// The most urgent whose condition still holds; those before it are dropped.
    Ref<BaseSmartTip> TakeNext();

    Inject<SmartTipsPublicModel> _balance;
    Inject<BasePlayerModel> _player;
    Inject<IGameManager> _game;
    Inject<DebugOptions> _debugOptions;
    std::vector<Ref<BaseSmartTip>> _queue;
    Ref<BaseSmartTip> _shown;
    Subscription _gameStarted;
    TaskScope _cycle;
};

}  // namespace Ombrel::Tuppet
