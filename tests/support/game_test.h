#pragma once

#include "app/application.h"
#include "kit/scene/scene_object.h"
#include "support/log_capture.h"
#include "support/temporary_folder.h"

namespace Ombrel::Tuppet {

/// The whole game as `./play` starts it, with its own server but without a display. What a test does not expect, and
/// clear from the log, may not be a warning or an error.
class GameTest : public testing::Test {
protected:
    void TearDown() override;

    /// Quits the run before, if there is one, and plays up to the town.
    void StartGame();
    void Quit();

    template <class T>
    T& Get() {
        return game->GetContainer().Get<T>();
    }

    /// By names, each at any depth below the one before: "StockWindow/Close". Throws when there is none.
    SceneObject& Named(std::string_view path);
    /// Of the first label at or below that object.
    std::string TextOf(std::string_view path);
    bool IsOpen(std::string_view windowName);

    /// Both then give windows the time to open and close.
    void Tap(std::string_view path) { Hold(Named(path), 1); }
    void Hold(const SceneObject& object, int frames);

    void RunFrames(int count);
    /// For what takes the server's real time. Throws after half a minute.
    void RunUntil(FunctionRef<bool()> condition);

    LogCapture log;
    TemporaryFolder folder;
    LaunchOptions options{.DataFolder = folder.Root(), .IsHeadless = true};
    std::unique_ptr<Application> game;
};

}  // namespace Ombrel::Tuppet
