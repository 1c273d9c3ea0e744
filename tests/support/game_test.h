#pragma once

#include "stories/runner/game_driver.h"
#include "support/log_capture.h"

namespace Ombrel::Tuppet {

/// The whole game under the driver of the stories, for what a story cannot say. What a test does not expect, and clear
/// from the log, may not be a warning or an error.
class GameTest : public testing::Test, protected GameDriver {
protected:
    void TearDown() override;

    /// By names, each at any depth below the one before: "StockWindow/Close". Throws when there is none.
    SceneObject& Named(std::string_view path);
    /// Of the first label at or below that object.
    std::string TextOf(std::string_view path);
    bool IsOpen(std::string_view windowName);

    /// Both throw for what is hidden or covered, and then give windows the time to open and close.
    void Tap(std::string_view path) { Hold(Named(path), 1); }
    void Hold(SceneObject& object, int frames);

    /// Throws after a minute of game time.
    void RunUntil(FunctionRef<bool()> condition);

    LogCapture log;
};

}  // namespace Ombrel::Tuppet
