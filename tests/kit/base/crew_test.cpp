/*
 * Checks that a crew does each part of a shared job exactly once and returns only when all are
 * done, both normally and when no thread can be started.
 */
#include "kit/base/tasks/crew.h"

#include <pthread.h>

namespace Ombrel::Kit {
namespace {

void ExpectWholeWork(Crew& crew) {
    std::vector<int> done(100);
    for (int round = 1; round <= 100; ++round) {
        // Each part has its own element, so the parts need no lock. A part that is skipped,
        // repeated or still running on return would differ from the round number.
        crew.Share(static_cast<int>(done.size()), [&](int part) { ++done[part]; });
        ASSERT_THAT(done, testing::Each(round));
    }
}

TEST(ACrew, HasDoneEachPartOnceWhenItReturns) {
    Crew crew;
    ExpectWholeWork(crew);
}

TEST(ACrew, DoesAllByItselfWhereTheSystemGivesNoThreads) {
    // No thread can have a stack beyond the address space.
    pthread_attr_t usual, endless;
    pthread_getattr_default_np(&usual);
    pthread_attr_init(&endless);
    pthread_attr_setstacksize(&endless, std::size_t{1} << 48);
    pthread_setattr_default_np(&endless);
    Crew crew;
    ExpectWholeWork(crew);
    // The default holds for the whole process, so later threads would fail to start as well if it
    // stayed.
    pthread_setattr_default_np(&usual);
}

}  // namespace
}  // namespace Ombrel::Kit
