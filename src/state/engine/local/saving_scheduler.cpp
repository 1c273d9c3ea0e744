/*
 * Counts ticks since each model's last request, then starts its save with a push to follow.
 */
#include "state/engine/local/saving_scheduler.h"

#include "state/engine/local/private_model.h"
#include "state/engine/local/saving_trace.h"

namespace Ombrel::Engine {

void SavingScheduler::Tick() {
    for (IPrivateModel* model : _framesWaited.Keys()) {
        // At 12 the model is due; while locked it stays queued for the next tick.
        if (++_framesWaited.At(model) < DelayFrames || model->SaveLock()) continue;
        _framesWaited.Remove(model);
        TraceSaving(_debugOptions.TryGet(), "Try save", model->AsModel().DataName());
        _saves.Start(model->SaveAsync(true));
    }
}

}  // namespace Ombrel::Engine
