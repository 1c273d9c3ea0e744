/*
 * Checks how signals and events reach their listeners, above all when a listener changes things in
 * the middle of a delivery. The listeners write to a counter or a string, whose final value shows
 * who was called and in which order. Subscriptions are kept in variables, since a listener is
 * heard only as long as its subscription is held.
 */
#include "kit/base/wiring/signal_bus.h"
#include "support/log_capture.h"

namespace Ombrel::Kit {
namespace {

struct Question {
    int Answer = 0;
};
struct LoudQuestion : Question {};

TEST(Signals, ReachSubscribersOfTheExactTypeInOrderAndCarryAnswersBack) {
    SignalBus signals;
    const Subscription first = signals.On<Question>([](Question& question) { question.Answer += 1; });
    const Subscription second = signals.On<Question>([](Question& question) { question.Answer *= 10; });
    Question question;
    LoudQuestion loud;
    signals.Fire(question);
    signals.Fire(loud);
    // (0 + 1) * 10 = 10, while the opposite order would give 1. The derived question reaches no
    // listener of its base and stays at 0.
    EXPECT_EQ(question.Answer, 10);
    EXPECT_EQ(loud.Answer, 0);
}

TEST(Signals, SubscribersMayComeGoAndFireWhileOneIsDelivered) {
    SignalBus signals;
    std::string trace;
    Subscription once, skipped, late, last;
    // The text of 30 letters is too long to be stored inside the string object in the usual
    // libraries, so reading it after the reset shows whether the running listener was kept alive.
    once = signals.On<Question>([&, mark = std::string(30, 'a')] {
        once.Reset();
        skipped.Reset();
        late = signals.On<Question>([&] { trace += 'l'; });
        signals.Fire<Question>();
        trace += mark.back();
    });
    skipped = signals.On<Question>([&] { trace += 's'; });
    last = signals.On<Question>([&] { trace += 'z'; });
    signals.Fire<Question>();
    // The inner signal reaches the last listener and then the late one, "zl". Then the first
    // listener adds its "a", and the outer delivery goes on to "z" without the late one, which
    // joined after it had begun.
    EXPECT_EQ(trace, "zlaz");
}

TEST(Signals, ErrorReachesTheSenderUnlessItFiresGuarded) {
    const LogCapture log;
    SignalBus signals;
    int heard = 0;
    const Subscription failing = signals.On<Question>([] { throw std::runtime_error("broken"); });
    const Subscription counting = signals.On<Question>([&] { ++heard; });
    EXPECT_THROW(signals.Fire<Question>(), std::runtime_error);
    signals.FireGuarded<Question>();
    // The plain Fire stopped at the failing listener, so the one count comes from the guarded
    // call.
    EXPECT_EQ(heard, 1);
    EXPECT_THAT(log.Errors(), testing::ContainsRegex("ErrorReachesTheSender.*: broken"));
    EXPECT_THAT(log.Errors(), testing::Not(testing::HasSubstr(".cpp")));
}

TEST(Event, MayBeDestroyedByItsListenerAndOutlivedBySubscriptions) {
    auto event = std::make_unique<Event<>>();
    // The event is gone before Fire returns. Delivery has to stop there, and the subscriptions
    // must not touch the event when they end later.
    const Subscription destroying = event->On([&] { event.reset(); });
    const Subscription after = event->On([] { FAIL(); });
    event->Fire();
    EXPECT_FALSE(after);
}

}  // namespace
}  // namespace Ombrel::Kit
