/*
 * Lets a test find objects by path, press them and wait, on top of GameDriver. A press goes from
 * the object to its place on the screen, and is refused if that is covered.
 */
#include "support/game_test.h"

#include "kit/canvas/label.h"
#include "kit/scene/stage.h"
#include "stories/runner/sight.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

void GameTest::TearDown() {
    // Quitting comes first, so that problems logged during the shutdown count too.
    Quit();
    EXPECT_EQ(log.Problems(), "");
}

SceneObject& GameTest::Named(std::string_view path) {
    SceneObject* object = &Get<Stage>().Root();
    // Each step goes on from the one object found before it. If that has no such name below it, no
    // other match of the earlier name is tried.
    for (const std::string& name : Split(path, '/')) {
        object = object->FindBelow(name);
        if (!object) throw std::runtime_error(Format("There is no {0} on the stage", path));
    }
    return *object;
}

std::string GameTest::TextOf(std::string_view path) { return Ref(Named(path).FindInChildren<Label>())->Text(); }

bool GameTest::IsOpen(std::string_view windowName) { return Get<IWindowManager>().IsWindowOpened(windowName); }

void GameTest::Hold(SceneObject& object, int frames) {
    const Result<Target> target = PlaceOf(*this, object);
    // The target is read only when there is one, and either error reaches the same throw.
    if (const Result<> free = target ? CheckUncovered(*this, *target) : Failure(target.error()); !free)
        throw std::runtime_error(PathOf(object) + " " + free.error());
    Press(target->Point, frames);
    Settle();
}

void GameTest::RunUntil(FunctionRef<bool()> condition) {
    if (!GameDriver::RunUntil(condition, 60)) throw std::runtime_error("Still waiting after a minute");
}

}  // namespace Ombrel::Tuppet
