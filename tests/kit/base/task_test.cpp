/*
 * Checks coroutine tasks: when they run, in which order they resume, how they end with their scope
 * and where their errors go. Tasks started in the scope run at once up to their first wait, and
 * stepping the loop's frames then resumes them. Most tests let tasks append letters to a trace, so
 * that one comparison shows both order and omissions. The last two look at work done on other
 * threads and at the mailbox that brings results back in a fixed order.
 */
#include <thread>

#include "kit/base/tasks/completion.h"
#include "kit/base/tasks/mailbox.h"
#include "kit/base/tasks/on_pool.h"
#include "kit/base/tasks/waits.h"
#include "support/kit_test.h"

namespace Ombrel::Kit {
namespace {

using testing::HasSubstr;

class Tasks : public KitTest {
protected:
    template <class Wait, class... Args>
    Task<> NoteAfter(char mark, Args... args) {
        co_await Wait(args...);
        trace += mark;
    }

    Task<> NoteWhen(char mark, std::function<bool()> condition) {
        return NoteAfter<Until<decltype(condition)>>(mark, condition);
    }

    Task<> FailAfterFrames(int count) {
        co_await Frames(count);
        throw std::runtime_error(Format("failed after {0}", count));
    }

    std::string trace;
    // Declared after the trace and so destroyed before it, which keeps the string alive for tasks
    // that are still waiting.
    TaskScope scope;
};

TEST_F(Tasks, RunAtOnceAndAreDoneWhenTheyNeverWait) {
    const auto inner = []() -> Task<int> { co_return 20; };
    const auto outer = [&]() -> Task<int> { co_return co_await inner() + 1; };
    Task<int> task = outer();
    // No frame has passed: a task that never waits is finished when the call returns.
    ASSERT_TRUE(task.IsDone());
    EXPECT_EQ(task.TakeResult(), 21);
}

TEST_F(Tasks, GoOnInTheOrderInWhichTheyBeganToWait) {
    scope.Start(NoteAfter<EndOfFrame>('e'));
    scope.Start(NoteAfter<Delay>('a', 0.3f));
    scope.Start(NoteWhen('b', [&] { return loop.Frame() == 3; }));
    scope.Start(NoteAfter<RealDelay>('c', 0.21));
    scope.Start(NoteAfter<Frames>('d', 3));
    const Subscription draw = loop.On(Phase::Draw, [&] { trace += '.'; });
    Step(3, 0.1);
    // The end of the first frame comes after its drawing, hence ".e". Four different waits come
    // due in the third frame, the 0.21 seconds included, and resume in the order in which they
    // were started, before the drawing.
    EXPECT_EQ(trace, ".e.abcd.");
}

TEST_F(Tasks, OnlyGameTimeFollowsTheTimeScale) {
    loop.SetTimeScale(0);
    scope.Start(NoteAfter<Delay>('g', 0.5));
    scope.Start(NoteAfter<RealDelay>('r', 0.5));
    Pass(1);
    EXPECT_EQ(trace, "r");
}

TEST_F(Tasks, ConditionIsTestedOnceAFrameAndMayGiveUp) {
    int tests = 0;
    // The condition never holds, so only the limit of 0.35 seconds can end the wait.
    const auto wait = [&]() -> Task<bool> { co_return co_await Until([&] { return ++tests < 0; }, 0.35); };
    Task<bool> task = wait();
    EXPECT_EQ(tests, 0);
    Step(6, 0.1);
    // Tested at 0.1, 0.2, 0.3 and 0.4 seconds. The fourth test is past the limit, and the last two
    // frames test no more.
    EXPECT_EQ(tests, 4);
    EXPECT_FALSE(task.TakeResult());
}

TEST_F(Tasks, EndWithTheirScopeAtAnyWait) {
    const Completion<> answer;
    // A lambda's captures live in the lambda and not in the coroutine, so it needs a name and has
    // to outlast the task.
    const auto nested = [&]() -> Task<> {
        co_await WhenAll(NoteAfter<Delay>('a', 0.1), NoteAfter<Completion<>>('b', answer), NoteAfter<EndOfFrame>('c'));
    };
    scope.Start(nested());
    scope.Clear();
    // Nobody waits any more, so this must wake nothing.
    answer.Set();
    Pass(1);
    EXPECT_EQ(trace, "");
}

TEST_F(Tasks, OneThatEndsItsOwnScopeRunsToItsNextWaitWithItsCallersIntact) {
    const auto inner = [&](const std::string& ownedByOuter) -> Task<> {
        co_await NextFrame();
        scope.Clear();
        // The text belongs to the outer task, whose scope has just been cleared. It must stay
        // alive until this task waits or ends, but neither "a" nor "outer" may follow.
        trace += ownedByOuter;
    };
    const auto outer = [&]() -> Task<> {
        const std::string text(40, 'x');
        co_await WhenAll(NoteAfter<Frames>('a', 2), inner(text));
        trace += "outer";
    };
    scope.Start(outer());
    Step(3);
    EXPECT_EQ(trace, std::string(40, 'x'));
}

TEST_F(Tasks, ConditionMayEndItsOwnTask) {
    scope.Start(NoteWhen('a', [this, word = std::string(40, 'x')] {
        // Ends the task that is testing this very condition. The captured word is read afterwards,
        // so the condition must live until it returns, and its true result must no longer resume
        // the task.
        scope.Clear();
        return !word.empty();
    }));
    Step(2);
    EXPECT_EQ(trace, "");
}

TEST_F(Tasks, ErrorReachesWhoeverWaitsOrElseTheLog) {
    EXPECT_THROW(Await(WhenAll(FailAfterFrames(1), NoteAfter<Frames>('a', 3))), std::runtime_error);
    // The error came in the first frame, but WhenAll passed it on only after its other part had
    // finished in the third.
    EXPECT_EQ(trace, "a");
    EXPECT_EQ(log.Errors(), "");

    scope.Start(FailAfterFrames(2));
    Step(2);
    EXPECT_THAT(log.Errors(), HasSubstr("failed after 2"));
    EXPECT_TRUE(scope.IsEmpty());
}

TEST_F(Tasks, ErrorThatNobodyCanHearAnyMoreIsLogged) {
    // The error of the first frame is held back while the other part waits for 9 frames. When the
    // scope is cleared in the second, nobody is left to receive it, so it goes to the log.
    scope.Start(WhenAll(NoteAfter<Frames>('a', 9), FailAfterFrames(1)));
    const auto closeAndFail = [&]() -> Task<> {
        co_await Frames(2);
        scope.Clear();
        throw std::runtime_error("failed while closing");
    };
    const auto caller = [&]() -> Task<> { co_await closeAndFail(); };
    scope.Start(caller());
    Step(2);
    EXPECT_EQ(log.Errors(), "A task failed: failed after 1\nA task failed: failed while closing\n");
}

TEST_F(Tasks, OneThatIsKeptElsewhereOutlivesItsAwaiterAndHasOneAtATime) {
    Task<> kept = NoteAfter<Frames>('k', 2);
    const auto await = [&](char mark) -> Task<> {
        co_await kept;
        trace += mark;
    };
    scope.Start(await('a'));
    scope.Clear();
    Step(2);
    // Ending the awaiter leaves the kept task running: its "k" appears, but no "a".
    EXPECT_EQ(trace, "k");

    kept = NoteAfter<Frames>('k', 2);
    EXPECT_THROW(kept.TakeResult(), std::logic_error);
    scope.Start(await('b'));
    // The task already has an awaiter, so a second one is refused and the first still gets its
    // turn.
    EXPECT_THROW(Await(await('c')), std::logic_error);
    Step(2);
    EXPECT_EQ(trace, "kkb");
}

TEST_F(Tasks, CompletionWakesAllItsWaitersInOrderAndOnlyOnce) {
    const Completion<int> answer;
    scope.Start(NoteAfter<Completion<int>>('a', answer));
    scope.Start(NoteAfter<Completion<int>>('b', answer));
    answer.Set(1);
    // The first value stays: the second call wakes nobody, and a late waiter gets 1 without
    // waiting.
    answer.Set(2);
    EXPECT_EQ(trace, "ab");
    const auto late = [&]() -> Task<int> { co_return co_await answer; };
    EXPECT_EQ(late().TakeResult(), 1);
}

TEST_F(Tasks, PoolWorkComesBackWithItsResultOrErrorAndOutlivesItsTask) {
    EXPECT_NE(Await(OnPool([] { return pthread_self(); })), pthread_self());
    EXPECT_THROW(Await(OnPool([] { throw std::runtime_error("no"); })), std::runtime_error);

    const auto ran = std::make_shared<std::atomic<bool>>();
    // The task is dropped at the end of this statement while its work may still be running. The
    // work therefore shares ownership of the flag instead of referring to a local variable.
    std::ignore = OnPool([ran] { return *ran = true; }).IsDone();
    Step();
    EXPECT_TRUE(*ran);
}

TEST(Mailbox, WaitsForAnnouncedLettersAndDeliversThemInThatOrder) {
    const auto mailbox = std::make_shared<Mailbox>();
    std::string order;
    Mailbox::Envelope first(mailbox), second(mailbox), neverPosted(mailbox);
    second.Post([&order] { order += "second"; });
    // Declared last, so the thread is joined before the mailbox and the string it uses are
    // destroyed.
    const std::jthread late([&] {
        std::this_thread::sleep_for(20ms);
        first.Post([&order] { order += "first, "; });
        // Destroying an envelope without posting withdraws its announcement. Otherwise the wait
        // below would never end.
        const Mailbox::Envelope dropped(std::move(neverPosted));
    });

    mailbox->WaitForAnnounced();
    mailbox->Deliver();
    EXPECT_EQ(order, "first, second");
}

}  // namespace
}  // namespace Ombrel::Kit
