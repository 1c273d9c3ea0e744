/*
 * Opens a headless game with a fixed seed and runs it to the town for benchmarks to measure.
 */
#include "measured_game.h"

#include "core/engine/debug_options.h"
#include "kit/base/wiring/container.h"

namespace Ombrel::Tuppet {

std::unique_ptr<Application> StartMeasuredGame() {
    const Path folder = ContentFolder().parent_path() / "measured-game";
    std::filesystem::remove_all(folder);
    auto game = Application::Open({.DataFolder = folder, .Seed = 1, .IsHeadless = true}).value();
    // Set after `Open`, which provides the container, and before `Start`.
    game->GetContainer().Get<DebugOptions>().SkipsTutorials = true;
    game->Start().value();
    game->RunToTown().value();
    return game;
}

}  // namespace Ombrel::Tuppet
