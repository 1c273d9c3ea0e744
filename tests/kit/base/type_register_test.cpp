/*
 * Checks a register that makes objects by a text key. A class may have several keys, and an
 * overriding registration wins over the plain one for the same key.
 */
#include "kit/base/records/type_register.h"

namespace Ombrel::Kit {
namespace {

struct Animal {
    virtual ~Animal() = default;
};
struct Hen : Animal {};
struct Cow : Animal {};
struct SpottedCow : Cow {};

// Stands before the plain "cow", which must not replace it by coming later.
REGISTER_OVERRIDING_TYPE(Animal, SpottedCow, "cow")
REGISTER_TYPE(Animal, Cow, "cow")
REGISTER_TYPE(Animal, Hen, "hen")
REGISTER_TYPE(Animal, Hen, "chicken")

using Animals = TypeRegister<Animal>;

TEST(TypeRegister, MakesTheClassOfAKeyAndLetsTheGameOverrideIt) {
    EXPECT_TRUE(dynamic_cast<Hen*>(Animals::Make("chicken").get()));
    EXPECT_TRUE(dynamic_cast<SpottedCow*>(Animals::Make("cow").get()));
    EXPECT_FALSE(Animals::Make("Hen"));
    EXPECT_THAT(Animals::Keys(), testing::ElementsAre("chicken", "cow", "hen"));
    // Without an override, a key that is already taken is an error.
    EXPECT_THROW(Animals::Add<Cow>("hen"), std::logic_error);
}

}  // namespace
}  // namespace Ombrel::Kit
