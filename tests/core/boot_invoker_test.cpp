/*
 * Boots small fake managers through BootInvoker and checks the order of their preparation, the
 * signals told and the progress. A manager writes its letter into a shared string when it begins,
 * then may wait for a Completion or throw, as its Plan says. The fixture records signals as words
 * in another list. Managers have to be added before Start, which starts the container and runs one
 * frame; setting the Completion later lets a waiting manager go on.
 */
#include "core/engine/boot/boot_invoker.h"

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/base/tasks/completion.h"
#include "platform/engine/firebase_connector.h"
#include "support/kit_test.h"

namespace Ombrel::Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

/// What a test says of one manager.
struct Plan {
    BootDependencies Dependencies = {};
    float Weight = 1;
    /// Without one, the preparation does not wait.
    std::optional<Completion<>> Work = {};
    // Takes effect after Work, so a manager can wait first and fail then.
    bool Fails = false;
};

// The letter makes each manager a type of its own, which the container and the dependency lists
// need to tell them apart.
template <char Name>
class Manager : public BaseAsyncBootable {
public:
    Manager(Plan plan, std::string& started) : _plan(std::move(plan)), _started(started) {}

    BootDependencies Dependencies() const override { return _plan.Dependencies; }
    float LoadingWeight() const override { return _plan.Weight; }
    // A fixed half, so a manager that is still waiting contributes half its weight.
    float GetLoadingProgress() const override { return 0.5f; }

    Task<> InitializeAsync() override {
        // Written before any wait or failure: the string tells who has begun, not who has
        // succeeded.
        _started += Name;
        if (_plan.Work) co_await *_plan.Work;
        if (_plan.Fails) throw std::runtime_error("no luck");
    }

private:
    Plan _plan;
    std::string& _started;
};

using A = Manager<'A'>;
using B = Manager<'B'>;
using C = Manager<'C'>;
using D = Manager<'D'>;

// Not bootable itself, yet it can be named as a dependency; Service, which implements it, is then
// the manager waited for.
struct IService {
    virtual ~IService() = default;
    virtual void Serve() = 0;
};

struct Service : Manager<'S'>, IService {
    using Manager::Manager;
    void Serve() override {}
};

struct NoBootable {};

struct SlowConnector : FirebaseConnector {
    bool IsDependenciesChecked() const override { return IsChecked; }
    bool IsChecked = false;
};

class Boot : public KitTest {
protected:
    Boot() {
        container.Bind<BootInvoker>().Order(-100);
        // The listeners are in place before the container starts, otherwise the first "show at
        // once" would be missed.
        _heard += signals.On<GameStartedSignal>([this] { told.push_back("started"); });
        _heard += signals.On<BootFailedSignal>([this] { told.push_back("failed"); });
        _heard += signals.On<LoadingScreenSetActiveSignal>([this](auto& signal) {
            told.push_back(
                Format("{0} {1}", signal.Enabled ? "show" : "hide", signal.Instantly ? "at once" : "slowly"));
        });
    }

    template <class T>
    void Add(Plan plan = {}) {
        // std::ref makes the managers write into the fixture's string instead of a copy.
        container.Bind<T>(std::move(plan), std::ref(started));
    }

    void Start() {
        container.Bind<FirebaseConnector>().As<IBootAnalytics>().Order(-10);
        container.Start();
        Step();
    }

    float Progress() {
        // Stays -1 if nobody answers. The answer has to come during Fire, because the callback
        // refers to this local.
        float share = -1;
        signals.Fire(GetLoadingStatusCallBackSignal{[&](float answer) { share = answer; }});
        return share;
    }

    std::string Reason() { return container.Get<BootInvoker>().FailureReason().value_or(""); }

    std::string started;
    std::vector<std::string> told;
    Completion<> work;

private:
    Subscriptions _heard;
};

TEST_F(Boot, PreparesEachAfterWhatItDependsOnAndStartsTheGameOnce) {
    Add<A>({.Dependencies = DependsOn<B, IService>()});
    Add<B>();
    Add<Service>({.Dependencies = DependsOn<B>(), .Work = work});
    Add<C>();
    Start();
    // B finishes at once and S, which waited for it, begins before the unrelated C. A is held back
    // because S still waits for work.
    EXPECT_EQ(started, "BSC");
    EXPECT_THAT(told, ElementsAre("show at once"));

    work.Set();
    Step(3);
    EXPECT_EQ(started, "BSCA");
    EXPECT_THAT(told, ElementsAre("show at once", "hide slowly", "started"));
    EXPECT_TRUE(container.Get<A>().IsInitialised());
    EXPECT_TRUE(container.Get<BootInvoker>().HasGameStarted());
    EXPECT_EQ(log.Problems(), "");
}

