#include "support/game_test.h"

#include <thread>

#include "kit/canvas/label.h"
#include "kit/device/app_events.h"
#include "kit/device/device_info.h"
#include "kit/device/input.h"
#include "kit/scene/stage.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

void GameTest::TearDown() {
    Quit();
    EXPECT_EQ(log.Problems(), "");
}

void GameTest::StartGame() {
    Quit();
    game = Application::Open(options).value();
    Get<DeviceInfo>().Language = "en";
    game->Start().value();
    if (const Result<> shown = game->RunToTown(); !shown) throw std::runtime_error(shown.error());
}

void GameTest::Quit() {
    if (game) Get<AppEvents>().AnnounceQuit();
    game.reset();
}

SceneObject& GameTest::Named(std::string_view path) {
    SceneObject* object = &Get<Stage>().Root();
    for (const std::string& name : Split(path, '/')) {
        object = object->FindBelow(name);
        if (!object) throw std::runtime_error(Format("There is no {0} on the stage", path));
    }
    return *object;
}

std::string GameTest::TextOf(std::string_view path) { return Ref(Named(path).FindInChildren<Label>())->Text(); }

bool GameTest::IsOpen(std::string_view windowName) { return Get<IWindowManager>().IsWindowOpened(windowName); }

void GameTest::Hold(const SceneObject& object, int frames) {
    const Vec2 place = object.WorldPosition();
    Get<Input>().Post(PointerEvent{PointerPhase::Down, place});
    RunFrames(frames);
    Get<Input>().Post(PointerEvent{PointerPhase::Up, place});
    RunFrames(20);
}

void GameTest::RunFrames(int count) {
    for (int frame = 0; frame < count; ++frame) game->RunFrame();
}

void GameTest::RunUntil(FunctionRef<bool()> condition) {
    const auto deadline = std::chrono::steady_clock::now() + 30s;
    while (!condition()) {
        if (std::chrono::steady_clock::now() > deadline) throw std::runtime_error("Still waiting after half a minute");
        std::this_thread::sleep_for(2ms);
        game->RunFrame();
    }
}

}  // namespace Ombrel::Tuppet
