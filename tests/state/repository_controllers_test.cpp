/*
 * Runs one series of changes on a list and on a set of numbers, to show where the two differ and
 * which order they keep.
 */
#include "state/engine/repositories/repository_controllers.h"

namespace Ombrel::Engine {
namespace {

std::vector<int> AfterSomeChanges(IRepositoryController<int>&& repository) {
    repository.AddItem(2);
    // Replaces the 2 added before. The list then goes 1,2,1,3,2, loses only its first 1 and ends
    // as 2,1,3,2,1; the set goes 1,2,3 and ends as 2,3,1. Removing the absent 9 changes nothing.
    repository.SetupNewCollection({1, 2, 1});
    repository.AddRangeForeachSingle({3, 2});
    repository.RemoveItem(1);
    repository.RemoveItem(9);
    repository.AddItem(1);
    EXPECT_EQ(repository.TryGetFromIndex(0), 2);
    EXPECT_THROW(repository.TryGetFromIndex(-1), std::out_of_range);
    return repository.GetCollection();
}

TEST(Repositories, ListKeepsRepeatsAndSetDoesNot) {
    EXPECT_THAT(AfterSomeChanges(BaseRepositoryControllerList<int>()), testing::ElementsAre(2, 1, 3, 2, 1));
    EXPECT_THAT(AfterSomeChanges(BaseRepositoryControllerHashSet<int>()), testing::ElementsAre(2, 3, 1));
}

}  // namespace
}  // namespace Ombrel::Engine
