/*
 * Starts the opening tutorial when the game reports its start, provided that no tutorial step is
 * recorded, none is running and the debug option does not skip it. This is judged at the signal,
 * not at Initialize.
 */
#include "tutorial_steps/game/opening_film.h"

#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "state/engine/progress/tutorials_model.h"

namespace Ombrel::Tuppet {

void OpeningFilm::Initialize() {
    _gameStarted = _signals->On<GameStartedSignal>([this] {
        if (IsDue()) _signals->Fire(StartTutorialSignal{TutorialId});
    });
}

bool OpeningFilm::IsDue() const {
    const bool isNewTown = _tutorials->Steps().empty() && !_tutorials->IsRunning();
    return isNewTown && !_debugOptions->SkipsOpeningFilm;
}

}  // namespace Ombrel::Tuppet