TEST_F(Boot, StartsTheGameOnceThoughSeveralChainsFindAllDone) {
    Add<A>();
    Add<B>();
    Start();
    EXPECT_THAT(told, ElementsAre("show at once", "hide slowly", "started"));
}

TEST_F(Boot, WaitsForTheAnalyticsCheck) {
    container.Bind<SlowConnector>().As<IBootAnalytics>();
    Add<A>();
    Start();
    // The frames pass without a manager beginning, since the connector still reports its
    // dependencies as unchecked.
    Step(5);
    EXPECT_EQ(started, "");
    EXPECT_THAT(told, ElementsAre("show at once"));

    container.Get<SlowConnector>().IsChecked = true;
    Step();
    EXPECT_EQ(started, "A");
    EXPECT_THAT(log.All(), HasSubstr("Initialization_Start"));
}

TEST_F(Boot, WeighsTheProgress) {
    Add<A>({.Weight = 200});
    Add<B>({.Weight = 800, .Work = work});
    Add<C>({.Dependencies = DependsOn<B>(), .Weight = 1000});
    Start();
    // A is done and gives 200, B is running and gives half of 800, C has not begun: 600 / 2000 =
    // 0.3.
    EXPECT_FLOAT_EQ(Progress(), 0.3f);
    work.Set();
    EXPECT_EQ(Progress(), 1);
}

TEST_F(Boot, GoesOnPastFailuresThatNobodyWaitsFor) {
    Add<A>({.Fails = true});
    // B names a type that is not bootable, so it is logged and never begun, but it does not hold
    // up the game.
    Add<B>({.Dependencies = DependsOn<NoBootable>()});
    Add<C>();
    Start();
    EXPECT_EQ(started, "AC");
    EXPECT_EQ(told.back(), "started");
    // A failed or skipped manager counts as settled, so the progress still reaches the end.
    EXPECT_EQ(Progress(), 1);
    EXPECT_FALSE(container.Get<A>().IsInitialised());
    EXPECT_THAT(log.Errors(), HasSubstr("no luck"));
    EXPECT_THAT(
        log.Errors(),
        testing::ContainsRegex(
            "have wrong dependency from '.*NoBootable'. Must be inherited from 'Ombrel::Engine::IAsyncBootable'"));
}

TEST_F(Boot, FailsWhenAllThatRunsHasEndedAndOneWaitsForAFailure) {
    Add<A>({.Fails = true});
    Add<B>({.Dependencies = DependsOn<A>()});
    Add<C>({.Work = work});
    Start();
    // A has failed already and B can never begin, but the verdict is held back while C is still
    // running.
    EXPECT_EQ(Reason(), "");

    work.Set();
    Step(3);
    EXPECT_EQ(started, "AC");
    EXPECT_THAT(told, ElementsAre("show at once", "failed"));
    // The reason names the dependency that failed, not the manager left waiting for it.
    EXPECT_THAT(Reason(), testing::EndsWith("Manager<'A'>'"));
    EXPECT_THAT(log.Errors(), HasSubstr(Reason()));
    EXPECT_FALSE(container.Get<BootInvoker>().HasGameStarted());
}

TEST_F(Boot, FailsWhenNothingCanEvenBegin) {
    // A and B wait for each other and D for an interface that nobody implements. With nothing
    // running, the boot fails instead of waiting for ever.
    Add<A>({.Dependencies = DependsOn<B>()});
    Add<B>({.Dependencies = DependsOn<A>()});
    Add<D>({.Dependencies = DependsOn<IService>()});
    Start();
    EXPECT_EQ(started, "");
    EXPECT_THAT(told, ElementsAre("show at once", "failed"));
    EXPECT_THAT(Reason(), HasSubstr("IService"));
}

TEST_F(Boot, TellsEveryListenerOfTheStartThoughOneFails) {
    bool hasHeard = false;
    // The exception is logged, and the listener after it is still called.
    const Subscription first = signals.On<GameStartedSignal>([] { throw std::runtime_error("deaf"); });
    const Subscription second = signals.On<GameStartedSignal>([&] { hasHeard = true; });
    Add<A>();
    Start();
    EXPECT_TRUE(hasHeard);
    EXPECT_THAT(log.Errors(), HasSubstr("deaf"));
}

}  // namespace
}  // namespace Ombrel::Engine
