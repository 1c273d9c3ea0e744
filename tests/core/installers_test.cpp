/*
 * Installs both sets of bindings, starts the container and sends a server time before TimeManager
 * is first fetched, which works only if starting has already created the clock.
 */
#include "app/engine_installer.h"
#include "app/game_installer.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/time/time_manager.h"
#include "support/stage_test.h"

namespace Ombrel::Tuppet {
namespace {

using Installers = StageTest;

TEST_F(Installers, StartAClockThatHearsTheServerBeforeAnyoneAsksForTheTime) {
    EngineInstaller::InstallBindings(container);
    GameInstaller::InstallBindings(container);
    container.Start();

    signals.Fire(UpdateServerTimeSignal{1000});
    EXPECT_EQ(container.Get<TimeManager>().CurrentTime(), 1000);
}

}  // namespace
}  // namespace Ombrel::Tuppet
