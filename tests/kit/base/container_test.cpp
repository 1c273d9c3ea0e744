/*
 * Checks the order in which a container makes, starts, ticks and disposes of its services, and how
 * Inject members find them. The workers write each stage of their life into one shared string, so
 * a single comparison covers the whole sequence. The remaining tests cover services that need each
 * other, tasks still waiting when the container goes, and a class bound twice.
 */
#include "kit/base/wiring/container.h"

#include "kit/base/tasks/waits.h"

namespace Ombrel::Kit {
namespace {

struct IWorker {
    virtual ~IWorker() = default;
    virtual char Letter() const = 0;
};

template <char Name>
struct Worker : IInitializable, IWorker, ITickable, IDisposable {
    // The string is already needed here, so the member Trace has to be resolved before the
    // constructor's body runs.
    Worker() { *Trace += {'+', Name}; }
    char Letter() const override { return Name; }
    void Initialize() override { *Trace += {'i', Name}; }
    void Tick() override { *Trace += {'t', Name}; }
    void Dispose() override { *Trace += {'d', Name}; }

    Inject<std::string> Trace;
};

struct Hen;
struct Egg {
    Inject<Hen> Mother;
};
struct Hen {
    Inject<Egg> Child;
};

TEST(Container, MakesInTheOrderOfBindingAndRunsTheLifeCycleByOrder) {
    FrameLoop loop;
    // Declared before the container, because the workers still write to it while the container is
    // being destroyed.
    std::string trace;
    {
        Container container;
        container.BindInstance(trace);
        container.Bind<Worker<'A'>>().As<IWorker>();
        container.Bind<Worker<'B'>>().As<IWorker>().Order(-1);
        EXPECT_EQ(trace, "");
        container.Start();
        loop.Step(0);
        for (IWorker& worker : container.All<IWorker>()) trace += worker.Letter();
        EXPECT_EQ(container.Get<IWorker>().Letter(), 'A');
    }
    loop.Step(0);
    // A and B are made in the order of binding. Order(-1) puts B first for Initialize and Tick,
    // and disposal goes the opposite way, A before B. The listing stays in binding order, and the
    // last frame adds nothing.
    EXPECT_EQ(trace, "+A+BiBiAtBtAABdAdB");
}

TEST(Container, LetsTwoNeedEachOtherAndNamesWhatIsMissing) {
    Container container;
    container.Bind<Hen>();
    container.Bind<Egg>();
    // While this empty container is the newest, the Hen and Egg of the first still have to find
    // each other, but an Inject made in the test itself finds no Hen.
    Container newer;
    EXPECT_EQ(&*container.Get<Hen>().Child->Mother, &container.Get<Hen>());
    EXPECT_EQ(Inject<Hen>().TryGet(), nullptr);
    EXPECT_THAT([] { *Inject<Hen>(); }, testing::ThrowsMessage<std::logic_error>(testing::HasSubstr("Hen")));
}

TEST(Container, EndsAllTasksBeforeTheServicesThatTheyUseAreDestroyed) {
    struct Queue {
        std::vector<int> Places{1};
    };
    struct Sender {
        Task<> SendAsync() {
            // The deleter touches the queue when the waiting coroutine is destroyed, so the queue
            // must still be alive then. The loop is never stepped, so the wait cannot end by
            // itself.
            const std::shared_ptr<Queue> leavesQueue(&*Line, [](Queue* queue) { queue->Places.pop_back(); });
            co_await Delay(100);
        }
        Inject<Queue> Line;
        TaskScope Tasks;
    };
    FrameLoop loop;
    Container container;
    container.Bind<Sender>();
    container.Bind<Queue>();
    Sender& sender = container.Get<Sender>();
    sender.Tasks.Start(sender.SendAsync());
    EXPECT_FALSE(sender.Tasks.IsEmpty());  // The address checks judge what follows.
}

TEST(Container, RefusesAClassThatIsBoundTwice) {
    Container container;
    container.Bind<std::string>();
    EXPECT_THROW(container.Bind<std::string>(), std::logic_error);
}

}  // namespace
}  // namespace Ombrel::Kit
