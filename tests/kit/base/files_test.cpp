/*
 * Checks that a write either replaces a file completely or leaves the old one alone, that missing
 * files give failures instead of exceptions, and which relative paths are accepted. The write test
 * makes the disk refuse one step after another.
 */
#include "support/kit_test.h"

namespace Ombrel::Kit {
namespace {

using Disk = KitTest;

TEST_F(Disk, RefusingAnyStepOfAWriteLeavesTheOldFileAndNoLitter) {
    const Path file = folder / "new/folder/save";
    ASSERT_TRUE(files.Write(file, "old"));
    for (int step = 1; step <= 3; ++step) {
        files.RefuseStep(step);
        const Result<> written = files.Write(file, "the new one");
        ASSERT_FALSE(written);
        EXPECT_THAT(written.error(), testing::HasSubstr("save: No space left"));
        EXPECT_EQ(files.Read(file), "old");
        // The listing starts at the root, so a temporary file left in any folder would show up.
        EXPECT_THAT(files.List(folder.Root()), testing::ElementsAre(file));
    }
    ASSERT_TRUE(files.Write(file, "the new one"));
    EXPECT_EQ(files.Read(file), "the new one");
}

TEST_F(Disk, MissingFilesAndFoldersAreFailuresNotErrors) {
    EXPECT_FALSE(files.Read(folder / "absent"));
    EXPECT_FALSE(files.Read(folder.Root()));
    EXPECT_TRUE(files.List(folder / "absent").empty());
}

TEST_F(Disk, NamesFromOutsideCannotLeaveTheirFolder) {
    // Not only climbing out is refused, but also the empty name, backslashes and empty parts. Dots
    // within a name are fine.
    for (const char* name : {"", "/etc/passwd", "../a", "a/../../b", "a\\b", "a//b"})
        EXPECT_FALSE(IsSafeRelativePath(name)) << name;
    EXPECT_TRUE(IsSafeRelativePath("Windows/Options.v2"));
}

}  // namespace
}  // namespace Ombrel::Kit
