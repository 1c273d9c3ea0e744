#include "kit/base/tasks/crew.h"

namespace Ombrel::Kit {
namespace {

TEST(ACrew, HasDoneEachPartOnceWhenItReturns) {
    Crew crew;
    std::vector<int> done(100);
    for (int round = 1; round <= 100; ++round) {
        crew.Share(static_cast<int>(done.size()), [&](int part) { ++done[part]; });
        ASSERT_THAT(done, testing::Each(round));
    }
}

}  // namespace
}  // namespace Ombrel::Kit
