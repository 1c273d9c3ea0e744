/*
 * Checks that releasing references empties those already made but allows new ones, whereas after
 * Retire a new reference stays empty too.
 */
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
namespace {

struct Thing : Referable {};

TEST(References, AreGoodAgainAfterAReleaseButNeverAfterTheEnd) {
    Thing thing;
    const Ref<Thing> former = thing;
    thing.ReleaseReferences();
    EXPECT_FALSE(former);
    EXPECT_THROW(*former, std::logic_error);
    EXPECT_TRUE(Ref<Thing>(thing));

    thing.Retire();
    // Another release must not make a retired object available again.
    thing.ReleaseReferences();
    EXPECT_FALSE(Ref<Thing>(thing));
}

}  // namespace
}  // namespace Ombrel::Kit
